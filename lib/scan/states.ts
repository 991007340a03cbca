import { counted } from '@/lib/counted'
import { aiCoverage } from '@/lib/picture-text/words'
import type { NetworkStatus } from '@/lib/server/network'
import { formatElapsed } from '@/lib/translation/jobs'
import { aiStep, aiWait, readingStep, readingWait, type ScanActivity, type ScanWait } from './activity'
import { MAX_LINES } from './sent-lines'
import { aiFailure, nextTryText, stepCaption, stepLabel, type Caption } from './status-texts'
import type { AiState, OcrState, Scan } from './store'
import type { ScanSummary } from './summaries'

// What each state of a scan means: how it goes on, and what is said of it.

/**
 * What is being done, or waited for. A state that has such an activity goes on after a restart, and ends when its user
 * leaves.
 */
type Activity = (scan: Pick<ScanSummary, 'id' | 'aiError'>, network: NetworkStatus) => ScanActivity

const READING: Record<OcrState, Activity | null> = {
  run: ({ id }) => readingStep(id),
  pending: (_, network) => readingWait(network),
  done: null,
  failed: null,
}

/** What the texts depend on besides the scan. */
export interface Moment {
  network: NetworkStatus
  photosBack: boolean
  now: number
}

/** What the AI can be asked to do. "improve" and "rerun" take another photo of the day. */
export interface AiAction {
  does: 'improve' | 'rerun' | 'retry'
  title: string
  /** For screen readers, which don't see where it stands. */
  label: string
}

export interface RunEnd {
  text: string
  isGood: boolean
}

interface StateOfAi {
  activity: Activity | null
  /** Below the photo. */
  caption: (scan: Scan, moment: Moment) => Caption
  /** In the scan's own sheet. */
  details: (scan: Scan, moment: Moment) => string
  action: (scan: Scan, photosBack: boolean) => AiAction | null
  /** For somebody who looks at the photo while a run of the AI leads to this state. */
  runEnd: (scan: Scan, network: NetworkStatus) => RunEnd | null
}

const IMPROVE: AiAction = { does: 'improve', title: 'Improve', label: 'Improve with AI' }
const titleOf = ({ title }: Scan) => title || 'Photo'

/** Of the AI that improves what was read. */
export const AI_STATES: Record<AiState, StateOfAi> = {
  off: {
    activity: null,
    caption: (scan) => ({ text: titleOf(scan), action: 'improve' }),
    details: () => 'Not used',
    action: () => IMPROVE,
    runEnd: () => null,
  },
  run: {
    activity: ({ id }) => aiStep(id),
    caption: ({ id }, { now }) => stepCaption(aiStep(id), now),
    details({ id }, { now }) {
      const step = aiStep(id)
      return step.since === null ? stepLabel(step) : `${stepLabel(step)}, ${formatElapsed(now - step.since)}`
    },
    action: () => null,
    runEnd: () => null,
  },
  wait: {
    activity: aiWait,
    caption(scan, { network, now }) {
      const { cause, nextTry } = aiWait(scan, network)
      if (cause === 'server') return { text: `${titleOf(scan)} · AI waits for the server` }
      if (cause === 'offline') return { text: `${titleOf(scan)} · AI waits for a connection` }
      const slow = `${titleOf(scan)} · Slow connection, `
      const patient = 'AI keeps trying'
      return { text: slow + (nextTryText(nextTry, now) ?? patient), spoken: slow + patient }
    },
    details(scan, { network, now }) {
      const { cause, nextTry } = aiWait(scan, network)
      if (cause === 'slow') return `Slow connection, ${nextTryText(nextTry, now) ?? 'trying again'}`
      return cause === 'server' ? 'Waits for the server' : 'Waits for a connection'
    },
    action: () => ({ does: 'retry', title: 'Try now', label: 'Try AI now' }),
    runEnd: (scan, network) => ({ text: WAITS[aiWait(scan, network).cause], isGood: false }),
  },
  done: {
    activity: null,
    caption: (scan) => ({ text: titleOf(scan), isImproved: scan.ai !== null }),
    details: resultText,
    action: () => ({ does: 'rerun', title: 'Run again', label: 'Run AI again' }),
    // Another run that failed leaves the result of the one before
    runEnd({ ai, aiError }) {
      if (aiError) return { text: aiFailure(aiError).short, isGood: false }
      const fixes = fixCount(ai)
      const fixed = fixes > 0 ? ` · fixed ${counted(fixes, 'character')}` : ''
      return { text: `Improved with AI${fixed}`, isGood: true }
    },
  },
  failed: {
    activity: null,
    caption(scan, { photosBack }) {
      if (scan.aiError !== 'limit')
        return { text: aiFailure(scan.aiError).short, isWarning: true, action: 'try-again' }
      const title = titleOf(scan)
      return photosBack ? { text: title, action: 'improve' } : { text: `${title} · No photos left today` }
    },
    details({ aiError }, { photosBack }) {
      if (aiError !== 'limit') return "Couldn't check it"
      return photosBack ? 'Not used' : 'No photos left today'
    },
    action({ aiError }, photosBack) {
      if (aiError !== 'limit') return { does: 'retry', title: 'Try again', label: 'Try AI again' }
      return photosBack ? IMPROVE : null
    },
    runEnd: ({ aiError }) => ({ text: aiFailure(aiError).short, isGood: false }),
  },
}

const WAITS: Record<ScanWait['cause'], string> = {
  slow: 'Slow connection. AI keeps trying',
  server: 'Server down. AI will run when it is back',
  offline: 'No connection. AI will run when you are back online',
}

/** The characters that the AI corrected. A line that it dropped had at least one. */
export const fixCount = (ai: Scan['ai']): number =>
  (ai?.lines ?? []).reduce((sum, line) => sum + (line ? (line.keep ? line.fixes : 1) : 0), 0)

function resultText({ ocr, ai }: Scan): string {
  const fixes = fixCount(ai)
  const fixed = fixes > 0 ? `fixed ${counted(fixes, 'misread character')}` : null
  const { done, total } = ocr && ai?.overLimit ? aiCoverage(ocr, ai) : { done: 0, total: 0 }
  if (done === total) return `Checked, ${fixed ?? 'nothing to fix'}`
  const translated = `Translated ${done} of ${total} lines`
  return `${translated}${fixed ? `, ${fixed}` : ''}. AI takes up to ${MAX_LINES} lines per photo.`
}

export const readingGoesOn = (state: OcrState): boolean => READING[state] !== null
export const aiGoesOn = (state: AiState): boolean => AI_STATES[state].activity !== null

/** Null for a scan that is at rest. */
export function scanActivity(
  scan: Pick<ScanSummary, 'id' | 'ocrState' | 'aiState' | 'aiError'>,
  network: NetworkStatus,
): ScanActivity | null {
  const activity = scan.ocrState === 'done' ? AI_STATES[scan.aiState].activity : READING[scan.ocrState]
  return activity && activity(scan, network)
}
