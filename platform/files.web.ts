import type { FileEntry } from './files'

export type { FileEntry }

// The browser gives the app no folders of its own; only served files can be read.

export const documentsDirectory = (): string => 'documents:/'
export const cacheDirectory = (): string => 'cache:/'
export const listDirectory = (_uri: string): FileEntry[] => []

async function fetchFile(uri: string): Promise<Response> {
  const response = await fetch(uri)
  if (!response.ok) throw new Error(`${uri}: ${response.status} ${response.statusText}`)
  return response
}

export const readText = async (uri: string): Promise<string> => (await fetchFile(uri)).text()
export const readBytes = async (uri: string): Promise<Uint8Array> =>
  new Uint8Array(await (await fetchFile(uri)).arrayBuffer())

export function deleteFile(uri: string): void {
  throw new Error(`${uri} is not a file of the app`)
}
