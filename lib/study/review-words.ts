import { inSlices } from '@/lib/in-slices'
import { getListItemsByIds } from '@/lib/dictionary/lists'
import { normalizePinyinQuery } from '@/lib/dictionary/pinyin-keys'
import { DAY_MS } from '@/lib/local-day'
import { studyDayStart } from '@/lib/srs-scheduler'
import { masteryFromCounts } from './mastery'
import { dueLimit, type ManagedWord } from './word-srs'

/** Where a word in review stands; `retired` ones were stopped. */
export type ReviewBucket = 'weak' | 'practicing' | 'solid' | 'retired'

type Answers = Pick<ManagedWord, 'retiredAt' | 'seen' | 'correct' | 'streak'>

export function bucketOf({ retiredAt, seen, correct, streak }: Answers): ReviewBucket {
  if (retiredAt) return 'retired'
  const level = masteryFromCounts(seen, correct, streak)
  return level === 'unseen' ? 'practicing' : level
}

export type ReviewWordsFilter = 'all' | 'due' | ReviewBucket

export const REVIEW_WORDS_FILTERS: { key: ReviewWordsFilter; label: string }[] = [
  { key: 'all', label: 'All' },
  { key: 'due', label: 'Due' },
  { key: 'weak', label: 'Weak' },
  { key: 'practicing', label: 'Practicing' },
  { key: 'solid', label: 'Solid' },
  { key: 'retired', label: 'Not reviewing' },
]

/** The words that each filter shows; what has waited longest comes first among those that are due. */
export function filterWords(
  words: ManagedWord[],
  now = Date.now(),
): Record<ReviewWordsFilter, ManagedWord[]> {
  const due = words.filter(({ retiredAt, dueAt }) => !retiredAt && dueAt <= dueLimit(now))
  const filtered = { all: words, due, weak: [], practicing: [], solid: [], retired: [] } as Record<
    ReviewWordsFilter,
    ManagedWord[]
  >
  for (const word of words) filtered[bucketOf(word)].push(word)
  due.sort((a, b) => a.dueAt - b.dueAt)
  return filtered
}

const WORDS_AT_ONCE = 100

/**
 * Finds those of the words that are written or read like the query, or mean it. To be made when the search is opened:
 * it takes a while, during which the screen answers.
 */
export async function wordFinder(words: ManagedWord[]): Promise<(query: string) => Set<string>> {
  const texts: { id: string; text: string; pinyin: string }[] = []
  const starts = words.flatMap((_, i) => (i % WORDS_AT_ONCE === 0 ? [i] : []))
  await inSlices(starts, (start) => {
    const ids = words.slice(start, start + WORDS_AT_ONCE).map(({ entryId }) => entryId)
    for (const { id, simplified, traditional, pinyin, definitions } of getListItemsByIds(ids).values())
      texts.push({
        id,
        text: [simplified, traditional, ...definitions].join(' ').toLowerCase(),
        pinyin: plain(pinyin),
      })
  })
  return (query) => {
    const text = query.toLowerCase()
    const sound = plain(query)
    const found = texts.filter((word) => word.text.includes(text) || (sound && word.pinyin.includes(sound)))
    return new Set(found.map(({ id }) => id))
  }
}

const plain = (pinyin: string): string => normalizePinyinQuery(pinyin.toLowerCase()).replace(/\s/g, '')

/** How a word was answered, and when it comes back. */
export function statsLine({ retiredAt, dueAt, seen, correct }: ManagedWord, now = Date.now()): string {
  const today = studyDayStart(now)
  const parts = [`Seen ${seen}`]
  if (seen > 0) parts.push(`${Math.round((correct / seen) * 100)}% right`)
  parts.push(
    retiredAt
      ? stoppedWhen(daysBetween(studyDayStart(retiredAt), today))
      : dueWhen(daysBetween(today, dueAt)),
  )
  return parts.join(' · ')
}

const daysBetween = (from: number, to: number): number => Math.round((to - from) / DAY_MS)
const days = (count: number): string => `${count} ${count === 1 ? 'day' : 'days'}`

function dueWhen(inDays: number): string {
  if (inDays === 0) return 'due today'
  return inDays > 0 ? `due in ${days(inDays)}` : `due ${days(-inDays)} ago`
}

function stoppedWhen(daysAgo: number): string {
  if (daysAgo <= 0) return 'stopped today'
  return daysAgo === 1 ? 'stopped yesterday' : `stopped ${days(daysAgo)} ago`
}
