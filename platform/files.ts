import { Directory, File, Paths } from 'expo-file-system'
import { readDirectoryAsync } from 'expo-file-system/legacy'

export interface FileEntry {
  name: string
  uri: string
  isDirectory: boolean
  /** In bytes; 0 for a directory. */
  size: number
}

export const documentsDirectory = (): string => Paths.document.uri
export const cacheDirectory = (): string => Paths.cache.uri

/** Has to be done before the first question for a file. Phones have nothing to prepare. */
export async function loadFiles(): Promise<void> {}

export const fileExists = (uri: string): boolean => new File(uri).exists

/** With the folders above it; one that is there already stays as it is. */
export const makeDirectory = (uri: string): void =>
  new Directory(uri).create({ intermediates: true, idempotent: true })

/** How many bytes a file takes, or a folder with everything in it; 0 when it isn't there. */
export const sizeOf = (uri: string): number =>
  (new File(uri).exists ? new File(uri).size : new Directory(uri).size) ?? 0

/** Nothing for a folder that isn't there. */
export function listDirectory(uri: string): FileEntry[] {
  const directory = new Directory(uri)
  if (!directory.exists) return []
  return directory.list().map((entry) => ({
    name: entry.name,
    uri: entry.uri,
    isDirectory: entry instanceof Directory,
    size: entry instanceof Directory ? 0 : entry.size,
  }))
}

/** Nothing for a folder that isn't there. Large folders don't hold up the screen. */
export const namesInDirectory = async (uri: string): Promise<string[]> =>
  new Directory(uri).exists ? readDirectoryAsync(uri) : []

/** When the file was last written; null when nobody knows. */
export const fileModifiedAt = (uri: string): number | null => new File(uri).modificationTime

/** With everything in it. */
export function deleteDirectory(uri: string): void {
  const directory = new Directory(uri)
  if (directory.exists) directory.delete()
}

export const readText = (uri: string): Promise<string> => new File(uri).text()
export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes()

/** The first bytes of a file, and its whole size. */
export async function readStart(uri: string, length: number): Promise<{ bytes: Uint8Array; size: number }> {
  const file = new File(uri).open()
  try {
    return { bytes: file.readBytes(length), size: file.size ?? 0 }
  } finally {
    file.close()
  }
}

export const deleteFile = (uri: string): void => new File(uri).delete()

export const writeText = async (uri: string, text: string): Promise<void> => new File(uri).write(text)
export const writeBytes = async (uri: string, bytes: Uint8Array): Promise<void> => new File(uri).write(bytes)

/** An answer that is no success gives no file but an error with "status <code>" in its message. */
export async function downloadFile(url: string, uri: string): Promise<void> {
  try {
    await File.downloadFileAsync(url, new File(uri), { idempotent: true })
  } catch (error) {
    const [, status] = /status:? (\d{3})/.exec(String(error)) ?? []
    throw status ? new Error(`${url}: status ${status}`) : error
  }
}

/** The original may be deleted as soon as this has returned, before the copy is ready. */
export async function copyFile(from: string, to: string): Promise<void> {
  new File(from).copySync(new File(to))
}

export const moveFile = (from: string, to: string): Promise<void> => new File(from).move(new File(to))
