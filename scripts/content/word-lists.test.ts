import { expect, test } from 'vitest'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { createLexicon } from './lexicon'
import { collectProblems } from './problems'
import { buildWordLists } from './word-lists'

const entry = (simplified: string, other?: Partial<BuiltEntry>): BuiltEntry =>
  ({ simplified, traditional: simplified, pinyin: 'x', definitions: [''], ...other }) as BuiltEntry
const lexicon = createLexicon(
  [
    entry('猫'),
    entry('长', { pinyin: 'cháng' }),
    entry('长', { id: '长-zhǎng', pinyin: 'zhǎng' }),
    entry('屁', { vulgar: true }),
  ],
  { whole: new Set(), apart: new Set() },
)

const build = (words: string, icon = 'paw') => {
  const problems = collectProblems()
  const lists = buildWordLists(
    [{ id: 'pets', title: 'Pets', description: '', icon, words }],
    lexicon,
    problems,
  )
  problems.throwIfAny()
  return lists[0]!.entries
}

test('a list holds each of its words once, by its main reading', () => {
  expect(build('猫\n长')).toEqual(['猫', '长'])
  for (const [words, problem] of [
    ['狗', 'the dictionary has no 狗'],
    ['长-zhǎng', 'no main reading'],
    ['长-cháng', 'no main reading'],
    ['屁', 'vulgar'],
    ['猫 长 猫', '猫 stands there twice'],
  ] as const)
    expect(() => build(words)).toThrow(problem)
  expect(() => build('猫', 'no-icon')).toThrow('no-icon')
})
