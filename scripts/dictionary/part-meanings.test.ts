import { expect, test } from 'vitest'
import { explainCharacters } from './breakdown'
import { indexByWord } from './lookup'
import { explainPartsOfWords, parsePartMeaning, partsOfWord } from './part-meanings'

const entry = (simplified: string, traditional: string, pinyin: string, meaning: string) => ({
  simplified,
  traditional,
  pinyin,
  frequency: 1,
  definitions: [meaning],
})
const entries = [
  entry('面', '面', 'miàn', 'face'),
  entry('面包', '麵包', 'miànbāo', 'bread'),
  entry('前面', '前面', 'qiánmiàn', 'front'),
  entry('见面', '見面', 'jiàn miàn', 'to meet'),
  entry('包', '包', 'bāo', 'to wrap'),
  entry('前', '前', 'qián', 'front'),
  entry('见', '見', 'jiàn', 'to see'),
]

test("a part means what the word's own traditional form and our exceptions say", () => {
  const explain = explainPartsOfWords(
    ['面 miàn | side | face: 见面', '面 麵 miàn | flour'].map(parsePartMeaning),
  )
  const meaningIn = (word: string) =>
    explainCharacters(
      entries.find(({ simplified }) => simplified === word)!,
      indexByWord(entries),
      explain,
    )
  const meanings = ['面包', '前面', '见面'].map(
    (word) => meaningIn(word)?.characters?.find(({ zh }) => zh === '面')?.meaning,
  )
  expect(meanings).toEqual(['flour', 'side', 'face'])
})

test('what holds for a word holds within longer ones, and foreign names only lend their sound', () => {
  const part = (simplified: string, pinyin: string) => ({ simplified, traditional: simplified, pinyin })
  const explain = explainPartsOfWords(
    ['本 běn | root | this: 本人 | origin: 日本人', '大 dà | big'].map(parsePartMeaning),
    ['加拿大'],
  )
  const meanings = ['本人', '他本人', '日本人', '根本'].map((word) => explain(part('本', 'běn'), word))
  expect(meanings).toEqual(['this', 'this', 'origin', 'root'])
  expect(['加拿大人', '大人'].map((word) => explain(part('大', 'dà'), word))).toEqual([
    'for its sound',
    'big',
  ])
})

test("a person's surname is no word", () => {
  const mao = entry('毛泽东', '毛澤東', 'Máo Zédōng', 'Mao Zedong')
  mao.definitions.push('leader of China (1893–1976)')
  const words = [
    mao,
    entry('毛', '毛', 'máo', 'hair'),
    entry('泽', '澤', 'zé', 'marsh'),
    entry('东', '東', 'dōng', 'east'),
  ]
  const parts = explainCharacters(mao, indexByWord(words), () => undefined)
  expect(parts?.characters?.map(({ meaning }) => meaning)).toEqual(['surname Mao', 'marsh', 'east'])
})

test('a character that is a word of its own within a phrase means what the word means, names apart', () => {
  const explain = explainPartsOfWords(
    ['会 huì | meeting | can: 会', '张 zhāng | to open | sheet: 张'].map(parsePartMeaning),
  )
  const words = indexByWord([entry('会', '会', 'huì', 'can'), entry('张', '张', 'zhāng', 'sheet')])
  const meaningIn = (word: string, pinyin: string, part: string) => {
    const found = partsOfWord(entry(word, word, pinyin, ''), words).find(
      ({ simplified }) => simplified === part,
    )
    return explain(found!, word)
  }
  expect(meaningIn('我会游泳', 'wǒ huì yóuyǒng', '会')).toBe('can')
  expect(meaningIn('会友', 'huìyǒu', '会')).toBe('meeting')
  expect(meaningIn('张学良', 'Zhāng Xuéliáng', '张')).toBe('to open')
})

test('a word may hold two that only lend their sound', () => {
  const explain = explainPartsOfWords([parsePartMeaning('堡 bǎo | fort')], ['芝士', '汉堡'])
  expect(explain({ simplified: '堡', traditional: '堡', pinyin: 'bǎo' }, '芝士汉堡')).toBe('for its sound')
})

test('a neutral syllable goes back to the tone that its traditional form has: 發 fā, but 髮 fà', () => {
  const words = indexByWord([entry('发', '發', 'fā', 'to send'), entry('发', '髮', 'fà', 'hair')])
  const hair = partsOfWord(entry('头发', '頭髮', 'tóufa', 'hair'), words)
  expect(hair.map(({ pinyin }) => pinyin)).toEqual(['tóu', 'fà'])
})

test('a character that a phrase has twice means each time what the word around it says', () => {
  const explain = explainPartsOfWords([parsePartMeaning('么 麼 me | ending | so: 这么')])
  const part = { simplified: '么', traditional: '麼', pinyin: 'me' }
  const meanings = [2, 4].map((at) => explain({ ...part, at }, '为什么这么贵'))
  expect(meanings).toEqual(['ending', 'so'])
})

test('a part is read as in its word, also where the character alone is never read so', () => {
  const words = indexByWord([entry('的', '的', 'dī', 'taxi'), entry('确', '確', 'què', 'true')])
  const parts = explainCharacters(entry('的确', '的確', 'díquè', 'really'), words, () => undefined)
  expect(parts?.characters?.map(({ pinyin }) => pinyin)).toEqual(['dí', 'què'])
})
