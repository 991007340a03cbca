import { cacheDirectory, deleteDirectory } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { downloadFolder } from '@/lib/downloads'
import { CDN_URL, cdnUrl } from '@/lib/server/origins'
import { hashUrl, textToHex, wordAudioKey, type WordRef } from './keys'

const DOWNLOAD_TIMEOUT_MS = 15_000

/** The longest name that a phone's file system takes. */
const MAX_NAME_LENGTH = 255

export const WORDS = 'azure-xiaoxiao'
export const SENTENCES = 'cv3-female-beijing'

/** Where a recording lies on the server of recordings. */
export const recordingUrl = (path: string): string => cdnUrl(`${CDN_URL}/audio/${path}`)

export const audioFolders = {
  words: downloadFolder(`audio/${WORDS}/words`),
  examples: downloadFolder(`audio/${SENTENCES}/examples`),
  timings: downloadFolder(`audio/${SENTENCES}/timings`),
  clips: downloadFolder('audio/clips'),
}

/** With recordings that lay elsewhere in earlier versions. */
export const deleteAudioFiles = (): void => deleteDirectory(`${cacheDirectory().replace(/\/$/, '')}/audio`)

/** The hex of a long sentence is too long for a name. */
export function audioFileName(key: string, extension = 'mp3'): string {
  const name = `${key}.${extension}`
  return name.length > MAX_NAME_LENGTH ? `${hashUrl(key)}.${extension}` : name
}

type Folder = keyof typeof audioFolders

const isCached = (folder: Folder, key: string | null): boolean =>
  key !== null && audioFolders[folder].find(audioFileName(key)) !== null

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

/** Clips of published decks have addresses of their own. */
export const getClipAudioUri = (url: string): Promise<string | null> =>
  fetchFile('clips', hashUrl(url), cdnUrl(url))

async function fetchFile(folder: Folder, key: string, url: string): Promise<string | null> {
  try {
    return await audioFolders[folder].fetch(audioFileName(key), url, DOWNLOAD_TIMEOUT_MS)
  } catch (error) {
    devWarn(`audio not fetched (${folder}/${key})`, error)
    return null
  }
}
