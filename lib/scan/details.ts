import { counted } from '@/lib/counted'
import type { DisplayLine } from '@/lib/picture-text/records'
import { formatRelativeTime } from '@/lib/relative-time'
import { AI_STATES, type Moment } from './states'
import type { Scan } from './store'

/** "3 hours ago · 17 Dec, 13:05", the way dates are written where the user lives. */
export function takenAt(ms: number): string {
  const date = new Date(ms)
  const isThisYear = date.getFullYear() === new Date().getFullYear()
  const year = isThisYear ? {} : ({ year: 'numeric' } as const)
  const day = date.toLocaleDateString(undefined, { day: 'numeric', month: 'short', ...year })
  const time = date.toLocaleTimeString(undefined, { hour: '2-digit', minute: '2-digit' })
  return `${formatRelativeTime(ms, true)} · ${day}, ${time}`
}

const READ_BY = { device: 'On this phone', server: "On kavlo's server" }

/** What a scan's own sheet says of it. */
export function scanDetails(
  scan: Scan,
  lines: DisplayLine[],
  moment: Moment,
): [name: string, value: string][] {
  const { createdAt, ocrState, ocr } = scan
  const isRead = ocrState === 'done'
  const found = lines.filter(({ hidden, words }) => !hidden && words.length > 0)
  const words = found.reduce((sum, line) => sum + line.words.length, 0)
  return [
    ['Taken', takenAt(createdAt)],
    ['Read', !isRead ? 'Not read yet' : ocr?.source ? READ_BY[ocr.source] : 'Yes'],
    ...(isRead
      ? [['Found', `${counted(found.length, 'line')}, ${counted(words, 'word')}`] as [string, string]]
      : []),
    ['AI', AI_STATES[scan.aiState].details(scan, moment)],
    ['Saved', 'On this phone only, never synced'],
  ]
}
