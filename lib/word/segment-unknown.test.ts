import { expect, test } from 'vitest'
import type { SearchResult } from '@/lib/dictionary/entry'
import { segmentPhrase, segmentUnknown } from './segment-unknown'
import { splitSyllables } from './syllables'

const dictionary = [
  ['王', 'wáng', 'king', 'surname Wang'],
  ['明', 'míng', 'bright'],
  ['长', 'cháng', 'long'],
  ['长', 'zhǎng', 'to grow'],
  ['春', 'chūn', 'spring'],
  ['欧阳', 'Ōuyáng', 'surname Ouyang'],
  ['大学', 'dàxué', 'university'],
  ['大学生', 'dàxuéshēng', 'student'],

  ['生活常识', 'shēnghuó chángshí', 'common knowledge'],
  ['今天', 'jīntiān', 'today'],
  ['新闻', 'xīnwén', 'news'],
].map(([simplified, pinyin, ...definitions]) => ({ simplified, pinyin, definitions }) as SearchResult)

const findWord = (text: string) => dictionary.find((entry) => entry.simplified === text) ?? null
const findReading = (text: string, pinyin: string) =>
  dictionary.find((entry) => entry.simplified === text && entry.pinyin === pinyin) ?? null

test.each([
  ['hǎorén', ['hǎo', 'rén']],
  ['Húnán', ['Hú', 'nán']],
  ['fǎngǎn', ['fǎn', 'gǎn']],
  ['zhuāngwáng', ['zhuāng', 'wáng']],
  ['xian', ['xian']],
  ["Xī'ān nǚ-ér", ['Xī', 'ān', 'nǚ', 'ér']],
  ['ni3 hao3', null],
  ['', null],
])('the syllables of %s are %j', (pinyin, syllables) => expect(splitSyllables(pinyin)).toEqual(syllables))

test.each([
  // a name: surname with its meaning, characters with their readings
  ['王明', 'Wáng Míng', true, ['王 wáng (surname Wang)', '明 míng']],
  ['王飞', 'Wáng Fēi', true, ['王 wáng (surname Wang)', '飞? Fēi']],
  ['欧阳长春', 'Ōuyáng Zhǎngchūn', true, ['欧阳 Ōuyáng (surname Ouyang)', '长 zhǎng', '春 chūn']],
  ['长春大学', 'Chángchūn Dàxué', true, ['长 cháng', '春 chūn', '大学 dàxué']],
  ['王·明', 'Wáng Míng', true, ['王 wáng', '·|', '明 míng']],
  ['A王・明', undefined, true, ['A|', '王 wáng', '·|', '明 míng']],
  // capitals alone make no name of ordinary words
  ['今天新闻', 'Jīntiān Xīnwén', false, ['今天 jīntiān', '新闻 xīnwén']],
  // the best split, not the longest first word
  ['大学生活常识', undefined, false, ['大学 dàxué', '生活常识 shēnghuó chángshí']],
  // a reading of another length helps with nothing
  ['长飞', 'zhǎng', false, ['长 cháng', '飞?']],
])('%s, %s: name %s, %j', (text, pinyin, isName, pieces) => {
  const { segments, nameHint } = segmentUnknown(text, pinyin, findWord, findReading)
  expect(nameHint).toBe(isName)
  const shown = segments.map(({ text, entry, separator, pinyinHint, meaning }) =>
    [text + (separator ? '|' : entry ? '' : '?'), entry?.pinyin ?? pinyinHint, meaning && `(${meaning})`]
      .filter(Boolean)
      .join(' '),
  )
  expect(shown).toEqual(pieces)
})

test('a phrase keeps its parts, and splits those that the dictionary lacks', () => {
  const parts = [
    { text: '今天', pinyin: 'jīntiān' },
    { text: '长春', pinyin: 'Chángchūn' },
  ]
  const segments = segmentPhrase(parts, findWord, findReading)
  expect(segments.map(({ text }) => text)).toEqual(['今天', '长', '春'])
})
