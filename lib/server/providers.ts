import { GOOGLE_IOS_CLIENT_ID, GOOGLE_WEB_CLIENT_ID, SUPPORT_EMAIL } from '@/lib/build-settings'
import { devError, devWarn, errorMessage } from '@/lib/dev-log'
import { loadAppleSignIn } from '@/platform/apple-sign-in'
import { loadGoogleSignIn, type GoogleSignIn } from '@/platform/google-sign-in'

// Google and Apple, as far as the app needs them: each gives a token that the server takes as proof.

export type AppleCredential = {
  identityToken: string
  appleUserId: string
  email?: string
  fullName?: string
}

const CANCELLED = ['SIGN_IN_CANCELLED', '12501', 'ERR_REQUEST_CANCELED', 'ERR_CANCELED']

/** The user closed the provider's window, which needs no words. */
export const isCancelled = (error: unknown): boolean => CANCELLED.includes(codeOf(error))

let google: Promise<GoogleSignIn | null> | undefined

function getGoogle(): Promise<GoogleSignIn | null> {
  if (!GOOGLE_WEB_CLIENT_ID) return Promise.resolve(null)
  google ??= loadGoogleSignIn(GOOGLE_WEB_CLIENT_ID, GOOGLE_IOS_CLIENT_ID || undefined).catch((error) => {
    devWarn('Google Sign-In module unavailable', error)
    return null
  })
  return google
}

export const hasGoogleSignIn = async () => (await getGoogle()) !== null
export const hasAppleSignIn = async () => (await loadAppleSignIn().catch(() => null)) !== null

/** Lets the user choose a Google account. What it throws can be shown, unless `isCancelled`. */
export async function getGoogleToken(purpose: 'sign in with' | 'link' = 'sign in with'): Promise<string> {
  const facility = await getGoogle()
  if (!facility) {
    const help = SUPPORT_EMAIL
      ? ` If you registered with Google, please contact ${SUPPORT_EMAIL} for help accessing your account.`
      : ''
    throw new Error(`Google Sign-In is not available on this device.${help}`)
  }
  let token: string | null
  try {
    await facility.checkServices()
    // or Google takes the account of the last time without asking
    await facility.signOut().catch((error) => devWarn('Google signOut failed', error))
    token = await facility.signIn()
  } catch (error) {
    throw friendlyError('Google', googleMessage(codeOf(error)), error)
  }
  if (token) return token
  devWarn('Google signIn returned no idToken')
  throw new Error(`Couldn't ${purpose} Google. Please try again.`)
}

/** Lets the user sign in with Apple. What it throws can be shown, unless `isCancelled`. */
export async function getAppleCredential(): Promise<AppleCredential> {
  const signIn = await loadAppleSignIn().catch((error) => devWarn('Sign in with Apple unavailable', error))
  if (!signIn) throw new Error('Sign in with Apple is not available on this device.')
  const answer = await signIn().catch((error) => {
    throw friendlyError('Apple', appleMessage(codeOf(error)), error)
  })
  if (!answer.identityToken || !answer.user) {
    devWarn('Apple signIn returned no identityToken/user')
    throw new Error("Couldn't sign in with Apple. Please try again.")
  }
  const fullName = [answer.fullName?.givenName, answer.fullName?.familyName].filter(Boolean).join(' ').trim()
  return {
    identityToken: answer.identityToken,
    appleUserId: answer.user,
    ...(answer.email && { email: answer.email }),
    ...(fullName && { fullName }),
  }
}

const codeOf = (error: unknown): string => String((error as { code?: unknown } | null)?.code ?? '?')

function friendlyError(provider: string, message: string, error: unknown): Error {
  const code = codeOf(error)
  if (!isCancelled(error)) devError(`${provider} signIn failed: code=${code} message=${errorMessage(error)}`)
  return Object.assign(new Error(message), { code })
}

function googleMessage(code: string): string {
  switch (code) {
    case 'SIGN_IN_CANCELLED':
    case '12501':
      return 'Sign-in cancelled.'
    case 'IN_PROGRESS':
    case 'ASYNC_OP_IN_PROGRESS':
    case 'SIGN_IN_CURRENTLY_IN_PROGRESS':
    case '12502':
      return 'Sign-in is already in progress. Please wait a moment.'
    case 'PLAY_SERVICES_NOT_AVAILABLE':
      return 'Google Play Services is required. Please install or update it from the Play Store.'
    case 'NETWORK_ERROR':
    case '7':
      return "Couldn't reach Google. Please check your connection and try again."
    case 'DEVELOPER_ERROR':
    case '10':
      return `Google Sign-In is broken right now due to a configuration issue on our end. Please report this${SUPPORT_EMAIL && ` to ${SUPPORT_EMAIL}`} so we can fix it as soon as possible.`
    default:
      return `Couldn't sign in with Google. Please try again.${reportIt}`
  }
}

function appleMessage(code: string): string {
  switch (code) {
    case 'ERR_REQUEST_CANCELED':
    case 'ERR_CANCELED':
      return 'Sign-in cancelled.'
    case 'ERR_REQUEST_NOT_HANDLED':
    case 'ERR_REQUEST_NOT_INTERACTIVE':
      return "Couldn't start Sign in with Apple. Please try again."
    default:
      return `Couldn't sign in with Apple. Please try again.${reportIt}`
  }
}

const reportIt = SUPPORT_EMAIL && ` If this keeps happening, report it at ${SUPPORT_EMAIL}.`
