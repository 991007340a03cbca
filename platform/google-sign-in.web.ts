import type { GoogleSignIn } from './google-sign-in'

export const loadGoogleSignIn = async (): Promise<GoogleSignIn | null> => null
