import { expect, test } from 'vitest'
import { charAt, lineFrame, nearestBoundary, underline, wordPolygon } from './line-frame'
import type { DisplayLine, OcrLine, Point, Quad } from './records'
import { mergeLines, toPhotoLines, wholeLines } from './region-lines'
import { rotatePoint, unrotatePoint } from './rotation'
import { dragRange, moveRange, rangeText, readingOrder, searchText, type TextRange } from './selection'
import { emptyTap, previewTapToPicture, wordTargets } from './taps'

/** Characters of 10 × 10 pixels from x, y on. */
const quads = (count: number, x = 0, y = 0): Quad[] =>
  Array.from({ length: count }, (_, i) => {
    const left = x + i * 10
    return [
      [left, y],
      [left + 10, y],
      [left + 10, y + 10],
      [left, y + 10],
    ]
  })

const shown = (index: number, text: string): DisplayLine => ({
  index,
  text,
  words: [{ s: 0, e: [...text].length, t: text, py: '' }],
  en: null,
  hidden: false,
  fixed: false,
})

const ocrLine = (text: string, x = 0, y = 0): OcrLine => {
  const chars = quads([...text].length, x, y)
  return { text, score: 1, box: [chars[0]![0], chars.at(-1)![1], chars.at(-1)![2], chars[0]![3]], chars }
}

test('a frame runs along its line, also when that slants', () => {
  expect(lineFrame(quads(1))).toMatchObject({ origin: [5, 5], chars: [[-5, 5, -5, 5]], height: 10, angle: 0 })
  const slanting = lineFrame([quads(1)[0]!, quads(1, 30, 30)[0]!])!
  expect(slanting.angle).toBeCloseTo(45)
  const frame = lineFrame(quads(3))!
  expect(wordPolygon(frame, 1, 1)).toBeNull()
  expect(wordPolygon(frame, 1, 2)![2]).toEqual([20, 12.5])
  expect(
    underline(frame, 0, 1)!
      .flat()
      .map((value) => value.toFixed(1)),
  ).toEqual(['0.6', '10.6', '9.4', '10.6'])
  const at = (x: number) => [nearestBoundary(frame, [x, 0]), charAt(frame, [x, 0])]
  expect([-50, 5, 14, 99].map(at)).toEqual([
    [0, 0],
    [0, 0],
    [1, 1],
    [3, 2],
  ])
})

test.each([90, 180, 270, -90, 450])('a point turned by %i degrees finds its way back', (rotation) => {
  const point: Point = [100, 20]
  expect(unrotatePoint(rotatePoint(point, 4000, 3000, rotation), 4000, 3000, rotation)).toEqual(point)
})

// Two columns with two rows each
const texts = ['你好世界', '今天天气', '明天见面', '谢谢你们']
const places: Point[] = [
  [0, 0],
  [100, 2],
  [0, 30],
  [100, 31],
]
const frames = places.map(([x, y]) => lineFrame(quads(4, x, y)))
const lines = texts.map((text, i) => shown(i, text))
const order = readingOrder([lines[3]!, lines[1]!, lines[2]!, lines[0]!], frames)

test('two columns read across, row by row; hidden lines and those without words are left out', () => {
  expect(order).toEqual([0, 1, 2, 3])
  const some = [lines[0]!, { ...lines[1]!, hidden: true }, { ...lines[2]!, words: [] }, lines[3]!]
  expect(readingOrder(some, frames)).toEqual([0, 3])
})

test('wherever an end of a selection is dragged, a character stays selected', () => {
  const isWhole = ({ line, s, e, endLine = line }: TextRange) =>
    order.indexOf(endLine) > order.indexOf(line) ? s < 4 && e > 0 : endLine === line && s < e
  const starts: TextRange[] = [
    { line: 0, s: 1, e: 2 },
    { line: 0, s: 3, e: 1, endLine: 2 },
    { line: 1, s: 0, e: 4, endLine: 3 },
  ]
  for (const start of starts)
    for (const handle of [0, 1] as const)
      for (let x = -50; x <= 200; x += 10)
        for (let y = -50; y <= 100; y += 10) {
          const range = dragRange(start, handle, [x, y], frames, order)
          expect(isWhole(range), JSON.stringify({ start, handle, x, y, range })).toBe(true)
        }
  expect(dragRange(starts[0]!, 1, [120, 44], frames, order)).toEqual({ line: 0, s: 1, e: 2, endLine: 3 })
})

test('selected lines join without a space in Chinese, with one between other words', () => {
  expect(rangeText(texts, { line: 0, s: 2, e: 2, endLine: 2 }, order)).toBe('世界今天天气明天')
  expect(rangeText(['hello', 'world'], { line: 0, s: 0, e: 5, endLine: 1 }, [0, 1])).toBe('hello world')
  expect(searchText(' 卡拉　OK  now ')).toBe('卡拉OK now')
})

test('a tap beside the words means a near one, leaves the selection alone, or clears it', () => {
  const targets = wordTargets(lines, frames)
  const selection = [wordPolygon(frames[0]!, 0, 1)!]
  expect(emptyTap([45, 5], 2, targets, selection)).toEqual({ line: 0, word: 0 })
  expect(emptyTap([-11, 5], 2, targets, selection)).toBe('keep')
  expect(emptyTap([-13, 5], 2, targets, selection)).toBe('clear')
  expect(emptyTap([-13, 5], 2, targets, selection, true)).toBe('keep')
  expect(emptyTap([0, 0], 0, targets, [])).toBe('keep')
  const [view, picture] = [
    { width: 300, height: 400 },
    { width: 1200, height: 1200 },
  ]
  expect(previewTapToPicture([150, 200], view, picture)!.at.map(Math.round)).toEqual([600, 600])
  expect(previewTapToPicture([-60, 10], view, picture)).toBeNull()
})

test('lines of a region find their places; cut ones are left out', () => {
  const read = [ocrLine('𠮷祥', 10, 10), { ...ocrLine('你好'), chars: quads(3) }]
  const region = { x: 100, y: 200, width: 400, height: 300 }
  const moved = toPhotoLines(read, region, 2)
  expect(moved.map(({ text, chars }) => [text, chars[0]![0]])).toEqual([['𠮷祥', [120, 220]]])
  const picture = { width: 1000, height: 1000 }
  expect(wholeLines([ocrLine('断', 101, 300), ocrLine('好', 200, 300)], region, picture)).toHaveLength(1)
})

test('a line that an edge of the crop ran through counts as it stands in the whole picture', () => {
  const picture = { width: 400, height: 200 }
  const crop = { x: 40, y: 50, width: 320, height: 100 }
  // The reader leaves out characters that are cut in half, and sometimes takes two columns for one line
  const inCrop = [ocrLine('馆开门', 50, 80), ocrLine('你好', 100, 110)]
  const inPicture = [
    ocrLine('图书馆', 30, 80),
    ocrLine('开门', 60, 80),
    ocrLine('你好', 102, 112),
    ocrLine('再见', 0, 180),
  ]
  const merged = mergeLines(inCrop, inPicture, crop, picture)
  expect(merged.map(({ text }) => text)).toEqual(['你好', '图书馆', '开门', '再见'])
  expect(moveRange({ line: 0, s: 1, e: 3 }, inCrop, merged)).toEqual({ line: 2, s: 0, e: 2 })
  expect(moveRange({ line: 0, s: 0, e: 2, endLine: 1 }, inCrop, merged)).toEqual({
    line: 1,
    s: 2,
    e: 2,
    endLine: 0,
  })
})
