import { expect, test } from 'vitest'
import { sentenceCaseFallback, toToneNumbered } from './pinyin'
import { normalizePinyinQuery } from './pinyin-keys'

test.each([
  ['nǐ hǎo', 'ni3hao3'],
  ['Ān quán', 'an1quan2'],
  ['hǎo ma', 'hao3ma5'],
  ['lǜ', 'lv4'],
  ["nǚ'ér", 'nv3er2'],
  ['Běijīng', 'beijing1'],
  ['shi2', 'shi5'],
  [' -', ''],
])('the recording of %s is named %s', (pinyin, name) => expect(toToneNumbered(pinyin)).toBe(name))

test.each([
  ['Nǐ hǎo', 'nǐ hǎo'],
  ['Ài rén', 'ài rén'],
  ['Lǐ Bái', null],
  ['nǐ hǎo', null],
  ['', null],
])('at the start of a sentence, %s may be %s', (pinyin, other) =>
  expect(sentenceCaseFallback(pinyin)).toBe(other),
)

test.each([
  ['Nǐ hǎo', 'ni hao'],
  ['ni3hao3', 'nihao'],
  ['lv4', 'lü'],
  ['LǛ', 'lü'],
  ['Xi’an', 'xian'],
  ['yi-ding', 'yi ding'],
  ['ni33', 'ni3'],
  ['Nǐ'.normalize('NFD'), 'ni'],
])('%s is looked up as %s', (typed, key) => expect(normalizePinyinQuery(typed)).toBe(key))
