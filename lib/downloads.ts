import {
  cacheDirectory,
  deleteDirectory,
  deleteFile,
  downloadFile,
  fileExists,
  listDirectory,
  makeDirectory,
  moveFile,
  readStart,
} from '@/platform/files'
import { HEAD_BYTES, isWholeFile } from '@/platform/whole-file'
import { devWarn } from '@/lib/dev-log'
import { withTimeout } from '@/lib/with-timeout'

// Files from the server that the phone keeps: recordings, photos, pictures of the map. They lie in the phone's cache,
// which the phone may empty at any time.

export interface DownloadFolder {
  /** Where the file of this name is kept, whether it is there or not. */
  address(name: string): string
  /** The address of the file when the phone has it. */
  find(name: string): string | null
  /**
   * The address of the file, downloaded if need be; callers that want the same one share its download. Rejects with
   * "status <code>" in the message when the answer is no success, when it is broken, and with a TimeoutError after
   * `limitMs`; a download that takes longer still lands in the folder.
   */
  fetch(name: string, url: string, limitMs: number): Promise<string>
  /** Unfinished downloads take room but aren't counted. */
  size(): { count: number; bytes: number }
  clear(): void
}

const folders: DownloadFolder[] = []

/** A folder below the phone's cache. To be made where a module loads, so that what it leaves unfinished is swept. */
export function downloadFolder(path: string): DownloadFolder {
  const root = () => `${cacheDirectory().replace(/\/$/, '')}/${path}`
  const underWay = new Map<string, Promise<string>>()

  const folder: DownloadFolder = {
    address: (name) => `${root()}/${name}`,

    find(name) {
      try {
        return fileExists(folder.address(name)) ? folder.address(name) : null
      } catch (error) {
        devWarn(`${path}: looking for ${name} failed`, error)
        return null
      }
    },

    async fetch(name, url, limitMs) {
      const found = folder.find(name)
      if (found && !(await dropIfBroken(found))) return found
      let file = underWay.get(name)
      if (!file) {
        makeDirectory(root())
        const download = downloadWhole(url, folder.address(name))
        file = withTimeout(download, limitMs, `download of ${path}/${name}`).finally(() =>
          underWay.delete(name),
        )
        underWay.set(name, file)
      }
      return file
    },

    size() {
      try {
        const files = listDirectory(root()).filter(({ isDirectory }) => !isDirectory)
        return {
          count: files.filter(({ name }) => !isPartFile(name)).length,
          bytes: files.reduce((sum, { size }) => sum + size, 0),
        }
      } catch (error) {
        devWarn(`${path}: its size can’t be told`, error)
        return { count: 0, bytes: 0 }
      }
    },

    clear() {
      try {
        deleteDirectory(root())
      } catch (error) {
        devWarn(`${path}: clearing failed`, error)
      }
    },
  }
  folders.push(folder)
  return folder
}

/** Without a slash at the end. */
export const downloadFolders = (): string[] => folders.map((folder) => folder.address('').slice(0, -1))

const PART = '.part'
let parts = 0

/** Such files of earlier runs are swept after the start. */
export const isPartFile = (name: string): boolean => name.endsWith(PART)

const isWhole = async (uri: string): Promise<boolean> => {
  const { bytes, size } = await readStart(uri, HEAD_BYTES)
  return isWholeFile(bytes, size)
}

/** Throws away a file that once arrived broken. Tells whether there is none now, so that it's worth fetching. */
export async function dropIfBroken(uri: string): Promise<boolean> {
  try {
    if (!fileExists(uri)) return true
    if (await isWhole(uri)) return false
    devWarn(`${uri} had arrived broken`)
    // somebody else may have found out, too
    if (fileExists(uri)) deleteFile(uri)
    return true
  } catch (error) {
    devWarn(`${uri} can’t be checked`, error)
    return false
  }
}

/** The file is there whole or not at all. */
async function downloadWhole(url: string, destination: string): Promise<string> {
  const folder = destination.slice(0, destination.lastIndexOf('/') + 1)
  const part = `${folder}${Date.now().toString(36)}-${++parts}${PART}`
  try {
    await downloadFile(url, part)
    if (!(await isWhole(part))) throw new Error(`${url}: the answer is empty, cut short or something else`)
    // One that took too long may have arrived after all
    if (fileExists(destination)) deleteFile(part)
    else await moveFile(part, destination)
    return destination
  } catch (error) {
    try {
      if (fileExists(part)) deleteFile(part)
    } catch (cause) {
      devWarn(`download: deleting ${part} failed`, cause)
    }
    throw error
  }
}
