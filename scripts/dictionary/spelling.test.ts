import { expect, test } from 'vitest'
import { partLandscape, spell } from './spelling'

const WORDS = new Set(['打', '电话', '公共', '汽车', '高速', '公路', '大学', '管理', '长城', '好汉', '上扬'])
const RANKS = new Map([...WORDS].map((word) => [word, 1000]))
for (const [word, rank] of [
  ['自行车', 500],
  ['自行', 4000],
  ['车道', 9000],
] as const)
  RANKS.set(word, rank)
const rankOf = (text: string) => RANKS.get(text)

test.each([
  ['朋友', 'péng you', 'noun', 'péngyou'],
  ['打电话', 'dǎ diàn huà', 'verb', 'dǎ diànhuà'],
  ['公共汽车', 'gōng gòng qì chē', 'noun', 'gōnggòng qìchē'],
  ['自行车道', 'zì xíng chē dào', 'noun', 'zìxíngchēdào'],
  ['高速公路管理', 'gāo sù gōng lù guǎn lǐ', 'noun', 'gāosù gōnglù guǎnlǐ'],
  ['画蛇添足', 'huà shé tiān zú', 'idiom', 'huàshé-tiānzú'],
  ['总而言之', 'zǒng ér yán zhī', 'idiom', "zǒng'éryánzhī"],
  ['中华人民共和国', 'Zhōng huá Rén mín Gòng hé guó', 'proper noun', 'Zhōnghuá Rénmín Gònghéguó'],
  ['马克·吐温', 'Mǎ kè · Tǔ wēn', 'proper noun', 'Mǎkè Tǔwēn'],
  ['瓦利斯和富图纳', 'Wǎ lì sī hé Fù tú nà', 'proper noun', 'Wǎlìsī hé Fùtúnà'],
  ['嗓子眼儿', 'sǎng zi yǎn r', 'noun', 'sǎngziyǎnr'],
  ['不到长城非好汉', 'bù dào Cháng chéng fēi hǎo hàn', 'phrase', 'bùdào Chángchéng fēi hǎohàn'],
  ['骑鹤上扬州', 'qí hè shàng Yáng zhōu', 'phrase', 'qíhèshàng Yángzhōu'],
  ['卡拉OK', 'kǎ lā O K', 'noun', 'kǎlā OK'],
  ['Tony老师', 'T o n y lǎo shī', 'noun', 'Tony lǎoshī'],
  ['K他命', 'k tā mìng', 'noun', 'K tāmìng'],
])('spells %s', (word, syllables, type, pinyin) => {
  expect(spell(word, syllables.split(' '), rankOf, type)).toBe(pinyin)
})

test.each([
  ['大西洋', 'Dà xī yáng', 'Atlantic Ocean', 'Dàxī Yáng'],
  ['马祖列岛', 'Mǎ zǔ liè dǎo', 'Matsu Islands', 'Mǎzǔ Lièdǎo'],
  ['青岛', 'Qīng dǎo', 'Qingdao, sub-provincial city in Shandong', 'Qīngdǎo'],
  ['海', 'hǎi', 'sea', 'hǎi'],
  ['仙桃市', 'Xiān táo shì', 'Xiantao, a city in Hubei', 'Xiāntáo Shì'],
  ['新几内亚岛', 'Xīn jǐ nèi yà dǎo', undefined, 'Xīnjǐnèiyà Dǎo'],
])('writes what %s is apart from its name', (word, syllables, sense, pinyin) => {
  expect(spell(word, partLandscape(word, syllables.split(' '), sense), rankOf)).toBe(pinyin)
})
