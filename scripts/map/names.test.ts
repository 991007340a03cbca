import type { Polygon } from 'geojson'
import { expect, test } from 'vitest'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { createMap } from './layers'
import { locateMeanings } from './meanings'
import { namePlaces } from './names'
import { addPlaces } from './places'
import { makeRoom } from './room'
import type { City, MapData } from './sources'

const square = (west: number, south: number, size: number): Polygon => ({
  type: 'Polygon',
  coordinates: [
    [
      [west, south],
      [west + size, south],
      [west + size, south + size],
      [west, south + size],
      [west, south],
    ],
  ],
})

const entry = (simplified: string, ...definitions: string[]) =>
  ({ simplified, traditional: simplified, pinyin: 'X', type: 'proper noun', definitions }) as BuiltEntry

const city = (zh: string, en: string, a3: string, at: [number, number], more: Partial<City> = {}) => ({
  properties: { zh, en, a3, pop: 1e5, rank: 4, z: 5, ...more },
  geometry: { type: 'Point' as const, coordinates: at },
})

const countries = { ESP: 'Spain', VEN: 'Venezuela', USA: 'United States', IND: 'India', AUS: 'Australia' }
const data = (cities: MapData['cities']) =>
  ({
    countries: {
      items: Object.entries(countries).map(([a3, en]) => ({
        properties: { a3, en },
        geometry: square(0, 0, 0),
      })),
    },
    provinces: {
      items: [
        { properties: { a3: 'USA', en: 'Oregon', zh: '俄勒冈' }, geometry: square(0, 0, 9) },
        { properties: { a3: 'USA', en: 'New York', zh: '纽约州' }, geometry: square(20, 0, 9) },
      ],
    },
    wall: [],
    urban: [],
    lakes: [],
    ranges: [],
    seas: [],
    landFeatures: [],
    peaks: [],
    landmarks: [],
    cities,
  }) as unknown as MapData

function draw(cities: MapData['cities'], entries: BuiltEntry[]) {
  const map = createMap()
  const all = data(cities)
  const known = [...entries, entry('长城', 'Great Wall')]
  addPlaces(map, all, namePlaces(known, new Set()), new Map(), locateMeanings(known, all))
  return map
}

const places: Record<string, [a3: string, longitude: number]> = {
  Spain: ['ESP', -4],
  Venezuela: ['VEN', -68],
  Oregon: ['USA', 5],
  'New York': ['USA', 25],
  India: ['IND', 78],
  Australia: ['AUS', 118],
}

test.each([
  [['Valencia', 'Spain'], ['Venezuela', 'Spain'], 'Spain'],
  [['Salem', 'capital of Oregon', 'Salem, city in India'], ['India', 'Oregon'], 'Oregon'],
  [['Albany', 'New York'], ['Australia', 'Oregon', 'New York'], 'New York'],
  [['Santiago'], ['Spain', 'India'], 'Spain'],
  [['Olympia (in Spain)'], ['Oregon'], undefined],
  [['Charlotte (name)'], ['New York'], undefined],
  [['Albany-on-Don'], ['New York'], undefined],
  [['Bernard Montgomery (1887–1976), British field marshal'], ['Oregon'], undefined],
  [['(name) Victoria', '(place name) Victoria (in India)'], ['Australia', 'India'], 'India'],
])('%j belongs to the first place that it names: %j', (definitions, where, owner) => {
  const en = /Valencia|Salem|Albany|Santiago|Olympia|Charlotte|Montgomery|Victoria/.exec(
    definitions.join(),
  )![0]
  const cities = where.map((name) => city('甲', en, places[name]![0], [places[name]![1], 5]))
  const names = draw(cities, [entry('甲', ...definitions)]).layers.labels
  const owners = names.filter(({ properties }) => properties.e).map(({ geometry }) => geometry)
  expect(owners).toEqual(owner ? [{ type: 'Point', coordinates: [places[owner]![1], 5] }] : [])
  expect(new Set(names.map(({ properties }) => properties.key)).size).toBe(names.length)
})

test('the name of a country steps aside for a large city, and only a town that would cover it waits', () => {
  const map = draw(
    [
      city('甲', 'Large', 'ESP', [10, 10], { pop: 5e6, z: 2 }),
      ...Array.from({ length: 100 }, (_, i) =>
        city('乙', 'Town', 'ESP', [(i % 10) * 2, Math.floor(i / 10) * 2]),
      ),
    ],
    [entry('甲', 'Large'), entry('乙', 'Town'), entry('国', 'Country')],
  )
  const name = { zh: '国', py: 'Guó', en: 'Country', e: '国', key: '国' }
  map.add('areas', { e: '国', k: 'c' }, square(0, 0, 20))
  map.addName(name, [10, 10], { k: 'c', r: 10, mz: 0 })
  makeRoom(map)

  const labels = map.layers.labels
  const country = labels.find(({ properties }) => properties.k === 'c')!
  const [x = 0, y = 0] = (country.geometry as { coordinates: number[] }).coordinates
  expect([x, y]).not.toEqual([10, 10])
  expect(Math.hypot(x - 10, y - 10)).toBeLessThan(8)
  const zooms = labels
    .filter(({ properties }) => properties.zh === '乙')
    .map(({ properties }) => Number(properties.mz))
  const waiting = zooms.filter((zoom) => zoom > Math.min(...zooms)).length
  expect(waiting).toBeGreaterThan(0)
  expect(waiting).toBeLessThan(20)
})
