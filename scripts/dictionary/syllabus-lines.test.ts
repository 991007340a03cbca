import { expect, test } from 'vitest'
import { parseOwnEntry } from './own-entries'
import { parseRow } from './sources/cedict'
import { checkSyllabusLines, taughtReadings } from './syllabus-lines'

const listing = (word: string, pinyin: string, ...partsOfSpeech: string[]) => ({
  number: 1,
  level: 5,
  word,
  pinyin,
  partsOfSpeech,
  later: [],
})

const taught = taughtReadings([
  listing('卧铺', 'wòpù', '名'),
  listing('不要', 'búyào', '副'),
  listing('包', 'bāo', '名', '量'),
])
const rows = [
  '臥鋪 卧铺 [wo4 pu4] /berth/',
  '不要 不要 [bu4 yao4] /do not/',
  '張 张 [zhang1] /classifier for flat objects/',
]

const check = (...lines: string[]) => {
  const entries = lines.map((line) => {
    const entry = parseOwnEntry(line, 0)
    return { ...entry, traditional: entry.traditional || entry.simplified }
  })
  return checkSyllabusLines(entries, taught, rows.map(parseRow))
}

test('good lines pass, with the tones of a dictionary, and the others are missing', () => {
  const { faults, missing } = check('卧铺 臥鋪 wòpù [noun, 张] | berth', "不要 bùyào [adverb] | don't")
  expect(faults).toEqual([])
  expect(missing).toEqual(['包 bāo'])
})

test.each([
  ['卧铺 臥鋪 wópù [noun] | berth', 'the syllabus has wòpù'],
  ['卧铺 wòpù [noun] | berth', 'the traditional form is 臥鋪'],
  ['卧铺 臥鋪 wòpù | berth', 'no [type]'],
  ['卧铺 臥鋪 wòpù [verb] | berth', 'the syllabus has the type noun'],
  ['卧铺 臥鋪 wòpù [noun, 要] | berth', '要 is no measure word'],
  ['卧铺 臥鋪 wòpù [noun] | grey berth', 'American spelling: gray berth'],
  ['卧铺 臥鋪 wòpù [noun] | berth | ', 'untidy'],
  ['包 bāo [noun] | bag', 'the syllabus has the type noun/measure word'],
])('%s: %s', (line, fault) => {
  expect(check(line).faults.join()).toContain(fault)
})
