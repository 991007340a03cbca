// The files that a page keeps, under addresses that begin with their folder: their contents in IndexedDB, their names,
// sizes and times in memory as well, since the app asks for these without waiting.

export const isStored = (address: string): boolean => /^(documents|cache):\//.test(address)

/** `modified` is missing for files of the app's first versions. */
interface StoredFile {
  size: number
  modified: number | null
}

const files = new Map<string, StoredFile>()
/** Under which the browser's own elements find files. Each lasts as long as its file, whose contents it keeps in memory. */
export const objectUrls = new Map<string, string>()
/** All there is in a browser that stores nothing; it lasts as long as the page. */
const unsaved = new Map<string, Blob>()
let opening: Promise<IDBDatabase | null> | undefined

/** Reads the names. Until then there seem to be no files. */
export const openStore = () => (opening ??= open().catch(() => null))

export const storedFiles: ReadonlyMap<string, StoredFile> = files

export async function readBlob(path: string): Promise<Blob> {
  const db = await openStore()
  const blob = db
    ? await result<Blob | undefined>(db.transaction('contents').objectStore('contents').get(path))
    : unsaved.get(path)
  if (!blob) throw new Error(`${path}: no such file`)
  return blob
}

/** What lies at any address: a file of the app, or one that is served. */
export const blobAt = async (address: string): Promise<Blob> =>
  isStored(address) ? readBlob(address) : fetchBlob(address)

export async function fetchFile(address: string): Promise<Response> {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${address}: status ${response.status}`)
  return response
}

/**
 * Not by the answer's own `blob()`: with little free disk, Chromium refuses that for files as large as the map.
 * https://github.com/gildas-lormeau/zip.js/issues/442
 */
export async function fetchBlob(address: string): Promise<Blob> {
  const response = await fetchFile(address)
  return new Blob([await response.arrayBuffer()], { type: response.headers.get('Content-Type') ?? '' })
}

/** Resolves when the file will outlive the page. */
export async function storeBlob(path: string, blob: Blob): Promise<void> {
  const file = { size: blob.size, modified: Date.now() }
  await change((contents, sizes) => {
    contents.put(blob, path)
    sizes.put(file, path)
  })
  if (!(await openStore())) unsaved.set(path, blob)
  files.set(path, file)
}

/** What is done to the original after the call no longer matters. */
export async function copyStored(from: string, to: string): Promise<void> {
  const original = files.get(from)
  if (!original) throw new Error(`${from}: no such file`)
  const file = { size: original.size, modified: Date.now() }
  const blob = unsaved.get(from)
  await change((contents, sizes) => {
    contents.get(from).onsuccess = ({ target }) => {
      contents.put((target as IDBRequest<Blob>).result, to)
      sizes.put(file, to)
    }
  })
  if (blob) unsaved.set(to, blob)
  files.set(to, file)
}

export function removeFiles(paths: string[]): void {
  for (const path of paths) {
    files.delete(path)
    unsaved.delete(path)
    URL.revokeObjectURL(objectUrls.get(path) ?? '')
    objectUrls.delete(path)
  }
  change((contents, sizes) => {
    for (const path of paths) {
      contents.delete(path)
      sizes.delete(path)
    }
  }).catch((error) => console.warn('files not deleted', error))
}

async function open(): Promise<IDBDatabase> {
  const request = indexedDB.open('files')
  request.onupgradeneeded = () => {
    request.result.createObjectStore('contents')
    request.result.createObjectStore('sizes')
  }
  const db = await result(request)
  const store = db.transaction('sizes').objectStore('sizes')
  const [paths, values] = await Promise.all([
    result(store.getAllKeys()),
    result<(StoredFile | number)[]>(store.getAll()),
  ])
  paths.forEach((path, i) => {
    const file = values[i]!
    files.set(String(path), typeof file === 'number' ? { size: file, modified: null } : file)
  })
  return db
}

async function change(write: (contents: IDBObjectStore, sizes: IDBObjectStore) => void): Promise<void> {
  const db = await openStore()
  if (!db) return
  const transaction = db.transaction(['contents', 'sizes'], 'readwrite')
  write(transaction.objectStore('contents'), transaction.objectStore('sizes'))
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(isFull(transaction.error) ? new Error(FULL) : transaction.error)
  })
}

const FULL = 'The storage of this browser is full.'
const isFull = (error: DOMException | null) => error?.name === 'QuotaExceededError'

const result = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
