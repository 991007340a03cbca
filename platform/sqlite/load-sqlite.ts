import { sqlite3InitModule, type Sqlite3Static } from './sqlite-wasm'

let loading: Promise<Sqlite3Static> | undefined

/** The database engine in a browser; one for all that needs it. */
export function loadSqlite(): Promise<Sqlite3Static> {
  loading ??= load().catch((cause) => {
    loading = undefined
    throw new Error('Its database engine could not be loaded', { cause })
  })
  return loading
}

function load(): Promise<Sqlite3Static> {
  // SQLite's own place in localStorage, which we don't use, would fail where the browser stores nothing
  Object.assign(globalThis, { sqlite3ApiConfig: { disable: { vfs: { kvvfs: true } } } })
  const init = sqlite3InitModule as (options: { locateFile: () => string }) => Promise<Sqlite3Static>
  return init({ locateFile: () => require('@sqlite.org/sqlite-wasm/sqlite3.wasm') })
}
