import { devWarn } from '@/lib/dev-log'
import { createTurns } from '@/lib/in-turn'
import { secureStore } from '@/platform/secure-store'
import { queueRevocation } from './revocations'
import { setCachedUser, type AuthUser } from './user'

// Who is signed in, as the phone's safe and the database know it. Answers of the server arrive late, so sessions are
// numbered: whatever was asked for in one that has ended since must change nothing.

export type Tokens = { accessToken: string; refreshToken: string }
export type StoredTokens = { [Name in keyof Tokens]: string | null }

const ACCESS_TOKEN = 'kavlo_access_token'
const REFRESH_TOKEN = 'kavlo_refresh_token'

let session = 0
const inTurn = createTurns()

/** Signing in and out begin another session; a refresh of its tokens doesn't. */
export const currentSession = () => session

export const readTokens = () => inTurn(stored)

export const getStoredRefreshToken = async () => (await readTokens()).refreshToken

export async function beginSession(tokens: Tokens, user: AuthUser): Promise<void> {
  const begun = ++session
  if (await saveTokens(tokens, begun)) setCachedUser(user)
}

/** False when the session that the tokens are for has ended. */
export const saveTokens = (tokens: Tokens, forSession: number): Promise<boolean> =>
  inTurn(async () => {
    if (session !== forSession) {
      await queueRevocation(tokens.refreshToken)
      return false
    }
    // The one that can't be had again first, in case the app is killed between the two
    await secureStore.set(REFRESH_TOKEN, tokens.refreshToken)
    await secureStore.set(ACCESS_TOKEN, tokens.accessToken)
    return session === forSession
  })

/** Signs out on this device, even if its safe fails, and hands over the tokens as they were. */
export async function endSession(): Promise<StoredTokens> {
  const ended = ++session
  const tokens: StoredTokens = { accessToken: null, refreshToken: null }
  await inTurn(async () => {
    Object.assign(tokens, await stored())
    await secureStore.remove(ACCESS_TOKEN)
    await secureStore.remove(REFRESH_TOKEN)
  }).catch((error) => devWarn('removing the tokens failed', error))
  if (session === ended) setCachedUser(null)
  return tokens
}

const stored = async (): Promise<StoredTokens> => ({
  accessToken: await secureStore.get(ACCESS_TOKEN),
  refreshToken: await secureStore.get(REFRESH_TOKEN),
})

export function areTokens(value: unknown): value is Tokens {
  const tokens = value as Partial<Tokens> | null
  return [tokens?.accessToken, tokens?.refreshToken].every(
    (token) => typeof token === 'string' && token !== '',
  )
}
