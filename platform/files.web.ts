import type { FileEntry } from './files'
import {
  blobAt,
  copyStored,
  fetchBlob,
  openStore,
  readBlob,
  removeFiles,
  storeBlob,
  storedFiles,
} from './web/stored-files'

export type { FileEntry }

// The browser gives the app no folders, so it keeps files of its own under these addresses. All other addresses are
// those of served files, which can only be read.

export const documentsDirectory = (): string => 'documents:/'
export const cacheDirectory = (): string => 'cache:/'

export async function loadFiles(): Promise<void> {
  await openStore()
}

export const fileExists = (uri: string): boolean => storedFiles.has(uri)

/** Folders are there as soon as there is a file in them. */
export function makeDirectory(_uri: string): void {}

export function listDirectory(uri: string): FileEntry[] {
  const entries = new Map<string, FileEntry>()
  for (const [path, { size }] of filesIn(uri)) {
    const [name = '', ...rest] = path.slice(folder(uri).length).split('/')
    const isDirectory = rest.length > 0
    entries.set(name, { name, uri: folder(uri) + name, isDirectory, size: isDirectory ? 0 : size })
  }
  return [...entries.values()]
}

export const namesInDirectory = async (uri: string): Promise<string[]> =>
  listDirectory(uri).map(({ name }) => name)

export const sizeOf = (uri: string): number =>
  storedFiles.get(uri)?.size ?? filesIn(uri).reduce((sum, [, { size }]) => sum + size, 0)

export const fileModifiedAt = (uri: string): number | null => storedFiles.get(uri)?.modified ?? null

export const deleteDirectory = (uri: string): void => removeFiles(filesIn(uri).map(([path]) => path))

export const readText = async (uri: string): Promise<string> => (await blobAt(uri)).text()
export const readBytes = async (uri: string): Promise<Uint8Array> =>
  new Uint8Array(await (await blobAt(uri)).arrayBuffer())

export async function readStart(uri: string, length: number): Promise<{ bytes: Uint8Array; size: number }> {
  const blob = await blobAt(uri)
  return { bytes: new Uint8Array(await blob.slice(0, length).arrayBuffer()), size: blob.size }
}

export const writeText = (uri: string, text: string): Promise<void> => storeBlob(uri, new Blob([text]))
export const writeBytes = (uri: string, bytes: Uint8Array): Promise<void> =>
  storeBlob(uri, new Blob([bytes as Uint8Array<ArrayBuffer>]))

export const downloadFile = async (url: string, uri: string): Promise<void> =>
  storeBlob(uri, await fetchBlob(url))

export const copyFile = (from: string, to: string): Promise<void> => copyStored(from, to)

export async function moveFile(from: string, to: string): Promise<void> {
  await storeBlob(to, await readBlob(from))
  removeFiles([from])
}

export function deleteFile(uri: string): void {
  if (!fileExists(uri)) throw new Error(`${uri} is not a file of the app`)
  removeFiles([uri])
}

const folder = (uri: string) => uri.replace(/\/*$/, '/')

const filesIn = (uri: string) => [...storedFiles].filter(([path]) => path.startsWith(folder(uri)))
