import { useEffect, useState, useSyncExternalStore } from 'react'
import { devLog, devWarn, errorMessage } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { createSignal } from '@/lib/store'
import { apiUrl } from './origins'
import { getAppleCredential, getGoogleToken } from './providers'
import { refusalIn, send } from './request'
import { revokeSession } from './revocations'
import { authFetch, getDeviceId, type Answer } from './session'
import { areTokens, beginSession, currentSession, endSession, readTokens } from './tokens'
import { getCachedUser, readUser, setCachedUser, type AuthUser } from './user'

export { retryPendingRevocations } from './revocations'
export type { AuthUser } from './user'

const SIGN_IN_TIMEOUT_MS = 15_000
const SERVER_ERROR = 'Server error. Please try again.'

/** Who is signed in, and what to do about it. What the operations throw can be shown to the user. */
export function useAuth() {
  const user = useSyncExternalStore(followUser, getCachedUser, getCachedUser)
  const [loading, setLoading] = useState(true)
  useEffect(() => {
    void checkSession().finally(() => setLoading(false))
  }, [])
  return { user, loading, isLoggedIn: user !== null, ...operations }
}

const operations = { register, login, googleSignIn, appleSignIn, logout, refreshUser }

const followUser = (changed: () => void) => on('auth-changed', changed)

const signedIn = createSignal()

/** Calls its listener after every sign-in until the returned function is called. */
export const onAuthSuccess = signedIn.subscribe

export async function register(email: string, password: string): Promise<AuthUser> {
  return (await signIn('register', { email, password }, 'Registration failed')).user
}

export async function login(email: string, password: string): Promise<AuthUser> {
  return (await signIn('login', { email, password }, 'Login failed')).user
}

export async function googleSignIn(): Promise<AuthUser> {
  return (await signIn('google', { idToken: await getGoogleToken() }, 'Google sign-in failed')).user
}

export async function appleSignIn(): Promise<{ user: AuthUser; linkedToExisting: boolean }> {
  const { user, linkedToExisting } = await signIn('apple', await getAppleCredential(), 'Apple sign-in failed')
  return { user, linkedToExisting: linkedToExisting === true }
}

async function signIn(way: 'register' | 'login' | 'google' | 'apple', proof: object, fallback: string) {
  const session = currentSession()
  const answer = await send(
    `${apiUrl()}/api/auth/${way}`,
    {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ ...proof, deviceId: getDeviceId() }),
    },
    SIGN_IN_TIMEOUT_MS,
  )
  const hasPassword = way === 'register' || way === 'login'
  if (answer.status === 429 && hasPassword) throw new Error('Too many attempts. Please wait a moment.')
  const content = (await answer.json().catch(() => null)) as {
    user?: unknown
    linkedToExisting?: unknown
  } | null
  if (!content) throw new Error(SERVER_ERROR)
  if (!answer.ok) throw new Error(refusalIn(content) ?? fallback)
  const user = readUser(content.user)
  if (!areTokens(content) || !user) throw new Error(SERVER_ERROR)
  if (session !== currentSession() && getCachedUser()) {
    void revokeSession(content.refreshToken, content.accessToken)
    throw new Error('Somebody else has signed in meanwhile.')
  }
  await beginSession(content, user)
  signedIn.send()
  return { user, linkedToExisting: content.linkedToExisting }
}

/**
 * Signs out on this device at once. The server is told when it can be reached. Whoever has signed in since `session`
 * ended stays.
 */
export async function logout(session = currentSession()): Promise<void> {
  if (session !== currentSession()) return
  const { accessToken, refreshToken } = await endSession()
  if (refreshToken) void revokeSession(refreshToken, accessToken)
}

/** Takes over what the server knows of the account, if it can be asked. */
export async function refreshUser(): Promise<void> {
  try {
    await fetchUser()
  } catch (error) {
    devWarn('refreshUser failed', error)
  }
}

/** The answer; its user is kept, unless the session has ended meanwhile. */
async function fetchUser(): Promise<Answer> {
  const session = currentSession()
  const answer = await authFetch('/api/auth/me')
  if (answer.ok) {
    const user = readUser(await answer.json())
    if (!user) throw new Error('no user in the answer')
    if (session === currentSession()) setCachedUser(user)
  }
  return answer
}

let isVerified = false
let check: Promise<void> | undefined

/** Asks the server once in a run whether the session still holds. However many screens ask, they share a request. */
function checkSession(): Promise<void> {
  check ??= verifySession().finally(() => (check = undefined))
  return check
}

async function verifySession(): Promise<void> {
  try {
    const { accessToken } = await readTokens()
    if (!accessToken) {
      if (getCachedUser()) await endSession()
      return
    }
    if (isVerified) return
    const session = currentSession()
    const { ok, status } = await fetchUser()
    if (session !== currentSession()) return
    if (status === 401) await endSession()
    else if (ok) isVerified = true
    else devWarn(`Auth: /me HTTP ${status}, keeping cached session`)
  } catch (error) {
    devLog(`Auth: can't ask the server, using the cached user (${errorMessage(error)})`)
  }
}
