import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { byComingDate, isoFromLocalDay } from './texts/festivals'
import { topicLibrary, type TopicItem } from './library'

export interface Festival extends TopicItem {
  /** In Chinese; see `FESTIVAL_GROUPS`. */
  group: string
  /** The day may shift by one, as it depends on who sees the moon. */
  approx: boolean
  /** ISO dates of every time that it comes, from the first to the last; none where people keep it on different days. */
  dates: string[]
  /** Entry ids of the dishes that belong to it. */
  foods: string[]
  /** Its day in the calendar that it follows, in Chinese words; empty for one of the Western calendar. */
  when: { text: string; pinyin?: string }[]
}

const library = topicLibrary<Festival>('festivals')

export const getFestival = library.ofWord
export const getMainFestival = library.ofOtherName
export const allFestivals = library.all

/** The festival of a day (see `localDay`), or else the one that comes next. */
export function nextFestival(day: number): Festival | null {
  const festivals = allFestivals().map((festival) => ({ festival, pinyin: festival.entry }))
  const next = byComingDate(festivals, isoFromLocalDay(day))[0]?.festival
  return next && lookupEntryLight(next.entry) ? next : null
}
