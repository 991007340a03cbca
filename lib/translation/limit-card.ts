import { usageSignIn } from './allowance'
import type { TranslateErrorCode } from './errors'
import type { CachedUsage } from './usage'

/** Explains that there are no translations left, and what can be done about it. */
export type LimitCard = {
  reason: 'paused' | 'renewed' | 'used-up'
  title: string
  body: string
  /** What a guest gets by signing in. */
  signIn: string | null
  canRetry: boolean
}

type Situation = {
  error: TranslateErrorCode | null
  signedIn: boolean
  usage: CachedUsage | null
  /** The counts are those of an earlier day. */
  stale: boolean
  /** Such as "5h". */
  resetIn: string | null
}

/** Null for a failure that has nothing to do with the allowance. */
export function limitCard({ error, signedIn, usage, stale, resetIn }: Situation): LimitCard | null {
  const when = resetIn ? `in ${resetIn}` : 'tomorrow'
  if (error === 'ai_paused') {
    return {
      reason: 'paused',
      title: `Translations are paused for ${signedIn ? 'today' : 'guests'}`,
      body: `kavlo is unusually busy today. They come back ${when}.`,
      signIn: signedIn ? null : 'Sign in to keep translating',
      canRetry: false,
    }
  }
  if (error !== 'rate_limited') return null

  if (usage && (stale || usage.translateRemaining > 0)) {
    return {
      reason: 'renewed',
      title: 'Translations are back',
      body: stale ? 'A new day has started.' : `You have ${usage.translateRemaining} left today.`,
      signIn: null,
      canRetry: true,
    }
  }
  const { translateLimit: limit, monthUsed, monthLimit } = usage ?? {}
  if (monthUsed != null && monthLimit != null && monthUsed >= monthLimit) {
    const month = monthLimit.toLocaleString('en-US')
    return {
      reason: 'used-up',
      title: `You've used this month's ${month} translations`,
      body: `Pro includes ${month} a month. Until the 1st you get ${limit} a day, and the next ${limit} come ${when}.`,
      signIn: null,
      canRetry: false,
    }
  }
  const more = usage ? `You get ${limit} more ${when}.` : 'You get more tomorrow.'
  return {
    reason: 'used-up',
    title: usage ? `You've used today's ${limit} translations` : 'Daily limit reached',
    body: `${more} The dictionary, flashcards and your past translations still work.`,
    signIn: signedIn ? null : usageSignIn(true, false),
    canRetry: !usage,
  }
}
