import { spellOut } from './cardinal'
import type { Amount, AmountRange } from './grammar'
import { measureAfter } from './measure-after'
import { isOne, quantity } from './quantity'
import { sayPercent, YEAR_NOTE } from './read-amount'
import type { NumberLookup, SpokenNumber } from './reading'
import { BELOW_ZERO, say, TO, type Spoken } from './spoken'

export function readRange(range: AmountRange, text: string, lookup?: NumberLookup): SpokenNumber {
  const { first, second } = range
  const sign = first.sign ?? second.sign
  const en = `${writtenInEnglish(first)} to ${writtenInEnglish(second)}${sign ? ` ${sign.many}` : ''}`
  return { ...sayRange(range, text, lookup), en, kind: 'range' }
}

const writtenInEnglish = ({ number, isNegative }: Amount) => `${isNegative ? 'minus ' : ''}${number.written}`

function sayRange(range: AmountRange, text: string, lookup?: NumberLookup): Spoken {
  const { first, second } = range
  const from = first.number
  const to = second.number
  const sign = first.sign ?? second.sign
  if (sign?.kind === 'percent') return say(sayPercent(from, sign), TO, sayPercent(to, sign))
  if (!sign && areYears(range, text)) {
    return { ...say(spellOut(from.written), TO, spellOut(to.written)), notes: [YEAR_NOTE] }
  }

  const measure = sign ? sign.pinyin : measureAfter(range, text, lookup)
  // what follows the first number is 到, whatever they count
  const lower = measure && isOne(from) ? { han: '一', pinyin: 'yí' } : quantity(from, measure)
  const upper = quantity(to, measure)
  if (!first.isNegative && !second.isNegative) return say(lower, TO, upper, sign)
  return say(
    first.isNegative && BELOW_ZERO,
    lower,
    sign && { ...sign, notes: [] },
    TO,
    second.isNegative && BELOW_ZERO,
    upper,
    sign,
  )
}

const areYears = ({ first, second, end }: AmountRange, text: string): boolean =>
  [first, second].every(({ number }) => /^\d{4}$/.test(number.written)) &&
  /^[ \u3000]*年/.test(text.slice(end))
