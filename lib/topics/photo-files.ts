import { devWarn, errorMessage } from '@/lib/dev-log'
import { downloadFolder, type DownloadFolder } from '@/lib/downloads'
import { CDN_URL, cdnUrl } from '@/lib/server/origins'
import { TimeoutError } from '@/lib/with-timeout'
import {
  MAP_BUBBLES_DIR,
  MAP_THUMBS_DIR,
  PHOTO_LIBRARIES,
  PHOTO_SIZES,
  photoCacheFolder,
  photoCdnPath,
  sizesThatCover,
  smallerSizes,
  type PhotoLibrary,
  type PhotoSize,
} from './photo-sizes'

const DOWNLOAD_LIMIT_MS = 20_000

/** Each size of a library has a folder of its own: a photo of the size is there when its file is. */
const folders = new Map<string, DownloadFolder>(
  [
    ...PHOTO_LIBRARIES.flatMap((library) => PHOTO_SIZES.map((size) => photoCacheFolder(library, size))),
    MAP_THUMBS_DIR,
  ].map((name) => [name, downloadFolder(name)]),
)
const bubbles = downloadFolder(MAP_BUBBLES_DIR)

const folderOf = (library: PhotoLibrary, size: PhotoSize) => folders.get(photoCacheFolder(library, size))!

/** The paths of photos that the server doesn't have in a size. They are asked for again in the next run. */
const missing = new Set<string>()

/** Every photo is there in the medium size. */
const sizeToUse = (library: PhotoLibrary, file: string, size: PhotoSize): PhotoSize =>
  missing.has(photoCdnPath(library, file, size)) ? 'medium' : size

/** The photo in just this size, if the phone has it. */
export const cachedPhotoUri = (library: PhotoLibrary, file: string, size: PhotoSize = 'medium') =>
  // a folder itself is no photo
  file ? folderOf(library, size).find(file) : null

function firstCached(library: PhotoLibrary, file: string, sizes: PhotoSize[]): string | null {
  for (const size of sizes) {
    const uri = cachedPhotoUri(library, file, size)
    if (uri) return uri
  }
  return null
}

/** The photo in this size or a larger one. */
export const photoOnPhone = (library: PhotoLibrary, file: string, size: PhotoSize = 'medium') =>
  firstCached(library, file, sizesThatCover(sizeToUse(library, file, size)))

/** What can be shown until the wanted size is there. */
export const smallerOnPhone = (library: PhotoLibrary, file: string, size: PhotoSize) =>
  firstCached(library, file, smallerSizes(sizeToUse(library, file, size)))

/** Downloads a photo unless it is there; null when it can't be had. */
export async function fetchPhoto(
  library: PhotoLibrary,
  file: string,
  size: PhotoSize = 'medium',
): Promise<string | null> {
  // without a server of its own, the app's web host would answer with a page
  if (!CDN_URL || !file) return null
  const wanted = sizeToUse(library, file, size)
  const path = photoCdnPath(library, file, wanted)
  try {
    return await folderOf(library, wanted).fetch(file, cdnUrl(`${CDN_URL}/${path}`), DOWNLOAD_LIMIT_MS)
  } catch (error) {
    if (wanted !== 'medium' && saysNotOnCdn(errorMessage(error))) {
      missing.add(path)
      devWarn(`photo: the CDN has no ${path}, using the medium`, error)
    } else devWarn(`photo download failed for ${path}`, error)
    if (wanted === 'medium') return null
    // When the network is slow, another download would only make it slower
    return error instanceof TimeoutError ? cachedPhotoUri(library, file) : fetchPhoto(library, file)
  }
}

/** Whether an error says that there is no such photo. */
export function saysNotOnCdn(message: string): boolean {
  const [, status = ''] = /\bstatus:? ?(\d{3})\b/.exec(message) ?? []
  return ['403', '404', '410'].includes(status)
}

/** The folders without a slash at the end. */
export const photoCacheDirs = (): string[] =>
  [...folders.values()].map((folder) => folder.address('').slice(0, -1))

/** How much the phone keeps of a library. */
export function photoCacheInfo(library: PhotoLibrary): { count: number; bytes: number } {
  const sizes = PHOTO_SIZES.map((size) => folderOf(library, size).size())
  return {
    count: sizes.reduce((sum, { count }) => sum + count, 0),
    bytes: sizes.reduce((sum, { bytes }) => sum + bytes, 0),
  }
}

export const clearPhotoCache = (): void => [...folders.values(), bubbles].forEach((folder) => folder.clear())
