import { devWarn } from '@/lib/dev-log'
import { hasServer } from '@/lib/server/origins'
import { CANCELLED, translateTextV2, type TranslateReply } from './client'
import { reportTranslateDelivery, type DeliveryReport } from './delivery-reports'
import type { TranslationResult } from './result'
import { QUIET_MS, streamOnce } from './stream-once'

/** How long the stream may take to begin before the plain request is sent as well; once it has, `QUIET_MS`. */
const RESCUE_MS = 4_000
const MOST_REJOINS = 1

type Options = {
  signal: AbortSignal
  onPartial: (result: TranslationResult) => void
  /** The plain request is sent as well. */
  onRescue: () => void
  asTyped?: boolean
}

type Settled = { reply: TranslateReply; outcome?: DeliveryReport['outcome'] }

/**
 * Asks for a translation that arrives bit by bit. On a bad connection it asks the plain way as well, and takes the
 * first good answer: the server knows both for the same translation.
 */
export async function streamTranslation(
  text: string,
  clientId: string,
  { signal, onPartial, onRescue, asTyped = false }: Options,
): Promise<TranslateReply> {
  if (signal.aborted) return CANCELLED
  if (!hasServer()) return { ok: false, error: 'network' }

  const startedAt = Date.now()
  const steps: string[] = []
  const note = (what: string) => {
    steps.push(`${inSeconds(Date.now() - startedAt)} ${what}`)
    devWarn(`translate ${clientId}: ${what}`)
  }

  // ends whatever still runs once there is an answer
  const ending = new AbortController()
  const end = () => ending.abort()
  signal.addEventListener('abort', end)

  let timer: ReturnType<typeof setTimeout> | undefined
  let plain: Promise<Settled> | undefined
  let onPlain: (answer: Promise<Settled>) => void
  const rescued = new Promise<Settled>((resolve) => (onPlain = resolve))

  function askPlainly(why = ''): Promise<Settled> {
    clearTimeout(timer)
    if (!plain) {
      onRescue()
      note(`${why}asking the plain way too`)
      plain = translateTextV2(text, clientId, ending.signal, asTyped).then((reply) => {
        if ('cancelled' in reply) return { reply }
        note(reply.ok ? 'the plain request answered' : `the plain request failed: ${reply.error}`)
        const isLost = !reply.ok && (reply.error === 'network' || reply.error === 'timeout')
        return { reply, outcome: isLost ? 'failed' : 'plain' }
      })
      onPlain(plain)
    }
    return plain
  }
  function rescueAfter(ms: number, why: string) {
    clearTimeout(timer)
    if (!plain && !ending.signal.aborted)
      timer = setTimeout(() => askPlainly(`${why} ${inSeconds(ms)}, `), ms)
  }
  const heard = () => rescueAfter(QUIET_MS, 'stream quiet for')

  async function askForStream(): Promise<Settled> {
    for (let rejoins = 0; ; rejoins++) {
      const attempt = await streamOnce(text, clientId, asTyped, ending.signal, onPartial, heard)
      if (attempt.kind === 'stopped') return { reply: CANCELLED }
      if (attempt.kind === 'answer') {
        const { reply } = attempt
        if ('error' in reply && steps.length > 0) note(`the stream answered: ${reply.error}`)
        return { reply, outcome: rejoins > 0 ? 'stream-rejoined' : 'stream' }
      }
      note(`stream ${attempt.why}`)
      const plainAnswer = askPlainly()
      if (!attempt.mayRejoin || rejoins === MOST_REJOINS) return plainAnswer
      note('joining the stream again')
    }
  }

  rescueAfter(RESCUE_MS, 'no reply after')
  const streamed = askForStream()
  const { reply, outcome } = await Promise.race([
    streamed,
    // a plain answer that is none leaves it to the stream
    rescued.then((answer) => (answer.reply.ok ? answer : streamed)),
  ])
  clearTimeout(timer)
  signal.removeEventListener('abort', end)
  end()
  if (signal.aborted) return CANCELLED
  if (outcome && steps.length > 0)
    reportTranslateDelivery({ clientId, outcome, ms: Date.now() - startedAt, steps })
  else if (reply.ok) reportTranslateDelivery()
  return reply
}

const inSeconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`
