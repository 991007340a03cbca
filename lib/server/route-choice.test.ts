import { expect, test } from 'vitest'
import { chooseRoute, wantsOther, type ProbeResult } from './route-choice'

const samples = (...ms: number[]): ProbeResult[] =>
  ms.map((ms) => (ms ? { ok: true, ms } : { ok: false, ms: 12_000 }))

// 0 stands for a failed probe
test.each([
  ['primary', [300], [], 'primary'],
  ['primary', [1500], [400], 'relay'],
  ['primary', [1500], [600], 'primary'],
  ['primary', [200, 0, 200], [900], 'relay'],
  ['primary', [0, 0], [300, 0], 'primary'],
  ['relay', [], [0], 'relay'],
  ['relay', [500, 500], [400], 'relay'],
  ['relay', [700, 700, 700], [400], 'primary'],
  ['relay', [701, 701, 701], [400], 'relay'],
  ['relay', [200, 0, 200], [400], 'relay'],
  ['relay', [0, 200], [400, 0], 'primary'],
  ['relay', [200, 0], [400, 0], 'relay'],
  ['relay', [200, 200, 200], [], 'primary'],
] as const)('on the %s, with %j against %j, requests go over the %s', (current, primary, relay, next) => {
  expect(chooseRoute(current, { primary: samples(...primary), relay: samples(...relay) })).toBe(next)
})

test.each([
  [[], false],
  [[300, 900, 5000], false],
  [[1000], true],
  [[200, 0, 200], true],
])('a primary with %j makes the relay worth a probe: %s', (primary, worth) => {
  expect(wantsOther('primary', { primary: samples(...primary), relay: [] })).toBe(worth)
  expect(wantsOther('relay', { primary: samples(...primary), relay: [] })).toBe(true)
})
