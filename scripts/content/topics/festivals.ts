import { HijriDay, LunarMonth, RabByungMonth, SolarTerm, type SolarDay } from 'tyme4ts'
import type { Festival } from '@/lib/topics/festivals'
import { readCalendarDay, type CalendarDay } from '@/lib/topics/texts/calendar-phrase'
import { dayNumber, FESTIVAL_GROUPS, isoFromLocalDay } from '@/lib/topics/texts/festivals'
import { entryIds, oneOf, wordRefs, type WrittenLibrary } from './item'

interface WrittenFestival {
  group: string
  /** See content/topics/README.md; nothing where people keep it on different days. */
  date?: string
  /** Its day in Chinese words, where `date` doesn't say it. */
  when?: string
  foods?: string
}

export const festivals: WrittenLibrary<WrittenFestival, Festival> = {
  labels: [FESTIVAL_GROUPS],
  fields: { group: 'required', date: 'optional', when: 'optional', foods: 'optional' },
  own({ group, date = '', when, foods }, lexicon) {
    const day = date.replaceAll(' ', '')
    const isInWords = !isSolarTerm(day) && /^\p{Script=Han}/u.test(day)
    return {
      group: oneOf(FESTIVAL_GROUPS, 'group of festivals', group),
      approx: day.startsWith('伊斯兰历'),
      dates: date ? festivalDates(date) : [],
      foods: entryIds(foods, lexicon),
      when: wordRefs(when ?? (isInWords ? date : ''), lexicon),
    }
  },
}

const FIRST_YEAR = 2020
const LAST_YEAR = 2056
/** A year of another calendar begins before or after ours, so it takes one more at both ends. */
const YEARS = Array.from({ length: LAST_YEAR - FIRST_YEAR + 3 }, (_, i) => FIRST_YEAR - 1 + i)
/** The last one in the table of the Tibetan calendar. */
const LAST_TIBETAN_YEAR = 2050

/** Every day from 2020 to 2056 on which a festival falls, in order. */
export function festivalDates(date: string): string[] {
  const dates = allDates(date.replaceAll(/(?<=\p{Script=Han}) /gu, '')).filter(
    (each) => each >= iso(FIRST_YEAR, 1, 1) && each <= iso(LAST_YEAR, 12, 31),
  )
  const wrong = dates.find(
    (each, i) => (i > 0 && each <= dates[i - 1]!) || isoFromLocalDay(dayNumber(each)) !== each,
  )
  if (wrong || dates.length === 0)
    throw new Error(`the dates of ${date} are wrong${wrong ? ` at ${wrong}` : ''}`)
  return dates
}

function allDates(date: string): string[] {
  if (date === '藏历新年') return datesInCalendar({ calendar: '藏历', month: 1, isLeap: false, day: 1 })
  const calendarDay = readCalendarDay(date)
  if (calendarDay) return datesInCalendar(calendarDay)
  const [, term = '', before] = /^(.*?)(前一日)?$/.exec(date) ?? []
  if (isSolarTerm(term))
    return YEARS.map((year) => isoOf(SolarTerm.fromName(year, term).getSolarDay())).map((day) =>
      before ? isoFromLocalDay(dayNumber(day) - 1) : day,
    )
  return westernDates(date)
}

const isSolarTerm = (text: string) => SolarTerm.NAMES.includes(text)

const iso = (year: number, month: number, day: number) =>
  [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-')
const isoOf = (day: SolarDay) => iso(day.getYear(), day.getMonth(), day.getDay())

function datesInCalendar({ calendar, month, isLeap, day }: CalendarDay): string[] {
  if (isLeap || day === null) throw new Error('a festival needs a day of every year')
  if (calendar === '伊斯兰历') return islamicDates(month, day)
  if (calendar === '傣历') throw new Error('the build has no Dai calendar')
  const months = calendar === '藏历' ? RabByungMonth : LunarMonth
  const years = calendar === '藏历' ? YEARS.filter((year) => year <= LAST_TIBETAN_YEAR) : YEARS
  return years.flatMap((year) => {
    const days = months.fromYm(year, month).getDays()
    const found = day === 'last' ? days.at(-1) : days.find((each) => each.getDay() === day)
    return found ? isoOf(found.getSolarDay()) : []
  })
}

/** Its years are eleven days shorter than ours, so that there are more of them. */
function islamicDates(month: number, day: number | 'last'): string[] {
  if (day === 'last') throw new Error('nobody knows the last day of an Islamic month beforehand')
  const [first, last] = [FIRST_YEAR - 580, LAST_YEAR - 574]
  return Array.from({ length: last - first + 1 }, (_, i) =>
    isoOf(HijriDay.fromYmd(first + i, month, day).getSolarDay()),
  )
}

const MONTHS = 'January February March April May June July August September October November December'.split(
  ' ',
)
const WEEKDAYS = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ')

function westernDates(date: string): string[] {
  if (date === 'Easter') return YEARS.map(easter)
  const [, month, day] = /^(\d\d?)-(\d\d?)$/.exec(date) ?? []
  if (month) return YEARS.map((year) => iso(year, Number(month), Number(day)))
  const [, nth, weekday = '', monthName = ''] =
    /^([1-4](?=st|nd|rd|th)|last)\w* (\w+) of (\w+)$/.exec(date) ?? []
  if (!nth || !WEEKDAYS.includes(weekday) || !MONTHS.includes(monthName)) throw new Error(`no date: ${date}`)
  return YEARS.map((year) => nthWeekday(year, MONTHS.indexOf(monthName), WEEKDAYS.indexOf(weekday), nth))
}

function nthWeekday(year: number, month: number, weekday: number, nth: string): string {
  const first = new Date(Date.UTC(year, month, 1)).getUTCDay()
  const day = 1 + ((weekday - first + 7) % 7)
  const length = new Date(Date.UTC(year, month + 1, 0)).getUTCDate()
  return iso(
    year,
    month + 1,
    nth === 'last' ? day + 7 * Math.floor((length - day) / 7) : day + 7 * (Number(nth) - 1),
  )
}

/** The Sunday after the first full moon of spring, by the rule of the Gregorian calendar (Meeus). */
function easter(year: number): string {
  const century = Math.floor(year / 100)
  const moon =
    (19 * (year % 19) +
      century -
      Math.floor(century / 4) -
      Math.floor((century - Math.floor((century + 8) / 25) + 1) / 3) +
      15) %
    30
  const sunday = (32 + 2 * (century % 4) + 2 * Math.floor((year % 100) / 4) - moon - (year % 4)) % 7
  const late = Math.floor(((year % 19) + 11 * moon + 22 * sunday) / 451)
  const days = moon + sunday - 7 * late + 114
  return iso(year, Math.floor(days / 31), (days % 31) + 1)
}
