import { cdnUrl } from '@/lib/server/origins'
import { fetchTts } from '@/lib/translation/tts'
import { fetchTtsTimings, type AudioTiming } from './timings'

type ServerSpeech = { url: string; timings: AudioTiming[] | null }

const known = new Map<string, ServerSpeech>()

export const isTtsCached = (text: string): boolean => known.has(text)
export const getTtsTimingsSync = (text: string): AudioTiming[] | null => known.get(text)?.timings ?? null

/** Where the server's reading of a text can be heard; null when it has none. Rejects when the server can't be reached. */
export async function findSpeech(text: string): Promise<ServerSpeech | null> {
  const reply = known.has(text) ? null : await fetchTts(text)
  if (reply) {
    const timings = reply.timingsUrl ? await fetchTtsTimings(reply.timingsUrl) : null
    known.set(text, { url: reply.url, timings })
  }
  const speech = known.get(text)
  return speech ? { ...speech, url: cdnUrl(speech.url) } : null
}
