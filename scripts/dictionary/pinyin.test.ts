import { expect, test } from 'vitest'
import { joinSyllables, markTone, syllablesOf } from './pinyin'

test.each([
  ['nu:3', 'nǚ'],
  ['Lu:4', 'Lǜ'],
  ['hao3', 'hǎo'],
  ['xiong2', 'xióng'],
  ['gou3', 'gǒu'],
  ['gui4', 'guì'],
  ['liu2', 'liú'],
  ['xue2', 'xué'],
  ['E2', 'É'],
  ['de5', 'de'],
  ['C', 'C'],
])('marks the tone of %s: %s', (numbered, marked) => {
  expect(markTone(numbered)).toBe(marked)
})

test.each([
  ['nǚ ér', "nǚ'ér"],
  ['Xī ān', "Xī'ān"],
  ['yī huì r', 'yīhuìr'],
  ['dàn gāo', 'dàngāo'],
  ['fāng àn', "fāng'àn"],
  ['hái zi', 'háizi'],
])('joins %s to %s and takes it apart again', (syllables, word) => {
  expect(joinSyllables(syllables.split(' '))).toBe(word)
  expect(syllablesOf(word)).toEqual(syllables.split(' '))
})
