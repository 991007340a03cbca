import { expect, test } from 'vitest'
import { frontHeight, previewZoom, type FrontRow } from './card-preview'

const word: FrontRow[] = [
  { look: 'hanzi', text: '习惯' },
  { look: 'pinyin', text: 'xíguàn' },
]
const withExample: FrontRow[] = [...word, { look: 'exZh', text: '我习惯早起。' }]

test.each([
  [word, 1, 74, 0.8],
  [withExample, 1, 116, 0.75],
  [withExample, 0.85, 105, 0.8],
])('the preview is as large as its height allows', (rows, fontScale, height, zoom) => {
  expect(previewZoom(rows, fontScale)).toBe(zoom)
  expect(frontHeight(rows, zoom, fontScale)).toBe(height)
})
