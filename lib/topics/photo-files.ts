import { cacheDirectory, deleteDirectory, fileExists, listDirectory, makeDirectory } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { downloadWhole, isPartFile } from '@/lib/download'
import { CDN_URL, cdnUrl } from '@/lib/server/origins'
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

// A photo of a size is on the phone when its folder has a file of that name.

const DOWNLOAD_TIMEOUT_MS = 20_000

const folder = (name: string) => `${cacheDirectory().replace(/\/$/, '')}/${name}`

/** The paths of photos that the server doesn't have in a size. They are asked for again in the next run. */
const missing = new Set<string>()

/** Every photo is there in the medium size. */
const sizeToUse = (library: PhotoLibrary, file: string, size: PhotoSize): PhotoSize =>
  missing.has(photoCdnPath(library, file, size)) ? 'medium' : size

/** The photo in just this size, if the phone has it. */
export function cachedPhotoUri(
  library: PhotoLibrary,
  file: string,
  size: PhotoSize = 'medium',
): string | null {
  const uri = `${folder(photoCacheFolder(library, size))}/${file}`
  try {
    return fileExists(uri) ? uri : null
  } catch (error) {
    devWarn(`photo cache probe failed for ${photoCdnPath(library, file, size)}`, error)
    return null
  }
}

const firstCached = (library: PhotoLibrary, file: string, sizes: PhotoSize[]) =>
  sizes.map((size) => cachedPhotoUri(library, file, size)).find((uri) => uri !== null) ?? null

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
  const wanted = sizeToUse(library, file, size)
  const uri = await fetchSize(library, file, wanted)
  if (uri !== 'late' && (uri || wanted === 'medium')) return uri
  // When the network is slow, another download would only make it slower
  return uri === 'late' ? cachedPhotoUri(library, file) : fetchMedium(library, file)
}

async function fetchMedium(library: PhotoLibrary, file: string): Promise<string | null> {
  const uri = await fetchSize(library, file, 'medium')
  return uri === 'late' ? null : uri
}

type Fetched = string | 'late' | null

const underWay = new Map<string, Promise<Fetched>>()

async function fetchSize(library: PhotoLibrary, file: string, size: PhotoSize): Promise<Fetched> {
  const cached = cachedPhotoUri(library, file, size)
  if (cached) return cached
  const path = photoCdnPath(library, file, size)
  let photo = underWay.get(path)
  if (!photo) {
    photo = download(path, photoCacheFolder(library, size), file, size).finally(() => underWay.delete(path))
    underWay.set(path, photo)
  }
  return photo
}

async function download(path: string, folderName: string, file: string, size: PhotoSize): Promise<Fetched> {
  let timer: ReturnType<typeof setTimeout> | undefined
  // A download that takes longer still lands in the cache
  const late = new Promise<'late'>((resolve) => {
    timer = setTimeout(() => resolve('late'), DOWNLOAD_TIMEOUT_MS)
  })
  try {
    makeDirectory(folder(folderName))
    const photo = downloadWhole(cdnUrl(`${CDN_URL}/${path}`), `${folder(folderName)}/${file}`)
    const result = await Promise.race([photo, late])
    if (result === 'late') devWarn(`photo download timed out for ${path}`)
    return result
  } catch (error) {
    const isMissing =
      size !== 'medium' && saysNotOnCdn(error instanceof Error ? error.message : String(error))
    if (isMissing) missing.add(path)
    devWarn(
      isMissing ? `photo: the CDN has no ${path}, using the medium` : `photo download failed for ${path}`,
      error,
    )
    return null
  } finally {
    clearTimeout(timer)
  }
}

/** Whether an error says that there is no such photo. */
export function saysNotOnCdn(message: string): boolean {
  const [, status = ''] = /\bstatus:? ?(\d{3})\b/.exec(message) ?? []
  return ['403', '404', '410'].includes(status)
}

const libraryFolders = (library: string) => PHOTO_SIZES.map((size) => folder(photoCacheFolder(library, size)))

/** Where downloads may leave unfinished files. */
export const photoCacheDirs = (): string[] => [
  ...PHOTO_LIBRARIES.flatMap(libraryFolders),
  folder(MAP_THUMBS_DIR),
]

/** How much the phone keeps of a library. Unfinished downloads take room but aren't photos. */
export function photoCacheInfo(library: PhotoLibrary): { count: number; bytes: number } {
  const info = { count: 0, bytes: 0 }
  for (const path of libraryFolders(library))
    try {
      for (const { name, size } of listDirectory(path)) {
        if (!isPartFile(name)) info.count++
        info.bytes += size
      }
    } catch (error) {
      devWarn(`photo cache size of ${nameOf(path)} failed`, error)
    }
  return info
}

export function clearPhotoCache(): void {
  for (const path of [...photoCacheDirs(), folder(MAP_BUBBLES_DIR)])
    try {
      deleteDirectory(path)
    } catch (error) {
      devWarn(`photo cache: clearing ${nameOf(path)} failed`, error)
    }
}

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1)
