// The files that a page keeps, under addresses that begin with their folder: their contents in IndexedDB, their names and sizes in memory as well, since the app
// asks for these without waiting.

export const isStored = (address: string): boolean => /^(documents|cache):\//.test(address)

const sizes = new Map<string, number>()
/** All there is in a browser that stores nothing; it lasts as long as the page. */
const unsaved = new Map<string, Blob>()
let opening: Promise<IDBDatabase | null> | undefined

/** Reads the names. Until then there seem to be no files. */
export const openStore = () => (opening ??= open().catch(() => null))

export const storedFiles: ReadonlyMap<string, number> = sizes

export async function readBlob(path: string): Promise<Blob> {
  const db = await openStore()
  const blob = db
    ? await result<Blob | undefined>(db.transaction('contents').objectStore('contents').get(path))
    : unsaved.get(path)
  if (!blob) throw new Error(`${path}: no such file`)
  return blob
}

/** Resolves when the file will outlive the page. */
export async function storeBlob(path: string, blob: Blob): Promise<void> {
  await change((contents, savedSizes) => {
    contents.put(blob, path)
    savedSizes.put(blob.size, path)
  })
  if (!(await openStore())) unsaved.set(path, blob)
  sizes.set(path, blob.size)
}

export function removeFiles(paths: string[]): void {
  for (const path of paths) {
    sizes.delete(path)
    unsaved.delete(path)
  }
  change((contents, savedSizes) => {
    for (const path of paths) {
      contents.delete(path)
      savedSizes.delete(path)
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
  const [paths, values] = await Promise.all([result(store.getAllKeys()), result<number[]>(store.getAll())])
  paths.forEach((path, i) => sizes.set(String(path), values[i]!))
  return db
}

async function change(write: (contents: IDBObjectStore, sizes: IDBObjectStore) => void): Promise<void> {
  const db = await openStore()
  if (!db) return
  const transaction = db.transaction(['contents', 'sizes'], 'readwrite')
  write(transaction.objectStore('contents'), transaction.objectStore('sizes'))
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error)
  })
}

const result = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
