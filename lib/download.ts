import { deleteFile, downloadFile, fileExists, listDirectory, moveFile } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'

const PART = '.part'
let parts = 0

export const isPartFile = (name: string): boolean => name.endsWith(PART)

/**
 * Downloads a file so that it is there whole or not at all, and tells its address. An answer that is no success
 * rejects with "status <code>" in the message.
 */
export async function downloadWhole(url: string, destination: string): Promise<string> {
  const folder = destination.slice(0, destination.lastIndexOf('/') + 1)
  const part = `${folder}${Date.now().toString(36)}-${++parts}${PART}`
  try {
    await downloadFile(url, part)
    // Another download of it may have been quicker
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

const START = Date.now()

/** Deletes what downloads of earlier runs left unfinished. */
export function sweepParts(folders: string[]): void {
  for (const folder of folders)
    for (const { name, uri } of listDirectory(folder))
      if (isPartFile(name) && parseInt(name, 36) < START) deleteFile(uri)
}
