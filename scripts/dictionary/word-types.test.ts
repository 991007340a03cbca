import { expect, test } from 'vitest'
import { wordType } from './word-types'

test.each([
  ['霎时', 'in a split second', 'n', 'adverb'],
  ['私下里', 'privately', 'l', 'adverb'],
  ['街上', 'on the street', 's', 'noun'],
  ['蝴蝶', 'butterfly', 'n', 'noun'],
  ['俯仰之间', 'in a flash', 'i', 'idiom'],
  ['一手遮天', 'to hide the truth from the masses', 'i', 'idiom'],
  ['助推', '(aerospace) to boost', 'n', 'verb'],
  ['褟', 'inner shirt', 'zg', undefined],
])('%s, "%s", tagged %s, is a kind of %s', (simplified, sense, tag, type) => {
  const reading = {
    simplified,
    traditional: simplified,
    syllables: [],
    senses: [sense],
    sourceSenses: [sense],
    classifiers: [],
    isName: false,
    isVariant: false,
  }
  expect(wordType(reading, [], tag, new Map())).toBe(type)
})
