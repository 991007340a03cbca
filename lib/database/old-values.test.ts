import { beforeAll, expect, test, vi } from 'vitest'
import type { Database, SqlValue } from '@/platform/database'
import { testEntries, testSource } from '@/tests/fixtures/dictionary'
import { columnDefinitions, tableNames, type TableName } from './schema'

// A table takes any value in any column. Whatever an earlier version has left there, the app starts and keeps the rest.

/** The version that brought a table or a column; all others are older. */
const SINCE: Record<string, number> = {
  'translate_history.prompt_version': 3,
  'deck_words.entry_id': 4,
  'word_history.entry_id': 4,
  'word_stats.entry_id': 4,
  'deck_words.updated_at': 5,
  'deck_words.is_deleted': 5,
  'settings.updated_at': 5,
  'decks.kind': 7,
  'decks.read_only': 7,
  'decks.published_deck_id': 7,
  word_srs: 8,
  review_days: 8,
  learn_days: 8,
  'review_days.rev': 9,
  'learn_days.rev': 9,
}
const KEYS: Partial<Record<TableName, string[]>> = {
  deck_words: ['deck_id', 'entry_id'],
  learn_days: ['day', 'list_id'],
}
const NONSENSE = ["'nonsense'", 'NULL', "x'00ff'", '1e300', '-9223372036854775808']

const userTables = tableNames.filter((table) => table !== 'dictionary' && table !== 'meta')

interface OldTable {
  name: TableName
  columns: [name: string, type: string][]
  keys: string[]
}

function tablesOf(version: number): OldTable[] {
  const isThere = (name: string) => (SINCE[name] ?? 0) <= version
  return userTables.filter(isThere).map((name) => {
    const columns = [...columnDefinitions(name)]
      .filter(([column]) => isThere(`${name}.${column}`))
      .map(([column, definition]): [string, string] => [column, definition.split(' ')[0]!])
    const keys = (KEYS[name] ?? [columns[0]![0]]).map((key) =>
      columns.some(([column]) => column === key) ? key : 'simplified',
    )
    return { name, columns, keys }
  })
}

const PLAUSIBLE: Record<string, string> = {
  mode: 'vocabulary',
  status: 'completed',
  wrong_entry_ids: '["火"]',
  practiced_entry_ids: '["水", "火"]',
}
const valueOf = (column: string, type: string, row: string): SqlValue =>
  type === 'TEXT' ? (PLAUSIBLE[column] ?? `${column} ${row}`) : 1

/** One row is as it should be, each other one has one nonsense value. */
function fill(db: Database, { name, columns, keys }: OldTable): void {
  db.exec(`CREATE TABLE ${name} (${columns.map((column) => column.join(' '))}, PRIMARY KEY (${keys}))`)
  const add = (row: string) =>
    db.run(
      `INSERT INTO ${name} VALUES (${columns.map(() => '?')})`,
      columns.map(([column, type]) => valueOf(column, type, row)),
    )
  add('good')
  for (const [column] of columns)
    NONSENSE.forEach((value, i) => {
      const row = `${column} ${i}`
      add(row)
      db.exec(`UPDATE ${name} SET ${column} = ${value} WHERE ${keys[0]} = '${keys[0]} ${row}'`)
    })
}

let openDatabase: (name: string) => Database
let db: Database
vi.mock('@/platform/database', async (original) => ({
  ...(await original<object>()),
  openDatabase: () => db,
}))
beforeAll(async () => {
  const platform = await vi.importActual<typeof import('@/platform/database')>('@/platform/database')
  await platform.loadDatabaseEngine()
  openDatabase = platform.openDatabase
})

test.each([2, 3, 4, 5, 6, 7, 8, 9, 10])('version %i', async (version) => {
  db = openDatabase('test')
  db.exec('CREATE TABLE meta (key TEXT PRIMARY KEY, value TEXT NOT NULL)')
  const tables = tablesOf(version)
  for (const table of tables) fill(db, table)

  vi.resetModules()
  const { initDatabase } = await import('./init')
  const { getSettingEditTime, setSetting } = await import('./connection')
  await initDatabase(undefined, testSource(testEntries.slice(0, 5)))

  setSetting('font_scale', '1.2')
  expect(Math.abs(getSettingEditTime('font_scale') - Date.now())).toBeLessThan(60_000)
  for (const { name, columns, keys } of tables) {
    if (name === 'translate_history' && version < 3) continue
    const rows = db.all<Record<string, SqlValue>>(`SELECT * FROM ${name}`)
    for (const [damaged] of columns)
      for (const i of NONSENSE.keys()) {
        const id = `${damaged} ${i}`
        if (keys.includes(damaged) || damaged === 'value') continue
        const row = rows.find((row) => row[keys[0]!] === `${keys[0]} ${id}`)
        const rest = columns.filter(([column]) => column !== damaged)
        expect(row, `${name} ${id}`).toMatchObject(
          Object.fromEntries(rest.map(([column, type]) => [column, valueOf(column, type, id)])),
        )
      }
  }
})
