import type { Spoken } from './spoken'
import { oneBefore } from './tones'

const DIGITS = '零一二三四五六七八九'
const PINYIN: Record<string, string> = {
  零: 'líng',
  〇: 'líng',
  一: 'yī',
  二: 'èr',
  两: 'liǎng',
  三: 'sān',
  四: 'sì',
  五: 'wǔ',
  六: 'liù',
  七: 'qī',
  八: 'bā',
  九: 'jiǔ',
  十: 'shí',
  百: 'bǎi',
  千: 'qiān',
  万: 'wàn',
  亿: 'yì',
  点: 'diǎn',
}

/** A whole number of at most twelve digits: "12345" is 一万二千三百四十五. */
export function cardinal(digits: string): Spoken {
  const [hundredMillions, tenThousands, ones] = digits.padStart(12, '0').match(/\d{4}/g)!.map(sayGroup)
  const han = `${hundredMillions}亿${tenThousands}万${ones}`
    .replace(/零[亿万]/g, '零')
    .replace(/零+/g, '零')
    .replace(/^零|零$/g, '')
    .replace(/^一十/, '十')
    .replace(/^二(?=[千万亿])/, '两')
  return withPinyin(han || '零')
}

/** Four digits. Zeros at their end are silent, unless there is nothing else. */
function sayGroup(group: string): string {
  const said = [...group].map((digit, place) =>
    digit === '0' ? '零' : sayDigit(digit) + '千百十'.charAt(place),
  )
  return said.join('').replace(/(?<=[^零])零+$/, '')
}

const sayDigit = (digit: string) => DIGITS.charAt(Number(digit))

const DIGIT = '[一二两三四五六七八九]'
/** What is one word in pinyin: sìshíwǔ, yìbǎi, yíwàn (but shí wàn). */
const WORD = new RegExp(`(?<=^|亿零)${DIGIT}[万亿]|${DIGIT}?十${DIGIT}?|${DIGIT}[百千]|.`, 'g')

const withPinyin = (han: string): Spoken => ({ han, pinyin: han.match(WORD)!.map(wordPinyin).join(' ') })

function wordPinyin(word: string): string {
  const syllables = [...word].map((character, i) => {
    const next = PINYIN[word.charAt(i + 1)]
    return character === '一' && next ? oneBefore(next) : PINYIN[character]!
  })
  // an apostrophe sets off a syllable that begins with a vowel
  return syllables.join('').replace(/(?<=.)èr/, "'èr")
}

/** Digit by digit, as years and telephone numbers are read. */
export function spellOut(digits: string, { zero = '〇', one = 'yī' } = {}): Spoken {
  const han = [...digits].map((digit) => (digit === '.' ? '点' : digit === '0' ? zero : sayDigit(digit)))
  return {
    han: han.join(''),
    pinyin: han.map((character) => (character === '一' ? one : PINYIN[character])).join(' '),
  }
}
