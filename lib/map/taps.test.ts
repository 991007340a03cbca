import { expect, test } from 'vitest'
import type { MapFeature } from '@/platform/map-view'
import { pickTap, type TapHits } from './taps'

const feature = (properties: object, ...coordinates: number[]): MapFeature => ({
  properties: { ...properties },
  geometry: { type: 'Point', coordinates },
})
const tap = (hits: Partial<TapHits>, regions = true, zoom = 4, lit?: string) => {
  const pick = pickTap({ onLabel: [], nearLabel: [], under: [], ...hits }, [116, 40], zoom, { regions, lit })
  return pick.kind === 'sea' ? 'sea' : (pick.feature.properties.key ?? pick.feature.properties.e)
}

const near = feature({ key: 'near' }, 116.1, 40)
const far = feature({ key: 'far' }, 118, 40)
const nameless = feature({ key: '' }, 116, 40)
const country = feature({ k: 'c', e: 'country' })
const province = feature({ k: 'r', e: 'province' })
const lake = feature({ key: 'lake', e: 'lake', sz: 1 })

test.each<[string, Partial<TapHits>, string, boolean?]>([
  ['the name itself, also beside a nearer point', { onLabel: [far], nearLabel: [near] }, 'far'],
  ['the nearest name around', { nearLabel: [far, near], under: [country] }, 'near'],
  ['the lake under it', { onLabel: [nameless], under: [country, lake] }, 'lake'],
  ['the province', { under: [country, province] }, 'province'],
  ['the country where provinces are off', { under: [province, country] }, 'country', false],
  ['the sea', { onLabel: [nameless], under: [feature({ key: 'pond', sz: 1 })] }, 'sea'],
])('a tap takes %s', (_, hits, taken, regions) => expect(tap(hits, regions)).toBe(taken))

test('a country’s name takes taps as long as it can be read', () => {
  const hits = { onLabel: [feature({ key: 'China', k: 'c', mz: 1 }, 116, 40)], under: [province] }
  expect([4, 7, 7.5, 8.2].map((zoom) => tap(hits, true, zoom))).toEqual([
    ...['China', 'China', 'province', 'province'],
  ])
  expect(tap(hits, true, 8.2, 'China')).toBe('China')
  const late = feature({ key: 'Monaco', k: 'c', mz: 5 }, 116, 40)
  expect(tap({ onLabel: [late] }, true, 9)).toBe('Monaco')
})
