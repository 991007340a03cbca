import { DAY_MS } from '@/lib/local-day'
import type { Random } from '@/lib/random'
import { dayStart, retrievability } from '@/lib/srs-scheduler'
import { sampleWeighted } from './weighted-sample'

/** A word whose review is due. */
export interface DueCandidate {
  entryId: string
  dueAt: number
  stability: number
  lastReviewAt: number
  lapses: number
}

/** How well the words are remembered that the lottery draws most often. */
export const DIFFICULTY_PEAKS = { softer: 0.8, balanced: 0.7, harder: 0.55 } as const

interface DueWord {
  id: string
  /** The chance that it is remembered today. */
  recall: number
  overdue: number
  interval: number
  lapses: number
}

/**
 * The words of a review round, in the order of their cards: urgent ones, and between them words from the backlog
 * that a lottery draws.
 */
export function selectDailyDeck(
  candidates: DueCandidate[],
  size: number,
  now: number,
  tzOffsetMin: number,
  rand: Random = Math.random,
  peak: number = DIFFICULTY_PEAKS.balanced,
): string[] {
  const today = dayStart(now, tzOffsetMin)
  const daysBetween = (from: number, to: number) => Math.round((to - from) / DAY_MS)
  const words = candidates.map(({ entryId, dueAt, stability, lastReviewAt, lapses }): DueWord => {
    const last = dayStart(Math.min(lastReviewAt, now), tzOffsetMin)
    const days = Number.isFinite(stability) ? Math.max(0.01, stability) : 0.01
    return {
      id: entryId,
      recall: retrievability(Math.max(0, daysBetween(last, today)), days),
      overdue: daysBetween(dueAt, today),
      interval: daysBetween(last, dueAt),
      lapses,
    }
  })

  const urgent = words.filter(isFresh).sort((a, b) => missRank(a) - missRank(b) || byRecall(a, b))
  const backlog = words.filter((word) => !isFresh(word))
  const fading = backlog.filter(({ recall }) => recall < 0.9).sort(byId)
  const known = backlog.filter(({ recall }) => recall >= 0.9).sort(byRecall)
  const drawn = sampleWeighted(fading, size, rand, ({ recall }) => lotteryWeight(recall, peak))
  return [...alternate(urgent, drawn), ...known].slice(0, size).map(({ id }) => id)
}

const byId = (a: DueWord, b: DueWord) => (a.id < b.id ? -1 : 1)
const byRecall = (a: DueWord, b: DueWord) => a.recall - b.recall || byId(a, b)

/** Due since yesterday at most; a word that was forgotten lately stays urgent for a week. */
const isFresh = ({ overdue, interval, lapses }: DueWord) =>
  overdue <= 1 || (lapses > 0 && interval <= 3 && overdue <= 7)

/** Words that were missed last time come first. */
const missRank = ({ overdue, interval, lapses }: DueWord) =>
  lapses > 0 && interval <= 1 && overdue <= 1 ? 0 : 1

const lotteryWeight = (recall: number, peak: number) => Math.max(0.02, 1 - Math.abs(recall - peak) / 0.55)

function alternate<Item>(first: Item[], second: Item[]): Item[] {
  const shared = Math.min(first.length, second.length)
  const pairs = first.slice(0, shared).flatMap((item, i) => [item, second[i]!])
  return [...pairs, ...first.slice(shared), ...second.slice(shared)]
}
