import { TimeoutError } from '@/lib/with-timeout'

/** An answer that has arrived whole: reading it can't hang any more. */
export type Answer = {
  /** A success. One that gives a reason why not is none, whatever its status. */
  ok: boolean
  status: number
  headers: Headers
  text(): Promise<string>
  json(): Promise<unknown>
}

/**
 * Sends a request and waits for the end of its answer, `timeoutMs` at most. What it throws when there is none can
 * be shown to the user; `cause` has the details. Unless told otherwise it follows nobody to another server, who would
 * get the password or the tokens.
 */
export async function send(url: string, init: RequestInit, timeoutMs: number): Promise<Answer> {
  const controller = new AbortController()
  const abort = () => controller.abort()
  if (init.signal?.aborted) abort()
  init.signal?.addEventListener('abort', abort)
  let timer: ReturnType<typeof setTimeout> | undefined
  // Ending the request may not end the wait for its body on every phone, so the clock runs beside them
  const timeUp = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => {
      resolve(undefined)
      abort()
    }, timeoutMs)
  })
  try {
    const answer = await Promise.race([
      receive(url, { redirect: 'error', ...init, signal: controller.signal }),
      timeUp,
    ])
    if (answer) return answer
  } catch (error) {
    throw new Error('No connection. Check your internet and try again.', { cause: error })
  } finally {
    clearTimeout(timer)
    init.signal?.removeEventListener('abort', abort)
  }
  throw new TimeoutError("Couldn't reach the server. Please check your connection and try again.", {
    cause: new Error(`no answer within ${timeoutMs} ms`),
  })
}

async function receive(url: string, init: RequestInit): Promise<Answer> {
  const response = await fetch(url, init)
  const text = await response.text()
  const content = parse(text)
  return {
    // a browser keeps the answers of foreign pages to itself, but they are answers
    ok: (response.ok && !refusalIn(content)) || response.type === 'opaque',
    status: response.status,
    headers: response.headers,
    text: async () => text,
    json: async () => content ?? (JSON.parse(text) as unknown),
  }
}

/** The JSON of an answer, an empty record for an empty one. Undefined when something on the way has answered instead. */
export async function ownContent(answer: Answer): Promise<object | undefined> {
  const text = await answer.text()
  const content = text.trim() ? parse(text) : {}
  return content === undefined ? undefined : (Object(content) as object)
}

/** Why the server has done nothing, in its own words. */
export function refusalIn(content: unknown): string | undefined {
  const { error } = Object(content) as { error?: unknown }
  return typeof error === 'string' && error ? error : undefined
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
