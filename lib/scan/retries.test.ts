import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { secondsUntil } from './activity'
import { retryDone, retryLater } from './retries'
import { scanActivity } from './states'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a photo that doesn’t get through is sent again ever later, and soon again after a success', () => {
  const scan = { id: 'a', ocrState: 'done', aiState: 'wait', aiError: 'slow' } as const
  const failAndWait = () => {
    const work = vi.fn()
    retryLater('a', work)
    const { nextTry } = scanActivity(scan, 'online') as { nextTry: number }
    const seconds = secondsUntil(nextTry, Date.now())!
    vi.advanceTimersByTime(seconds * 1000 - 1)
    expect(work).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    expect(work).toHaveBeenCalledOnce()
    return seconds
  }
  expect(Array.from({ length: 7 }, failAndWait)).toEqual([5, 15, 30, 60, 120, 300, 300])
  retryDone('a')
  expect(failAndWait()).toBe(5)
})
