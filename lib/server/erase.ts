import { withoutSync } from '@/lib/study/sync/sync'
import { TimeoutError } from '@/lib/with-timeout'
import { AccountError, askAccount } from './account'
import { SessionOver, tryRefreshTokens } from './session'
import { currentSession } from './tokens'
import { getCachedUser } from './user'

// What can't be undone. What is thrown can be shown to the user.

const KINDS = {
  progress: {
    method: 'POST',
    path: '/api/auth/clear-progress',
    nothingDone: 'Progress was not cleared.',
    // it would bring everything back if it ended later
    syncPatienceMs: 10_000,
  },
  account: {
    method: 'DELETE',
    path: '/api/auth/me',
    nothingDone: 'Account was not deleted.',
    syncPatienceMs: 0,
  },
} as const

/**
 * Has the server erase what it keeps of the user who wants it now, and never of another one. Then `clearDevice` does the
 * same here, unless somebody has signed in meanwhile. The password is null for those who have none.
 */
export async function erase(
  kind: keyof typeof KINDS,
  password: string | null,
  clearDevice: (session: number) => Promise<void>,
): Promise<void> {
  const session = currentSession()
  const { method, path, nothingDone, syncPatienceMs } = KINDS[kind]
  const refusal = `Server error. ${nothingDone}`
  const lost = `Network error. ${nothingDone}`
  const body = password === null ? {} : { password }
  const ask = () => askAccount(path, { session, method, body, refusal, lost })
  try {
    if (password !== null) await checkPassword(session, password, refusal)
    await withoutSync(session, syncPatienceMs, async () => {
      await (kind === 'account' ? deleteAccount(session, ask, lost) : ask())
      if (session === currentSession() || !getCachedUser()) await clearDevice(session)
    })
  } catch (error) {
    if (error instanceof SessionOver) throw new Error(nothingDone)
    throw error instanceof TimeoutError ? new Error(lost) : error
  }
}

/** Asked first, so that a slip never gets near what can't be undone. */
async function checkPassword(session: number, password: string, refusal: string): Promise<void> {
  try {
    await askAccount('/api/auth/verify-password', { session, body: { password }, refusal })
  } catch (error) {
    const isWrong = [400, 401, 403].includes((error as AccountError).status ?? 0)
    throw isWrong ? new Error('Incorrect password') : error
  }
}

/** The server may do what it was asked without being heard. Then only an account that is gone rejects new tokens. */
async function deleteAccount(session: number, ask: () => Promise<unknown>, lost: string): Promise<void> {
  const isOver = () => session !== currentSession()
  if (isOver()) throw new SessionOver()
  const renewed = await tryRefreshTokens()
  if (isOver()) throw new SessionOver()
  if (renewed !== 'refreshed') throw new Error(lost)
  try {
    await ask()
  } catch (error) {
    if (!(error instanceof AccountError) || !UNANSWERED.includes(error.status)) throw error
    const isGone = !isOver() && (await tryRefreshTokens({ expires: false })) === 'rejected' && !isOver()
    if (!isGone) throw new Error("Network error. It isn't known whether your account was deleted.")
  }
}

/** The last two are a proxy's, which has asked the server in vain. */
const UNANSWERED = [undefined, 502, 504]
