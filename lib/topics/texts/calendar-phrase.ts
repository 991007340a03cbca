import { ordinal } from './ordinal'

// Festivals keep calendars of their own. Their day is written in Chinese, like 农历正月十五.

const CALENDARS = {
  农历: 'the Chinese calendar',
  阴历: 'the Chinese calendar',
  傣历: 'the Dai calendar',
  藏历: 'the Tibetan calendar',
  伊斯兰历: 'the Islamic calendar',
}

const NAMED_DAYS: Record<string, string> = { 清明: 'Qingming' }

const NUMERALS = '一二三四五六七八九十'
const MONTHS = '正|冬|腊|十一|十二|[一二三四五六七八九十]'
const MONTH_NAMES: Record<string, number> = { 正: 1, 冬: 11, 腊: 12, 十一: 11, 十二: 12 }

export interface CalendarDay {
  calendar: keyof typeof CALENDARS
  month: number
  isLeap: boolean
  /** None for a whole month. */
  day: number | 'last' | null
}

/** Null for what isn't a calendar, a month and perhaps a day. */
export function readCalendarDay(text: string): CalendarDay | null {
  const pattern = `^(${Object.keys(CALENDARS).join('|')})(闰?)(${MONTHS})月(.*)$`
  const [, calendar, leap, month = '', rest = ''] = new RegExp(pattern).exec(text) ?? []
  if (!calendar) return null
  const day = rest === '最后一天' ? 'last' : rest ? lunarDay(rest) : null
  if (rest && !day) return null
  return {
    calendar: calendar as keyof typeof CALENDARS,
    month: MONTH_NAMES[month] ?? numeral(month),
    isLeap: leap !== '',
    day,
  }
}

const numeral = (text: string) => NUMERALS.indexOf(text) + 1

/** A day of a month as it is written: 初五, 十五, 廿三, 十五日; a bare 五 is none. */
export function lunarDay(text: string): number | null {
  const [, early] = /^初([一二三四五六七八九十])$/.exec(text) ?? []
  if (early) return numeral(early)
  const [, single] = /^([一二三四五六七八九十])日$/.exec(text) ?? []
  if (single) return numeral(single)
  const [, tens, ones] = /^(十|廿|二十|三十)([一二三四五六七八九]?)日?$/.exec(text) ?? []
  if (!tens || (!ones && tens.length === 1) || (ones && tens === '三十')) return null
  return { 十: 10, 廿: 20, 二十: 20, 三十: 30 }[tens]! + (ones ? numeral(ones) : 0)
}

/** The day in English; null for one that isn't understood. */
export function dateMeaning(text: string): string | null {
  const [, named = ''] = /^(.+)前一日$/.exec(text) ?? []
  if (Object.hasOwn(NAMED_DAYS, named)) return `The day before ${NAMED_DAYS[named]}`
  const [, newYearOf = ''] = /^(.+)新年$/.exec(text) ?? []
  if (Object.hasOwn(CALENDARS, newYearOf))
    return `New Year in ${CALENDARS[newYearOf as keyof typeof CALENDARS]}`
  const read = readCalendarDay(text)
  if (!read) return null
  const month = `${read.isLeap ? 'leap ' : ''}${ordinal(read.month)} month`
  const day = read.day === 'last' ? 'last' : read.day && ordinal(read.day)
  const meaning = `${day ? `${day} day of the ` : ''}${month} in ${CALENDARS[read.calendar]}`
  return meaning[0]!.toUpperCase() + meaning.slice(1)
}
