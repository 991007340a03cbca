import type { ScanActivity } from './activity'
import { aiFailure, nextTryText, stepLabel, stepText } from './status-texts'
import type { Scan } from './store'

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

type Captioned = Pick<Scan, 'title' | 'ocrState' | 'aiState' | 'aiError' | 'ai'>

export function captionOf(
  scan: Captioned,
  activity: ScanActivity | null,
  { hasChinese, photosBack, now }: { hasChinese: boolean; photosBack: boolean; now: number },
): Caption {
  const { ocrState, aiState, aiError } = scan
  const title = scan.title || 'Photo'
  if (activity && 'step' in activity)
    return { text: stepText(activity, now), spoken: stepLabel(activity), isBusy: true }
  if (ocrState === 'pending') {
    const isServer = activity?.cause === 'server'
    const text = isServer ? 'Waiting for the server' : 'Waiting for a connection'
    return { text, isWarning: true, isRetry: true }
  }
  if (ocrState === 'failed') return { text: "Couldn't read this photo", isWarning: true, isRetry: true }
  if (!hasChinese) return { text: 'No Chinese text found. Try rotating it.', isWarning: true }
  if (activity) return waitingCaption(title, activity, now)
  if (aiState === 'failed') {
    if (aiError !== 'limit') return { text: aiFailure(aiError).short, isWarning: true, action: 'try-again' }
    return photosBack ? { text: title, action: 'improve' } : { text: `${title} · No photos left today` }
  }
  if (aiState === 'off') return { text: title, action: 'improve' }
  return { text: title, isImproved: aiState === 'done' && scan.ai !== null }
}

function waitingCaption(title: string, wait: Extract<ScanActivity, { wait: string }>, now: number): Caption {
  if (wait.cause === 'server') return { text: `${title} · AI waits for the server` }
  if (wait.cause === 'offline') return { text: `${title} · AI waits for a connection` }
  const slow = `${title} · Slow connection, `
  const patient = `${slow}AI keeps trying`
  return { text: slow + (nextTryText(wait.nextTry, now) ?? 'AI keeps trying'), spoken: patient }
}
