import { getMeta, setMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { emit, on } from '@/lib/events'
import { hasServer } from '@/lib/server/origins'
import { authFetch } from '@/lib/server/session'
import { useStore } from '@/lib/store'

/** What the server lets the user do with AI in a day, and what is left of it. */
export interface CachedUsage {
  translateRemaining: number
  translateLimit: number
  ocrRemaining: number
  ocrLimit: number
  photoRemaining?: number
  photoLimit?: number
  /** "guest", "free" or "pro". */
  tier: string
  /** When the counts start anew, as an ISO time; empty when unknown. */
  resetsAt: string
  lastFetchedAt: number
  monthUsed: number | null
  monthLimit: number | null
  tierExpiresAt: string | null
}

/** What a use was taken from. */
export type UsageKind = 'translations' | 'photos'

/** Emitted when a use was counted. */
export const USAGE_USED = 'usage-used'

const STORED = 'usage_cache'
const FETCH_PAUSE_MS = 15_000
const MINUTE = 60_000
const HOUR = 60 * MINUTE

const UNKNOWN: CachedUsage = {
  translateRemaining: 0,
  translateLimit: 0,
  ocrRemaining: 0,
  ocrLimit: 10,
  tier: 'guest',
  resetsAt: '',
  lastFetchedAt: 0,
  monthUsed: null,
  monthLimit: null,
  tierExpiresAt: null,
}

/** Undefined until it is read for the first time. */
let cached: CachedUsage | null | undefined
let usedLast: UsageKind = 'translations'

on('data-cleared', () => {
  cached = null
  emit('usage-changed')
})

export function loadCachedUsage(): CachedUsage | null {
  if (cached !== undefined) return cached
  try {
    cached = JSON.parse(getMeta(STORED) ?? 'null') as CachedUsage | null
  } catch (error) {
    devWarn('loadFromDb usage failed', error)
    cached = null
  }
  return cached
}

export const getCachedUsage = loadCachedUsage

export const lastUsedKind = (): UsageKind => usedLast

/** Whether the counts are those of an earlier day. */
export const isCacheStale = (usage: CachedUsage | null): boolean =>
  Date.parse(usage?.resetsAt ?? '') < Date.now()

/** "5h" or "40m"; null when the time is unknown or has passed. */
export function timeUntilReset(resetsAt: string): string | null {
  const left = Date.parse(resetsAt) - Date.now()
  if (!(left > 0)) return null
  return left >= HOUR ? `${Math.round(left / HOUR)}h` : `${Math.max(1, Math.round(left / MINUTE))}m`
}

export function setTranslateUsage(remaining: number, limit: number, counted = true): void {
  note('translations', { translateRemaining: remaining, translateLimit: limit }, counted)
}

export function setPhotoUsage(remaining: number, limit: number, counted = true): void {
  note('photos', { photoRemaining: remaining, photoLimit: limit }, counted)
}

/** Every AI answer tells in its headers what is left. The head of a stream comes before the use is `counted`. */
export function setUsageFromHeaders(headers: Pick<Headers, 'get'>, counted = true): void {
  const count = (name: string) => parseInt(headers.get(name) ?? '', 10)
  setTranslateUsage(count('X-RateLimit-Remaining'), count('X-RateLimit-Limit'), counted)
  setPhotoUsage(count('X-Photos-Remaining'), count('X-Photos-Limit'), counted)
}

function note(kind: UsageKind, counts: Partial<CachedUsage>, counted: boolean): void {
  if (!Object.values(counts).every(Number.isFinite)) return
  save({ ...UNKNOWN, ...loadCachedUsage(), ...counts, lastFetchedAt: Date.now() })
  if (!counted) return
  usedLast = kind
  emit(USAGE_USED)
  if (isCacheStale(loadCachedUsage())) renew()
}

let renewal: Promise<unknown> | undefined

/** The first use of a new day: the server tells what the day began with, and when it ends. */
function renew(): void {
  renewal ??= fetchUsage({ force: true }).finally(() => (renewal = undefined))
}

function save(usage: CachedUsage): void {
  cached = usage
  try {
    setMeta(STORED, JSON.stringify(usage))
  } catch (error) {
    devWarn('saveToDb usage failed', error)
  }
  emit('usage-changed')
}

let askedAt = 0
let questions = 0
let answered = 0

/** Asks the server for all counts, unless it was asked just now. Gives what is known afterwards. */
export async function fetchUsage({ force = false } = {}): Promise<CachedUsage | null> {
  const isEarly = !force && Date.now() - askedAt < FETCH_PAUSE_MS
  if (isEarly || !hasServer()) return loadCachedUsage()
  askedAt = Date.now()
  const question = ++questions
  try {
    const answer = await authFetch('/api/usage')
    if (!answer.ok) throw new Error(`HTTP ${answer.status}`)
    const usage = readUsage(await answer.json())
    // the answer to an older question may be about whoever was signed in then
    if (question > answered) {
      answered = question
      save(usage)
    }
  } catch (error) {
    devWarn('fetchUsage failed', error)
  }
  return loadCachedUsage()
}

function readUsage(answer: unknown): CachedUsage {
  const sent = Object(answer) as Partial<CachedUsage>
  if (!Number.isFinite(sent.translateRemaining) || !Number.isFinite(sent.translateLimit))
    throw new Error('no counts in the answer')
  const { photoRemaining, photoLimit, tierExpiresAt } = sent
  return {
    translateRemaining: sent.translateRemaining!,
    translateLimit: sent.translateLimit!,
    ocrRemaining: sent.ocrRemaining ?? UNKNOWN.ocrRemaining,
    ocrLimit: sent.ocrLimit ?? UNKNOWN.ocrLimit,
    ...(Number.isFinite(photoRemaining) && { photoRemaining }),
    ...(Number.isFinite(photoLimit) && { photoLimit }),
    tier: sent.tier ?? UNKNOWN.tier,
    resetsAt: sent.resetsAt ?? UNKNOWN.resetsAt,
    monthUsed: sent.monthUsed ?? null,
    monthLimit: sent.monthLimit ?? null,
    tierExpiresAt: typeof tierExpiresAt === 'string' ? tierExpiresAt : null,
    lastFetchedAt: Date.now(),
  }
}

const usageStore = {
  get: getCachedUsage,
  subscribe: (listener: () => void) => on('usage-changed', listener),
}

/** What is left, for a screen that shows it. */
export function useUsage() {
  const usage = useStore(usageStore)
  return { usage, isStale: isCacheStale(usage), refresh: fetchUsage }
}
