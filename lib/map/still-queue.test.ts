import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { touchEnded, touchStarted } from './activity'
import { setMapOpen } from './map-state'
import { queueStill, type StillPriority, type StillWant } from './still-queue'

const made: string[] = []
const ask = (key: string, priority: StillPriority = 'now', want: StillWant = {}) =>
  queueStill(
    key,
    async () => {
      made.push(key)
      return key
    },
    priority,
    want,
  )

beforeEach(() => void vi.useFakeTimers())
afterEach(async () => {
  setMapOpen(false)
  touchEnded()
  await vi.advanceTimersByTimeAsync(10_000)
  made.length = 0
})

test('two who want one picture cause one, and the most urgent comes first', async () => {
  touchStarted()
  const both = [ask('list', 'ahead'), ask('page'), ask('page', 'open'), ask('popup')]
  await vi.advanceTimersByTimeAsync(5000)
  expect(made).toEqual([])
  touchEnded()
  await vi.advanceTimersByTimeAsync(5000)
  expect(made).toEqual(['page', 'popup', 'list'])
  expect(await Promise.all(both)).toEqual(['list', 'page', 'page', 'popup'])
})

test('nothing is made while the map is open, nor for somebody who has left', async () => {
  let isWanted = true
  setMapOpen(true)
  const gone = ask('gone', 'open', { wanted: () => isWanted })
  void ask('covered', 'open', { inFront: () => false })
  void ask('shown')
  await vi.advanceTimersByTimeAsync(5000)
  isWanted = false
  setMapOpen(false)
  await vi.advanceTimersByTimeAsync(5000)
  expect([made, await gone]).toEqual([['shown', 'covered'], null])
})

test('a picture that fails leaves the next its turn', async () => {
  const failed = queueStill('bad', () => Promise.reject(new Error('no picture')), 'now', {})
  const next = ask('next')
  await vi.advanceTimersByTimeAsync(5000)
  expect([await failed, await next]).toEqual([null, 'next'])
})
