import { useUsage, type CachedUsage, type UsageKind } from './usage'

// What the screens say of the day's allowance for AI.

/** How often something can still be done today. */
export type UsageCount = { left: number; limit: number }

/** Null while unknown. The counts of an earlier day are full again. */
export function usageLeft(usage: CachedUsage | null, kind: UsageKind, stale: boolean): UsageCount | null {
  const [remaining, limit] =
    kind === 'translations'
      ? [usage?.translateRemaining, usage?.translateLimit]
      : [usage?.photoRemaining, usage?.photoLimit]
  if (!isNumber(remaining) || !isNumber(limit)) return null
  return { left: stale ? limit : Math.min(Math.max(remaining, 0), limit), limit }
}

const isNumber = (value: unknown): value is number => Number.isFinite(value)

export function useHasLeft(kind: UsageKind): boolean {
  const { usage, isStale } = useUsage()
  return (usageLeft(usage, kind, isStale)?.left ?? 0) > 0
}

export const isLow = (count: UsageCount | null): boolean =>
  count !== null && count.limit > 0 && count.left <= Math.max(1, count.limit * 0.2)

/** What signing in gives a guest who has run out of either, null who hasn't. */
export function usageSignIn(translationsOut: boolean, photosOut: boolean): string | null {
  if (translationsOut && photosOut) return 'Sign in for more each day'
  if (translationsOut) return 'Sign in for 25 a day'
  return photosOut ? 'Sign in for 5 photos a day' : null
}

export const USAGE_SIGN_IN_ROW = 'Sign in for 25 translations and 5 photos'

export const planAllowance = (translateLimit: number, photoLimit?: number): string =>
  `${translateLimit} translations ${photoLimit === undefined ? '' : `and ${photoLimit} photos `}a day`

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** "5 Mar 2026"; null when the time can't be read. */
export function formatPlanEnd(iso: string | null): string | null {
  const end = new Date(iso ?? '')
  return isNaN(end.getTime()) ? null : `${end.getDate()} ${MONTHS[end.getMonth()]} ${end.getFullYear()}`
}

export function resetLine(resetIn: string | null, clock?: string): string {
  if (!resetIn) return 'Resets every day.'
  return `Resets in ${resetIn}${clock ? `, at ${clock}` : ''}.`
}

/** Where the counts on screen come from while the server can't be asked. `ageMs` is null when there are none. */
export function unreachableLine(isOffline: boolean, ageMs: number | null, stale: boolean): string {
  const lead = isOffline ? 'Offline.' : 'Server down.'
  if (ageMs === null) return `${lead} The numbers show once ${isOffline ? "you're online" : "it's back"}.`
  if (stale) return `${lead} A new day has started since these were saved.`
  return `${lead} These numbers are from ${shortAge(ageMs)} ago.`
}

function shortAge(ms: number): string {
  const minutes = Math.max(1, Math.floor(ms / 60_000))
  if (minutes < 60) return `${minutes}m`
  return minutes < 1440 ? `${Math.floor(minutes / 60)}h` : `${Math.floor(minutes / 1440)}d`
}
