import { cardinal } from './cardinal'
import { englishFraction } from './english'
import { nextExpression, type Expression, type Fraction } from './grammar'
import { halfWidth } from './half-width'
import { readAmount } from './read-amount'
import { readClock, readClockRange } from './read-clock'
import { readRange } from './read-range'
import type { NumberLookup, NumberReading, NumberRun, SpokenNumber } from './reading'
import { PARTS_OF, say } from './spoken'

/** Every number that is written with digits, in the order of the text. */
export function findNumbers(text: string): NumberRun[] {
  const source = halfWidth(text)
  const characters = [...text]
  const runs: NumberRun[] = []
  let found = nextExpression(source, 0)
  while (found) {
    const { start: s, end: e } = found
    runs.push({ s, e, text: characters.slice(s, e).join('') })
    found = nextExpression(source, e)
  }
  return runs
}

/** How the number is said that begins where the run does. */
export function readNumber(text: string, run: NumberRun, lookup?: NumberLookup): NumberReading {
  const source = halfWidth(text)
  const expression = nextExpression(source, run.s)!
  const { han, pinyin, en, kind, notes } = read(expression, source, lookup)
  const digits = source.slice(expression.start, expression.end).replaceAll('−', '-')
  const note = [...new Set(notes)].join('\n')
  return { digits, han, pinyin, en, kind, ...(note && { note }) }
}

export const readNumbers = (
  text: string,
  lookup?: NumberLookup,
): { run: NumberRun; reading: NumberReading }[] =>
  findNumbers(text).map((run) => ({ run, reading: readNumber(text, run, lookup) }))

function read(expression: Expression, text: string, lookup?: NumberLookup): SpokenNumber {
  switch (expression.kind) {
    case 'clock':
      return readClock(expression)
    case 'clocks':
      return readClockRange(expression)
    case 'fraction':
      return readFraction(expression)
    case 'amount':
      return readAmount(expression, text, lookup)
    case 'amounts':
      return readRange(expression, text, lookup)
  }
}

const readFraction = ({ numerator, denominator }: Fraction): SpokenNumber => ({
  ...say(cardinal(denominator), PARTS_OF, cardinal(numerator)),
  en: englishFraction(Number(numerator), Number(denominator)),
  kind: 'fraction',
})
