import { cacheDirectory, deleteFile, fileExists, fileModifiedAt, listDirectory } from '@/platform/files'
import { devLog, devWarn } from '@/lib/dev-log'
import { isPartFile } from '@/lib/downloads'
import { folderNamesAsync } from '@/lib/folders'
import { inSlices } from '@/lib/in-slices'

// The camera, the photo picker and the resizing of pictures leave files behind that nobody needs once the run is over.

const PICKER_FOLDER = 'ImagePicker'
export const SNAPSHOT_FOLDER = 'camera-snapshot'
const PICTURE_FOLDERS = [PICKER_FOLDER, 'Camera', 'ImageManipulator', SNAPSHOT_FOLDER]

const PICKER_COPY_LASTS_MS = 5_000

/** Survives the reloading of code while the app is being developed. */
const run = globalThis as { __kavloRunStartedAt?: number }
run.__kavloRunStartedAt ??= Date.now()

export interface StorageInfo {
  count: number
  bytes: number
}

const root = () => cacheDirectory().replace(/\/$/, '')
const pictureFolders = () => PICTURE_FOLDERS.map((name) => `${root()}/${name}`)

let swept = false

/** Deletes the temporary pictures of earlier runs, and in `downloadFolders` what their downloads left unfinished. */
export async function sweepTempPictures(downloadFolders: string[]): Promise<void> {
  if (swept) return
  swept = true
  const start = Date.now()
  let pictures = 0
  for (const folder of pictureFolders())
    await inSlices(await folderNamesAsync(folder), (name) => {
      if (dropIfFromEarlierRun(folder, name)) pictures++
    })
  let downloads = 0
  for (const folder of downloadFolders)
    await inSlices((await folderNamesAsync(folder)).filter(isPartFile), (name) => {
      if (dropIfFromEarlierRun(folder, name)) downloads++
    })
  if (pictures + downloads === 0) return
  const ms = Date.now() - start
  devLog(
    `temp pictures: deleted ${pictures} pictures and ${downloads} cut downloads from earlier runs in ${ms} ms`,
  )
}

/** The pictures of this run may still be needed. */
export function clearTempPictures(): void {
  let deleted = 0
  for (const folder of pictureFolders())
    for (const { name } of filesIn(folder)) if (dropIfFromEarlierRun(folder, name)) deleted++
  if (deleted) devLog(`temp pictures: deleted ${deleted} from earlier runs`)
}

export function tempPicturesInfo(): StorageInfo {
  const files = pictureFolders().flatMap(filesIn)
  return { count: files.length, bytes: files.reduce((sum, { size }) => sum + size, 0) }
}

function filesIn(folder: string) {
  try {
    return listDirectory(folder).filter(({ isDirectory }) => !isDirectory)
  } catch (error) {
    devWarn(`temp pictures: listing ${folder} failed`, error)
    return []
  }
}

function dropIfFromEarlierRun(folder: string, name: string): boolean {
  try {
    const file = `${folder}/${name}`
    const modified = fileExists(file) ? fileModifiedAt(file) : null
    if (modified === null || modified >= run.__kavloRunStartedAt!) return false
    deleteFile(file)
    return true
  } catch (error) {
    devWarn(`temp pictures: deleting ${name} failed`, error)
    return false
  }
}

/** The photo picker hands over a copy. Whoever still reads it gets a few seconds. */
export function discardPickerCopy(uri: string): void {
  if (!isPickerCopy(uri, cacheDirectory())) return
  setTimeout(() => {
    try {
      if (fileExists(uri)) deleteFile(uri)
    } catch (error) {
      devWarn("temp pictures: deleting the picker's copy failed", error)
    }
  }, PICKER_COPY_LASTS_MS)
}

/** Whether the file lies directly in the picker's folder. */
export function isPickerCopy(uri: string, cacheUri: string): boolean {
  const file = localPath(uri)
  const cache = localPath(cacheUri)
  if (file === null || cache === null) return false
  const folder = `${cache.replace(/\/$/, '')}/${PICKER_FOLDER}/`
  return file.startsWith(folder) && /^[^/]+$/.test(file.slice(folder.length))
}

function localPath(uri: string): string | null {
  // `cache:/` is where a browser keeps the app's files
  const [, encoded] = /^(?:file:\/\/(?=\/)|(?=cache:\/))(.*)$/.exec(uri) ?? []
  if (encoded === undefined) return null
  try {
    const path = decodeURIComponent(encoded)
      .replace(/\/{2,}/g, '/')
      .replace(/^\/private(?=\/var\/)/, '')
    return path.split('/').some((part) => part === '.' || part === '..') ? null : path
  } catch (error) {
    devWarn(`temp pictures: unreadable file URI ${uri}`, error)
    return null
  }
}
