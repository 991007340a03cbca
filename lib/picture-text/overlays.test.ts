import { expect, test } from 'vitest'
import { bandFractions, measuredBands, refineFrame, withBands } from './glyph-bands'
import { layoutLabels, PINYIN_LABELS, type Measure } from './labels'
import { lineFrame } from './line-frame'
import { contrast, flowText, layoutPatches, patchColours, type Rgb } from './patches'
import type { DisplayLine, Quad } from './records'

/** Characters of 40 × 40 pixels in a row. */
const frameOf = (count: number, y = 0) =>
  lineFrame(
    Array.from({ length: count }, (_, i): Quad => {
      const [left, right] = [i * 40, i * 40 + 40]
      return [
        [left, y],
        [right, y],
        [right, y + 40],
        [left, y + 40],
      ]
    }),
  )!
const measure: Measure = (text, size) => text.length * size * 0.6

const lineOf = (index: number, words: string[], more: Partial<DisplayLine> = {}): DisplayLine => {
  let at = 0
  return {
    index,
    text: words.join(''),
    words: words.map((t) => ({ s: at, e: (at += t.length), t, py: 'pīnyīn' })),
    en: null,
    hidden: false,
    fixed: false,
    ...more,
  }
}

test.each([
  ['dark on light', 240, 20],
  ['light on dark', 30, 230],
])('bands hug the ink, %s', (_, ground, ink) => {
  const frame = frameOf(4)
  // Ink from 10 to 30, with a gap of one row; the third character is blank
  const sample = (x: number, y: number) =>
    y >= 10 && y <= 30 && Math.round(y) !== 20 && x % 40 > 5 && x % 40 < 35 && Math.floor(x / 40) !== 2
      ? ink
      : ground
  const bands = bandFractions(frame, refineFrame(frame, sample))
  for (const [top, bottom] of bands) {
    expect(top).toBeCloseTo(0.25, 1)
    expect(bottom).toBeCloseTo(0.78, 1)
  }
  expect(withBands(frame, bands).height).toBeCloseTo(21, -0.5)
})

test('beside many letters a character keeps its own height', () => {
  const isInk = (x: number, y: number) => y <= 34 && y >= (x > 160 ? 4 : 14)
  const bands = measuredBands(frameOf(6), 'WiFi密码', (x, y) => (isInk(x, y) && x % 40 > 22 ? 20 : 240))
  expect(bands[0]![0]).toBeCloseTo(14 / 40, 1)
  expect(bands[4]![0]).toBeCloseTo(4 / 40, 1)
})

test('a stroke that stands apart belongs to its character, ink of the line above does not', () => {
  const bandOf = (isInk: (y: number) => boolean) =>
    measuredBands(frameOf(2), '2元', (x, y) => (x % 40 > 22 && isInk(y) ? 20 : 240))[1]!
  const [top, bottom] = bandOf((y) => Math.abs(y - 9) < 2 || (y > 18 && y < 32))
  expect([top, bottom]).toEqual([expect.closeTo(8 / 40, 1), expect.closeTo(32 / 40, 1)])
  expect(bandOf((y) => y < 3 || (y > 14 && y < 38))[0]).toBeCloseTo(14 / 40, 1)
})

test('beside many characters a few letters are covered up to their tops', () => {
  // The first letter is a tall one
  const tops = [12, 20, 20, 8, 8, 8]
  const isInk = (x: number, y: number) => x % 40 > 5 && y >= tops[Math.floor(x / 40)]! && y <= 32
  const bands = measuredBands(frameOf(6), 'Exi出口门', (x, y) => (isInk(x, y) ? 20 : 240))
  expect(bands[2]![0]).toBeLessThan(12 / 40)
})

test('without ink, or with bands of other lines, a fixed share is cut off', () => {
  const frame = frameOf(2)
  expect(
    bandFractions(
      frame,
      refineFrame(frame, () => 200),
    ),
  ).toEqual([
    [0.13, 0.88],
    [0.13, 0.88],
  ])
  expect(withBands(frame, [[0, 1]]).height).toBeCloseTo(30)
})

test('labels never overlap in their row, and small characters have none', () => {
  const line = lineOf(0, ['一', '二', '三', '四', '五五五五'])
  const layout = (scale: number) =>
    layoutLabels([line], [frameOf(8)], ({ words }, i) => words[i]!.py, scale, measure, PINYIN_LABELS)
  expect(layout(0.2)).toEqual({ labels: [], isPartial: true })
  const { labels, isPartial } = layout(1)
  expect(isPartial).toBe(false)
  expect(labels.length).toBeGreaterThan(2)
  for (const [above, row] of [true, false].map(
    (above) => [above, labels.filter(({ anchor }) => anchor[1] < 0 === above)] as const,
  ))
    row.slice(1).forEach((label, i) => {
      const last = row[i]!
      const gap = label.anchor[0] - label.width / 2 - (last.anchor[0] + last.width / 2)
      expect(gap, above ? 'above' : 'below').toBeGreaterThanOrEqual(1.99)
    })
})

test('a text flows over its lines as large as it fits, and never loses a word', () => {
  const text = 'Please keep the park clean'
  const { parts, size } = flowText(text, [100, 60], 20, measure)
  expect(parts.join(' ')).toBe(text)
  expect(measure(parts[0]!, size)).toBeLessThanOrEqual(100.001)
  expect(flowText(text, [1, 1], 20, measure).parts.join(' ').trim()).toBe(text)
})

test('a unit is painted over all its lines, unless one of them was lifted', () => {
  const lines = [lineOf(0, ['你好']), lineOf(1, ['世界']), lineOf(2, ['出口'], { en: 'Exit' })]
  const frames = [frameOf(2), frameOf(2, 60), frameOf(2, 120)]
  const units = [{ lines: [0, 1], en: 'Hello world' }]
  const texts = (lifted: number[]) =>
    layoutPatches(lines, frames, new Set(lifted), measure, units).map(({ text }) => text)
  expect(texts([])).toEqual(['Hello', 'world', 'Exit'])
  expect(texts([1])).toEqual(['Exit'])
})

test.each([[[255, 255, 255]], [[20, 90, 50]], [[128, 128, 128]], [[200, 30, 30]]] as Rgb[][])(
  'text on a patch of the colour %s can be read',
  (colour) => {
    const { fill, ink } = patchColours([colour])
    const rgb = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16)) as Rgb
    expect(contrast(rgb(fill), rgb(ink))).toBeGreaterThan(4.4)
  },
)
