import { expect, test } from 'vitest'
import { spokenLanguage } from './spoken-language'

test.each([
  ['学习', 'zh-Hans'],
  ['你好，2026！', 'zh-Hans'],
  ['xuéxí', 'zh-Latn-pinyin'],
  ['Nǐ hǎo! Wǒ jiào Xī’ān.', 'zh-Latn-pinyin'],
  ['nǐ\u00A0hǎo', 'zh-Latn-pinyin'],
  ['to study', undefined],
  ['Add 学习 to Deck', undefined],
  ['the tone of nǐ in a sentence', undefined],
])('%s', (text, language) => expect(spokenLanguage(text)).toBe(language))
