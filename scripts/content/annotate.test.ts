import { describe, expect, test } from 'vitest'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { annotateNote, annotateSentence } from './annotate'
import { createLexicon } from './lexicon'

/** Word, reading, type, HSK level; the commonest first. A second reading follows the main one. */
const WORDS = `的 de particle 1, 一 yī number 1, 是 shì verb 1, 不 bù adverb 1, 了 le particle 1, 我 wǒ pronoun 1,
  他 tā pronoun 1, 这 zhè pronoun 1, 很 hěn adverb 1, 有 yǒu verb 1, 就 jiù adverb 1, 去 qù verb 1, 看 kàn verb 1,
  得 de particle 2, 得 děi verb 3, 得 dé verb 3, 过 guò verb 2, 过 guo particle 2, 着 zhe particle 2, 着 zháo verb 4,
  只 zhī measure+word 1, 只 zhǐ adverb 3, 种 zhǒng measure+word 3, 种 zhòng verb 4, 长 cháng adjective 2,
  长 zhǎng verb 3, 高 gāo adjective 2, 地 de particle 2, 地 dì noun 3, 书 shū noun 1, 茶 chá noun 1, 喝 hē verb 1,
  小 xiǎo adjective 1, 狗 gǒu noun 1, 火车 huǒchē noun 1, 站 zhàn noun 2, 花 huā noun 2, 海 hǎi noun 3, 上 shàng noun 1,
  两 liǎng number 1, 点 diǎn noun 1, 天 tiān noun 1, 走 zǒu verb 2, 说 shuō verb 1, 睡 shuì verb 1, 脏 zāng adjective 3,
  今天 jīntiān noun 1, 先生 xiānsheng noun 1, 不客气 bù+kèqi phrase 1, 慢慢 mànmàn adverb 0, 喝茶 hēchá verb 0,
  小狗 xiǎogǒu noun 0, 火车站 huǒchēzhàn noun 0, 上海 Shànghǎi proper+noun 0, 一点 yīdiǎn noun 0, 王 wáng noun 0,
  啊 ā interjection 2, 啊 a particle 2, 里 lǐ noun 1, 走路 zǒulù verb 1, 路 lù noun 1, 缝 fèng unknown+word 0, 台 tái measure+word 3`

const dictionary = WORDS.split(/,\s+/).map((line, index, lines): BuiltEntry => {
  const [simplified, pinyin, type, hsk] = line
    .replace(/\+/g, ' ')
    .match(/^(\S+) (.+?) ((?:proper |measure |unknown )?\w+) (\d)$/)!
    .slice(1) as string[]
  const isFurther = lines.slice(0, index).some((other) => other.startsWith(`${simplified} `))
  return {
    ...(isFurther && { id: `${simplified}-${pinyin}` }),
    simplified: simplified!,
    traditional: simplified!,
    pinyin: pinyin!,
    type,
    hsk: Number(hsk) || undefined,
    frequency: 10 * index + 1,
    definitions: simplified === '王' ? ['king', 'surname Wang'] : ['…'],
  }
})
const lexicon = createLexicon(dictionary, { whole: new Set(['慢慢']), apart: new Set() })
const read = (text: string, ...headwords: string[]) =>
  annotateSentence(
    text,
    lexicon,
    headwords.map((id) => ({ text: id.split('-')[0]!, reading: id.split('-')[1] })),
  )
    .map((token) => token.join(' '))
    .join(' | ')

describe('cutting', () => {
  test.each([
    ['a phrase of everyday words is cut', '我喝茶', '我 Wǒ | 喝 hē | 茶 chá'],
    ['so is an adjective with its noun', '小狗', '小 Xiǎo | 狗 gǒu'],
    ['a compound of nouns is one word', '去火车站', '去 Qù | 火车站 huǒchēzhàn'],
    ['so is a name', '去上海', '去 Qù | 上海 Shànghǎi'],
    ['a verb said twice comes before its object', '走走路', '走 Zǒu | 走 zou | 路 lù'],
    ['a blank is a border', '去火车 站', '去 Qù | 火车 huǒchē | 站 zhàn'],
    ['a mark is a word with its reading', '[王芳 Wáng Fāng]走了', '王芳 Wáng Fāng | 走 zǒu | 了 le'],
  ])('%s', (_, text, words) => expect(read(text)).toBe(words))

  test('a headword stands alone where that costs least', () => {
    expect(read('今天喝两天茶', '天')).toBe('今天 Jīntiān | 喝 hē | 两 liǎng | 天 tiān | 茶 chá')
    expect(read('去火车站', '站')).toBe('去 Qù | 火车 huǒchē | 站 zhàn')
    expect(() => read('我喝茶', '水')).toThrow('水')
  })
})

describe('readings', () => {
  test.each([
    ['他看得很高', '得 de'],
    ['我得走了', '得 děi'],
    ['他得了一点', '得 dé'],
    ['我去过上海', '过 guo'],
    ['今天过得很高', '过 guò'],
    ['看着书', '着 zhe'],
    ['睡不着', '着 zháo'],
    ['这只狗', '只 zhī'],
    ['我只喝茶', '只 zhǐ'],
    ['这种花', '种 zhǒng'],
    ['我种花', '种 zhòng'],
    ['他很长', '长 cháng'],
    ['他长高了', '长 zhǎng'],
    ['他慢慢地走', '地 de'],
    ['这地很脏', '地 dì'],
    ['我看看书', '看 kàn | 看 kan'],
    ['我是王先生', '王 Wáng'],
    ['他很高啊', '啊 a'],
    ['书里有花', '里 li'],
    ['缝里有花', '里 li'],
    ['去两里', '里 lǐ'],
    ['台上有花', '上 shang'],
    ['我上火车', '上 shàng'],
  ])('%s: %s', (text, reading) => expect(read(text)).toContain(reading))

  test('the reading that an example names is the one it gets', () => {
    expect(read('我有两只', '只-zhī')).toContain('只 zhī')
    expect(() => read('我[得 dei]走了')).toThrow('dei')
    expect(() => read('我喝醪')).toThrow('醪')
  })
})

test('sentences and speech begin with a capital, signs stand alone', () => {
  expect(read('他说：“不客气。”我喝2.5两……茶')).toBe(
    '他 Tā | 说 shuō | ： | “ | 不客气 Bù kèqi | 。 | ” | 我 Wǒ | 喝 hē | 2.5 | 两 liǎng | …… | 茶 Chá',
  )
})

test('a note keeps its English and reads its headword as the entry does', () => {
  const experience = dictionary.find(({ id }) => id === '过-guo')!
  expect(annotateNote('过 is for what you know: 我去过.', lexicon, experience)).toEqual([
    ['过', 'guo'],
    [' is for what you know: '],
    ['我', 'wǒ'],
    ['去', 'qù'],
    ['过', 'guo'],
    ['.'],
  ])
})

test('a note names words whole that a sentence would cut', () => {
  const note = annotateNote('People 喝茶 there; in short, 我喝茶, or 不客气.', lexicon, dictionary[0]!)
  expect(note.filter(([, pinyin]) => pinyin).map(([text]) => text)).toEqual([
    '喝茶',
    '我',
    '喝',
    '茶',
    '不客气',
  ])
})
