import { SETTINGS, type SettingValue } from '@/lib/database/setting-list'
import { isDeckListId } from './learn-lists'

/** How Learn goes through the followed lists: one after the other, or all at once. */
export type LearnMode = SettingValue<'fc_learn_mode'>
export const LEARN_MODES: readonly LearnMode[] = SETTINGS.fc_learn_mode.values

/** Where a followed list stands: finished, dealt from now, or waiting for its turn. */
export type FollowState = 'finished' | 'now' | 'next' | 'later'

/** How many words of a list are still to be learned. */
type Remaining = (id: string) => number
type IsKnown = (id: string) => boolean

export const parseLearnMode = (text: string | null): LearnMode => SETTINGS.fc_learn_mode.parse(text)

export const cleanFollowed = (value: unknown[]): string[] => [
  ...new Set(value.filter((id): id is string => typeof id === 'string' && id !== '')),
]

/** Lists that this device doesn't know stay followed: another one may, or a deck may get words again. */
export const mergeFollowed = (next: string[], stored: string[], isKnown: IsKnown): string[] => [
  ...new Set([...next, ...stored.filter((id) => !isKnown(id))]),
]

export const seedFollowed = (legacyId: string | null, isKnown: IsKnown): string[] =>
  legacyId && isKnown(legacyId) ? [legacyId] : []

/** The first list that isn't finished, or else the last one. */
export const headListId = (ids: string[], remaining: Remaining): string | null =>
  ids.find((id) => remaining(id) > 0) ?? ids.at(-1) ?? null

/** Earlier versions of the app follow one list, and know no deck lists. */
export const legacyHeadId = (ids: string[], remaining: Remaining): string | null =>
  headListId(
    ids.filter((id) => !isDeckListId(id)),
    remaining,
  )

/** What to store as the one list of earlier versions; null leaves it as it is. */
export function legacyListToWrite(
  stored: string | null,
  ids: string[],
  head: string | null,
  remaining: Remaining,
): string | null {
  if (isDeckListId(stored)) return head ?? ''
  if (head === null || head === stored) return null
  const isDone = !stored || (ids.includes(stored) && remaining(stored) === 0)
  return isDone ? head : null
}

export function followStates(ids: string[], mode: LearnMode, remaining: Remaining): Map<string, FollowState> {
  const turns: FollowState[] = ['now', 'next']
  return new Map(
    ids.map((id) => {
      if (remaining(id) <= 0) return [id, 'finished']
      return [id, mode === 'mixed' ? 'now' : (turns.shift() ?? 'later')]
    }),
  )
}

/** Fills a round from the words of several lists, each word once. */
export function pickFromLists(
  lists: string[][],
  mode: LearnMode,
  size: number,
  exclude: ReadonlySet<string>,
): string[] {
  const round = new Set<string>()
  const takeNext = (words: Iterator<string>): boolean => {
    if (round.size >= size) return false
    for (let next = words.next(); !next.done; next = words.next()) {
      if (exclude.has(next.value) || round.has(next.value)) continue
      round.add(next.value)
      return true
    }
    return false
  }

  let open = lists.map((ids) => ids.values())
  if (mode === 'sequence') for (const words of open) while (takeNext(words));
  else while (open.length > 0) open = open.filter(takeNext)
  return [...round]
}
