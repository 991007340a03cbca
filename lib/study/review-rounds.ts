import { getTodaysPile, getTodaysProgress } from '@/lib/active-session'
import { hashString } from '@/lib/random'
import { localTzOffsetMin, studyDayStart } from '@/lib/srs-scheduler'
import { seededRand } from './daily-random'
import { getFollowedListIds } from './following'
import { getDeckLists, getListWords, learnListDef, type LearnListDef } from './learn-lists'
import { DIFFICULTY_PEAKS, selectDailyDeck, type DueCandidate } from './review-selection'
import { getReviewDifficulty, getReviewScope, getRoundSize } from './review-settings'
import { getSessionDays, HISTORY_DAYS } from './study-days'
import { countDue, dueCandidates } from './word-srs'

export interface ReviewCounts {
  /** Words that are due, … */
  waiting: number
  /** … and those of them in the list that review is limited to. */
  scopedWaiting: number
  tomorrow: number
  /** All words that are reviewed. */
  reviewed: number
  roundSize: number
}

/** A list that review can be limited to; without a definition, all words. */
export interface ReviewScopeOption {
  id: string | null
  def: LearnListDef | null
  waiting: number
}

const inList = (listId: string) => {
  const ids = new Set(getListWords(listId).map(({ id }) => id))
  return ({ entryId }: DueCandidate) => ids.has(entryId)
}

/**
 * The words of the next round, in the order of their cards. The same words, settings and day give the same round;
 * a user who goes on excludes what was dealt before.
 */
export function pickRound(
  now = Date.now(),
  excludedIds: readonly string[] = [],
  scope = getReviewScope(),
): string[] {
  const size = getRoundSize()
  const difficulty = getReviewDifficulty()
  const excluded = new Set(excludedIds)
  let candidates = dueCandidates(now).filter(({ entryId }) => !excluded.has(entryId))
  if (scope) candidates = candidates.filter(inList(scope))

  const seed = hashString([studyDayStart(now), candidates.length, size, difficulty].join('|'))
  return selectDailyDeck(
    candidates,
    size,
    now,
    localTzOffsetMin(),
    seededRand(seed),
    DIFFICULTY_PEAKS[difficulty],
  )
}

export function getReviewCounts(now = Date.now(), scope = getReviewScope()): ReviewCounts {
  const { today: waiting, tomorrow, reviewed } = countDue(now)
  return {
    waiting,
    scopedWaiting: scope ? dueCandidates(now).filter(inList(scope)).length : waiting,
    tomorrow,
    reviewed,
    roundSize: getRoundSize(),
  }
}

export function getReviewScopeOptions(now = Date.now()): ReviewScopeOption[] {
  const due = dueCandidates(now)
  const ids = new Set([...getFollowedListIds(), ...getDeckLists().map(({ id }) => id)])
  const scope = getReviewScope()
  if (scope) ids.add(scope)
  return [
    { id: null, def: null, waiting: due.length },
    ...[...ids].map((id) => ({ id, def: learnListDef(id), waiting: due.filter(inList(id)).length })),
  ]
}

export const getFreshReviewActive = (now?: number) => getTodaysProgress('review', now)
export const getFreshReviewPile = (now?: number) => getTodaysPile('review', now)
export const getReviewDays = (maxDays = HISTORY_DAYS) => getSessionDays('review', maxDays)
