import { describe, expect, test } from 'vitest'
import { formatPlanEnd, isLow, planAllowance, resetLine, unreachableLine, usageLeft } from './allowance'
import { limitCard } from './limit-card'
import type { CachedUsage } from './usage'

const usage: CachedUsage = {
  translateRemaining: 0,
  translateLimit: 25,
  ocrRemaining: 0,
  ocrLimit: 10,
  tier: 'free',
  resetsAt: '',
  lastFetchedAt: 0,
  monthUsed: null,
  monthLimit: null,
  tierExpiresAt: null,
}

test('counts are unknown, clamped, or full again on a new day', () => {
  expect(usageLeft(null, 'translations', false)).toBeNull()
  expect(usageLeft(usage, 'photos', false)).toBeNull()
  expect(usageLeft({ ...usage, translateRemaining: 30 }, 'translations', false)).toEqual({
    left: 25,
    limit: 25,
  })
  expect(usageLeft(usage, 'translations', true)).toEqual({ left: 25, limit: 25 })
})

test.each([
  [5, 25, true],
  [6, 25, false],
  [1, 3, true],
  [2, 3, false],
  [0, 0, false],
])('%i of %i left is low: %s', (left, limit, low) => expect(isLow({ left, limit })).toBe(low))

test('lines about the plan and the reset', () => {
  expect(planAllowance(25)).toBe('25 translations a day')
  expect(planAllowance(200, 50)).toBe('200 translations and 50 photos a day')
  expect(formatPlanEnd('2026-03-05T12:00:00')).toBe('5 Mar 2026')
  expect([formatPlanEnd(''), formatPlanEnd('soon'), formatPlanEnd(null)]).toEqual([null, null, null])
  expect([resetLine('5h', '08:00'), resetLine('5h'), resetLine(null)]).toEqual([
    'Resets in 5h, at 08:00.',
    'Resets in 5h.',
    'Resets every day.',
  ])
})

test.each([
  [59_999, false, 'Offline. These numbers are from 1m ago.'],
  [3_600_000, false, 'Offline. These numbers are from 1h ago.'],
  [86_400_000, false, 'Offline. These numbers are from 1d ago.'],
  [60_000, true, 'Offline. A new day has started since these were saved.'],
  [null, false, "Offline. The numbers show once you're online."],
])('offline with counts %s ms old', (age, stale, line) =>
  expect(unreachableLine(true, age, stale)).toBe(line),
)

describe('the card of a used up allowance', () => {
  const situation = { error: 'rate_limited' as const, signedIn: false, usage, stale: false, resetIn: '5h' }

  test('offers guests more, and nobody a useless retry', () => {
    expect(limitCard(situation)).toMatchObject({
      title: "You've used today's 25 translations",
      body: 'You get 25 more in 5h. The dictionary, flashcards and your past translations still work.',
      signIn: 'Sign in for 25 a day',
      canRetry: false,
    })
    expect(limitCard({ ...situation, usage: null, signedIn: true })).toMatchObject({
      title: 'Daily limit reached',
      signIn: null,
      canRetry: true,
    })
  })

  test('tells when translations are back', () => {
    expect(limitCard({ ...situation, stale: true })).toMatchObject({
      body: 'A new day has started.',
      canRetry: true,
    })
    expect(limitCard({ ...situation, usage: { ...usage, translateRemaining: 3 } })?.body).toBe(
      'You have 3 left today.',
    )
  })

  test('knows the cap of a month, and pauses', () => {
    const month = { ...usage, monthUsed: 1500, monthLimit: 1500 }
    expect(limitCard({ ...situation, signedIn: true, usage: month })?.title).toBe(
      "You've used this month's 1,500 translations",
    )
    expect(limitCard({ ...situation, error: 'ai_paused' })?.signIn).toBe('Sign in to keep translating')
    expect(limitCard({ ...situation, error: 'ai_overloaded' })).toBeNull()
  })
})
