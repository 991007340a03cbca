import { devError } from '@/lib/dev-log'
import { apiUrl, hasServer } from '@/lib/server/origins'
import { send } from '@/lib/server/request'

const TTS_TIMEOUT_MS = 15_000

/** Where a text read by the server can be heard, and when each piece of it is said. */
export type TtsReply = { url: string; timingsUrl: string | null }

/** Asks the server to read a text aloud; null when it can't. Rejects when it doesn't answer. */
export async function fetchTts(text: string): Promise<TtsReply | null> {
  if (!hasServer()) return null
  const origin = apiUrl()
  try {
    const request = {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ text }),
    }
    const answer = await send(`${origin}/api/tts`, request, TTS_TIMEOUT_MS)
    if (!answer.ok) {
      devError(`TTS ${answer.status} from ${origin}`)
      return null
    }
    const reply = (await answer.json()) as { available?: unknown; url?: string; timingsUrl?: string }
    return reply.available === true && reply.url
      ? { url: reply.url, timingsUrl: reply.timingsUrl || null }
      : null
  } catch (error) {
    devError('TTS network error', error)
    throw error
  }
}
