import { expect, test } from 'vitest'
import type { ScanAiLine } from '@/lib/picture-text/records'
import { scanDetails } from './details'
import { AI_STATES } from './states'
import type { Scan } from './store'

const line = (text: string) => ({ text, score: 1, box: [] as never, chars: [] })
const answer = (fixes: number): ScanAiLine => ({ keep: true, text: '出口', fixes, words: [] })
const scanOf = (lines: number, answers: (ScanAiLine | null)[], more: Partial<Scan> = {}): Scan => ({
  id: 'a',
  createdAt: Date.now(),
  rotation: 0,
  imagePath: '',
  thumbPath: '',
  width: 1,
  height: 1,
  ocrState: 'done',
  ocr: { w: 1, h: 1, lines: Array.from({ length: lines }, () => line('出口')) },
  aiState: 'done',
  ai: { title: '', version: '', lines: answers, ...(lines > 200 && { overLimit: lines - 200 }) },
  aiError: null,
  menu: null,
  runId: null,
  title: '',
  ...more,
})
const dropped: ScanAiLine = { ...answer(0), keep: false }
const answers = (count: number, first: ScanAiLine[]) => [
  ...first,
  ...Array.from({ length: count - first.length }, () => answer(0)),
]

test.each([
  [
    scanOf(240, answers(200, [answer(2), dropped])),
    'Translated 200 of 240 lines, fixed 3 misread characters. AI takes up to 200 lines per photo.',
  ],
  [scanOf(2, [answer(0), dropped]), 'Checked, fixed 1 misread character'],
  [scanOf(2, [answer(0), null]), 'Checked, nothing to fix'],
  [scanOf(1, [], { aiState: 'failed', aiError: 'busy' }), "Couldn't check it"],
  [scanOf(1, [], { aiState: 'failed', aiError: 'limit' }), 'No photos left today'],
])('the details tell what the AI did: %#', (scan, text) => {
  const details = scanDetails(scan, [], { network: 'online', photosBack: false, now: 0 })
  expect(Object.fromEntries(details).AI).toBe(text)
})

test.each([
  [scanOf(1, answers(3, [answer(3), dropped, dropped])), 'Improved with AI · fixed 5 characters'],
  [scanOf(1, [answer(0)]), 'Improved with AI'],
  [scanOf(1, [answer(0)], { aiError: 'ai_overloaded' }), 'AI is busy right now'],
  [scanOf(1, [], { aiState: 'wait' }), 'No connection. AI will run when you are back online'],
  [scanOf(1, [], { aiState: 'wait', aiError: 'slow' }), 'Slow connection. AI keeps trying'],
])('a note tells how the AI’s work has ended: %#', (scan, text) => {
  expect(AI_STATES[scan.aiState].runEnd(scan, 'online')?.text).toBe(text)
})
