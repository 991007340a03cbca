import { expect, test } from 'vitest'
import { sqlite3InitModule, wrapWasmDatabase } from './sqlite-wasm'

async function newDatabase() {
  const sqlite = await sqlite3InitModule()
  return wrapWasmDatabase(sqlite, new sqlite.oo1.DB(':memory:'))
}

test('values come back as they were bound', async () => {
  const db = await newDatabase()
  db.run('CREATE TABLE value (id INTEGER PRIMARY KEY, value)')
  const values = ['中国 𠀀', '', null, 1700000000000, -0.5, new Uint8Array([0, 255]), new Uint8Array()]
  for (const value of values) db.run('INSERT INTO value (value) VALUES (?)', [value])

  expect(db.all('SELECT value FROM value ORDER BY id')).toEqual(values.map((value) => ({ value })))
  expect(db.first('SELECT value FROM value ORDER BY id')).toEqual({ value: values[0] })
  expect(db.first('SELECT value FROM value WHERE id = ?', [99])).toBeNull()
})

test('a prepared statement takes new values each time, also after a failure', async () => {
  const db = await newDatabase()
  db.run('CREATE TABLE pair (a UNIQUE, b)')
  const insert = db.prepare('INSERT INTO pair VALUES (?, ?)')
  const pairs = [
    ['', null],
    ['中国 𠀀'.repeat(1000), ''],
    [1700000000000, -0.5],
    [new Uint8Array([0, 255]), new Uint8Array()],
  ]
  for (const pair of pairs) insert.run(pair)
  expect(() => insert.run(['', 'again'])).toThrow('UNIQUE')
  insert.run([null, 'last'])
  insert.finalize()

  expect(db.all('SELECT a, b FROM pair ORDER BY rowid')).toEqual(
    [...pairs, [null, 'last']].map(([a, b]) => ({ a, b })),
  )
})
