export const DAY_MS = 86_400_000

/** The days from 1970-01-01 to the date that the user's calendar shows: it changes at their midnight. */
export const localDay = (date: Date): number =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS

/** How long the user's calendar still shows the same date. */
export const msUntilNextLocalDay = (date: Date): number =>
  Math.max(1, new Date(date.getFullYear(), date.getMonth(), date.getDate() + 1).getTime() - date.getTime())
