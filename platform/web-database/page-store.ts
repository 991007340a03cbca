import { MemoryFile, PAGE_SIZE } from './memory-file'

/** With more pages than this stored one by one, the next save stores the whole file in one piece again. */
const MAX_SINGLE_PAGES = 1000

/** The last complete state of the database file, in IndexedDB. */
export interface PageStore {
  load(): Promise<{ file: MemoryFile; state: string }>
  /** Stores the given pages of the file, all or none of them. Reads the file before it returns. */
  save(file: MemoryFile, pages: number[], state: string): Promise<void>
}

/**
 * The store holds the file as it once was in one piece, which loads several times faster than its pages would,
 * and on top of it the pages changed since, under their numbers.
 */
export async function openPageStore(name: string): Promise<PageStore> {
  const opening = indexedDB.open(name)
  opening.onupgradeneeded = () => opening.result.createObjectStore('file')
  const db = await result(opening)
  const singlePages = IDBKeyRange.bound(0, Infinity)
  let scattered = false

  return {
    async load() {
      const store = db.transaction('file').objectStore('file')
      const [latest, whole, numbers, pages] = await Promise.all([
        result<{ size: number; state: string } | undefined>(store.get('latest')),
        result<Blob | undefined>(store.get('whole')),
        result(store.getAllKeys(singlePages)),
        result<Uint8Array[]>(store.getAll(singlePages)),
      ])
      const file = new MemoryFile(whole && new Uint8Array(await whole.arrayBuffer()))
      file.resize(latest?.size ?? 0)
      pages.forEach((page, i) => file.write(Number(numbers[i]) * PAGE_SIZE, page))
      file.changedPages.clear()
      scattered = pages.length > MAX_SINGLE_PAGES
      return { file, state: latest?.state ?? '' }
    },

    async save(file, pages, state) {
      // To the browser a large value is a file of its own, so this time wait until that is on the disk
      const transaction = db.transaction('file', 'readwrite', {
        durability: scattered ? 'strict' : 'default',
      })
      const store = transaction.objectStore('file')
      try {
        if (scattered) {
          scattered = false
          store.delete(singlePages)
          store.put(new Blob([file.read(0, file.size)]), 'whole')
        } else {
          store.delete(IDBKeyRange.bound(file.pageCount, Infinity))
          for (const page of pages) store.put(file.read(page * PAGE_SIZE, PAGE_SIZE).slice(), page)
        }
        store.put({ size: file.size, state }, 'latest')
        transaction.commit()
      } catch (error) {
        transaction.abort()
        throw error
      }
      await new Promise<void>((resolve, reject) => {
        transaction.oncomplete = () => resolve()
        transaction.onabort = () => reject(transaction.error)
      })
    },
  }
}

function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
