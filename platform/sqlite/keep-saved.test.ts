import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sqlite3InitModule, wrapWasmDatabase } from './sqlite-wasm'
import { Journal } from './journal'
import { openSavedFile } from './keep-saved'
import { MemoryFile, PAGE_SIZE } from './memory-file'
import type { PageStore } from './page-store'
import { installVfs } from './sqlite-vfs'

const SAVE_TIME = 20

/** What a browser keeps when the page is gone. */
interface Disk {
  /** Longer than the file when that has shrunk: like a real store, this one doesn't tidy up. */
  bytes: Uint8Array
  size: number
  state: string
  journal: Map<string, string>
  full: boolean
}

const emptyDisk = (): Disk => ({
  bytes: new Uint8Array(),
  size: 0,
  state: '',
  journal: new Map(),
  full: false,
})
const copyOf = (disk: Disk): Disk => ({ ...disk, journal: new Map(disk.journal) })

const storeOn = (disk: Disk): PageStore => ({
  load: async () => ({ file: new MemoryFile(disk.bytes.slice(0, disk.size)), state: disk.state }),
  async save(file, pages, state) {
    const { size } = file
    const bytes = new Uint8Array(Math.max(size, disk.bytes.length))
    bytes.set(disk.bytes)
    for (const page of pages) bytes.set(file.read(page * PAGE_SIZE, PAGE_SIZE), page * PAGE_SIZE)
    await new Promise((resolve) => setTimeout(resolve, SAVE_TIME))
    if (disk.full) throw new Error('no room')
    Object.assign(disk, { bytes, size, state })
  },
  async tidy() {},
})

const journalOn = ({ journal }: Disk) =>
  new Journal({
    getItem: (key: string) => journal.get(key) ?? null,
    setItem: (key: string, value: string) => void journal.set(key, value),
    removeItem: (key: string) => void journal.delete(key),
    key: (i: number) => [...journal.keys()][i] ?? null,
    get length() {
      return journal.size
    },
  } as Storage)

async function openOn(disk: Disk, onFailure = () => {}) {
  const sqlite = await sqlite3InitModule()
  const { file, allSaved } = await openSavedFile(storeOn(disk), journalOn(disk), onFailure)
  const connection = new sqlite.oo1.DB({ filename: 'test.db', vfs: installVfs(sqlite, file), flags: 'c' })
  connection.exec('PRAGMA journal_mode = MEMORY')
  const db = wrapWasmDatabase(sqlite, connection)
  db.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA cache_size = 10;
    CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value TEXT);
    CREATE TABLE IF NOT EXISTS words (id INTEGER PRIMARY KEY, entry TEXT);
  `)
  return { db, allSaved }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** The same "random" numbers below `limit` in every run. */
const dice = (seed: number) => (limit: number) => (seed = (seed * 48271) % 2147483647) % limit

/** What may be found after the page was killed: the last state, or, since a big change, any later than the saved one. */
function expectedStates(saved: string) {
  const states = { all: [saved], add, reset: (state: string) => void (states.all = [state]) }
  function add(state: string, change: 'small' | 'big') {
    if (change === 'small' && states.all.length === 1) states.reset(state)
    else states.all.push(state)
  }
  return states
}

test.each([1, 2, 3, 4])('whenever the page is killed, a complete database opens (run %i)', async (seed) => {
  const roll = dice(seed)
  let disk = emptyDisk()
  let { db } = await openOn(disk)
  const content = () =>
    JSON.stringify([db.all('SELECT * FROM settings'), db.first('SELECT sum(length(entry)) FROM words')])
  await vi.advanceTimersByTimeAsync(1000)
  const expected = expectedStates(content())

  const setSetting = () => {
    db.run('INSERT OR REPLACE INTO settings VALUES (?, ?)', [`key ${roll(20)}`, `value ${roll(1000)}`])
    expected.add(content(), 'small')
  }
  const rebuild = () => {
    db.exec(`
      BEGIN;
      DELETE FROM words;
      WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < ${1000 + roll(3000)})
        INSERT INTO words SELECT i, hex(randomblob(200)) FROM n;
      COMMIT`)
    expected.add(content(), 'big')
  }
  const shrink = () => {
    db.exec('DELETE FROM words WHERE id > 100; VACUUM')
    expected.add(content(), 'big')
  }
  const giveUp = async () => {
    db.exec('BEGIN; DELETE FROM settings; UPDATE words SET entry = hex(randomblob(100))')
    await wait()
    if (roll(2)) return kill()
    db.exec('ROLLBACK')
    expected.add(content(), 'big')
  }
  const wait = () => vi.advanceTimersByTimeAsync(roll(100))
  const waitLong = async () => {
    await vi.advanceTimersByTimeAsync(1000)
    expected.reset(content())
    expect(disk.journal.size).toBe(0)
  }
  const kill = async () => {
    vi.clearAllTimers()
    disk = copyOf(disk)
    db = (await openOn(disk)).db
    expect(db.first('PRAGMA integrity_check')).toEqual({ integrity_check: 'ok' })
    expect(expected.all).toContain(content())
    expected.reset(content())
  }
  const others = [rebuild, shrink, giveUp, wait, waitLong, kill]
  for (let i = 0; i < 80; i++) await (roll(2) ? setSetting : others[roll(others.length)]!)()
})

test('the saved file is the same as the one in memory, byte for byte', async () => {
  const roll = dice(1)
  let disk = emptyDisk()
  const open = async () => (await openSavedFile(storeOn(disk), journalOn(disk), () => {})).file
  let file = await open()
  const content = () => Buffer.from(file.read(0, file.size)).toString('latin1')
  const expected = expectedStates('')

  for (let i = 0; i < 500; i++) {
    file.beginTransaction()
    const size = roll(5) ? file.size : roll(5 * PAGE_SIZE)
    const change = size < file.size ? 'big' : 'small'
    file.resize(size)
    // may leave a gap after the file's end
    file.write(roll(6 * PAGE_SIZE), new Uint8Array(roll(PAGE_SIZE)).fill(roll(3)))
    file.endTransaction()
    expected.add(content(), change)

    await vi.advanceTimersByTimeAsync(roll(60))
    if (roll(5) === 0) {
      vi.clearAllTimers()
      disk = copyOf(disk)
      file = await open()
      expect(expected.all.includes(content())).toBe(true)
      expected.reset(content())
    }
  }
})

test.each([0, 55])(
  'once all is saved, a crash costs nothing (asked %i ms after a large change)',
  async (ms) => {
    const disk = emptyDisk()
    const { db, allSaved } = await openOn(disk)
    await vi.advanceTimersByTimeAsync(1000)
    db.run('INSERT INTO words (entry) VALUES (?)', ['好'.repeat(300_000)])
    await vi.advanceTimersByTimeAsync(ms)

    let crashed = emptyDisk()
    void allSaved().then(() => {
      db.run("INSERT INTO settings VALUES ('size', 'large')")
      crashed = copyOf(disk)
    })
    await vi.advanceTimersByTimeAsync(1000)
    const reopened = await openOn(crashed)
    expect(reopened.db.all('SELECT value FROM settings')).toEqual([{ value: 'large' }])
  },
)

test('a full storage is reported once, and what was missed is saved when there is room again', async () => {
  const disk = emptyDisk()
  const onFailure = vi.fn()
  const { db } = await openOn(disk, onFailure)
  disk.full = true
  db.run('INSERT INTO words (entry) VALUES (?)', ['好'.repeat(300_000)])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(onFailure).toHaveBeenCalledTimes(1)

  disk.full = false
  await vi.advanceTimersByTimeAsync(60_000)
  const reopened = await openOn(copyOf(disk))
  expect(reopened.db.first('SELECT length(entry) AS length FROM words')).toEqual({ length: 300_000 })
})
