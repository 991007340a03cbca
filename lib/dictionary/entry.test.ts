import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { decodeEntry, rowToSearchResult, rowToWord, type DictionaryRow } from './entry'

beforeAll(openTestDatabase)

const row = (id: string) => getDb().first<DictionaryRow>('SELECT * FROM dictionary WHERE entry_id = ?', [id])!

test('an entry comes back from the database as it was decoded', () => {
  expect(rowToWord(row('银行'))).toEqual({
    id: '银行',
    simplified: '银行',
    traditional: '銀行',
    pinyin: 'yínháng',
    hsk: 3,
    type: 'noun',
    frequency: 720,
    definitions: ['bank'],
    breakdown: {
      characters: [
        { zh: '银', pinyin: 'yín', meaning: 'silver' },
        { zh: '行', pinyin: 'háng', meaning: 'line of business' },
      ],
    },
    tips: [
      {
        type: 'memory',
        content: '银 is silver: a bank is the silver business.',
        tokens: [{ text: '银', pinyin: 'yín' }, { text: ' is silver: a bank is the silver business.' }],
      },
    ],
  })
  expect(rowToWord(row('亻'))).toMatchObject({ strokes: 2, parent: '人', position: 'left', noSvg: true })
  expect(rowToWord(row('水')).kangxi?.variants?.[0]?.char).toBe('氵')
  expect(rowToSearchResult(row('狗屁')).vulgar).toBe(true)
  expect(rowToSearchResult(row('长-zhǎng'))).toMatchObject({
    id: '长-zhǎng',
    simplified: '长',
    pinyin: 'zhǎng',
  })
})

test('texts are derived from their tokens', () => {
  const tokens = [['你', 'nǐ'], ['好', 'hǎo'], ['！']]
  const { examples, measureWord, components, popCulture } = decodeEntry({
    simplified: '好',
    examples: [
      { zh: 'stale', tk: tokens, en: 'Hello!', level: 0 },
      { zh: '好', pinyin: 'hǎo', en: 'Good', levelWord: '好', noAudio: 1 },
    ],
    measureWord: { zh: '个', pinyin: 'gè', etk: tokens },
    components: [{ zh: '女', ntk: tokens }],
    popCulture: [{ tk: tokens, en: 'Hello!', wtk: [['a film']] }],
  })
  expect(examples).toEqual([
    {
      zh: '你好！',
      pinyin: 'nǐ hǎo!',
      en: 'Hello!',
      level: 0,
      tokens: [{ text: '你', pinyin: 'nǐ' }, { text: '好', pinyin: 'hǎo' }, { text: '！' }],
    },
    { zh: '好', pinyin: 'hǎo', en: 'Good', noAudio: true },
  ])
  expect(measureWord?.example).toBe('你好！')
  expect(components?.[0]?.note).toBe('你好！')
  expect(popCulture?.[0]).toMatchObject({ zh: '你好！', pinyin: 'nǐ hǎo!', what: 'a film' })
})
