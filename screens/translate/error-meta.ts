import type { TranslateErrorCode } from '@/lib/translation/errors'
import type { IconName } from '@/ui/Icon'

type ErrorMeta = { icon: IconName; title: string; body: string }

const ERRORS: Record<TranslateErrorCode, ErrorMeta> = {
  network: { icon: 'cloud-offline-outline', title: 'No connection', body: 'Check your internet connection.' },
  timeout: {
    icon: 'time-outline',
    title: 'Request timed out',
    body: 'The server took too long to answer.',
  },
  rate_limited: {
    icon: 'hand-left-outline',
    title: 'Daily limit reached',
    body: "You've used all your translations for today.",
  },
  busy: {
    icon: 'hourglass-outline',
    title: 'Still finishing the last one',
    body: 'Another translation is still running.',
  },
  ai_overloaded: {
    icon: 'flash-outline',
    title: 'AI is busy',
    body: 'The AI is overloaded. Wait a moment.',
  },
  ai_paused: {
    icon: 'pause-circle-outline',
    title: 'Translations are paused',
    body: 'kavlo is unusually busy today.',
  },
  ai_rate_limited: { icon: 'hourglass-outline', title: 'Too many requests', body: 'Wait a few seconds.' },
  ai_error: {
    icon: 'warning-outline',
    title: 'AI is unavailable',
    body: "Translation isn't working right now. Try again later.",
  },
  parse_error: {
    icon: 'warning-outline',
    title: 'Unexpected response',
    body: "The AI's answer couldn't be read.",
  },
  server_error: {
    icon: 'alert-circle-outline',
    title: 'Server error',
    body: 'Something went wrong on our end.',
  },
  cancelled: { icon: 'close-circle-outline', title: 'Cancelled', body: 'You cancelled this translation.' },
}

const UNKNOWN: ErrorMeta = {
  icon: 'alert-circle-outline',
  title: 'Translation failed',
  body: "The translation couldn't be finished.",
}

/** How a failure is explained. Other devices may have stored codes that this version doesn't know. */
export const errorMeta = (code: TranslateErrorCode | null): ErrorMeta => (code && ERRORS[code]) || UNKNOWN
