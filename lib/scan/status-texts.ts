import { formatElapsed } from '@/lib/translation/jobs'
import { secondsUntil, type ScanActivity } from './activity'

// What the screens say of a scan's state.

const STEP_LABELS = { read: 'Reading', send: 'Sending the photo', ai: 'Improving with AI' }

interface Failure {
  short: string
  long: string
}

const FAILURES: Record<string, Failure> = {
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
}
const OTHER_FAILURE: Failure = {
  short: 'AI is unavailable right now',
  long: "AI can't check this photo right now. Your words and the photo are fine; try again later.",
}

export const aiFailure = (code: string | null): Failure =>
  (code !== null && Object.hasOwn(FAILURES, code) && FAILURES[code]) || OTHER_FAILURE

type Step = Extract<ScanActivity, { step: string }>

export const stepLabel = ({ step }: Step): string => STEP_LABELS[step]

/** "Reading… 4s". */
export const stepText = (activity: Step, now: number): string =>
  activity.since === null
    ? `${stepLabel(activity)}…`
    : `${stepLabel(activity)}… ${formatElapsed(now - activity.since)}`

/** "next try in 42s". */
export function nextTryText(nextTry: number | null, now: number): string | null {
  const seconds = secondsUntil(nextTry, now)
  return seconds === null ? null : `next try in ${formatElapsed(seconds * 1000)}`
}
