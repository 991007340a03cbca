import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest'
import { testEntries, testSource } from '@/tests/fixtures/dictionary'
import { getDb, type Database } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { getDevLogs } from '@/lib/dev-log'
import type { CompactEntry } from '@/lib/dictionary/entry'
import { searchWithSections } from './search'

vi.mock('@/lib/topics/people', () => ({
  allPeople: () => [
    { entry: '李小龙', name: 'Bruce Lee' },
    { entry: '姚明', name: 'Cat Lee' },
    { entry: '李白', name: 'Lee' },
    { entry: '鲁迅', name: ' ' },
  ],
}))

const entries: CompactEntry[] = [
  { simplified: '华', pinyin: 'huá', definitions: ['magnificent'] },
  { simplified: '收到', pinyin: 'shōudào', frequency: 900, definitions: ['to get; to receive'] },
  { simplified: '接待', pinyin: 'jiēdài', frequency: 90, definitions: ['to receive a visitor'] },
  { simplified: 'FAN', pinyin: 'fàn', frequency: 70000, definitions: ['an abbreviation'] },
  { simplified: '风扇', pinyin: 'fēngshàn', hsk: 5, frequency: 30000, definitions: ['fan'] },
  { simplified: '凡', pinyin: 'fán', frequency: 8000, definitions: ['ordinary'] },
  { simplified: '饭', pinyin: 'fàn', frequency: 300, definitions: ['cooked rice'] },
  { simplified: '房间', pinyin: 'fángjiān', frequency: 200, definitions: ['room'] },
  { simplified: '粉丝', pinyin: 'fěnsī', definitions: ['fan'] },
  { simplified: '神奇', pinyin: 'shénqí', frequency: 10, definitions: ['fantastic'] },
  { simplified: '坚持不懈', pinyin: 'jiānchí búxiè', definitions: ['never-say-die attitude'] },
  { simplified: '百色', pinyin: 'Bǎisè', type: 'proper noun', frequency: 46000, definitions: ['Baise'] },
  { simplified: '白色', pinyin: 'báisè', frequency: 600, definitions: ['white'] },
  { simplified: '背景', pinyin: 'bèijǐng', frequency: 6000, definitions: ['background'] },
  { simplified: '一路', pinyin: 'yīlù', frequency: 3000, definitions: ['all the way'] },
  { simplified: '夷戮', pinyin: 'yílù', definitions: ['to massacre'] },
  { simplified: '一点儿', pinyin: 'yīdiǎnr', frequency: 400, definitions: ['a little; a bit'] },
  { simplified: '很大', pinyin: 'hěn dà', frequency: 2000, definitions: ['very big'] },
  { simplified: '裙子', pinyin: 'qúnzi', hsk: 3, type: 'noun', definitions: ['dress; skirt'] },
  { simplified: '外', pinyin: 'wài', hsk: 1, type: 'noun', definitions: ['outside; out'] },
  { simplified: '我们坐飞机去吗', type: 'phrase', definitions: ['do we go by plane?'] },
  { simplified: '丢钥匙', pinyin: 'diū yàoshi', definitions: ["to lose one's keys"] },
]

let db: Database
beforeAll(async () => {
  await initDatabase(undefined, testSource([...testEntries, ...entries]))
  db = getDb()
})
afterEach(() => vi.restoreAllMocks())

const search = (query: string, { limit = 50, fuzzy = false } = {}) =>
  searchWithSections(query, limit, { fuzzy }).map(({ entry }) => entry.id)

test.each(['Nǐhǎo', 'NIHAO', 'ni3hao3', 'ni hao', ' nihao '])('%s is 你好', (query) =>
  expect(search(query)).toEqual(['你好']),
)

test.each([
  ['fan', ['饭', '凡']],
  ['fán', ['凡', '饭']],
  ['fan2', ['凡', '饭']],
  ['yílù', ['一路', '夷戮']],
  ['yīlù', ['一路', '夷戮']],
])('%s finds the words with the typed tone first', (query, ids) =>
  expect(search(query).filter((id) => ids.includes(id))).toEqual(ids),
)

test.each([
  ['baise', ['白色', '百色']],
  ['beijing', ['北京', '背景']],
])('%s finds a name first only if it is the more common word', (query, ids) =>
  expect(search(query)).toEqual(ids),
)

test('sections by kind of match come before how common a word is', () => {
  const matches = searchWithSections('fan', 50, { fuzzy: false })
  expect(matches.map(({ entry, matchType }) => [entry.id, matchType])).toEqual([
    ['FAN', 'exactChinese'],
    ['风扇', 'exactEnglish'],
    ['饭', 'exactPinyin'],
    ['凡', 'exactPinyin'],
    ['房间', 'startsWithPinyin'],
    ['神奇', 'containsEnglish'],
    ['粉丝', 'exactEnglish'],
  ])
  expect(search('fan', { limit: 3 })).toEqual(['FAN', '风扇', '饭'])
})

test('the apostrophe that phones type is as good as any', () => {
  expect(searchWithSections('xi’an')).toEqual(searchWithSections("xi'an"))
})

test.each([
  ['飛機', ['飞机', '飞机场']],
  ['行', ['行', '行-háng', '银行', '银行家', '三人行，必有我师']],
  ['我_', []],
  ['%我', []],
  ['-', []],
])('%s finds words that hold these characters', (query, ids) => expect(search(query)).toEqual(ids))

test.each([
  ['中hua', ['中华', '中华人民共和国']],
  ['中hua2r', ['中华人民共和国']],
  ['中hr', []],
  ['卡拉ok', ['卡拉OK']],
  ['T恤', ['T恤']],
])('%s is partly written, partly spelled', (query, ids) => expect(search(query)).toEqual(ids))

test.each([
  ['cities', ['都-dū']],
  ['to eat', ['吃']],
  ['doesn’t matter', ['没关系']],
  ['It does not matter!', ['没关系']],
  ['never say die attitude', ['坚持不懈']],
  ['lost my keys', ['丢钥匙']],
  ['a little', ['一点儿']],
  ['very big', ['很大', '大']],
  ['a big', ['大', '很大']],
  ['red dress', ['裙子']],
  ['dress please', ['裙子']],
  ['How do you say dress in Chinese?', ['裙子']],
  ['where can I buy a dress here?', ['裙子']],
  ['what does ni hao mean', ['你好']],
  ['meaning of 你好', ['你好']],
  ['how do you write "dress"?', ['裙子']],
  ['dine out', []],
  ['can we go by plane here', ['我们坐飞机去吗']],
  ["can't we go by plane", []],
  ['my sister told everybody that she likes this dress', []],
])('%s is looked up in the definitions', (query, ids) => expect(search(query)).toEqual(ids))

describe('people', () => {
  test('come first for a name, whole names before parts of names', () => {
    expect(search('Bruce Lee')).toEqual(['李小龙'])
    expect(search('Lee')).toEqual(['李白', '姚明', '李小龙'])
  })

  test('do not push aside what a word means, nor show for small letters', () => {
    expect(search('Cat')[0]).toBe('猫')
    expect(search('lee')).toEqual(['李小龙'])
  })
})

test('a misspelled query is only corrected when asked to', () => {
  expect(search('recieve')).toEqual([])
  expect(search('recieve', { fuzzy: true })).toEqual(['收到', '接待'])
  expect(search('xuexu', { fuzzy: true })[0]).toBe('学习')
  expect(search('tianqii', { fuzzy: true })).toEqual(['天气'])
})

test('phrases that stand in no definition are not looked for, however many a sentence has', () => {
  const read = vi.spyOn(db, 'all')
  search('my sister took all these books with her to the university where she studies history and cities')
  expect(read.mock.calls.length).toBeLessThan(100)
})

test('without the full-text index, English is searched in the definitions', () => {
  const { all } = db
  vi.spyOn(db, 'all').mockImplementation((sql, values) => {
    if (sql.includes('MATCH')) throw new Error('no such module: fts5')
    return all(sql, values)
  })
  expect(search('weather')).toEqual(['天气', '热'])
  expect(getDevLogs().map(({ message }) => message)).toContain(
    'english FTS failed for 7 characters: no such module: fts5',
  )
  expect(search('wether', { fuzzy: true })).toEqual([])
  expect(search('is there any tea here')[0]).toBe('茶')
})

test('the thirty latest searches are known', () => {
  const read = vi.spyOn(db, 'all')
  const isKnown = (query: string) => {
    read.mockClear()
    search(query)
    return read.mock.calls.length === 0
  }
  search('茶')
  search('书')
  for (let i = 0; i < 28; i++) search(`茶${i}`)
  expect(isKnown('茶 ')).toBe(true)
  search('one more')
  expect([isKnown('茶'), isKnown('书')]).toEqual([true, false])
})
