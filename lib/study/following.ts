import { getSetting, getSettingEditTime, setSetting } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import {
  cleanFollowed,
  followStates,
  headListId,
  legacyHeadId,
  legacyListToWrite,
  mergeFollowed,
  parseLearnMode,
  seedFollowed,
  type FollowState,
  type LearnMode,
} from './follow-rules'
import { getListWords, learnListDef } from './learn-lists'
import { enrolledSet, notifySrsChanged } from './word-srs'

// Which lists the user learns from, in which order. Whoever reads several things at once passes the learned words
// along, so that they are read once.

const LISTS = 'fc_learn_lists'
/** What earlier versions of the app read and write: one list. */
const LEGACY_LIST = 'fc_learn_list'
const MODE = 'fc_learn_mode'

export interface ListProgress {
  learned: number
  total: number
}

const isKnown = (id: string) => learnListDef(id) !== null

/** Also lists that this device doesn't know. */
function storedLists(): string[] {
  const text = getSetting(LISTS)
  if (text === null) return seedLists()
  let value: unknown
  try {
    value = JSON.parse(text)
  } catch (error) {
    devWarn(`learn: ${LISTS} is not JSON; reading it as no lists`, error)
    return []
  }
  if (Array.isArray(value)) return cleanFollowed(value)
  devWarn(`learn: ${LISTS} is not an array; reading it as no lists`)
  return []
}

/** The first start after an update. This is no edit, so another device's choice wins over it. */
function seedLists(): string[] {
  const lists = seedFollowed(getSetting(LEGACY_LIST), isKnown)
  if (lists.length > 0) setSetting(LISTS, JSON.stringify(lists), getSettingEditTime(LEGACY_LIST))
  return lists
}

export const getFollowedListIds = (): string[] => storedLists().filter(isKnown)

export function followLearnList(id: string): void {
  const followed = getFollowedListIds()
  if (isKnown(id) && !followed.includes(id)) saveLists([...followed, id])
}

export function unfollowLearnList(id: string): void {
  if (storedLists().includes(id))
    saveLists(
      getFollowedListIds().filter((other) => other !== id),
      id,
    )
}

/** Followed lists that `ids` leaves out come last. */
export function setFollowedOrder(ids: string[]): void {
  const followed = getFollowedListIds()
  saveLists([...new Set([...ids.filter((id) => followed.includes(id)), ...followed])])
}

function saveLists(next: string[], removed?: string): void {
  const stored = storedLists().filter((id) => id !== removed)
  setSetting(LISTS, JSON.stringify(mergeFollowed(next, stored, isKnown)))
  const legacyHead = legacyHeadId(next, remainingWords()) ?? ''
  if (legacyHead !== (getSetting(LEGACY_LIST) ?? '')) setSetting(LEGACY_LIST, legacyHead)
  notifySrsChanged()
}

const remainingWords =
  (enrolled = enrolledSet()) =>
  (id: string): number => {
    const { learned, total } = getListProgress(id, enrolled)
    return total - learned
  }

export function getListProgress(id: string, enrolled = enrolledSet()): ListProgress {
  const words = getListWords(id)
  return { learned: words.filter((word) => enrolled.has(word.id)).length, total: words.length }
}

/** The list that the next words come from. */
export function getLearnListId(enrolled = enrolledSet()): string | null {
  const followed = getFollowedListIds()
  const remaining = remainingWords(enrolled)
  const legacyHead = legacyHeadId(followed, remaining)
  const legacyList = legacyListToWrite(getSetting(LEGACY_LIST), followed, legacyHead, remaining)
  if (legacyList !== null) setSetting(LEGACY_LIST, legacyList)
  return headListId(followed, remaining)
}

/** In the order in which the lists are followed. */
export const getFollowStates = (enrolled = enrolledSet()): Map<string, FollowState> =>
  followStates(getFollowedListIds(), getLearnMode(), remainingWords(enrolled))

export const getLearnMode = (): LearnMode => parseLearnMode(getSetting(MODE))

export function setLearnMode(mode: LearnMode): void {
  setSetting(MODE, mode)
  notifySrsChanged()
}
