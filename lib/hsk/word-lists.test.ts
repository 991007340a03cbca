import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'

const files = vi.hoisted(() => ({
  readRowsFile: vi.fn((): object => ({
    rows: [
      {
        entry: '书',
        level: 1,
        pos: ['动'],
        defs: ['to write'],
        baseLevel: 1,
        basePos: ['名'],
        baseDefs: ['book'],
      },
      { entry: '张', level: 4, pos: ['动'], defs: ['to open up'], baseLevel: 3, basePos: ['量'] },
      { entry: '海', level: 4, pos: ['名'], defs: ['a great many'], baseLevel: 3, basePos: ['名'] },
      { entry: '猫', level: 5 },
      null,
    ],
  })),
}))
vi.mock('./data-files', () => files)

beforeAll(openTestDatabase)

test('a level shows every listing, and counts them', async () => {
  const { getHskBrowseCounts, getHskBrowseList, resolveHskRows } = await import('./word-lists')
  const { getHskLevelCounts } = await import('@/lib/dictionary/list-counts')
  const levels = [1, 2, 3, 4, 5, 6, 7]
  const lengths = levels.map((level) => getHskBrowseList(level, 'pinyin').length)
  expect(lengths).toEqual(levels.map((level) => getHskBrowseCounts()[level]))
  expect(lengths).toEqual(levels.map((level, i) => getHskLevelCounts()[level]! + [1, 0, 0, 2, 0, 0, 0][i]!))

  const shown = (level: number, sort: string) =>
    resolveHskRows(getHskBrowseList(level, sort)).map(({ key, definitions, pair }) => ({
      key,
      definitions,
      pair,
    }))
  for (const sort of ['pinyin', 'frequency', 'chars-desc']) {
    const list = shown(1, sort)
    const at = list.findIndex(({ key }) => key === '书')
    expect(list.slice(at, at + 2)).toEqual([
      { key: '书', definitions: ['book'], pair: null },
      { key: '书#2', definitions: ['to write'], pair: null },
    ])
  }
  expect(shown(3, 'pinyin')).toContainEqual({ key: '海', definitions: ['sea; ocean'], pair: [3, 4] })
  const fourth = shown(4, 'frequency')
  expect(fourth[0]).toEqual({ key: '张@4', definitions: ['to open up'], pair: [3, 4] })
  expect(fourth.slice(1, 8).map(({ key }) => key)).toEqual('爱情 重 重-zhòng 经济 生命 海@4 研究'.split(' '))
})

test('a further listing stands where the database would put its word, whatever the order', async () => {
  const { getHskBrowseList } = await import('./word-lists')
  const { getDb } = await import('@/lib/database/connection')
  const { STANDARD_SORT_MENU } = await import('@/lib/browse/sort')
  const { sortSql } = await import('@/lib/dictionary/sorts')
  const orders = STANDARD_SORT_MENU.flatMap((option) => option?.key ?? [])
  expect(orders).toContain('frequency-desc')
  for (const sort of orders) {
    const sorted = getDb().all<{ entry_id: string }>(
      `SELECT entry_id FROM dictionary WHERE hsk = 4 OR entry_id IN ('张', '海') ORDER BY ${sortSql(sort)}`,
    )
    expect(getHskBrowseList(4, sort).map(({ id }) => id)).toEqual(sorted.map((row) => row.entry_id))
  }
})

test('without the data file the counts are those of the dictionary', async () => {
  vi.resetModules()
  const { openTestDatabase } = await import('@/tests/fixtures/dictionary')
  await openTestDatabase()
  files.readRowsFile.mockImplementation(() => {
    throw new Error('no such file')
  })
  const { getHskBrowseCounts } = await import('./word-lists')
  const { getHskLevelCounts } = await import('@/lib/dictionary/list-counts')
  expect(getHskBrowseCounts()).toEqual(getHskLevelCounts())
})
