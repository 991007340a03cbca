import { beforeEach, expect, test, vi } from 'vitest'
import type { AppleAnswer } from '@/platform/apple-sign-in'
import type { GoogleSignIn } from '@/platform/google-sign-in'

const google = vi.hoisted(() => ({ load: vi.fn() }))
const apple = vi.hoisted(() => ({ load: vi.fn() }))
vi.mock('@/platform/google-sign-in', () => ({ loadGoogleSignIn: google.load }))
vi.mock('@/platform/apple-sign-in', () => ({ loadAppleSignIn: apple.load }))

const failure = (code?: string | number) => Object.assign(new Error('as the phone says it'), { code })

beforeEach(() => {
  vi.resetModules()
  vi.stubEnv('EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID', 'id')
  vi.stubEnv('EXPO_PUBLIC_SUPPORT_EMAIL', 'help@example.org')
})

test.each([
  [12501, 'Sign-in cancelled.', true],
  ['SIGN_IN_CANCELLED', 'Sign-in cancelled.', true],
  ['IN_PROGRESS', 'Sign-in is already in progress. Please wait a moment.', false],
  [10, /^Google Sign-In is broken right now .* report this to help@example.org so we can fix it/, false],
  [undefined, /If this keeps happening, report it at help@example.org\.$/, false],
])('Google fails with %s', async (code, message, isQuiet) => {
  google.load.mockResolvedValue({
    checkServices: async () => true,
    signOut: () => Promise.reject(new Error('nobody was signed in')),
    signIn: () => Promise.reject(failure(code)),
  } satisfies GoogleSignIn)
  const { getGoogleToken, isCancelled } = await import('./providers')
  const error = await getGoogleToken().catch((thrown: Error) => thrown)
  expect((error as Error).message).toMatch(message)
  expect(isCancelled(error)).toBe(isQuiet)
})

test('a phone without Google names somebody who can help', async () => {
  google.load.mockRejectedValue(new Error('no native module'))
  const { getGoogleToken, hasGoogleSignIn } = await import('./providers')
  expect(await hasGoogleSignIn()).toBe(false)
  await expect(getGoogleToken()).rejects.toThrow(/not available on this device\..*help@example.org/)
})

test('Apple tells as much of a name as it likes', async () => {
  const answer: AppleAnswer = {
    identityToken: 'token',
    user: 'ann',
    email: null,
    fullName: { givenName: 'Ann', familyName: null },
  }
  apple.load.mockResolvedValue(async () => answer)
  const { getAppleCredential } = await import('./providers')
  expect(await getAppleCredential()).toEqual({ identityToken: 'token', appleUserId: 'ann', fullName: 'Ann' })
  answer.identityToken = null
  await expect(getAppleCredential()).rejects.toThrow("Couldn't sign in with Apple. Please try again.")
})
