import type { AppleAnswer } from './apple-sign-in'

export const loadAppleSignIn = async (): Promise<(() => Promise<AppleAnswer>) | null> => null
