import { beforeAll, expect, test } from 'vitest'
import { testEntries, openTestDatabase } from '@/tests/fixtures/dictionary'
import type { Database } from './connection'
import { freqBandLabel, loadPersistedBrowseCounts } from './browse-counts'
import { setMeta } from './meta'

let db: Database
beforeAll(async () => {
  db = await openTestDatabase()
})

test('counts what each browse list holds', () => {
  const counts = loadPersistedBrowseCounts(db, 'test-1')!
  const ofLevel = (level: number) => testEntries.filter((entry) => entry.hsk === level).length
  expect(counts.hsk).toEqual(
    Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map((level) => [level, ofLevel(level)])),
  )
  // Main readings only: 长 and 行 count once
  const common = testEntries.filter((entry) => !entry.id && entry.frequency && entry.frequency <= 500)
  expect(counts.freqBands['1-500']).toBe(common.length)
  expect(counts.category).toEqual({ animals: 3, nature: 4 })
  expect(counts.special).toEqual({
    chengyu: 5,
    properNouns: 14,
    measureWords: 6,
    phrases: 3,
    quotations: 1,
    polyphones: 17,
    polyphonesBrowse: 17,
    radicals: 5,
  })
})

test('counts of another version, or from before a list was added, are made anew', () => {
  expect(loadPersistedBrowseCounts(db, 'test-2')).toBeNull()
  const { special, ...others } = loadPersistedBrowseCounts(db, 'test-1')!
  const lacking = Object.keys(special).map((list) => ({
    ...others,
    special: { ...special, [list]: undefined },
  }))
  for (const stored of [
    ...lacking.map((counts) => JSON.stringify({ version: 'test-1', counts })),
    '{"version"',
  ]) {
    setMeta('browse_counts', stored)
    expect(loadPersistedBrowseCounts(db, 'test-1'), stored).toBeNull()
  }
})

test('bands are named by their round edges, other ranges by their numbers', () => {
  expect(freqBandLabel(501, 1000)).toBe('500–1k')
  expect(freqBandLabel(20001, 50000)).toBe('20,001–50,000')
})
