import { beforeAll, describe, expect, test } from 'vitest'
import { loadDatabaseEngine, openDatabase, type Database } from '@/platform/database'
import type { CompactEntry } from '@/lib/dictionary/entry'
import { testEntries, testSource } from '@/tests/fixtures/dictionary'
import { initDatabase, prepareDatabase } from './init'
import { deleteMeta, getMeta } from './meta'
import type { SeedProgress } from './seed'

beforeAll(loadDatabaseEngine)

const newDatabase = () => openDatabase('test')

/** A start of the app with these entries; gives the progress reports as [done, total, kind]. */
async function start(db: Database, entries?: CompactEntry[], version?: string, shardSize?: number) {
  const reports: Parameters<SeedProgress>[] = []
  await prepareDatabase(db, (...report) => reports.push(report), testSource(entries, { version, shardSize }))
  return reports
}

const rows = (db: Database) =>
  db.all<{ id: number; entry_id: string }>('SELECT id, entry_id FROM dictionary ORDER BY id')

const findText = (db: Database, text: string) =>
  db
    .all<{ entry_id: string }>(
      `SELECT entry_id FROM dictionary_fts JOIN dictionary ON id = dictionary_fts.rowid
       WHERE dictionary_fts MATCH ? ORDER BY id`,
      [text],
    )
    .map((row) => row.entry_id)

/** What a finished start leaves, whatever happened before; row numbers may differ. */
const outcome = (db: Database) => ({
  entries: rows(db).map((row) => row.entry_id),
  text: findText(db, 'w*'),
  meta: db.all("SELECT key, value FROM meta WHERE key NOT LIKE 'migrate%' ORDER BY key"),
  schema: db.all("SELECT name FROM sqlite_master WHERE tbl_name LIKE 'dictionary%' ORDER BY name"),
})

const changed = (entries: CompactEntry[], count: number) =>
  entries.map((entry, i) => (i < count ? { ...entry, definitions: ['rewritten'] } : entry))

test('the first start builds the dictionary, the second has nothing to do', async () => {
  const db = newDatabase()
  const total = testEntries.length
  expect(await start(db)).toEqual([
    [100, total, 'first'],
    [total, total, 'first'],
  ])
  expect(rows(db).map((row) => row.entry_id)).toEqual(
    testEntries.map((entry) => entry.id ?? entry.simplified),
  )
  expect(findText(db, '"river bank"')).toEqual(['河岸'])
  expect(findText(db, 'bank*')).toEqual(['银行', '银行家', '河岸'])
  for (const [key, value] of Object.entries({
    schema_version: '10',
    dict_decode_version: '3',
    dict_version: 'test-1',
    async_storage_migrated: '1',
  }))
    expect(getMeta(key, db)).toBe(value)

  const before = outcome(db)
  expect(await start(db)).toEqual([])
  expect(outcome(db).entries).toEqual(before.entries)
})

describe('a new version of the data', () => {
  test('rewrites what changed and removes what is gone', async () => {
    const db = newDatabase()
    await start(db)
    const before = rows(db)
    const next = testEntries
      .filter((entry) => entry.simplified !== '老鼠')
      .map((entry) => (entry.simplified === '猫' ? { ...entry, definitions: ['feline'] } : entry))

    const reports = await start(db, next, 'test-2')

    expect(reports.map(([, , kind]) => kind)).toEqual(['update', 'update'])
    expect(rows(db)).toEqual(before.filter((row) => row.entry_id !== '老鼠'))
    expect(findText(db, 'feline')).toEqual(['猫'])
    expect(findText(db, 'cat OR mouse')).toEqual([])
    expect(getMeta('dict_version', db)).toBe('test-2')
  })

  const thousand = Array.from({ length: 1000 }, (_, i) => ({
    simplified: `词${i}`,
    definitions: [`word ${i}`],
  }))

  test.each([
    { changes: 299, rebuilt: false },
    { changes: 300, rebuilt: true },
  ])('with $changes of 1,000 entries changed rebuilds: $rebuilt', async ({ changes, rebuilt }) => {
    const db = newDatabase()
    await start(db, thousand, 'old', 1000)
    const before = rows(db)

    const reports = await start(db, changed(thousand, changes), 'new', 1000)

    expect(rows(db).map((row) => row.entry_id)).toEqual(before.map((row) => row.entry_id))
    expect(rows(db)[0]!.id === before[0]!.id).toBe(!rebuilt)
    expect(findText(db, 'rewritten')).toHaveLength(changes)
    expect(reports.at(-1)).toEqual([1000, 1000, 'update'])
  })

  test('rows that an older app decoded are written anew', async () => {
    const db = newDatabase()
    await start(db)
    deleteMeta('dict_decode_version', db)
    db.exec("UPDATE dictionary SET examples = 'old form'")

    expect((await start(db)).at(-1)?.[2]).toBe('update')
    expect(db.all("SELECT 1 FROM dictionary WHERE examples = 'old form'")).toEqual([])
  })
})

describe('a start that was cut short', () => {
  /** The database as the app sees it until it is killed: after so many calls, every further one fails. */
  function killedAfter(calls: number, db: Database) {
    let left = calls
    const counted = <Args extends unknown[], Result>(call: (...args: Args) => Result) => {
      return (...args: Args) => {
        if (left-- <= 0) throw new Error('killed')
        return call(...args)
      }
    }
    const exec = counted(db.exec)
    return {
      db: {
        // What was not committed is undone when the file is opened again
        exec: (script) => (script === 'ROLLBACK' ? db.exec(script) : exec(script)),
        run: counted(db.run),
        first: db.first,
        all: db.all,
        prepare(sql: string) {
          const statement = db.prepare(sql)
          return { run: counted(statement.run), finalize: statement.finalize }
        },
        insertRows: counted(db.insertRows),
      } as Database,
      wasKilled: () => left < 0,
    }
  }

  const few = testEntries.slice(0, 12)
  const cases = [
    { name: 'building', old: undefined, next: few },
    { name: 'updating', old: few, next: [...changed(few, 3).slice(0, 9), ...testEntries.slice(12, 15)] },
  ]

  test.each(cases)('while $name ends the same at the next start, wherever it was', async ({ old, next }) => {
    const prepared = async () => {
      const db = newDatabase()
      if (old) await start(db, old, 'old', 4)
      return db
    }
    const uninterrupted = await prepared()
    await start(uninterrupted, next, 'new', 4)
    const expected = outcome(uninterrupted)
    expect(expected.entries).toHaveLength(12)

    let kills = 0
    for (let wasKilled = true; wasKilled; kills++) {
      const db = await prepared()
      const app = killedAfter(kills, db)
      await start(app.db, next, 'new', 4).catch(() => {})
      wasKilled = app.wasKilled()
      await start(db, next, 'new', 4)
      expect(outcome(db)).toEqual(expected)
    }
    expect(kills).toBeGreaterThan(10)
  })

  test('data that breaks the build is not taken for a dictionary, and does not stop later ones', async () => {
    const db = newDatabase()
    await expect(start(db, [...few, few[0]!], 'broken')).rejects.toThrow('UNIQUE')
    expect(getMeta('dict_version', db)).toBeNull()

    await start(db, few, 'mended')
    expect(rows(db)).toHaveLength(few.length)
  })

  test('data that cannot be read leaves the old dictionary in use', async () => {
    const db = newDatabase()
    await start(db)
    deleteMeta('dict_decode_version', db)
    const unreadable = { ...testSource(), loadShard: () => Promise.reject(new Error('unreadable')) }

    await expect(prepareDatabase(db, undefined, unreadable)).rejects.toThrow('unreadable')
    expect(findText(db, 'cat')).toEqual(['猫'])
  })
})

test('without full-text search the dictionary still works', async () => {
  const db = newDatabase()
  const exec = (script: string) => {
    if (script.includes('fts5')) throw new Error('no such module: fts5')
    db.exec(script)
  }
  await prepareDatabase({ ...db, exec }, undefined, testSource())
  expect(rows(db)).toHaveLength(testEntries.length)
  await prepareDatabase({ ...db, exec }, undefined, testSource(changed(testEntries, 1), { version: 'next' }))
  expect(getMeta('dict_version', db)).toBe('next')

  // A later build of the app that has it fills the index from what is there
  await start(db, changed(testEntries, 1), 'next')
  expect(findText(db, 'rewritten OR cat')).toEqual([testEntries[0]!.simplified, '猫'])
})

test('every call of a run gets the outcome of the first', async () => {
  const failing = { ...testSource(), loadShard: () => Promise.reject(new Error('unreadable')) }
  const first = initDatabase(undefined, failing)
  await expect(initDatabase(undefined, testSource())).rejects.toThrow('unreadable')
  await expect(first).rejects.toThrow('unreadable')
  await expect(initDatabase(undefined, testSource())).rejects.toThrow('unreadable')
})
