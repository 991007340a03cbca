import { devLog, devWarn } from '@/lib/dev-log'
import { failed, type ScanErrorCode, type ScanReply } from './reply'

const SILENCE_MS = 7_000

/** Asking another way wouldn't change these. */
const FINAL: ScanErrorCode[] = ['limit', 'busy', 'ai_overloaded', 'photo_missing']

export interface Race {
  /** Ends the call that has lost. */
  signal: AbortSignal
  onHeard: () => void
  /** Nothing that comes after the race may change anything. */
  isLive: () => boolean
}

/**
 * Asks for a stream, and the plain way too when nothing comes for some seconds or the stream fails. The first good
 * answer counts. `ending` ends both.
 */
export async function hedged<Data>(
  name: string,
  ending: AbortSignal,
  stream: (race: Race) => Promise<ScanReply<Data>>,
  plain: (signal: AbortSignal) => Promise<ScanReply<Data>>,
): Promise<ScanReply<Data>> {
  const controller = new AbortController()
  const { signal } = controller
  const end = () => controller.abort()
  if (ending.aborted) end()
  ending.addEventListener('abort', end)
  let plainCall: Promise<ScanReply<Data>> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  const safely = async (work: () => Promise<ScanReply<Data>>): Promise<ScanReply<Data>> => {
    try {
      return await work()
    } catch (error) {
      devWarn(`Scan ${name}: a call crashed`, error)
      return failed('failed')
    }
  }
  const askPlainly = () => (plainCall ??= safely(() => plain(signal)))

  const firstPlain = new Promise<ScanReply<Data>>((resolve) => {
    timer = setTimeout(() => {
      devLog(`Scan ${name}: no reply after 7 s, sending the plain call too`)
      void askPlainly().then((reply) => reply.ok && resolve(reply))
    }, SILENCE_MS)
  })
  const onHeard = () => clearTimeout(timer)
  const streamed = safely(() => stream({ signal, onHeard, isLive: () => !signal.aborted })).then((reply) => {
    clearTimeout(timer)
    if (reply.ok || FINAL.includes(reply.error) || signal.aborted) return reply
    devLog(`Scan ${name} stream failed (${reply.error}), the plain call takes over`)
    return askPlainly()
  })
  const answer = await Promise.race([streamed, firstPlain])
  ending.removeEventListener('abort', end)
  end()
  return answer
}
