import { expect, test } from 'vitest'
import { aboutLevel, aboutLevelWords, posPhrase, twoLevelNote } from './about'
import type { HskRow } from './data-files'

const rows: HskRow[] = [
  {
    entry: '花',
    level: 2,
    pos: ['名'],
    defs: ['flower; blossom'],
    baseLevel: 2,
    basePos: ['动'],
    baseDefs: ['to spend (money) / to use'],
  },
  { entry: '点', level: 2, pos: ['动'], defs: ['to order'], baseLevel: 1, basePos: ['量'] },
  { entry: '乘', level: 6, pos: ['动'], defs: ['to multiply'], baseLevel: 4, basePos: ['动'] },
]
const counts = { 1: 300, 2: 200, 3: 500, 4: 1000, 5: 1600, 6: 1800, 7: 5600 }
const about = (level: number) => aboutLevel(level, counts, rows, (entry) => entry)

test('parts of speech in English', () => {
  expect(['名', '名 动', '名 动 形', '', '语'].map((tags) => posPhrase(tags.split(' ')))).toEqual([
    'a noun',
    'a noun and a verb',
    'a noun, a verb and an adjective',
    '',
    '',
  ])
})

test('the note on a word in two levels names what tells the listings apart', () => {
  expect(twoLevelNote(rows[1]!)).toBe(
    'Listed twice in the syllabus: HSK 1 as a measure word, HSK 2 as a verb.',
  )
  expect(twoLevelNote(rows[2]!)).toBe('Listed twice in the syllabus: HSK 4 and HSK 6, one for each meaning.')
})

test('a level is told with what came before it and an example of each double listing', () => {
  expect(about(2)).toEqual([
    'HSK 2 is the second of seven word lists in the official HSK exam syllabus.',
    'It adds 200 words and 125 new characters. With HSK 1 that makes 500 words and 371 characters.',
    'A few words are listed in two levels, because the syllabus lists each meaning on its own. ' +
      '点 is HSK 1 as a measure word and HSK 2 as a verb, so its badge shows both. ' +
      '花 is listed twice in HSK 2, as to spend and as flower. ' +
      'We show every listing, so our count matches the syllabus.',
  ])
  expect(aboutLevelWords(2, rows)).toEqual(['点', '花'])
  expect(aboutLevelWords(3, rows)).toEqual([])
})

test.each([
  [1, 'It adds 300 words and 246 new characters.'],
  [
    3,
    'It adds 500 words and 284 new characters. With HSK 1 and 2 that makes 1,000 words and 655 characters.',
  ],
  [
    7,
    'It adds 5,600 words and 1,148 new characters. With HSK 1 to 6 that makes 11,000 words and 3,088 characters.',
  ],
])('the size of level %i', (level, text) => expect(about(level)[1]).toBe(text))
