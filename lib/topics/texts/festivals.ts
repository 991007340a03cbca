import { plainPinyin } from '@/lib/dictionary/pinyin-keys'
import type { Token } from '@/lib/dictionary/tokens'
import { DAY_MS } from '@/lib/local-day'
import { dateMeaning } from './calendar-phrase'
import type { Festival } from '../festivals'
import type { Phrase } from '../phrase'

// Dates are ISO texts like "2027-02-06", which sort as they are, and days are counted as by `localDay`: neither
// knows of time zones, so no day is ever an hour short.

/** The days from 1970-01-01 to a date. */
export const dayNumber = (iso: string): number => Math.round(Date.parse(`${iso}T00:00:00Z`) / DAY_MS)

export const isoFromLocalDay = (day: number): string => new Date(day * DAY_MS).toISOString().slice(0, 10)

const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']
const MONTHS = 'January February March April May June July August September October November December'.split(
  ' ',
)

const partsOf = (iso: string) => {
  const [year = 0, month = 0, day = 0] = iso.split('-').map(Number)
  return { year, month: MONTHS[month - 1]!, day }
}

/** 6 Feb 2027 */
export function shortDate(iso: string): string {
  const { year, month, day } = partsOf(iso)
  return `${day} ${month.slice(0, 3)} ${year}`
}

/** February 2027 */
export function monthTitle(iso: string): string {
  const { year, month } = partsOf(iso)
  return `${month} ${year}`
}

export const dayCount = (n: number): string => `${n.toLocaleString('en-US')} ${n === 1 ? 'day' : 'days'}`

/** For the tile at the beginning of a row. */
export const rowTile = (iso: string) => ({
  day: partsOf(iso).day,
  under: WEEKDAYS[new Date(`${iso}T00:00:00Z`).getUTCDay()]!,
})

/** Where a day stands among the dates of a festival. */
export interface FestivalTiming {
  today: boolean
  last: { date: string } | null
  next: { date: string; daysToGo: number } | null
}

export function festivalTiming(dates: readonly string[], iso: string): FestivalTiming {
  const last = dates.filter((date) => date < iso).at(-1)
  const next = dates.find((date) => date > iso)
  return {
    today: dates.includes(iso),
    last: last ? { date: last } : null,
    next: next ? { date: next, daysToGo: dayNumber(next) - dayNumber(iso) } : null,
  }
}

/** When a festival comes, seen from a day. */
export interface RowDate {
  date: string | null
  isToday: boolean
  daysToGo: number | null
}

export function rowDate({ dates }: Festival, iso: string): RowDate {
  const { today, next } = festivalTiming(dates, iso)
  if (today) return { date: iso, isToday: true, daysToGo: 0 }
  return { date: next?.date ?? null, isToday: false, daysToGo: next?.daysToGo ?? null }
}

export const rowEnd = ({ isToday, daysToGo }: RowDate): string =>
  isToday ? 'Today' : daysToGo === null ? '' : dayCount(daysToGo)

export const pickLabel = (date: RowDate): string =>
  date.isToday || date.daysToGo === null ? rowEnd(date) : `In ${rowEnd(date)}`

/** The last and the next time, or today; each piece stays on one line. Null without dates. */
export function dateLine({ dates }: Festival, iso: string): string[] | null {
  const { today, last, next } = festivalTiming(dates, iso)
  const first = today ? `Today, ${shortDate(iso)}` : last && `Last ${shortDate(last.date)}`
  const second = next && `Next ${shortDate(next.date)}`
  if (first && second) return [`${first} · `, second]
  return first || second ? [(first || second)!] : null
}

/** The day in its own calendar, in Chinese. */
export const whenText = ({ when }: Festival): string => when.map(({ text }) => text).join('')

export function festivalCardLine(festival: Festival, iso: string): string {
  const { date } = rowDate(festival, iso)
  return whenText(festival) || (date ? shortDate(date) : '')
}

export function datePhrase(festival: Festival): Phrase | null {
  const parts = festival.when.flatMap(({ text, pinyin }) => (pinyin ? { text, pinyin } : []))
  if (parts.length === 0 || parts.length < festival.when.length) return null
  const text = whenText(festival)
  return { text, pinyin: parts.map(({ pinyin }) => pinyin).join(' '), meaning: dateMeaning(text), parts }
}

/** The day as one word to tap, where all of it can be read. */
export function whenTokens(festival: Festival): Token[] {
  const phrase = datePhrase(festival)
  return phrase ? [{ text: phrase.text, pinyin: phrase.pinyin }] : festival.when
}

/** What a festival is called in English, from its first definition. */
export function shortMeaning(definition: string | undefined): string {
  const name = (definition ?? '').split(/[;,(]/)[0]!.trim()
  return name.charAt(0).toUpperCase() + name.slice(1)
}

/** The beginning of a description. */
export function firstSentences(tokens: Token[], count: number): Token[] {
  const taken: Token[] = []
  let wanted = count
  for (const token of tokens) {
    const ends = token.pinyin === undefined ? [...token.text.matchAll(/[.!?](?=\s|$)/g)] : []
    if (ends.length >= wanted)
      return [...taken, { ...token, text: token.text.slice(0, ends[wanted - 1]!.index + 1) }]
    taken.push(token)
    wanted -= ends.length
  }
  return taken
}

type Listed = { festival: Festival; pinyin: string }

/** Those of today first, those without a coming date last. */
export function byComingDate<Item extends Listed>(items: readonly Item[], iso: string) {
  const keyed = items.map((item) => {
    const row = rowDate(item.festival, iso)
    // digits sort before this
    return { item: { ...item, row }, date: row.date ?? '~', name: plainPinyin(item.pinyin) }
  })
  const compare = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0)
  return keyed.sort((a, b) => compare(a.date, b.date) || compare(a.name, b.name)).map(({ item }) => item)
}

export type MonthLine<Item> = { kind: 'month'; title: string } | { kind: 'festival'; row: Item }

/** Festivals in the order of their dates, with a heading before each month. */
export function monthLines<Item extends { row: RowDate }>(sorted: readonly Item[]): MonthLine<Item>[] {
  let shown = ''
  return sorted.flatMap((item): MonthLine<Item>[] => {
    const title = item.row.date ? monthTitle(item.row.date) : ''
    const isNew = title !== shown
    shown = title
    const line = { kind: 'festival', row: item } as const
    return isNew && title ? [{ kind: 'month', title }, line] : [line]
  })
}

/** The groups in the order of their chips. */
export const FESTIVAL_GROUPS = {
  传统节日: 'Traditional',
  节气: 'Solar terms',
  现代节日: 'Public and modern',
  民族节日: 'Ethnic',
  洋节: 'From abroad',
}
