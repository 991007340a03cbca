import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setSetting } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { createZoomHint } from './zoom-hint'

beforeEach(async () => {
  await openTestDatabase()
  setSetting('scan_zoom_coach', '0')
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

const open = (zoom = 1) => {
  const hint = createZoomHint()
  hint.update(true, 'pinyin', zoom)
  return hint
}

test('a card tells three times how to zoom, then a line does', () => {
  expect([open(), open(), open(), open()].map(({ get }) => get())).toEqual(['card', 'card', 'card', 'line'])
})

test('after the first zoom there are no more hints for a photo, and only lines for others', () => {
  const hint = open()
  hint.update(true, 'pinyin', 2)
  expect(hint.get()).toBeNull()
  hint.update(true, 'meanings', 1)
  expect(hint.get()).toBeNull()
  expect(open().get()).toBe('line')
})

test('a touch takes the card away but not the line, and both go by themselves', () => {
  const [card, second, third, line] = [open(), open(), open(), open()]
  card!.touch()
  line!.touch()
  expect([card, line].map((hint) => hint!.get())).toEqual([null, 'line'])
  vi.advanceTimersByTime(5000)
  expect([second, line].map((hint) => hint!.get())).toEqual(['card', null])
  vi.advanceTimersByTime(3000)
  expect(third!.get()).toBeNull()
})

test('each kind of labels has one hint, which ends when all labels fit', () => {
  const hint = open()
  hint.update(false, 'pinyin', 1.04)
  expect(hint.get()).toBeNull()
  hint.update(true, 'meanings', 1)
  expect(hint.get()).toBe('card')
  hint.update(false, 'words', 1)
  hint.update(true, 'pinyin', 1)
  expect(hint.get()).toBeNull()
})
