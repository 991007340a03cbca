import { MemoryFile, PAGE_SIZE } from './memory-file'

/** With more pages than this stored singly, it is time to store the whole file in one piece again … */
const MAX_SINGLE_PAGES = 1000

/** … but not while something large is being written: some time after the last save of so many pages. */
const LARGE_SAVE = 100
const QUIET_TIME = 5000

const PAGES_PER_STEP = 100

/** What a piece is larger than the file: a file that outgrows the memory it was read into is copied as a whole. */
const ROOM_TO_GROW = 4 * 1024 * 1024

/** The last complete state of the database file, in IndexedDB. */
export interface PageStore {
  load(): Promise<{ file: MemoryFile; state: string }>
  /** Stores the given pages of the file, all or none of them. Reads the file before it returns. */
  save(file: MemoryFile, pages: number[], state: string): Promise<void>
  /**
   * Keeps the next start quick after many pages were saved. Takes seconds, in which pages can be saved as always.
   * Only for a file of which everything is saved; reads it before it returns.
   */
  tidy(file: MemoryFile): Promise<void>
}

/**
 * The store holds the file as it once was in one piece, which loads several times faster than its pages would,
 * and on top of it the pages changed since, under their numbers. A new piece is written beside the old one, in an
 * object store of their own: in the store of the pages it would hold up whatever is saved next.
 */
export async function openPageStore(name: string): Promise<PageStore> {
  const opening = indexedDB.open(name, 2)
  opening.onupgradeneeded = ({ oldVersion }) => {
    if (oldVersion < 1) opening.result.createObjectStore('file')
    opening.result.createObjectStore('pieces')
  }
  const db = await result(opening)
  const allPages = IDBKeyRange.bound(0, Infinity)
  let singlePages = new Set<number>()
  let savedMeanwhile: Set<number> | undefined
  let piece: number | undefined
  let lastLargeSave = performance.now()
  let hasRoomForPiece = true

  return {
    async load() {
      const stores = db.transaction(['file', 'pieces'])
      const store = stores.objectStore('file')
      piece = await result<number | undefined>(store.get('piece'))
      // version 1 had its piece among the pages
      const whole = piece === undefined ? store.get('whole') : stores.objectStore('pieces').get(piece)
      const [latest, blob, numbers, pages] = await Promise.all([
        result<{ size: number; state: string } | undefined>(store.get('latest')),
        result<Blob | undefined>(whole),
        result(store.getAllKeys(allPages)),
        result<Uint8Array[]>(store.getAll(allPages)),
      ])
      const file = new MemoryFile(blob && new Uint8Array(await blob.arrayBuffer()))
      file.resize(latest?.size ?? 0)
      pages.forEach((page, i) => file.write(Number(numbers[i]) * PAGE_SIZE, page))
      file.changedPages.clear()
      singlePages = new Set(numbers as number[])
      return { file, state: latest?.state ?? '' }
    },

    async save(file, pages, state) {
      if (pages.length > LARGE_SAVE) lastLargeSave = performance.now()
      for (const page of pages) savedMeanwhile?.add(page)
      await commit(db.transaction('file', 'readwrite'), (stores) => {
        const store = stores.objectStore('file')
        for (const page of pages) store.put(file.read(page * PAGE_SIZE, PAGE_SIZE).slice(), page)
        store.delete(IDBKeyRange.bound(file.pageCount, Infinity))
        store.put({ size: file.size, state }, 'latest')
      })
      for (const page of pages) singlePages.add(page)
    },

    async tidy(file) {
      const isQuiet = performance.now() - lastLargeSave > QUIET_TIME
      if (savedMeanwhile || !isQuiet || !hasRoomForPiece || singlePages.size <= MAX_SINGLE_PAGES) return
      const newer = (savedMeanwhile = new Set())
      const [older, next] = piece === 1 ? [1, 2] : [2, 1]
      try {
        // To the browser a large value is a file of its own, so wait until that one is on the disk
        await commit(db.transaction('pieces', 'readwrite', { durability: 'strict' }), (stores) =>
          stores
            .objectStore('pieces')
            .put(new Blob([file.read(0, file.size), new Uint8Array(ROOM_TO_GROW)]), next),
        )
        await commit(db.transaction('file', 'readwrite'), (stores) => {
          stores.objectStore('file').put(next, 'piece')
          stores.objectStore('file').delete('whole')
        })
        piece = next
        await commit(db.transaction('pieces', 'readwrite'), (stores) =>
          stores.objectStore('pieces').delete(older),
        )
        // What is left of the old pages says the same as the new piece. They go a few at a time: all at once would
        // hold up the next save for seconds
        const old = [...singlePages]
        while (old.length > 0) {
          const pages = old.splice(0, PAGES_PER_STEP).filter((page) => !newer.has(page))
          await commit(db.transaction('file', 'readwrite'), (stores) => {
            for (const page of pages) stores.objectStore('file').delete(page)
          })
        }
        singlePages = newer
      } catch {
        hasRoomForPiece = false
      }
      savedMeanwhile = undefined
    },
  }
}

/** All that `write` asks for, or nothing. */
async function commit(transaction: IDBTransaction, write: (stores: IDBTransaction) => void): Promise<void> {
  try {
    write(transaction)
    transaction.commit()
  } catch (error) {
    transaction.abort()
    throw error
  }
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error)
  })
}

function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
