import { deleteActiveSession, getTodaysPile, getTodaysProgress } from '@/lib/active-session'
import { getSetting, setSetting } from '@/lib/database/connection'
import { SETTINGS, type SettingValue } from '@/lib/database/setting-list'
import { DAY_MS } from '@/lib/local-day'
import { hashString, shuffled } from '@/lib/random'
import { studyDayStart } from '@/lib/srs-scheduler'
import { seededRand } from './daily-random'
import { pickFromLists } from './follow-rules'
import { getFollowedListIds, getLearnMode } from './following'
import { getListWords } from './learn-lists'
import { readRoundSize, saveRoundSize } from './round-size'
import { getSessionDays, HISTORY_DAYS } from './study-days'
import { enrolledSet, notifySrsChanged } from './word-srs'

/** The most common words of a list first, or any. */
export type LearnOrder = SettingValue<'fc_learn_order'>
export const LEARN_ORDERS: readonly LearnOrder[] = SETTINGS.fc_learn_order.values

/** What the Learn page steps through. */
export const LEARN_ROUND_SIZES: readonly number[] = [3, 5, 8, 12, 20, 30]
const DEFAULT_ROUND_SIZE = 5

const ROUND_SIZE = 'fc_learn_round_size'
const ORDER = 'fc_learn_order'

export const getLearnRoundSize = (): number => readRoundSize(ROUND_SIZE, 'fc_learn_goal', DEFAULT_ROUND_SIZE)

export function setLearnRoundSize(size: number): void {
  saveRoundSize(ROUND_SIZE, size)
  notifySrsChanged()
}

export const getLearnOrder = (): LearnOrder => SETTINGS[ORDER].parse(getSetting(ORDER))

export function setLearnOrder(order: LearnOrder): void {
  deleteActiveSession('learn')
  setSetting(ORDER, order)
  notifySrsChanged()
}

/** The new words of the next round, in the order of their cards. They stay the same all day. */
export function pickLearnRound(
  now = Date.now(),
  excludeIds: readonly string[] = [],
  enrolled = enrolledSet(),
): string[] {
  const isRandom = getLearnOrder() === 'random'
  const lists = getFollowedListIds().map((id) => {
    const words = unlearnedWords(id, enrolled)
    return isRandom ? shuffleForToday(id, words, now) : words
  })
  return pickFromLists(lists, getLearnMode(), getLearnRoundSize(), new Set(excludeIds))
}

const unlearnedWords = (listId: string, enrolled: Set<string>): string[] =>
  getListWords(listId).flatMap(({ id }) => (enrolled.has(id) ? [] : id))

function shuffleForToday(listId: string, words: string[], now: number): string[] {
  const day = Math.floor(studyDayStart(now) / DAY_MS)
  return shuffled(words, seededRand(hashString(listId) ^ day))
}

/** How many words are left to learn, in the list that is being learned or, when they are mixed, in all. */
export function getLearnWaitingCount(enrolled = enrolledSet()): number {
  const unlearned = getFollowedListIds().map((id) => unlearnedWords(id, enrolled))
  return getLearnMode() === 'mixed'
    ? new Set(unlearned.flat()).size
    : (unlearned.find((words) => words.length > 0)?.length ?? 0)
}

export const getFreshLearnActive = (now?: number) => getTodaysProgress('learn', now)
export const getFreshLearnPile = (now?: number) => getTodaysPile('learn', now)
export const getLearnDays = (days = HISTORY_DAYS) => getSessionDays('learn', days)
