export type AppleAnswer = {
  identityToken: string | null
  user: string
  email: string | null
  fullName: { givenName: string | null; familyName: string | null } | null
}

/** Asks Apple who the user is, or null on devices without Sign in with Apple. Errors have a `code`. */
export async function loadAppleSignIn(): Promise<(() => Promise<AppleAnswer>) | null> {
  const apple = await import('expo-apple-authentication')
  if (!(await apple.isAvailableAsync())) return null
  const { FULL_NAME, EMAIL } = apple.AppleAuthenticationScope
  return () => apple.signInAsync({ requestedScopes: [FULL_NAME, EMAIL] })
}
