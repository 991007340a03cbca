import { formatElapsed } from '@/lib/translation/jobs'
import { secondsUntil, type ScanStep } from './activity'
import type { ScanErrorCode } from './server/client'
import type { AiError } from './store'

// What the screens say of a scan's state.

const STEP_LABELS = { read: 'Reading', send: 'Sending the photo', ai: 'Improving with AI' }

interface Failure {
  short: string
  long: string
}

const UNAVAILABLE: Failure = {
  short: 'AI is unavailable right now',
  long: "AI can't check this photo right now. Your words and the photo are fine; try again later.",
}

const FAILURES: Record<ScanErrorCode, Failure> = {
  timeout: {
    short: 'AI took too long',
    long: 'The connection is slow right now. Try again in a moment.',
  },
  network: {
    short: 'No connection, try again later',
    long: 'Connect to the internet and try again.',
  },
  limit: {
    short: 'No photos left today',
    long: "Today's photos read with AI are used up. Tapping words still works without AI, and more photos come tomorrow.",
  },
  ai_overloaded: {
    short: 'AI is busy right now',
    long: 'The AI service is overloaded. Try again in a minute.',
  },
  busy: { short: 'Too many photos at once', long: 'Wait a minute and try again.' },
  unreadable: UNAVAILABLE,
  photo_missing: UNAVAILABLE,
  failed: UNAVAILABLE,
}

export const aiFailure = (error: AiError | null): Failure =>
  (error !== null && error !== 'slow' && FAILURES[error]) || UNAVAILABLE

/** What stands below the photo of a scan. */
export interface Caption {
  text: string
  /** For screen readers, which would read every second of a running time. */
  spoken?: string
  isBusy?: boolean
  isWarning?: boolean
  isImproved?: boolean
  /** A tap reads the photo again. */
  isRetry?: boolean
  action?: 'improve' | 'try-again'
}

export const stepLabel = ({ step }: ScanStep): string => STEP_LABELS[step]

/** "Reading… 4s". */
export function stepCaption(step: ScanStep, now: number): Caption {
  const label = stepLabel(step)
  const time = step.since === null ? '' : ` ${formatElapsed(now - step.since)}`
  return { text: `${label}…${time}`, spoken: label, isBusy: true }
}

/** "next try in 42s". */
export function nextTryText(nextTry: number | null, now: number): string | null {
  const seconds = secondsUntil(nextTry, now)
  return seconds === null ? null : `next try in ${formatElapsed(seconds * 1000)}`
}
