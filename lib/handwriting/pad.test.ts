import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getSetting } from '@/lib/database/connection'
import { emit } from '@/lib/events'
import type { InkReading } from '@/platform/scan-ocr'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { left, level, right, testModel } from '@/tests/fixtures/handwriting'
import { createPad } from './pad'
import { getRecentCharacters, recordHandwritingPick } from './recent-picks'

const phone = vi.hoisted(() => ({ available: false, readInk: vi.fn() }))
vi.mock('@/platform/scan-ocr', () => ({ deviceReader: phone }))
vi.mock('./load-model', () => ({
  loadedHandwritingModel: () => testModel,
  loadHandwritingModel: async () => testModel,
}))

beforeAll(openTestDatabase)

let pending: string[]
let pad: ReturnType<typeof createPad>
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => setTimeout(draw, 16))
  vi.stubGlobal('cancelAnimationFrame', clearTimeout)
  phone.available = false
  pending = []
  pad = createPad({ onPending: (ch) => pending.push(ch), onPick() {} })
})
const nextFrame = () => vi.advanceTimersByTime(16)
const matches = () => pad.get().matches.map(({ ch }) => ch)

test('strokes of one frame are recognised together, and Delete goes back to what was found before', () => {
  pad.addStroke(level)
  nextFrame()
  expect(matches()[0]).toBe('一')
  pad.addStroke(left)
  pad.addStroke(right)
  nextFrame()
  expect(matches()[0]).toBe('大')
  pad.removeStroke()
  pad.removeStroke()
  expect(matches()[0]).toBe('一')
  pad.removeStroke()
  expect(pending).toEqual(['一', '大', '一', ''])
})

test('our own candidates wait a moment for those of the phone', async () => {
  phone.available = true
  const slow = new Promise<InkReading[]>((answer) => setTimeout(answer, 500, [{ ch: '十', p: 5 }]))
  phone.readInk.mockReturnValue(slow)
  pad.addStroke(level)
  nextFrame()
  expect(matches()).toEqual([])
  vi.advanceTimersByTime(300)
  expect(matches()[0]).toBe('一')
  await vi.runAllTimersAsync()
  expect(matches()[0]).toBe('十')
})

test('a pad that was closed types nothing more', () => {
  pad.addStroke(level)
  pad.close()
  vi.runAllTimers()
  expect(pending).toEqual([])
})

test('the latest picks are offered again, and go with the rest of what the user did', () => {
  for (const ch of ['大', '人', '大']) {
    pad.pick(ch)
    pad.pick('一') // a double tap
    vi.advanceTimersByTime(400)
  }
  expect(pad.get().recent.map(({ ch }) => ch)).toEqual(['大', '人'])
  vi.runAllTimers()
  expect(getSetting('handwriting_recent')).toBe('["大","人"]')
  recordHandwritingPick('十')
  emit('data-cleared')
  vi.runAllTimers()
  expect(getSetting('handwriting_recent')).toBe('["大","人"]')
  expect(getRecentCharacters()).toEqual(['大', '人'])
})
