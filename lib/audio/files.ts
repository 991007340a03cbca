import { cacheDirectory, deleteDirectory, fileExists, makeDirectory } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { downloadWhole } from '@/lib/download'
import { CDN_URL, cdnUrl } from '@/lib/server/origins'
import { hashUrl, textToHex, wordAudioKey, type WordRef } from './keys'
import { withTimeout } from './with-timeout'

const DOWNLOAD_TIMEOUT_MS = 15_000

/** The longest name that a phone's file system takes. */
const MAX_NAME_LENGTH = 255

export const WORDS = 'azure-xiaoxiao'
export const SENTENCES = 'cv3-female-beijing'

/** Where a recording lies on the server of recordings. */
export const recordingUrl = (path: string): string => cdnUrl(`${CDN_URL}/audio/${path}`)

const root = () => `${cacheDirectory().replace(/\/$/, '')}/audio`

export const audioFolders = () => ({
  words: `${root()}/${WORDS}/words`,
  examples: `${root()}/${SENTENCES}/examples`,
  timings: `${root()}/${SENTENCES}/timings`,
  clips: `${root()}/clips`,
})

type Folder = keyof ReturnType<typeof audioFolders>

/** Where downloads may leave unfinished files. */
export function audioCacheDirs(): string[] {
  const { words, examples, clips } = audioFolders()
  return [words, examples, clips]
}

export const deleteAudioFiles = (): void => deleteDirectory(root())

/** The local file of a recording or of its timings. The hex of a long sentence is too long for a name. */
export function audioFile(folder: Folder, key: string, extension = 'mp3'): string {
  const name = `${key}.${extension}`
  return `${audioFolders()[folder]}/${name.length > MAX_NAME_LENGTH ? `${hashUrl(key)}.${extension}` : name}`
}

function isCached(folder: Folder, key: string | null): boolean {
  try {
    return key !== null && fileExists(audioFile(folder, key))
  } catch (error) {
    devWarn('audio cache probe failed', error)
    return false
  }
}

export const isWordAudioCached = (ref: WordRef): boolean => isCached('words', wordAudioKey(ref))
export const isExampleAudioCached = (text: string): boolean => isCached('examples', textToHex(text))
export const isClipAudioCached = (url: string): boolean => isCached('clips', hashUrl(url))

// The address of the local file, downloaded if need be; null when the recording can't be had. None of them throws.

export async function getWordAudioUri(ref: WordRef): Promise<string | null> {
  const key = wordAudioKey(ref)
  return key && fetchFile('words', key, recordingUrl(`${WORDS}/words/${key}.mp3`))
}

export async function getExampleAudioUri(text: string): Promise<string | null> {
  const key = textToHex(text)
  return fetchFile('examples', key, recordingUrl(`${SENTENCES}/examples/${key}.mp3`))
}

const clipsUnderWay = new Map<string, Promise<string | null>>()

/** Clips of published decks have addresses of their own. */
export function getClipAudioUri(url: string): Promise<string | null> {
  let clip = clipsUnderWay.get(url)
  if (!clip) {
    clip = fetchFile('clips', hashUrl(url), cdnUrl(url)).finally(() => clipsUnderWay.delete(url))
    clipsUnderWay.set(url, clip)
  }
  return clip
}

async function fetchFile(folder: Folder, key: string, url: string): Promise<string | null> {
  const file = audioFile(folder, key)
  if (isCached(folder, key)) return file
  try {
    makeDirectory(audioFolders()[folder])
    // A download that takes longer still lands in the cache
    return await withTimeout(downloadWhole(url, file), DOWNLOAD_TIMEOUT_MS, 'audio download')
  } catch (error) {
    devWarn(`audio not fetched (${folder}/${key})`, error)
    return null
  }
}
