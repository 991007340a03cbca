import { devError } from '@/lib/dev-log'
import { fetchWithin } from '@/lib/server/fetch-within'
import { apiUrl, hasServer } from '@/lib/server/origins'

const TTS_TIMEOUT_MS = 15_000

/** Where a text read by the server can be heard, and when each piece of it is said. */
export type TtsReply = { url: string; timingsUrl: string | null }

/** Asks the server to read a text aloud; null when it can't. Rejects when it doesn't answer. */
export async function fetchTts(text: string): Promise<TtsReply | null> {
  if (!hasServer()) return null
  const origin = apiUrl()
  try {
    const response = await fetchWithin(TTS_TIMEOUT_MS, `${origin}/api/tts`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ text }),
    })
    if (!response.ok) {
      devError(`TTS ${response.status} from ${origin}`)
      return null
    }
    const { available, url, timingsUrl } = await response.json()
    return available === true && url ? { url, timingsUrl: timingsUrl || null } : null
  } catch (error) {
    devError('TTS network error', error)
    throw error
  }
}
