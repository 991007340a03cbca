import { showAlert } from '@/lib/alerts'
import { devWarn } from '@/lib/dev-log'
import { authFetch } from './session'
import { getCachedUser } from './user'

type Request = {
  method?: 'GET' | 'POST' | 'DELETE'
  /** A function where it names the refresh token: it may have been replaced when the request is repeated. */
  body?: object | (() => Promise<object>)
  timeoutMs?: number
  /** What to say when the server refuses without a reason. */
  refusal: string
  /** What to say of an answer that isn't the server's own, if not the same. */
  strange?: string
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

/** Asks the server about the account of whoever is signed in. Throws an `AccountError` unless it agrees. */
export async function askAccount<Content extends object>(
  path: string,
  { method = 'POST', body, timeoutMs, refusal, strange = refusal }: Request,
): Promise<Partial<Content>> {
  const text = async () => JSON.stringify(typeof body === 'function' ? await body() : body)
  const answer = await authFetch(path, { method, body: body && text, timeoutMs }).catch((error) => {
    devWarn(`${path} failed`, error)
    throw new AccountError('Network error')
  })
  const content = parse(await answer.text())
  // A page in place of JSON comes from something on the way, and a 200 from there has changed nothing
  if (answer.ok && content) return content as Partial<Content>
  if (!content) throw new AccountError(strange, answer.status)
  const reason = (content as { error?: unknown }).error
  throw new AccountError(typeof reason === 'string' && reason ? reason : refusal, answer.status, {
    ...content,
  })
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

/** An empty body counts as an empty record. */
function parse(text: string): object | undefined {
  try {
    return Object(JSON.parse(text.trim() || '{}')) as object
  } catch {
    return undefined
  }
}
