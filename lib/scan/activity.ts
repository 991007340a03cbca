import type { NetworkStatus } from '@/lib/server/network'
import type { ScanSummary } from './summaries'

// Times are null while unknown.

export interface ScanStep {
  step: 'read' | 'send' | 'ai'
  since: number | null
}

export interface ScanWait {
  wait: 'read' | 'ai'
  cause: 'offline' | 'server' | 'slow'
  nextTry: number | null
}

/** What is being done for a scan, or what it waits for. */
export type ScanActivity = ScanStep | ScanWait

export const isStep = (activity: ScanActivity | null): activity is ScanStep =>
  activity !== null && 'step' in activity

// Since when each step of a scan runs, by the scan's id. Screens look here whenever they are drawn.

const readings = new Map<string, number>()
const runs = new Map<string, { step: 'send' | 'ai'; since: number }>()
const menus = new Map<string, number>()
const nextTries = new Map<string, number>()

export const readStarted = (id: string): void => void readings.set(id, Date.now())
export const readEnded = (id: string): void => void readings.delete(id)

export function runStarted(id: string): void {
  runs.set(id, { step: 'send', since: Date.now() })
  nextTries.delete(id)
}
/** The photo is on the server; now the AI has it. */
export function runSent(id: string): void {
  const run = runs.get(id)
  if (run) runs.set(id, { ...run, step: 'ai' })
}
export const runEnded = (id: string): void => void runs.delete(id)

export const menuStarted = (id: string): void => void menus.set(id, Date.now())
export const menuEnded = (id: string): void => void menus.delete(id)
export const menuSince = (id: string): number | null => menus.get(id) ?? null

export function nextTryAt(id: string, at: number | null): void {
  if (at === null) nextTries.delete(id)
  else nextTries.set(id, at)
}

export const readingStep = (id: string): ScanStep => ({ step: 'read', since: readings.get(id) ?? null })
export const aiStep = (id: string): ScanStep => runs.get(id) ?? { step: 'ai', since: null }

const unreachable = (network: NetworkStatus) => (network === 'server-down' ? 'server' : 'offline')

export const readingWait = (network: NetworkStatus): ScanWait => ({
  wait: 'read',
  cause: unreachable(network),
  nextTry: null,
})

export const aiWait = (
  { id, aiError }: Pick<ScanSummary, 'id' | 'aiError'>,
  network: NetworkStatus,
): ScanWait =>
  network === 'online' && aiError === 'slow'
    ? { wait: 'ai', cause: 'slow', nextTry: nextTries.get(id) ?? null }
    : { wait: 'ai', cause: unreachable(network), nextTry: null }

/** The time from or to which its seconds are counted; null when it shows none. */
export const countedTime = (activity: ScanActivity | null): number | null =>
  activity && (isStep(activity) ? activity.since : activity.nextTry)

/** Rounded up; null when there is none or it has passed. */
export function secondsUntil(at: number | null, now: number): number | null {
  const seconds = at === null ? 0 : Math.ceil((at - now) / 1000)
  return seconds > 0 ? seconds : null
}
