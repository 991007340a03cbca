import { describe, expect, it } from 'vitest'
import { readNumbers } from './read-numbers'

const lookup = { measure: (char: string) => ({ 个: 'gè', 两: 'liǎng' })[char] ?? null }
const read = (text: string) => readNumbers(text, lookup).map(({ reading }) => reading)

const TWO = '两 liǎng before a measure word; 二 èr when counting'
const LARGE_TWO = '两 liǎng is usual before 千, 万 and 亿'
const ONE_FALLING = 'yí before a measure word in the 4th tone; yī when counting'
const ONE = 'yì before a measure word in the 1st, 2nd or 3rd tone; yī when counting'
const YEAR = 'A year is read digit by digit'
const DIGITS = 'Read digit by digit'
const DIGITS_WITH_ONE = 'Read digit by digit, 1 as yāo'
const CELSIUS = '摄氏度 shèshìdù in full'
const KILOGRAM = 'Also 千克 qiānkè'

describe('readNumbers', () => {
  // text | digits | characters | pinyin | English | kind, then the notes
  it.each<[text: string, reading: string, ...notes: string[]]>([
    ['2个', '2 | 两 | liǎng | two | cardinal', TWO],
    ['第2个', '2 | 二 | èr | two | cardinal'],
    ['2号', '2 | 二 | èr | two | cardinal'],
    ['2年级', '2 | 二 | èr | two | cardinal'],
    ['2手', '2 | 二 | èr | two | cardinal'],
    ['2两', '2 | 二 | èr | two | cardinal'],
    ['1岁', '1 | 一 | yí | one | cardinal', ONE_FALLING],
    ['1年', '1 | 一 | yì | one | cardinal', ONE],
    ['0', '0 | 零 | líng | zero | cardinal'],
    ['12', "12 | 十二 | shí'èr | twelve | cardinal"],
    ['110', '110 | 一百一十 | yìbǎi yìshí | one hundred ten | cardinal'],
    ['1001', '1001 | 一千零一 | yìqiān líng yī | one thousand one | cardinal'],
    ['2000', '2000 | 两千 | liǎngqiān | two thousand | cardinal', LARGE_TWO],
    ['10000', '10000 | 一万 | yíwàn | ten thousand | cardinal'],
    ['10001', '10001 | 一万零一 | yíwàn líng yī | ten thousand one | cardinal'],
    [
      '12345',
      '12345 | 一万二千三百四十五 | yíwàn èrqiān sānbǎi sìshíwǔ | twelve thousand three hundred forty-five | cardinal',
    ],
    ['20000', '20000 | 两万 | liǎngwàn | twenty thousand | cardinal', LARGE_TWO],
    ['100000', '100000 | 十万 | shí wàn | one hundred thousand | cardinal'],
    [
      '1234567',
      '1234567 | 一百二十三万四千五百六十七 | yìbǎi èrshísān wàn sìqiān wǔbǎi liùshíqī | 1,234,567 | cardinal',
    ],
    ['200,000,000', '200,000,000 | 两亿 | liǎngyì | 200,000,000 | cardinal', LARGE_TWO],
    ['100,002,000', '100,002,000 | 一亿零二千 | yíyì líng èrqiān | 100,002,000 | cardinal'],
    ['0,123', '0,123 | 一百二十三 | yìbǎi èrshísān | one hundred twenty-three | cardinal'],
    ['3.14', '3.14 | 三点一四 | sān diǎn yī sì | 3.14 | cardinal'],
    ['1.05', '1.05 | 一点零五 | yī diǎn líng wǔ | 1.05 | cardinal'],

    ['2020年', '2020 | 二〇二〇 | èr líng èr líng | 2020 | year', YEAR],
    ['007', '007 | 〇〇七 | líng líng qī | 007 | digits', DIGITS],
    [
      '123456789',
      '123456789 | 一二三四五六七八九 | yāo èr sān sì wǔ liù qī bā jiǔ | 123456789 | digits',
      DIGITS_WITH_ONE,
    ],
    [
      '1,234,567,890,123',
      '1,234,567,890,123 | 一二三四五六七八九〇一二三 | yāo èr sān sì wǔ liù qī bā jiǔ líng yāo èr sān | 1,234,567,890,123 | digits',
      DIGITS_WITH_ONE,
    ],

    ['10:30', '10:30 | 十点三十 | shí diǎn sānshí | 10:30 | time', '十点半 shí diǎn bàn in everyday speech'],
    ['2:00', '2:00 | 两点 | liǎng diǎn | 2:00 | time'],
    ['8:05', '8:05 | 八点零五 | bā diǎn líng wǔ | 8:05 | time'],
    [
      '１２：３０',
      "12:30 | 十二点三十 | shí'èr diǎn sānshí | 12:30 | time",
      "十二点半 shí'èr diǎn bàn in everyday speech",
    ],

    ['3/4', '3/4 | 四分之三 | sì fēn zhī sān | three quarters | fraction'],
    ['1/2', '1/2 | 二分之一 | èr fēn zhī yī | one half | fraction'],
    ['3/2', '3/2 | 二分之三 | èr fēn zhī sān | three halves | fraction'],
    ['1/25', '1/25 | 二十五分之一 | èrshíwǔ fēn zhī yī | one twenty-fifth | fraction'],
    ['7/30', '7/30 | 三十分之七 | sānshí fēn zhī qī | seven thirtieths | fraction'],

    ['50%', '50% | 百分之五十 | bǎi fēn zhī wǔshí | fifty percent | percent'],
    ['100%', '100% | 百分之百 | bǎi fēn zhī bǎi | one hundred percent | percent'],
    ['100‰', '100‰ | 千分之一百 | qiān fēn zhī yìbǎi | one hundred per thousand | percent'],
    ['12.5%', "12.5% | 百分之十二点五 | bǎi fēn zhī shí'èr diǎn wǔ | 12.5 percent | percent"],

    ['¥25', '¥25 | 二十五元 | èrshíwǔ yuán | 25 yuan | money'],
    ['€ 2', '€ 2 | 两欧元 | liǎng ōuyuán | 2 euros | money', TWO],
    ['$1', '$1 | 一美元 | yì měiyuán | 1 US dollar | money', ONE],
    ['$1.50', '$1.50 | 一点五零美元 | yī diǎn wǔ líng měiyuán | 1.50 US dollars | money'],

    ['-5℃', '-5℃ | 零下五度 | língxià wǔ dù | minus 5 degrees Celsius | temperature', CELSIUS],
    ['−5 °C', '-5 °C | 零下五度 | língxià wǔ dù | minus 5 degrees Celsius | temperature', CELSIUS],
    ['1°', '1° | 一度 | yí dù | 1 degree | temperature', ONE_FALLING],

    ['5 kg', '5 kg | 五公斤 | wǔ gōngjīn | 5 kilograms | unit', KILOGRAM],
    ['1kg', '1kg | 一公斤 | yì gōngjīn | 1 kilogram | unit', ONE, KILOGRAM],
    ['02kg', '02kg | 二公斤 | èr gōngjīn | 02 kilograms | unit', KILOGRAM],
    ['2.0kg', '2.0kg | 二点零公斤 | èr diǎn líng gōngjīn | 2.0 kilograms | unit', KILOGRAM],

    ['1-2个', '1-2 | 一到两 | yí dào liǎng | 1 to 2 | range', TWO],
    ['1-2kg', '1-2kg | 一到两公斤 | yí dào liǎng gōngjīn | 1 to 2 kilograms | range', TWO, KILOGRAM],
    ['2-3 mL', '2-3 mL | 两到三毫升 | liǎng dào sān háoshēng | 2 to 3 milliliters | range', TWO],
    ['3至5天', '3至5 | 三到五 | sān dào wǔ | 3 to 5 | range'],
    ['20-25℃', '20-25℃ | 二十到二十五度 | èrshí dào èrshíwǔ dù | 20 to 25 degrees Celsius | range', CELSIUS],
    [
      '-5~-3℃',
      '-5~-3℃ | 零下五度到零下三度 | língxià wǔ dù dào língxià sān dù | minus 5 to minus 3 degrees Celsius | range',
      CELSIUS,
    ],
    ['5-10%', '5-10% | 百分之五到百分之十 | bǎi fēn zhī wǔ dào bǎi fēn zhī shí | 5 to 10 percent | range'],
    [
      '12:30-14:00',
      "12:30-14:00 | 十二点三十到十四点 | shí'èr diǎn sānshí dào shísì diǎn | 12:30 to 14:00 | range",
    ],
    [
      '2020～2021年',
      '2020~2021 | 二〇二〇到二〇二一 | èr líng èr líng dào èr líng èr yī | 2020 to 2021 | range',
      YEAR,
    ],
    ['¥10-20', '¥10-20 | 十到二十元 | shí dào èrshí yuán | 10 to 20 yuan | range'],
  ])('reads %s', (text, expected, ...notes) => {
    const [digits, han, pinyin, en, kind] = expected.split(' | ')
    const note = notes.length ? { note: notes.join('\n') } : {}
    expect(read(text)).toEqual([{ digits, han, pinyin, en, kind, ...note }])
  })

  it.each([
    ['-5', ['5']],
    ['A-5℃', ['5℃']],
    ['5 %', ['5']],
    ['5°F', ['5']],
    ['5°Cs', ['5']],
    ['5kgs', ['5']],
    ['5 man', ['5']],
    ['3cmx4cm', ['3cm', '4cm']],
    ['1,0000', ['1', '0000']],
    ['1.2.3', ['1', '2', '3']],
    ['24:00', ['24', '00']],
    ['10:30:45', ['10', '30', '45']],
    ['¥10-$20', ['¥10', '$20']],
    ['¥5-10kg', ['¥5', '10kg']],
    ['5kg-10g', ['5kg', '10g']],
    ['2和3', ['2', '3']],
    ['😀5个苹果和３斤梨', ['5', '３']],
  ])('finds in %s the numbers %j', (text, numbers) => {
    const runs = readNumbers(text).map(({ run }) => run)
    expect(runs.map((run) => run.text)).toEqual(numbers)
    expect(runs.map(({ s, e }) => [...text].slice(s, e).join(''))).toEqual(numbers)
  })

  it.each([
    ['2024-01-15', 'year digits cardinal'],
    ['12/25/2024', 'cardinal cardinal year'],
    ['2000-10', 'year cardinal'],
    ['010-12345678', 'digits digits'],
    ['138-1234-5678', 'digits digits digits'],
    ['0-1个', 'digits digits'],
  ])('takes %s for a date or a telephone number', (text, kinds) => {
    expect(
      read(text)
        .map(({ kind }) => kind)
        .join(' '),
    ).toBe(kinds)
  })
})
