import { spellOut } from './cardinal'
import { isPhoneNumber, runsJoinedByDashes } from './digit-runs'
import { englishNumber } from './english'
import type { Amount, WrittenNumber } from './grammar'
import { measureAfter } from './measure-after'
import { isOne, MOST_PLACES, quantity, telephoneStyle } from './quantity'
import type { NumberLookup, SpokenNumber } from './reading'
import { PERCENT, type Sign } from './signs'
import { BELOW_ZERO, say, type Spoken } from './spoken'

export const YEAR_NOTE = 'A year is read digit by digit'

export const readAmount = (amount: Amount, text: string, lookup?: NumberLookup): SpokenNumber =>
  amount.sign ? readWithSign(amount, amount.sign) : readPlain(amount, text, lookup)

function readWithSign({ number, isNegative }: Amount, sign: Sign): SpokenNumber {
  const { written, integer } = number
  if (sign.kind === 'percent') {
    const en = written === integer ? englishNumber(integer) : written
    return { ...sayPercent(number, sign), en: `${en} ${sign.many}`, kind: 'percent' }
  }
  return {
    ...say(isNegative && BELOW_ZERO, quantity(number, sign.pinyin), sign),
    en: `${isNegative ? 'minus ' : ''}${written} ${isOne(number) ? sign.one : sign.many}`,
    kind: sign.kind,
  }
}

/** What the sign stands for comes first: 百分之五. */
export function sayPercent(number: WrittenNumber, sign: Sign): Spoken {
  const isWhole = sign === PERCENT && number.integer === '100' && !number.decimals
  return say(sign, isWhole ? { han: '百', pinyin: 'bǎi' } : quantity(number))
}

function readPlain(amount: Amount, text: string, lookup?: NumberLookup): SpokenNumber {
  const { number } = amount
  const { written, integer, decimals } = number
  if (isYear(amount, text)) {
    return { ...spellOut(written), notes: [YEAR_NOTE], en: written, kind: 'year' }
  }
  if (isDigitString(amount, text)) {
    const note = written.includes('1') ? 'Read digit by digit, 1 as yāo' : 'Read digit by digit'
    return { ...telephoneStyle(number), notes: [note], en: written, kind: 'digits' }
  }
  if (decimals) return { ...quantity(number), en: written, kind: 'cardinal' }
  const measure = measureAfter(amount, text, lookup)
  return { ...quantity(number, measure), en: englishNumber(integer), kind: 'cardinal' }
}

/** Four digits before 年, or beside a day or month. */
function isYear({ number, start, end }: Amount, text: string): boolean {
  if (!/^\d{4}$/.test(number.written)) return false
  const [before, after] = [text.slice(0, start), text.slice(end)]
  return /^[ \u3000]*年|^[-/.]\d{1,2}(?!\d)/.test(after) || /(?<!\d)\d{1,2}[-/.]$/.test(before)
}

/** Numbers that count nothing, such as codes and telephone numbers. */
function isDigitString({ number, start }: Amount, text: string): boolean {
  const { written, integer, decimals } = number
  if (integer.length > MOST_PLACES) return true
  if (written.includes(',')) return false
  if (/^0\d/.test(integer)) return true
  return !decimals && (integer.length >= 9 || isPhoneNumber(runsJoinedByDashes(text, start)))
}
