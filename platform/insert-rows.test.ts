import { expect, test } from 'vitest'
import { loadDatabaseEngine, openDatabase } from './database'
import { jsonInsert } from './insert-rows'

test('phones and browsers write the same rows', async () => {
  await loadDatabaseEngine()
  const values = ['', 'a "b" \\ \n 中国 𠀀 \u2028', '[1, "2"]', '1', 'null', null, 0, -7, 1700000000000, 0.1]
  const rows = Array.from({ length: 300 }, (_, i) => [i, values[i % values.length]!])
  const insert = {
    into: 'INSERT INTO pair',
    columns: ['id', 'value'],
    onConflict: 'ON CONFLICT(id) DO UPDATE SET value = excluded.value',
  }
  const written = (write: (db: ReturnType<typeof openDatabase>) => void) => {
    const db = openDatabase('')
    db.exec("CREATE TABLE pair (id INTEGER PRIMARY KEY, value); INSERT INTO pair VALUES (299, 'old')")
    write(db)
    return db.all('SELECT id, value, typeof(value) AS type FROM pair')
  }

  const inBrowser = written((db) => db.insertRows(insert, rows))
  expect(inBrowser).toMatchObject(rows.map(([id, value]) => ({ id, value })))
  expect(written((db) => db.run(jsonInsert(insert), [JSON.stringify(rows)]))).toEqual(inBrowser)
})
