import { showAlert } from '@/lib/alerts'
import { devWarn } from '@/lib/dev-log'
import { ownContent, refusalIn } from './request'
import { authFetch, SessionOver } from './session'
import { getCachedUser } from './user'

export { currentSession } from './tokens'

type Request = {
  /** That of the user who wants it, which may be over by the time it could be sent. */
  session: number
  method?: 'GET' | 'POST' | 'DELETE'
  /** A function where it names the refresh token: it may have been replaced when the request is repeated. */
  body?: object | (() => Promise<object>)
  timeoutMs?: number
  /** What to say when the server refuses without a reason. */
  refusal: string
  /** What to say of an answer that isn't the server's own, if not the same. */
  strange?: string
  /** What to say without an answer. */
  lost?: string
}

/** What a user can be told of a request that came to nothing. */
export class AccountError extends Error {
  /** The status of the answer; none when the server couldn't be asked. */
  constructor(
    message: string,
    readonly status?: number,
    /** What it says beside the reason. */
    readonly answer: Record<string, unknown> = {},
  ) {
    super(message)
  }
}

/** Asks the server about the account of whoever was signed in then. Throws an `AccountError` unless it agrees. */
export async function askAccount<Content extends object>(
  path: string,
  { session, method = 'POST', body, timeoutMs, refusal, strange = refusal, lost = 'Network error' }: Request,
): Promise<Partial<Content>> {
  const text = async () => JSON.stringify(typeof body === 'function' ? await body() : body)
  const answer = await authFetch(path, { session, method, body: body && text, timeoutMs }).catch((error) => {
    devWarn(`${path} failed`, error)
    throw error instanceof SessionOver ? error : new AccountError(lost)
  })
  const content = await ownContent(answer)
  // A page in place of JSON comes from something on the way, and a 200 from there has changed nothing
  if (answer.ok && content) return content as Partial<Content>
  if (!content) throw new AccountError(strange, answer.status)
  throw new AccountError(refusalIn(content) ?? refusal, answer.status, { ...content })
}

/**
 * The items of a list in an answer; none when it's missing. A list with anything else in it is as bad as no answer,
 * which `refusal` says.
 */
export function itemsOf<Item>(
  list: unknown,
  isItem: (item: unknown) => item is Item,
  refusal: string,
): Item[] {
  if (list === undefined) return []
  if (Array.isArray(list) && list.every(isItem)) return list
  throw new AccountError(refusal)
}

/** Whether each of these is a text or missing. */
export const areTexts = (...values: unknown[]): boolean =>
  values.every((value) => value == null || typeof value === 'string')

/** Tells what has failed, unless that is because the session has expired: the user knows that already. */
export function alertFailure(title: string, message: string): void {
  if (getCachedUser()) showAlert(title, message)
}
