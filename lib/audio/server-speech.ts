import { cdnUrl } from '@/lib/server/origins'
import { fetchTts, type TtsReply } from '@/lib/translation/tts'
import { fetchTtsTimings, type AudioTiming } from './timings'

type ServerSpeech = TtsReply & { timings: AudioTiming[] | null }

const known = new Map<string, ServerSpeech>()

export const isTtsCached = (text: string): boolean => known.has(text)
export const getTtsTimingsSync = (text: string): AudioTiming[] | null => known.get(text)?.timings ?? null

/** Where the server's reading of a text can be heard; null when it has none. Rejects when the server can't be reached. */
export async function findSpeech(text: string): Promise<string | null> {
  const reply = known.get(text) ?? (await fetchTts(text))
  if (!reply) return null
  // Those that didn't arrive are asked for again
  const timings = getTtsTimingsSync(text) ?? (reply.timingsUrl && (await fetchTtsTimings(reply.timingsUrl)))
  known.set(text, { ...reply, timings: timings || null })
  return cdnUrl(reply.url)
}
