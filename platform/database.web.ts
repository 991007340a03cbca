import type { Database, StorageProblem } from './database.types'
import { loadSqlite } from './sqlite/load-sqlite'
import { wrapWasmDatabase, type Sqlite3Static } from './sqlite/sqlite-wasm'
import { Journal } from './sqlite/journal'
import { openSavedFile, type SavedFile } from './sqlite/keep-saved'
import { MemoryFile } from './sqlite/memory-file'
import { openPageStore } from './sqlite/page-store'
import { installVfs } from './sqlite/sqlite-vfs'

export type { Database, Insert, SqlValue, Statement, StorageProblem } from './database.types'

const NAME = 'kavlo.db'

/** How long a page that is being reloaded may take to let go of the database. */
const RELOAD_TIME = 500

let opening: Promise<MemoryFile> | undefined
let savedFile: SavedFile | undefined
let engine: { sqlite: Sqlite3Static; vfs: string } | undefined
let problem: StorageProblem | undefined
const problemListeners = new Set<(problem: StorageProblem) => void>()

export async function loadDatabaseEngine(onBusy: () => void = () => {}): Promise<void> {
  if (engine) return
  opening ??= openFile(onBusy)
  const [sqlite, file] = await Promise.all([loadSqlite(), opening])
  engine ??= { sqlite, vfs: installVfs(sqlite, file) }
}

/** The browser keeps one database for the app, whatever its name. */
export function openDatabase(name: string): Database {
  if (!engine) throw new Error('loadDatabaseEngine has not finished')
  const db = new engine.sqlite.oo1.DB({ filename: name, vfs: engine.vfs, flags: 'c' })
  db.exec('PRAGMA journal_mode = MEMORY')
  return wrapWasmDatabase(engine.sqlite, db)
}

export const databaseSaved = async (): Promise<void> => savedFile?.allSaved()

export function onStorageProblem(listener: (problem: StorageProblem) => void): void {
  problemListeners.add(listener)
  if (problem) listener(problem)
}

function reportProblem(error: unknown): void {
  console.warn('saving the database failed', error)
  problem = error instanceof DOMException && error.name === 'QuotaExceededError' ? 'full' : 'refused'
  for (const listener of problemListeners) listener(problem)
}

async function openFile(onBusy: () => void): Promise<MemoryFile> {
  try {
    await lockDatabase(onBusy)
    const store = await openPageStore(NAME)
    savedFile = await openSavedFile(store, new Journal(localStorage), reportProblem)
    document.addEventListener('visibilitychange', savedFile.saveNow)
    void askForLastingStorage()
    return savedFile.file
  } catch (error) {
    // The app still works, but it forgets everything when the page is closed
    reportProblem(error)
    return new MemoryFile()
  }
}

/** Without this a browser that runs short of space may clear the app's data. */
async function askForLastingStorage(): Promise<void> {
  try {
    await navigator.storage.persist()
  } catch {
    // then it stays as it is
  }
}

/** Resolves when no other tab has the database. The lock lasts as long as the page does, however it ends. */
async function lockDatabase(onBusy: () => void): Promise<void> {
  const busy = setTimeout(onBusy, RELOAD_TIME)
  try {
    await new Promise<void>((resolve, reject) => {
      const hold = () => {
        resolve()
        return new Promise(() => {})
      }
      navigator.locks.request(NAME, hold).catch(reject)
    })
  } finally {
    clearTimeout(busy)
  }
}
