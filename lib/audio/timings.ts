import { fileExists, makeDirectory, readText, writeText } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { isRecord } from '@/lib/is-record'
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
    return timingsOf(JSON.parse(await readText(file)))
  } catch (error) {
    devWarn('Cached timings not read', error)
    return null
  }
}

async function download(key: string): Promise<AudioTiming[] | null> {
  const characters = await fetchJson(recordingUrl(`${SENTENCES}/chars/${key}.json`))
  return (
    timingsOf(characters, ({ char, start, end }) => ({ text: char, start, end })) ??
    // Older recordings are timed by words
    timingsOf(await fetchJson(recordingUrl(`${SENTENCES}/timings/${key}.json`)))
  )
}

async function fetchJson(url: string): Promise<unknown> {
  const answer = await send(url, { redirect: 'follow' }, FETCH_TIMEOUT_MS)
  return answer.ok ? answer.json() : null
}

type Piece = Record<string, unknown>

/** Null unless every piece has its text and its times: with a hole in them, timings are none. */
function timingsOf(
  list: unknown,
  read: (piece: Piece, next?: Piece) => Piece = (piece) => piece,
): AudioTiming[] | null {
  if (!Array.isArray(list) || list.length === 0 || !list.every(isRecord)) return null
  const timings = list.map((piece, i) => read(piece, list[i + 1]))
  const isWhole = ({ text, start, end }: Piece) =>
    typeof text === 'string' && text !== '' && Number.isFinite(start) && Number.isFinite(end)
  return timings.every(isWhole) ? (timings as unknown as AudioTiming[]) : null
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
    return timingsOf(await fetchJson(cdnUrl(url)), ({ text, start, end }, next) => ({
      text,
      start,
      end: end ?? next?.start ?? Number(start) + LAST_PIECE_S,
    }))
  } catch (error) {
    devWarn('TTS timings fetch failed', error)
    return null
  }
}
