import { getSetting, setSetting } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { AUTOSTART_PARAM } from '@/lib/study/practice-sources'

/** How long a restored screen has to hold before a restart may restore it again. */
export const RESTORE_STABLE_MS = 5_000

const STATE_KEY = 'nav_state'
const PENDING_KEY = 'route_restore_pending'
const MAX_ROUTES = 12
const NEVER_SAVED = 'delete-account'
/** Instructions for a nested navigator, which its own state already answers. */
const NESTED_KEYS = ['screen', 'params', 'initial', 'state', 'merge', 'path']

const blankPages = new Set<string>()

/** Of a page that has nothing to show: it is left out of what is saved. */
export const markBlank = (routeKey: string): void => void blankPages.add(routeKey)

export type SavedState = { index: number; routes: SavedRoute[] }
export type SavedRoute = { name: string; params?: Record<string, unknown>; state?: SavedState }

/** What of a navigation state is worth keeping: names, parameters and nesting, with long stacks cut. */
export function sanitizeNavState(state: unknown): SavedState | undefined {
  const { index, routes } = (state ?? {}) as { index?: unknown; routes?: unknown }
  if (!Array.isArray(routes)) return undefined
  const kept = routes.map(savedRoute).filter((route) => route !== undefined)
  if (kept.length === 0) return undefined
  if (kept.length > MAX_ROUTES) kept.splice(1, kept.length - MAX_ROUTES)
  const last = kept.length - 1
  return { index: Math.min(Math.max(typeof index === 'number' ? index : last, 0), last), routes: kept }
}

function savedRoute(route: {
  name?: unknown
  key?: string
  params?: object | null
  state?: unknown
}): SavedRoute | undefined {
  if (typeof route?.name !== 'string' || route.name === NEVER_SAVED) return undefined
  if (blankPages.has(route.key ?? '')) return undefined
  const state = sanitizeNavState(route.state)
  const dropped = [...(state ? NESTED_KEYS : []), ...(route.name === 'practice' ? [AUTOSTART_PARAM] : [])]
  const params = Object.entries(route.params ?? {}).filter(([key]) => !dropped.includes(key))
  return {
    name: route.name,
    ...(route.params && (params.length > 0 || !state) ? { params: Object.fromEntries(params) } : undefined),
    ...(state ? { state } : undefined),
  }
}

export function saveNavState(state: unknown, version: string): void {
  const saved = sanitizeNavState(state)
  if (saved) setSetting(STATE_KEY, JSON.stringify({ version, savedAt: Date.now(), state: saved }))
}

export function readSavedNavState(version: string): SavedState | undefined {
  const stored = getSetting(STATE_KEY)
  if (!stored) return undefined
  try {
    const record = JSON.parse(stored)
    return record?.version === version ? sanitizeNavState(record.state) : undefined
  } catch (error) {
    devWarn('nav_state unreadable, skipping restore', error)
    return undefined
  }
}

export const markRestorePending = (): void => setSetting(PENDING_KEY, '1')
export const clearRestorePending = (): void => setSetting(PENDING_KEY, '0')

let endedWhileRestoring: boolean | undefined

/** Whether the run before this one ended soon after a restore. Then this one restores nothing. */
export function consumePendingRestoreFlag(): boolean {
  if (endedWhileRestoring === undefined) {
    endedWhileRestoring = getSetting(PENDING_KEY) === '1'
    if (endedWhileRestoring) clearRestorePending()
  }
  return endedWhileRestoring
}

let consumed = false

/** The state to open with; only the first call of a run gets one. */
export function consumeSavedNavState(version: string): SavedState | undefined {
  if (consumed) return undefined
  consumed = true
  return consumePendingRestoreFlag() ? undefined : readSavedNavState(version)
}
