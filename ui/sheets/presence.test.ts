import { expect, test } from 'vitest'
import { absent, nextPresence, type Phase, type PresenceSignal } from './presence'

const cases: [
  story: string,
  signals: PresenceSignal[],
  phase: Phase,
  dismissed: boolean,
  timesShown: number,
][] = [
  ['shown', ['show', 'settled', 'ended'], 'open', false, 1],
  ['closed by the user', ['show', 'settled', 'ended', 'dismiss', 'ended'], 'closed', true, 1],
  ['closed by the caller', ['show', 'settled', 'ended', 'hide', 'ended'], 'closed', false, 1],
  [
    'closed by the user, then by the caller',
    ['show', 'settled', 'dismiss', 'hide', 'ended'],
    'closed',
    true,
    0,
  ],
  [
    'closed by the caller, then by the user',
    ['show', 'settled', 'hide', 'dismiss', 'ended'],
    'closed',
    false,
    0,
  ],
  ['closed by the user before it appeared', ['show', 'dismiss', 'settled'], 'closed', true, 0],
  ['closed by the caller before it appeared', ['show', 'hide', 'settled'], 'closed', false, 0],
  ['called back on its way out', ['show', 'settled', 'ended', 'dismiss', 'show', 'ended'], 'open', false, 1],
  ['called back before it had arrived', ['show', 'settled', 'hide', 'show', 'ended'], 'open', false, 1],
  ['dismissed while closed', ['dismiss'], 'closed', false, 0],
]

test.each(cases)('%s', (_, signals, phase, dismissed, timesShown) => {
  let presence = absent
  let shown = 0
  for (const signal of signals) {
    const next = nextPresence(presence, signal)
    if (next.shown && !presence.shown) shown++
    presence = next
  }
  expect([presence.phase, presence.dismissed, shown]).toEqual([phase, dismissed, timesShown])
})
