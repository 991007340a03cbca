import { deleteActiveSession } from '@/lib/active-session'
import { deleteSetting, getSetting, setSetting } from '@/lib/database/connection'
import { SETTINGS } from '@/lib/database/setting-list'
import { learnListDef, listFullName } from './learn-lists'
import { DIFFICULTY_PEAKS } from './review-selection'
import { readRoundSize, saveRoundSize } from './round-size'
import { notifySrsChanged } from './word-srs'

/** Whether a round favours words that are still known, or those that are nearly forgotten. */
export type ReviewDifficulty = keyof typeof DIFFICULTY_PEAKS
export const REVIEW_DIFFICULTIES: readonly ReviewDifficulty[] = SETTINGS.fc_review_difficulty.values

/** What the Review page steps through. */
export const ROUND_SIZES: readonly number[] = [5, 10, 15, 25, 50, 75]
const DEFAULT_ROUND_SIZE = 10

const ROUND_SIZE = 'fc_review_round_size'
const DIFFICULTY = 'fc_review_difficulty'
const SCOPE = 'fc_review_scope'

export const getRoundSize = (): number => readRoundSize(ROUND_SIZE, 'fc_review_goal', DEFAULT_ROUND_SIZE)

export function setRoundSize(size: number): void {
  saveRoundSize(ROUND_SIZE, size)
  notifySrsChanged()
}

export const getReviewDifficulty = (): ReviewDifficulty => SETTINGS[DIFFICULTY].parse(getSetting(DIFFICULTY))

export function setReviewDifficulty(difficulty: ReviewDifficulty): void {
  setSetting(DIFFICULTY, difficulty)
  notifySrsChanged()
}

/** The list that review is limited to; null for all words. */
export const getReviewScope = (): string | null => learnListDef(getSetting(SCOPE))?.id ?? null

export function getReviewScopeLabel(): string | null {
  const list = learnListDef(getReviewScope())
  return list && listFullName(list)
}

export function setReviewScope(listId: string | null): void {
  const scope = learnListDef(listId)?.id ?? null
  if (scope === getReviewScope()) return
  deleteActiveSession('review')
  if (scope) setSetting(SCOPE, scope)
  else deleteSetting(SCOPE)
  notifySrsChanged()
}
