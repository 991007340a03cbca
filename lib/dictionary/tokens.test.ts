import { expect, test } from 'vitest'
import { decodeToken, decodeTokens, tokensToPinyin, tokensToPinyinRuns, tokensToZh } from './tokens'

test.each([
  [['好', 'hǎo'], { text: '好', pinyin: 'hǎo' }],
  [['好', ''], { text: '好' }],
  [['寿司', null, 'ja', 'sushi'], { text: '寿司', lang: 'ja', reading: 'sushi' }],
  [
    { text: '寿司', lang: 'ja' },
    { text: '寿司', lang: 'ja', reading: '' },
  ],
  [
    { text: '好', pinyin: 'hǎo' },
    { text: '好', pinyin: 'hǎo' },
  ],
  ['好', { text: '' }],
])('decodes %j', (stored, token) => expect(decodeToken(stored)).toEqual(token))

test.each([
  ['the space before a closing mark goes', [['你', 'nǐ'], ['好', 'hǎo'], ['！']], 'nǐ hǎo!'],
  ['Chinese without a reading is left out', [['我', 'wǒ'], ['囧'], ['去', 'qù']], 'wǒ qù'],
  ['other text stays', [['用', 'yòng'], ['App'], ['（'], ['好', 'hǎo'], ['）']], 'yòng App ( hǎo)'],
  ['any other text', [['constructor']], 'constructor'],
  [
    'tones of Cantonese are raised',
    [['去', 'qù'], ['入票', '', 'yue', 'jap6 piu3'], ['。']],
    'qù jap⁶ piu³.',
  ],
])('pinyin line: %s', (_rule, stored, line) => {
  const tokens = decodeTokens(stored)!
  expect(tokensToPinyin(tokens)).toBe(line)
  const runs = tokensToPinyinRuns(tokens)
  expect(runs.map((run) => run.text).join('')).toBe(line)
})

test('readings in another language are runs of their own', () => {
  const tokens = decodeTokens([['去', 'qù'], ['入票', '', 'yue', 'jap6 piu3'], ['吧', 'ba'], ['。']])!
  expect(tokensToPinyinRuns(tokens)).toEqual([
    { text: 'qù ', foreign: false },
    { text: 'jap⁶ piu³', foreign: true },
    { text: ' ba.', foreign: false },
  ])
})

test('no list, no text', () => {
  expect([decodeTokens([]), decodeTokens('x'), tokensToZh(null), tokensToPinyin(undefined)]).toEqual([
    null,
    null,
    null,
    null,
  ])
})
