import { isDate, isPhoneNumber, runsJoinedByDashes } from './digit-runs'
import { SIGNS, UNITS, type Sign } from './signs'

/** Digits with their thousands separators and decimal point. */
export interface WrittenNumber {
  written: string
  /** Before the point, without separators. */
  integer: string
  decimals?: string
}

/** Where an expression stands in the half-width text. */
export interface NumberSpan {
  start: number
  end: number
}

export interface Clock extends NumberSpan {
  kind: 'clock'
  hour: string
  minutes: string
}

export interface Fraction extends NumberSpan {
  kind: 'fraction'
  numerator: string
  denominator: string
}

export interface Amount extends NumberSpan {
  kind: 'amount'
  number: WrittenNumber
  isNegative: boolean
  sign?: Sign
}

export interface ClockRange extends NumberSpan {
  kind: 'clocks'
  first: Clock
  second: Clock
}

export interface AmountRange extends NumberSpan {
  kind: 'amounts'
  first: Amount
  second: Amount
}

type Atom = Clock | Fraction | Amount
export type Expression = Atom | ClockRange | AmountRange

const CLOCK = /(?<!\d:)([01]?\d|2[0-3]):([0-5]\d)(?!\d|:\d)/y

// not a part of a date such as 3/4/2024
const FRACTION = /(?<!\d\/)(0?[1-9]|[1-9]\d)\/(0?[2-9]|[1-9]\d)(?!\d|[/.,]\d)/y

const INTEGER = String.raw`(?:\d{1,3}(?!\d)(?:,\d{3}(?!\d))*|\d+)`
// 1.2.3 holds no decimals
const NUMBER = String.raw`(?<!\d\.)${INTEGER}\.\d+(?!\d|\.\d)|${INTEGER}`
const AMOUNT = new RegExp(String.raw`(?:([¥$€]) ?|(?<![\dA-Za-z])([-−]))?(${NUMBER})`, 'y')

// an "x" may follow a unit when another measure follows it: 3cmx4cm
const UNIT = `(?:${Object.keys(UNITS).join('|')})(?=[xX]\\d|(?![A-Za-z\\d]))`
const SUFFIX = new RegExp(`[%‰]| ?(?:℃|°[Cc]?(?![A-Za-z])|${UNIT})`, 'y')

const RANGE_SIGN = /[-–—~至]/
const DASH = /[-–]/

/** The next number expression of a half-width text. */
export function nextExpression(text: string, from: number): Expression | null {
  for (let start = from; start < text.length; start++) {
    const expression = parseExpression(text, start)
    if (expression) return expression
  }
  return null
}

function parseExpression(text: string, start: number): Expression | null {
  const first = parseAtom(text, start)
  if (!first) return null
  const second = RANGE_SIGN.test(text.charAt(first.end)) ? parseAtom(text, first.end + 1) : null
  const expression = (second && rangeOf(text, first, second)) ?? first
  // only temperatures go below zero: before other numbers the sign is a hyphen
  if (isTemperature(expression)) return expression
  if (isNegative(first)) return null
  return second && isNegative(second) ? first : expression
}

function parseAtom(text: string, start: number): Atom | null {
  const clock = matchAt(CLOCK, text, start)
  if (clock) {
    const [, hour, minutes] = clock
    return { kind: 'clock', start, end: CLOCK.lastIndex, hour: hour!, minutes: minutes! }
  }
  const fraction = matchAt(FRACTION, text, start)
  if (fraction) {
    const [, numerator, denominator] = fraction
    const end = FRACTION.lastIndex
    return { kind: 'fraction', start, end, numerator: numerator!, denominator: denominator! }
  }
  const amount = matchAt(AMOUNT, text, start)
  if (!amount) return null
  const [, currency, minus, written] = amount
  const suffix = currency ? '' : (matchAt(SUFFIX, text, AMOUNT.lastIndex)?.[0] ?? '')
  return {
    kind: 'amount',
    start,
    end: AMOUNT.lastIndex + suffix.length,
    number: writtenNumber(written!),
    isNegative: minus !== undefined,
    sign: SIGNS[currency ?? suffix.trim()],
  }
}

function matchAt(pattern: RegExp, text: string, place: number): RegExpExecArray | null {
  pattern.lastIndex = place
  return pattern.exec(text)
}

function writtenNumber(written: string): WrittenNumber {
  const [integer, decimals] = written.split('.')
  return { written, integer: integer!.replaceAll(',', ''), decimals }
}

function rangeOf(text: string, first: Atom, second: Atom): ClockRange | AmountRange | null {
  const span = { start: first.start, end: second.end }
  if (first.kind === 'clock' && second.kind === 'clock') return { kind: 'clocks', ...span, first, second }
  if (first.kind !== 'amount' || second.kind !== 'amount') return null
  if (first.sign && second.sign && first.sign !== second.sign) return null
  if (isPlain(first) && isPlain(second) && DASH.test(text.charAt(first.end))) {
    const runs = runsJoinedByDashes(text, first.start)
    if (runs.length > 2 || isDate(runs) || isPhoneNumber(runs)) return null
  }
  return { kind: 'amounts', ...span, first, second }
}

const isPlain = ({ number, isNegative, sign }: Amount) =>
  !sign && !isNegative && number.written === number.integer

const isNegative = (atom: Atom) => atom.kind === 'amount' && atom.isNegative

const isTemperature = (expression: Expression): boolean =>
  expression.kind === 'amounts'
    ? isTemperature(expression.first) || isTemperature(expression.second)
    : expression.kind === 'amount' && expression.sign?.kind === 'temperature'
