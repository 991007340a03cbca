import { LunarMonth, RabByungMonth, SolarTerm, type SolarDay } from 'tyme4ts'
import { readCalendarDay, type CalendarDay } from '@/lib/topics/calendar-phrase'
import type { CompactEntry } from '../../dictionary/compact-entry'
import { annotateNote } from '../annotate'
import type { Lexicon } from '../lexicon'
import { asRecord, entryIds } from './item'

interface WrittenFestival {
  group: string
  /**
   * 10-01, "2nd Sunday of May", a solar term, or a day of another calendar in Chinese words; nothing where people
   * keep it on different days.
   */
  date?: string
  /** Its day in Chinese words, where `date` doesn't say it. */
  when?: string
  approx?: boolean
  /** Dishes that belong to it. */
  foods?: string
}

const GROUPS = new Set(['传统节日', '节气', '现代节日', '民族节日', '洋节'])
const FIRST_YEAR = 2020
/** The last one of the Tibetan calendar's table. */
const LAST_YEAR = 2050
/** A year of another calendar begins before or after ours, so it takes one more. */
const YEARS = Array.from({ length: LAST_YEAR - FIRST_YEAR + 2 }, (_, i) => FIRST_YEAR - 1 + i)

export function festivalFields(
  { group, date = '', when, approx = false, foods }: WrittenFestival,
  lexicon: Lexicon,
) {
  if (!GROUPS.has(group)) throw new Error(`no group of festivals: ${group}`)
  const calendarDay = readCalendarDay(date.replaceAll(' ', ''))
  const words = when ?? (calendarDay ? date : '')
  return {
    group,
    approx,
    dates: (calendarDay ? datesInCalendar(calendarDay) : date ? westernDates(date) : []).filter(isInRange),
    foods: foods ? entryIds(foods, lexicon) : [],
    when: annotateNote(words, lexicon, {} as CompactEntry).map(asRecord),
  }
}

const iso = (year: number, month: number, day: number) =>
  [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-')
const isoOf = (day: SolarDay) => iso(day.getYear(), day.getMonth(), day.getDay())

const isInRange = (date: string) => date >= iso(FIRST_YEAR, 1, 1) && date <= iso(LAST_YEAR, 12, 31)

function datesInCalendar({ calendar, month, isLeap, day }: CalendarDay): string[] {
  if (isLeap || day === null) throw new Error('a festival needs a day of every year')
  // Its months begin when somebody sees the moon
  if (calendar === '伊斯兰历' || calendar === '傣历') return []
  const months = calendar === '藏历' ? RabByungMonth : LunarMonth
  return YEARS.flatMap((year) => {
    const days = months.fromYm(year, month).getDays()
    const found = day === 'last' ? days.at(-1) : days.find((each) => each.getDay() === day)
    return found ? isoOf(found.getSolarDay()) : []
  })
}

const MONTHS = 'January February March April May June July August September October November December'.split(
  ' ',
)
const WEEKDAYS = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ')

function westernDates(date: string): string[] {
  const [, month, day] = /^(\d\d?)-(\d\d?)$/.exec(date) ?? []
  if (month) return YEARS.map((year) => iso(year, Number(month), Number(day)))
  const [, nth, weekday = '', monthName = ''] = /^(\d)\w\w (\w+) of (\w+)$/.exec(date) ?? []
  if (nth)
    return YEARS.map((year) =>
      nthWeekday(year, MONTHS.indexOf(monthName), WEEKDAYS.indexOf(weekday), Number(nth)),
    )
  if (!SolarTerm.NAMES.includes(date)) throw new Error(`no date: ${date}`)
  return [...YEARS, LAST_YEAR + 1].map((year) => isoOf(SolarTerm.fromName(year, date).getSolarDay()))
}

function nthWeekday(year: number, month: number, weekday: number, nth: number): string {
  const first = new Date(Date.UTC(year, month, 1)).getUTCDay()
  return iso(year, month + 1, 1 + ((weekday - first + 7) % 7) + (nth - 1) * 7)
}
