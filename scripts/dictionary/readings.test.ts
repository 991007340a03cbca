import { expect, test } from 'vitest'
import { mergeRows } from './merge'
import { parseOwnEntry, applyOwnEntries } from './own-entries'
import { orderReadings } from './readings'
import { parseRow } from './sources/cedict'
import type { UnihanCharacter } from './sources/unihan'
import { lostTraditionalForms } from './traditional'

const merge = (...lines: string[]) => mergeRows(lines.map(parseRow), () => 1)
const character = (counts: Record<string, number>, traditional: string[] = []): UnihanCharacter => ({
  radical: 1,
  extraStrokes: 0,
  strokes: 1,
  readings: Object.entries(counts).map(([pinyin, count]) => ({ pinyin, count })),
  traditional,
  soundGroups: [],
})

test('the main reading is the one that we name first, else the one taught first, else the commonest', () => {
  const readings = merge('好 好 [hao4] /fond of/', '好 好 [hao3] /good/', '好 好 [hao1] /x/')
  const order = (list: typeof readings, taught = '') =>
    orderReadings(
      list,
      ({ syllables }) => (syllables[0] === taught ? 1 : Infinity),
      character({ hǎo: 9, hào: 1 }),
    ).map(({ syllables }) => syllables[0])
  expect(order(readings)).toEqual(['hǎo', 'hào', 'hāo'])
  expect(order(readings, 'hāo')).toEqual(['hāo', 'hǎo', 'hào'])
  const own = ['好 hào | fond of', '好 hāo'].map(parseOwnEntry)
  expect(order(applyOwnEntries(readings, own))).toEqual(['hào', 'hǎo'])
})

test('our line replaces what the source says of the same word, but for the surname', () => {
  const readings = merge(
    '黃 黄 [Huang2] /surname Huang or Hwang/',
    '黃 黄 [huang2] /yellow/sulfurous/',
    '卡拉OK 卡拉OK [ka3 la1 O K] /karaoke (loanword)/',
    'X光 X光 [X guang1] /X-ray/',
  )
  const own = ['黄 huáng | yellow; golden', '卡拉OK kǎlā OK | karaoke', 'X光 X guāng | X-ray'].map(
    parseOwnEntry,
  )
  const entries = applyOwnEntries(readings, own).map(({ simplified, senses }) => [simplified, ...senses])
  expect(entries).toEqual([
    ['黄', 'yellow; golden', 'surname Huang'],
    ['卡拉OK', 'karaoke'],
    ['X光', 'X-ray'],
  ])
})

test('a word that people say with different tones is one entry', () => {
  const soon = merge(
    '盡快 尽快 [jin3 kuai4] /as soon as possible/',
    '盡快 尽快 [jin4 kuai4] /as soon as possible/',
  )
  expect(orderReadings(soon, () => Infinity, undefined)).toHaveLength(1)
  const things = merge('東西 东西 [dong1 xi5] /thing/', '東西 东西 [dong1 xi1] /east and west/')
  expect(orderReadings(things, () => Infinity, undefined)).toHaveLength(2)
})

test('a traditional character that was merged away gets an entry of its own', () => {
  const rows = [
    '面 面 [mian4] /face/',
    '麵 面 [mian4] /noodles/',
    '麪 面 [mian4] /variant of 麵|面[mian4]/',
  ].map(parseRow)
  const lost = lostTraditionalForms(
    rows,
    mergeRows(rows, () => 1),
    new Map([['面', character({}, ['面', '麵'])]]),
  )
  expect(lost.map(({ simplified, senses }) => [simplified, ...senses])).toEqual([
    ['麵', 'noodles', 'traditional form of 面'],
  ])
})
