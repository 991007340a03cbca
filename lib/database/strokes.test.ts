import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDevLogs } from '@/lib/dev-log'
import { getMeta } from './meta'
import { ensureStrokesTable, getStrokeData, hasStrokeData, seedStrokes, type StrokesSource } from './strokes'

const drawing = { s: ['M 0 0 L 9 9'], m: [[[0, 0] as [number, number], [9, 9] as [number, number]]] }

const source = (version: string, sizes: number[]): StrokesSource => ({
  version,
  totalChars: sizes.reduce((sum, size) => sum + size),
  shardCount: sizes.length,
  loadShard: async (i) =>
    Object.fromEntries(
      Array.from({ length: sizes[i]! }, (_, n) => [String.fromCodePoint(0x4e00 + i * 3000 + n), drawing]),
    ),
})

beforeAll(async () => {
  await openTestDatabase()
  ensureStrokesTable()
})

test('writes every character once per version and counts them', async () => {
  const reports: number[] = []
  const run = () => seedStrokes((done) => reports.push(done), source('v1', [2100, 100]))
  await run()
  await run()
  expect(reports).toEqual([2048, 2100, 2200])
  expect(getStrokeData('一')).toEqual({ strokes: drawing.s, medians: drawing.m })
  expect(hasStrokeData(String.fromCodePoint(0x4e00 + 2099))).toBe(true)
  expect([getStrokeData('好'), hasStrokeData('好')]).toEqual([null, false])
})

test('a failure is logged, and the next start tries again', async () => {
  const next = source('v2', [10])
  await seedStrokes(undefined, { ...next, loadShard: () => Promise.reject(new Error('unreadable')) })
  expect(getDevLogs()[0]?.message).toBe('Failed to seed strokes: unreadable')
  expect(getMeta('strokes_version')).toBe('v1')
  await seedStrokes(undefined, next)
  expect(getMeta('strokes_version')).toBe('v2')
})
