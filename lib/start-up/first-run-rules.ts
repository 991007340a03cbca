/** Looking up this many words shows that the introduction isn't needed any more. */
export const INTRO_LOOKUPS = 3

export const TIPS = ['intro', 'starters', 'study'] as const
export type Tip = (typeof TIPS)[number]

export interface FirstRunState {
  /** When the user started with kavlo; 0 for somebody who isn't new, null before that was found out. */
  since: number | null
  /** The tips were brought back by hand, so older data doesn't end them. */
  forced: boolean
  done: Record<Tip, boolean>
}

/** What the user has done since then. */
export interface UsageFacts {
  lookups: number
  reviewed: boolean
  learned: boolean
}

export const NO_USAGE: UsageFacts = { lookups: 0, reviewed: false, learned: false }

/** Which tips still show. */
export interface FirstRunView {
  intro: boolean
  starters: boolean
  studyLine: boolean
}

export const NO_TIPS: FirstRunView = { intro: false, starters: false, studyLine: false }

export const firstRunStart = (hadUsage: boolean, now: number): number => (hadUsage ? 0 : now)

/** Data from before the start has turned up, from a sync for instance: the user isn't new. */
export const retiredByOlderData = ({ since, forced }: FirstRunState, olderUsage: boolean): boolean =>
  !!since && since > 0 && !forced && olderUsage

export const firstRunActive = ({ since, done }: FirstRunState): boolean =>
  !!since && since > 0 && TIPS.some((tip) => !done[tip])

/** The tips that the user has just outgrown. */
export function firstRunUpdates({ done }: FirstRunState, { lookups, reviewed, learned }: UsageFacts): Tip[] {
  const outgrown = {
    intro: lookups >= INTRO_LOOKUPS,
    starters: lookups >= 1,
    study: reviewed && learned,
  }
  return TIPS.filter((tip) => outgrown[tip] && !done[tip])
}

export function firstRunView(state: FirstRunState, facts: UsageFacts): FirstRunView {
  if (!state.since || state.since <= 0) return NO_TIPS
  const updates = firstRunUpdates(state, facts)
  const shows = (tip: Tip) => !state.done[tip] && !updates.includes(tip)
  return { intro: shows('intro'), starters: shows('starters'), studyLine: shows('study') }
}
