import { expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { ensureStrokesTable } from '@/lib/database/strokes'
import { drawableChars } from './write-tiles'

test('only characters with a whole drawing are asked for', async () => {
  const db = await openTestDatabase()
  ensureStrokesTable()
  const line = [
    [0, 0],
    [9, 9],
  ]
  const rows = {
    一: JSON.stringify({ strokes: ['M0 0'], medians: [line] }),
    二: JSON.stringify({ strokes: ['M0 0', 'M9 9'], medians: [line] }),
    三: '{"strokes":',
    四: 'null',
  }
  for (const row of Object.entries(rows)) db.run('INSERT INTO strokes (char, data) VALUES (?, ?)', row)
  expect(drawableChars('一二三四五AA制')).toEqual(['一'])
})
