import { TimeoutError } from '@/lib/with-timeout'

/** An event that the server sends while its answer is still going on. */
export type SseEvent = { event: string; data: string }

type Reading = {
  /** How long the server may stay silent. */
  idleMs: number
  /** Ends the reading at once, which then fails. */
  signal: AbortSignal
  /** Has read enough when it gives true. */
  onText: (text: string) => boolean | void
}

/** Reads the body of an answer as it arrives. Fails with a `TimeoutError` when nothing comes for too long. */
export async function readStream(
  body: ReadableStream<Uint8Array>,
  { idleMs, signal, onText }: Reading,
): Promise<void> {
  const reader = body.getReader()
  const decoder = new TextDecoder()
  try {
    for (;;) {
      const { done, value } = await inTime(reader.read(), idleMs, signal)
      if (done || onText(decoder.decode(value, { stream: true }))) return
    }
  } finally {
    reader.cancel().catch(() => {})
  }
}

/** Calls `onEvent` with every complete event in a text that is given to it in pieces. */
export function createEventParser(onEvent: (event: SseEvent) => void): (text: string) => void {
  let rest = ''
  let event = ''
  let data: string[] = []
  const take = (line: string) => {
    if (line === '') {
      if (data.length > 0) onEvent({ event: event || 'message', data: data.join('\n') })
      event = ''
      data = []
      return
    }
    const [, field, value = ''] = /^([^:]*)(?:: ?(.*))?$/.exec(line) ?? []
    if (field === 'event') event = value
    if (field === 'data') data.push(value)
  }
  return (text) => {
    const lines = (rest + text).split('\n')
    rest = lines.pop()!
    for (const line of lines) take(line.replace(/\r$/, ''))
  }
}

async function inTime<Result>(work: Promise<Result>, ms: number, signal: AbortSignal): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined
  let stop = () => {}
  const ended = new Promise<never>((_, reject) => {
    stop = () => reject(new Error('aborted'))
    timer = setTimeout(() => reject(new TimeoutError(`nothing came for ${ms} ms`)), ms)
    signal.addEventListener('abort', stop)
    if (signal.aborted) stop()
  })
  try {
    return await Promise.race([work, ended])
  } finally {
    clearTimeout(timer)
    signal.removeEventListener('abort', stop)
  }
}
