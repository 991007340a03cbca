import { Platform } from 'react-native'

export interface GoogleSignIn {
  /** Rejects when the phone lacks something that Google needs. */
  checkServices(): Promise<unknown>
  signOut(): Promise<unknown>
  /** Lets the user choose an account and gives the token that proves it. Errors have a `code`. */
  signIn(): Promise<string | null>
}

/** Throws on phones without it; null where the build lacks what iOS needs for it. */
export async function loadGoogleSignIn(
  webClientId: string,
  iosClientId: string | undefined,
): Promise<GoogleSignIn | null> {
  if (Platform.OS === 'ios' && !iosClientId) return null
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin')
  GoogleSignin.configure({ webClientId, iosClientId })
  return {
    checkServices: () => GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true }),
    signOut: () => GoogleSignin.signOut(),
    async signIn() {
      const { type, data } = await GoogleSignin.signIn()
      if (type === 'cancelled') throw Object.assign(new Error('cancelled'), { code: 'SIGN_IN_CANCELLED' })
      return data.idToken
    },
  }
}
