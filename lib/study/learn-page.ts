import { getLearnListId, getLearnMode } from './following'
import { readFollowedLists, readLibrary } from './list-rows'
import {
  getFreshLearnActive,
  getLearnDays,
  getLearnOrder,
  getLearnRoundSize,
  pickLearnRound,
} from './learn-rounds'
import { enrolledSet } from './word-srs'

/** Everything that the Learn page shows. */
export type LearnPageModel = ReturnType<typeof readLearnPage>

export function readLearnPage() {
  const now = Date.now()
  const enrolled = enrolledSet()
  const followed = readFollowedLists(enrolled)
  // earlier versions of the app follow the list that it notes
  if (followed.length > 0) getLearnListId(enrolled)
  const isPaused = getFreshLearnActive(now) !== null
  return {
    followed,
    /** For a user who follows none. */
    library: followed.length > 0 ? [] : readLibrary(enrolled),
    mode: getLearnMode(),
    order: getLearnOrder(),
    roundSize: getLearnRoundSize(),
    days: getLearnDays(),
    isPaused,
    canStart: isPaused || pickLearnRound(now, [], enrolled).length > 0,
  }
}
