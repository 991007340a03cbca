import { expect, test } from 'vitest'
import { findListed, printedPinyin } from './levels'
import { mergeRows } from './merge'
import { parseRow } from './sources/cedict'
import type { SyllabusWord } from './sources/syllabus'

const listing = (word: string, pinyin: string): SyllabusWord => ({
  number: 1,
  level: 1,
  word,
  pinyin,
  partsOfSpeech: [],
  later: [],
})
const readings = (...lines: string[]) => mergeRows(lines.map(parseRow), () => 1)

test('finds the reading that a listing means', () => {
  const east = readings('東西 东西 [dong1 xi1] /east and west/', '東西 东西 [dong1 xi5] /thing/')
  expect(findListed(listing('东西', 'dōngxi'), east).senses).toEqual(['thing'])
  const back = readings('回去 回去 [hui2 qu5] /to go back/')
  expect(findListed(listing('回去', 'huíqù'), back)).toBe(back[0])
})

test.each([
  ['不客氣 不客气 [bu4 ke4 qi5]', 'bú kèqi', 'bù kèqi'],
  ['一起 一起 [yi1 qi3]', 'yìqǐ', 'yīqǐ'],
  ['費用 费用 [fei4 yong4]', 'fèiyong', 'fèiyong'],
  ['女兒 女儿 [nu:3 er2]', 'nǚ’ér', "nǚ'ér"],
  ['中華民族 中华民族 [Zhong1 hua2 Min2 zu2]', 'Zhōnghuá Mínzú', 'Zhōnghuá Mínzú'],
  ['誰 谁 [shei2]', 'shéi/shuí', 'shéi'],
])('%s printed as %s is read %s', (row, printed, pinyin) => {
  const [reading] = readings(`${row} /x/`)
  expect(printedPinyin(listing(reading!.simplified, printed), reading!)).toBe(pinyin)
})

test('a spelling with other letters than the entry has is no reading of it', () => {
  const [reading] = readings('泄露 泄露 [xie4 lu4] /to leak/')
  expect(printedPinyin(listing('泄露', 'xièlòu'), reading!)).toBeNull()
})
