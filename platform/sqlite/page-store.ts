import { MemoryFile, PAGE_SIZE } from './memory-file'

/** With more pages than this stored singly, the whole file is stored in one piece again … */
const MAX_SINGLE_PAGES = 1000

/** … but not while something large is being written: some time after the last save of so many pages. */
const LARGE_SAVE = 100
const QUIET_TIME = 5000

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
  const allPages = IDBKeyRange.bound(0, Infinity)
  const singlePages = new Set<IDBValidKey>()
  let lastLargeSave = performance.now()
  let hasRoomForWhole = true

  return {
    async load() {
      const store = db.transaction('file').objectStore('file')
      const [latest, whole, numbers, pages] = await Promise.all([
        result<{ size: number; state: string } | undefined>(store.get('latest')),
        result<Blob | undefined>(store.get('whole')),
        result(store.getAllKeys(allPages)),
        result<Uint8Array[]>(store.getAll(allPages)),
      ])
      const file = new MemoryFile(whole && new Uint8Array(await whole.arrayBuffer()))
      file.resize(latest?.size ?? 0)
      pages.forEach((page, i) => file.write(Number(numbers[i]) * PAGE_SIZE, page))
      file.changedPages.clear()
      for (const number of numbers) singlePages.add(number)
      return { file, state: latest?.state ?? '' }
    },

    async save(file, pages, state) {
      if (pages.length > LARGE_SAVE) lastLargeSave = performance.now()
      const quiet = performance.now() - lastLargeSave > QUIET_TIME
      const whole = quiet && hasRoomForWhole && singlePages.size > MAX_SINGLE_PAGES
      hasRoomForWhole &&= !whole
      // To the browser a large value is a file of its own, so wait until that one is on the disk
      const transaction = db.transaction('file', 'readwrite', { durability: whole ? 'strict' : 'default' })
      const store = transaction.objectStore('file')
      try {
        if (whole) {
          store.put(new Blob([file.read(0, file.size)]), 'whole')
          store.delete(allPages)
        } else {
          for (const page of pages) store.put(file.read(page * PAGE_SIZE, PAGE_SIZE).slice(), page)
          store.delete(IDBKeyRange.bound(file.pageCount, Infinity))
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
      if (whole) {
        singlePages.clear()
        hasRoomForWhole = true
      } else {
        for (const page of pages) singlePages.add(page)
      }
    },
  }
}

function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
