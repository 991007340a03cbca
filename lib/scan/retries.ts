import { nextTryAt } from './activity'

const DELAYS_S = [5, 15, 30, 60, 120, 300]

/** For each scan how often it was tried in vain. */
const waiting = new Map<string, { tries: number; timer: ReturnType<typeof setTimeout> }>()

/** Calls `work` later, and later still after each further failure. */
export function retryLater(id: string, work: () => void): void {
  const last = waiting.get(id)
  clearTimeout(last?.timer)
  const tries = last ? last.tries + 1 : 0
  const delay = DELAYS_S[Math.min(tries, DELAYS_S.length - 1)]! * 1000
  const timer = setTimeout(() => {
    nextTryAt(id, null)
    work()
  }, delay)
  waiting.set(id, { tries, timer })
  nextTryAt(id, Date.now() + delay)
}

/** The next failure begins anew. */
export function retryDone(id: string): void {
  nextTryAt(id, null)
  clearTimeout(waiting.get(id)?.timer)
  waiting.delete(id)
}
