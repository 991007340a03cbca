import { fileExists, makeDirectory, readText, writeText } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { cdnUrl } from '@/lib/server/origins'
import { send } from '@/lib/server/request'
import { audioFileName, audioFolders, recordingUrl, SENTENCES } from './files'
import { textToHex } from './keys'

const FETCH_TIMEOUT_MS = 10_000

/** When a piece of a sentence is heard, in seconds from the start of the recording. */
export interface AudioTiming {
  text: string
  start: number
  end: number
}

const known = new Map<string, AudioTiming[]>()
const ofClips = new Map<string, AudioTiming[]>()

export const forgetTimings = (): void => known.clear()

export const getTimingsSync = (text: string): AudioTiming[] | null => known.get(textToHex(text)) ?? null

/** The timings of a recorded sentence; null when there are none, or none to be had just now. */
export async function fetchTimings(text: string): Promise<AudioTiming[] | null> {
  const key = textToHex(text)
  const remembered = known.get(key)
  if (remembered) return remembered
  const file = audioFolders.timings.address(audioFileName(key, 'json'))
  try {
    const saved = await readSaved(file)
    const timings = saved ?? (await download(key))
    if (!timings) return null
    known.set(key, timings)
    if (!saved) {
      makeDirectory(audioFolders.timings.address(''))
      await writeText(file, JSON.stringify(timings))
    }
    return timings
  } catch (error) {
    devWarn(`Timing fetch failed for ${key}`, error)
    return known.get(key) ?? null
  }
}

async function readSaved(file: string): Promise<AudioTiming[] | null> {
  if (!fileExists(file)) return null
  try {
    return JSON.parse(await readText(file))
  } catch (error) {
    devWarn('Cached timings not read', error)
    return null
  }
}

async function download(key: string): Promise<AudioTiming[] | null> {
  const characters = await fetchList(recordingUrl(`${SENTENCES}/chars/${key}.json`))
  if (characters) return characters.map(({ char, start, end }) => ({ text: char, start, end }))
  // Older recordings are timed by words
  return fetchList(recordingUrl(`${SENTENCES}/timings/${key}.json`))
}

async function fetchList(url: string): Promise<any[] | null> {
  const answer = await send(url, {}, FETCH_TIMEOUT_MS)
  const list = answer.ok ? await answer.json() : null
  return Array.isArray(list) ? list : null
}

/** The clip of a published deck brings its timings along. */
export function registerClipTimings(text: string, timings: AudioTiming[] | null | undefined): void {
  if (timings?.length) ofClips.set(text, timings)
  else ofClips.delete(text)
}

export const getClipTimingsSync = (text: string): AudioTiming[] | null => ofClips.get(text) ?? null

/** How long a last piece without an end lasts. */
const LAST_PIECE_S = 0.3

/** The timings of a text that the server read; null when they can't be had. */
export async function fetchTtsTimings(url: string): Promise<AudioTiming[] | null> {
  try {
    const pieces = await fetchList(cdnUrl(url))
    if (!pieces) return null
    return pieces.map(({ text, start, end }, i) => ({
      text,
      start,
      end: end ?? pieces[i + 1]?.start ?? start + LAST_PIECE_S,
    }))
  } catch (error) {
    devWarn('TTS timings fetch failed', error)
    return null
  }
}
