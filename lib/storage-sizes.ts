import { clearAudioCache, initAudioManifest } from '@/lib/audio/manifest'
import { getAudioCacheInfo, type AudioCacheInfo } from '@/lib/audio/cache-info'
import { recentStorageInfo } from '@/lib/camera/recent'
import { clearTempPictures, tempPicturesInfo, type StorageInfo } from '@/lib/camera/temp-pictures'
import { getDb } from '@/lib/database/connection'
import { nextTick } from '@/lib/database/next-tick'
import { devLog, devWarn, errorMessage } from '@/lib/dev-log'
import { clearPhotoCache, photoCacheInfo } from '@/lib/topics/photo-files'
import { PHOTO_LIBRARIES } from '@/lib/topics/photo-sizes'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { cacheDirectory, documentsDirectory, sizeOf } from '@/platform/files'

// What the app keeps on the phone, in bytes.

export interface StorageSizes {
  audio: AudioCacheInfo
  photos: Record<TopicLibraryName, StorageInfo>
  /** Pictures that nobody needs once the run is over. */
  temp: StorageInfo
  recent: StorageInfo
  database: number
  /** All files of the app, null when they can't be measured. */
  appFiles: number | null
}

/** Between the long walks through folders the screen can draw. */
export async function readSizes(): Promise<StorageSizes> {
  const start = Date.now()
  const audio = getAudioCacheInfo()
  await nextTick()
  const photos = Object.fromEntries(
    PHOTO_LIBRARIES.map((library) => [library, photoCacheInfo(library)]),
  ) as StorageSizes['photos']
  const temp = tempPicturesInfo()
  const recent = recentStorageInfo()
  const database = databaseBytes()
  await nextTick()
  const appFiles = appFilesBytes()
  devLog(`storage: sizes read in ${Date.now() - start} ms`)
  return { audio, photos, temp, recent, database, appFiles }
}

/** With the changes that SQLite keeps in files beside it. */
export function databaseBytes(): number {
  try {
    const { file } = getDb()
    const bytes = file ? ['', '-wal', '-shm'].reduce((sum, end) => sum + sizeOf(file + end), 0) : 0
    if (bytes > 0) return bytes
  } catch (error) {
    devWarn('storage: db file size read failed', error)
  }
  try {
    return databasePagesBytes()
  } catch (error) {
    devWarn('storage: db size read failed', error)
    return 0
  }
}

export function databasePagesBytes(): number {
  const pragma = (name: string) => getDb().first<Record<string, number>>(`PRAGMA ${name}`)?.[name] ?? 0
  return pragma('page_count') * pragma('page_size')
}

export function appFilesBytes(): number | null {
  try {
    return sizeOf(cacheDirectory()) + sizeOf(documentsDirectory())
  } catch (error) {
    devWarn('storage: app files size read failed', error)
    return null
  }
}

export type CacheCategory = StorageInfo & { label: string }

const PHOTO_LABELS: Record<TopicLibraryName, string> = {
  dishes: 'Dish photos',
  people: 'People photos',
  ingredients: 'Ingredient photos',
  festivals: 'Festival photos',
  animals: 'Animal photos',
  places: 'Place maps and photos',
}

/** What can be had again, in the order of the screen. */
export const cacheCategories = ({ audio, photos, temp }: StorageSizes): CacheCategory[] => [
  { label: 'Word audio', count: audio.wordCount, bytes: audio.wordSize },
  {
    label: 'Example audio',
    count: audio.exampleCount + audio.timingsCount,
    bytes: audio.exampleSize + audio.timingsSize,
  },
  { label: 'Video clips', count: audio.clipCount, bytes: audio.clipSize },
  ...PHOTO_LIBRARIES.map((library) => ({ label: PHOTO_LABELS[library], ...photos[library] })),
  { label: 'Temporary pictures', ...temp },
]

export const sumUp = (infos: StorageInfo[]): StorageInfo => ({
  count: infos.reduce((sum, { count }) => sum + count, 0),
  bytes: infos.reduce((sum, { bytes }) => sum + bytes, 0),
})

/** The room that nothing else on the screen accounts for; null while it can't be told. */
export function otherFilesBytes(sizes: StorageSizes, scans: StorageInfo): number | null {
  if (sizes.appFiles === null) return null
  // A browser keeps the database apart from the files
  const database = getDb().file ? sizes.database : 0
  const cache = sumUp(cacheCategories(sizes)).bytes
  return Math.max(0, sizes.appFiles - database - scans.bytes - sizes.recent.bytes - cache)
}

/** Everything that can be had again. Pictures of this run may still be needed, so they stay. */
export async function clearCache(): Promise<void> {
  clearPhotoCache()
  clearTempPictures()
  if (getAudioCacheInfo().totalSize === 0) return
  try {
    clearAudioCache()
    await initAudioManifest(true)
  } catch (error) {
    devWarn(`Clear cache failed: ${errorMessage(error) || 'unknown'}`)
  }
}

const KB = 1024
const MB = KB * KB

export function formatSize(bytes: number): string {
  if (bytes < KB) return `${bytes} B`
  return bytes < MB ? `${(bytes / KB).toFixed(1)} KB` : `${(bytes / MB).toFixed(1)} MB`
}
