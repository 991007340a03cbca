import { Directory, File, Paths } from 'expo-file-system'

export interface FileEntry {
  name: string
  uri: string
  isDirectory: boolean
  /** In bytes; 0 for a directory. */
  size: number
}

export const documentsDirectory = (): string => Paths.document.uri
export const cacheDirectory = (): string => Paths.cache.uri

export function listDirectory(uri: string): FileEntry[] {
  return new Directory(uri).list().map((entry) => ({
    name: entry.name,
    uri: entry.uri,
    isDirectory: entry instanceof Directory,
    size: entry instanceof Directory ? 0 : entry.size,
  }))
}

export const readText = (uri: string): Promise<string> => new File(uri).text()
export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes()
export const deleteFile = (uri: string): void => new File(uri).delete()
