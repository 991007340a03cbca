import { expect, test, vi } from 'vitest'
import type { InkReading } from '@/platform/scan-ocr'
import type { Drawing } from './drawing'
import { readInk } from './ink-reader'
import { mergeReadings } from './merge-readings'

const phone = vi.hoisted(() => ({ available: true, readInk: vi.fn() }))
vi.mock('@/platform/scan-ocr', () => ({ deviceReader: phone }))

const drawn = (x: number): Drawing => [[[x, 0]]]
const found: InkReading[] = [{ ch: '一', p: 0.9 }]

test('the phone reads one drawing at a time, and of those that wait only the latest', async () => {
  const slow = new Promise<InkReading[]>((answer) => setTimeout(answer, 20, found))
  phone.readInk.mockReturnValueOnce(slow).mockImplementationOnce(() => {
    throw new Error('no ink')
  })
  phone.readInk.mockResolvedValueOnce(found)
  const readings = [1, 2, 3].map((x) => readInk(drawn(x)))
  await expect(readings[1]).resolves.toBeNull()
  await expect(readings[0]).resolves.toBe(found)
  await expect(readings[2]).rejects.toThrow('no ink')
  await expect(readInk(drawn(4))).resolves.toBe(found)
  expect(phone.readInk.mock.calls).toEqual([1, 3, 4].map((x) => [[[x, 0]], 20]))
})

test('a phone without a reader', () => {
  phone.available = false
  expect(readInk(drawn(1))).toBeNull()
})

test('what both have found goes before what one has found', () => {
  const own = [
    { ch: 'A', sim: 1, score: 0.4 },
    { ch: 'B', sim: 1, score: 0.45 },
    { ch: 'C', sim: 1, score: 0.6 },
  ]
  const ink = [
    { ch: 'B', p: 0.9 },
    { ch: 'D', p: 0.8 },
  ]
  expect(mergeReadings(own, ink)).toEqual(['B', 'A', 'D', 'C'])
  expect(mergeReadings(own, [])).toEqual(['A', 'B', 'C'])
  expect(mergeReadings([], [...ink].reverse())).toEqual(['B', 'D'])
})
