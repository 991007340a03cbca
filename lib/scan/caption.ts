import { hasChinese } from '@/lib/picture-text/words'
import { readingStep, readingWait } from './activity'
import { AI_STATES, type Moment } from './states'
import { stepCaption, type Caption } from './status-texts'
import type { OcrState, Scan } from './store'

const UNREAD: Record<Exclude<OcrState, 'done'>, (scan: Scan, moment: Moment) => Caption> = {
  run: ({ id }, { now }) => stepCaption(readingStep(id), now),
  pending: (_, { network }) => ({
    text: readingWait(network).cause === 'server' ? 'Waiting for the server' : 'Waiting for a connection',
    isWarning: true,
    isRetry: true,
  }),
  failed: () => ({ text: "Couldn't read this photo", isWarning: true, isRetry: true }),
}

/** What stands below the photo of a scan. */
export function captionOf(scan: Scan, moment: Moment): Caption {
  if (scan.ocrState !== 'done') return UNREAD[scan.ocrState](scan, moment)
  if (!scan.ocr || !hasChinese(scan.ocr))
    return { text: 'No Chinese text found. Try rotating it.', isWarning: true }
  return AI_STATES[scan.aiState].caption(scan, moment)
}
