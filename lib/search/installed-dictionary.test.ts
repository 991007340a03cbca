import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeAll, describe, expect, test } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { columnDefinitions } from '@/lib/database/schema'
import { installedDictionary } from '@/tests/fixtures/installed-dictionary'
import { searchWithSections } from './search'

const source = installedDictionary()

describe.skipIf(!source)('the whole dictionary that the app installs', () => {
  let last: unknown[] = []
  beforeAll(() => initDatabase((...report) => (last = report), source!))

  test('gets into the database', () => {
    const db = getDb()
    expect(last).toEqual([source!.totalEntries, source!.totalEntries, 'first'])
    expect(db.first('SELECT COUNT(*) AS count FROM dictionary')).toEqual({ count: source!.totalEntries })
    expect(
      db.all(`SELECT entry_id FROM dictionary WHERE entry_id <> simplified
      AND (entry_id NOT LIKE simplified || '-%' OR simplified NOT IN (SELECT entry_id FROM dictionary))`),
    ).toEqual([])
    db.exec("INSERT INTO dictionary_fts(dictionary_fts, rank) VALUES ('integrity-check', 1)")
  })

  test('has something for every column', () => {
    const columns = [...columnDefinitions('dictionary').keys()]
    const row = getDb().first<Record<string, unknown>>(
      `SELECT ${columns.map((column) => `MAX(${column}) AS ${column}`).join(', ')} FROM dictionary`,
    )!
    expect(columns.filter((column) => !row[column])).toEqual([])
  })

  test('answers everyday queries with the words that are meant', () => {
    const queries = readFileSync(join(__dirname, '../../tests/fixtures/everyday-queries.txt'), 'utf8')
      .split('\n')
      .filter((line) => line && !line.startsWith('#'))
      .map((line) => line.split(': ') as [query: string, wanted: string])
    const answers = queries.map(([query, wanted]) => {
      const words = searchWithSections(query, 50, { fuzzy: false }).map(({ entry }) => entry.simplified)
      const place = words.findIndex((word) => wanted.split(' ').includes(word))
      return { query, place: place < 0 ? Infinity : place, found: words.slice(0, 4).join(' ') }
    })
    const behind = (places: number) =>
      answers
        .filter(({ place }) => place >= places)
        .map(({ query, found, place }) => `${query}: ${found} (${place + 1})`)
    expect(behind(1).length / queries.length, `not first:\n${behind(1).join('\n')}`).toBeLessThan(0.05)
    expect(behind(3).length / queries.length, `not near:\n${behind(3).join('\n')}`).toBeLessThan(0.01)
  })

  test.each(["xi'an", 'xi’an', 'Xi’an'])('finds the city first for %s', (query) =>
    expect(searchWithSections(query)[0]?.entry.simplified).toBe('西安'),
  )

  test('completes a reading that was only begun with common words', () => {
    const begunWith = (query: string) =>
      searchWithSections(query, 50, { fuzzy: false })
        .filter(({ matchType }) => matchType === 'startsWithPinyin')
        .map(({ entry }) => entry.simplified)
    expect(begunWith('xue').slice(0, 5)).toEqual(expect.arrayContaining(['学生', '学校', '学习']))
    expect(begunWith('shui').slice(0, 5)).toEqual(expect.arrayContaining(['水果', '睡觉']))
  })
})
