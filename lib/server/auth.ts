export type AuthUser = { id: string; avatar?: string }
export type Auth = { user: AuthUser | null; isLoggedIn: boolean; loading: boolean }

// There are no accounts yet: nobody is signed in, nobody signs in, and no old session waits to be revoked.
const signedOut: Auth = { user: null, isLoggedIn: false, loading: false }

export const useAuth = (): Auth => signedOut
export const onAuthSuccess =
  (_signedIn: () => void): (() => void) =>
  () => {}
export async function retryPendingRevocations(): Promise<void> {}
