import { expect, test } from 'vitest'
import { sqlite3InitModule, wrapWasmDatabase } from './sqlite-wasm'

test('values come back as they were bound', async () => {
  const sqlite = await sqlite3InitModule()
  const db = wrapWasmDatabase(sqlite, new sqlite.oo1.DB(':memory:'))
  db.run('CREATE TABLE value (id INTEGER PRIMARY KEY, value)')
  const values = ['中国 𠀀', '', null, 1700000000000, -0.5, new Uint8Array([0, 255]), new Uint8Array()]
  for (const value of values) db.run('INSERT INTO value (value) VALUES (?)', [value])

  expect(db.all('SELECT value FROM value ORDER BY id')).toEqual(values.map((value) => ({ value })))
  expect(db.first('SELECT value FROM value ORDER BY id')).toEqual({ value: values[0] })
  expect(db.first('SELECT value FROM value WHERE id = ?', [99])).toBeNull()
})
