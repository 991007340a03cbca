import { afterEach, expect, test, vi } from 'vitest'
import { clearDevLogs, devLog, devWarn, errorMessage, getDevLogs } from './dev-log'

afterEach(() => {
  vi.useRealTimers()
  clearDevLogs()
})

test('keeps the newest 100 entries, newest first, with the UTC time', () => {
  vi.useFakeTimers({ now: new Date('2026-03-01T08:05:09+08:00') })
  for (let i = 0; i < 100; i++) devLog(`entry ${i}`)
  devWarn('latest')

  const logs = getDevLogs()
  expect(logs).toHaveLength(100)
  expect(logs[0]).toEqual({ time: '00:05:09', level: 'warn', message: 'latest' })
  expect(logs[99]?.message).toBe('entry 1')

  clearDevLogs()
  expect(logs).toHaveLength(0)
})

test('the text that isn’t JSON is not quoted', () => {
  for (const text of ['I have', '{"a": I have "it"', '["I have']) {
    let thrown: unknown
    try {
      JSON.parse(text)
    } catch (error) {
      thrown = error
    }
    expect(errorMessage(thrown)).toMatch(/JSON/)
    expect(errorMessage(thrown)).not.toContain('have')
  }
})
