import { expect, test } from 'vitest'
import {
  fromRouteParams,
  sourceMeta,
  toRouteParams,
  type PracticeSource,
  type SourceMeta,
} from './practice-sources'

const day = 1767988800000

test.each<[PracticeSource, ...names: string[]]>([
  [{ kind: 'review' }, 'review', 'review', 'Review'],
  [{ kind: 'learn-day', day }, `learn-day:${day}`, 'learn-day', 'Past words'],
  [{ kind: 'missed', day }, `missed:${day}`, 'review-drill', 'Missed words'],
  [{ kind: 'round', sessionId: 'r1', feature: 'learn' }, 'round:r1', 'learn-drill', 'Past round'],
  [{ kind: 'hsk', level: 7 }, 'hsk:7', 'hsk', 'HSK 7-9'],
  [{ kind: 'freq', from: 1, to: 1000 }, 'freq:1-1000', 'frequency', '1–1,000'],
  [{ kind: 'deck', deckId: 'd1' }, 'deck:d1', 'deck', 'Verbs'],
  [{ kind: 'category', cat: 'measure-words' }, 'category:measure-words', 'category', 'Measure Word'],
])('%j has an address, a key and a title', (source, key, type, label) => {
  expect(sourceMeta(source, ' Verbs ')).toEqual<SourceMeta>({ key: key!, type: type!, label: label! })
  expect(fromRouteParams(toRouteParams(source))).toEqual(source)
})

test.each([
  undefined,
  {},
  { source: 'hsk', level: '10' },
  { source: 'hsk', level: 'abc' },
  { source: 'hsk', level: ['3', '4'] },
  { source: 'freq', freqFrom: '500', freqTo: '100' },
  { source: 'review-day', day: '0' },
  { source: 'learn-day' },
  { source: 'deck', deckId: '  ' },
  { source: 'category', cat: 'Chengyu' },
  { source: 'category', cat: 'constructor' },
])('%j names no source', (params) => expect(fromRouteParams(params)).toBeNull())

test('numbers in an address may have blanks around them', () =>
  expect(fromRouteParams({ source: 'review-day', day: ` ${day} ` })).toEqual({ kind: 'review-day', day }))
