import { expect, test } from 'vitest'
import { applyTranslationPart, normalizeTranslation } from './read-result'
import { copyAllText, dictionaryFirstCandidate, emptyTranslation, hasMistakes, partialCovers } from './result'

test('whatever an answer lacks or garbles reads as missing', () => {
  for (const raw of [null, 5, 'text', [], {}, { format: 1, natural: '' }, { format: '2' }])
    expect(normalizeTranslation(raw, '你好')).toBeNull()
  expect(normalizeTranslation({ format: 2 }, '你好')).toEqual(emptyTranslation('你好'))

  const result = normalizeTranslation(
    {
      format: 2,
      direction: 'sideways',
      title: { toString: 7 },
      translation: ['no'],
      sentences: [
        null,
        { pinyin: 'wǒ' },
        {
          zh: '我吃了',
          typed: '我吃過了',
          typedMarks: [[0, 2], [3, 9], [2, 2], [1.5, 3], [1], 'x'],
          why: ['', 'Better.', null],
        },
      ],
      notes: [{ text: 'Casual.' }, { type: 'tone' }],
      words: [{ en: 'eat' }, { zh: '吃', pinyin: 3 }],
    },
    'Hello',
  )!
  expect(result).toMatchObject({
    direction: 'en-zh',
    title: '',
    translation: { text: '', pinyin: '' },
    notes: [{ type: 'usage', text: 'Casual.' }],
    words: [{ zh: '吃', pinyin: '3', en: '' }],
  })
  const sentence = { zh: '我吃了', pinyin: '', en: '', typed: '我吃過了', typedMarks: [[0, 2]] }
  expect(result.sentences).toEqual([{ ...sentence, zhMarks: [], why: ['Better.'] }])
  expect(hasMistakes(result)).toBe(true)
})

test('an answer of the older format fits the same screens', () => {
  const answer = {
    natural: 'I like tea.',
    inputPinyin: 'wǒ xǐhuan chá',
    words: [
      { word: '我', pinyin: 'wǒ', meaning: 'I' },
      { word: '喜欢', pinyin: 'xǐhuan', meaning: 'to like' },
      { word: '茶', pinyin: 'chá', meaning: 'tea' },
    ],
    tips: [
      { type: 'memory', content: 'Think of leaves.' },
      { content: 'Casual.', tokens: [{ text: '茶' }, 5] },
    ],
    suggestion: '',
  }
  const result = normalizeTranslation(answer, '我喜欢茶')!
  expect(result).toMatchObject({
    direction: 'zh-en',
    legacy: true,
    legacySuggestion: null,
    notes: [
      { type: 'culture', text: 'Think of leaves.' },
      { type: 'usage', text: 'Casual.' },
    ],
    words: [{ zh: '我' }, { zh: '喜欢', en: 'to like' }, { zh: '茶' }],
  })
  expect(result.notes[1]).not.toHaveProperty('tokens')
  expect(result.sentences).toMatchObject([
    { zh: '我喜欢茶', en: 'I like tea.', tokens: [{ text: '我', pinyin: 'wǒ' }, {}, {}] },
  ])
  // the words leave out what lies between them
  expect(normalizeTranslation(answer, '我喜欢茶。')!.sentences[0]).not.toHaveProperty('tokens')
})

test('a result grows piece by piece and never changes in place', () => {
  const start = emptyTranslation('Two sentences')
  const add = (result: typeof start, index: number, zh: string) =>
    applyTranslationPart(result, { field: 'sentences', index, value: { zh } })
  const one = add(start, 0, '一')
  const two = add(one, 7, '二')
  const mended = add(two, 0, '壹')
  expect([start, one, two, mended].map(copyAllText)).toEqual(['', '一', '一二', '壹二'])
  for (const part of [
    { field: 'direction', value: 'up' },
    { field: 'sentences', value: {} },
    { field: 'format', value: 3 },
    { field: 'constructor', value: {} },
  ])
    expect(applyTranslationPart(two, part)).toBe(two)
  expect([partialCovers(one, null), partialCovers(one, two), partialCovers(mended, two)]).toEqual([
    true,
    false,
    true,
  ])
})

test('only short Chinese without anything else is looked up as a word', () => {
  expect([' 你好 ', '一二三四五六七', '你好！', 'hi', ''].map(dictionaryFirstCandidate)).toEqual([
    '你好',
    null,
    null,
    null,
    null,
  ])
})
