import { expect, test } from 'vitest'
import { installedDictionary } from '@/tests/fixtures/installed-dictionary'
import { getDb } from './connection'
import { initDatabase } from './init'

const source = installedDictionary()

test.skipIf(!source)(
  'the whole dictionary that the app installs gets into the database',
  async () => {
    let last: unknown[] = []
    await initDatabase((...report) => (last = report), source!)
    const db = getDb()

    expect(last).toEqual([source!.totalEntries, source!.totalEntries, 'first'])
    expect(db.first('SELECT COUNT(*) AS count FROM dictionary')).toEqual({ count: source!.totalEntries })
    expect(
      db.all(`SELECT entry_id FROM dictionary WHERE entry_id <> simplified
      AND (entry_id NOT LIKE simplified || '-%' OR simplified NOT IN (SELECT entry_id FROM dictionary))`),
    ).toEqual([])
    db.exec("INSERT INTO dictionary_fts(dictionary_fts, rank) VALUES ('integrity-check', 1)")
  },
  60_000,
)
