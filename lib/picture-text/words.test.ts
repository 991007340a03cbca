import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import {
  joinSentence,
  joinUnit,
  joinsFrom,
  sentenceAt,
  sentencesFrom,
  shownUnits,
  unitsFrom,
} from './ai-units'
import { lineDictionary } from './line-dictionary'
import type { ScanAiLine, ScanAiResult } from './records'
import { capTitle, previewFor, searchTextFor, titleFor } from './titles'
import { displayLines, hasChinese, offlineWords, splitLine, type LineDictionary } from './words'

beforeAll(openTestDatabase)

const reading = (...texts: string[]) => ({ lines: texts.map((text) => ({ text })) })
const dictionaryOf = (...words: string[]): LineDictionary => ({
  exists: (text) => words.includes(text),
  pinyin: () => null,
})
const split = (text: string, dictionary: LineDictionary) => splitLine(text, dictionary).map(({ t }) => t)

test('the longest words are taken from the left; what isn’t Chinese ends a word', () => {
  const dictionary = dictionaryOf('研究生', '研究', '生命')
  expect(split('研究生命 研 究A', dictionary)).toEqual(['研究生', '命', '研', '究'])
})

test('dish names become one word, numbers as well', () => {
  const dictionary: LineDictionary = {
    ...dictionaryOf('宫保', '鸡丁'),
    dish: (text) =>
      text === '宫保鸡丁' ? { entry: '宫保鸡丁-1', py: 'gōngbǎo jīdīng', m: 'chicken' } : null,
  }
  const [words] = offlineWords(reading('炒宫保鸡丁 38元'), dictionary)
  expect(words!.map(({ t, s, e, id, num }) => [t, s, e, id ?? num?.kind])).toEqual([
    ['炒', 0, 1, undefined],
    ['宫保鸡丁', 1, 5, '宫保鸡丁-1'],
    ['38', 6, 8, 'cardinal'],
    ['元', 8, 9, undefined],
  ])
})

test('one question to the dictionary serves all lines', () => {
  const ocr = reading('你好，中国', 'no Chinese')
  const [words, none] = offlineWords(ocr, lineDictionary(ocr.lines))
  expect(words!.map(({ t, py }) => [t, py])).toEqual([
    ['你好', 'nǐ hǎo'],
    ['中国', 'Zhōngguó'],
  ])
  expect(none).toEqual([])
  expect([hasChinese(ocr), hasChinese(reading('abc、'))]).toEqual([true, false])
})

const aiLine = (text: string, more: Partial<ScanAiLine> = {}): ScanAiLine => ({
  keep: true,
  text,
  en: '',
  fixes: 0,
  words: [],
  ...more,
})
const aiResult = (lines: ScanAiResult['lines'], more: Partial<ScanAiResult> = {}): ScanAiResult => ({
  title: '',
  version: '',
  lines,
  ...more,
})

test('lines show what the AI made of them, and their own words until it has', () => {
  const ocr = reading('小心地渭', '||||', '出口')
  const offline = offlineWords(ocr, dictionaryOf('出口'))
  const ai = aiResult([
    aiLine('小心地滑', { en: 'Slippery floor', fixes: 1 }),
    aiLine('', { keep: false }),
    null,
  ])
  const lines = displayLines(ocr, offline, ai, true)
  expect(lines.map(({ text, en, hidden, fixed }) => [text, en, hidden, fixed])).toEqual([
    ['小心地滑', 'Slippery floor', false, true],
    ['||||', null, true, false],
    ['出口', null, false, false],
  ])
  expect(lines[2]!.words).toHaveLength(1)
  expect(displayLines(ocr, offline, ai, false)[0]!.text).toBe('小心地渭')
})

test.each([
  ['  你好 ', '你好'],
  ['一二三四五六七八九十一二三四五六', '一二三四五六七八九十一二三四五六'],
  ['一二三四五六七八九十一二三四五，六七', '一二三四五六七八九十一二三四五…'],
  ['The quick brown fox jumps over the lazy dog', 'The quick brown fox jumps over…'],
])('the title of "%s" is "%s"', (text, title) => expect(capTitle(text)).toBe(title))

test('lists show the first real line as the title and the others below it', () => {
  const ocr = reading('中文', '• 小心地滑', 'Exit', '• 小心地滑', '出')
  expect(titleFor(ocr, null)).toBe('• 小心地滑')
  expect(previewFor(reading('小心地滑', '★ 出口', '小心地滑'), null)).toBe('出口 · 小心地滑')
  const ai = aiResult([aiLine('小心地滑', { en: 'Slippery' })], { title: 'A sign' })
  expect([titleFor(ocr, ai), previewFor(ocr, ai)]).toEqual(['A sign', '小心地滑'])
  expect(searchTextFor(reading('小心地渭'), ai)).toBe('小心地渭\na sign\n小心地滑\nslippery')
  expect([...previewFor(reading(...Array(40).fill('一二三四五六七')), null)]).toHaveLength(160)
})

test('of what the AI says about lines that belong together, only what makes sense is kept', () => {
  const en = 'text'
  const units = [{ lines: [1, 9, 2], en }, { lines: [2, 2, 3], en }, { lines: [0, 1], en: ' ' }, null]
  expect(unitsFrom(units, 5)).toEqual([{ lines: [1, 2], en }])
  const sentences = [
    { lines: [1, 9], s: 0, e: 2, en },
    { lines: [1], s: 2, e: 2, en },
    { lines: [1, 2], s: 5, e: 1, en },
  ]
  expect(sentencesFrom(sentences, 5)).toEqual([sentences[2]])
  const joins = [
    { lines: [1, 2], s: 1, e: 1, t: '公', py: '' },
    { lines: [1, 1], s: 1, e: 1, t: '公园', py: '' },
    { lines: [1, 2], s: 1, e: 1, t: '公园', py: 'gōngyuán' },
  ]
  expect(joinsFrom(joins, 5)).toEqual([{ ...joins[2], m: '' }])
  expect([unitsFrom({}, 5), sentencesFrom(undefined, 5), joinsFrom('x', 5)]).toEqual([[], [], []])
})

test('a sentence over two lines reads as one, with the word that the line break cut', () => {
  const ocr = reading('我们去图书', '馆看书')
  const lines = displayLines(ocr, offlineWords(ocr, dictionaryOf('我们', '图书', '看书')), null, false)
  const sentence = { lines: [0, 1], s: 0, e: 3, en: 'We go to the library to read.' }
  const join = { lines: [0, 1] as [number, number], s: 3, e: 1, t: '图书馆', py: 'túshūguǎn', m: '' }
  const joined = joinSentence(sentence, lines, [join])
  expect(joined.text).toBe('我们去图书馆看书')
  expect(joined.words.map(({ t, s, e }) => `${t} ${s}–${e}`)).toEqual([
    '我们 0–2',
    '去 2–3',
    '图书馆 3–6',
    '看书 6–8',
  ])
  expect(sentenceAt([sentence], lines, 1, 2)).toBe(sentence)
  expect(sentenceAt([sentence], lines, 1, 3)).toBeNull()
  const letters = displayLines(reading('Wi', 'Fi', '好'), [], null, false)
  expect(joinUnit({ lines: [0, 1, 2], en: '' }, letters).text).toBe('Wi Fi好')
  const ai = aiResult([], { units: [{ lines: [0, 1], en: 'x' }] })
  expect(shownUnits(ai, true, [lines[0]!, { ...lines[1]!, hidden: true }])).toEqual([])
})
