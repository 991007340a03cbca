import type { Position } from 'geojson'
import type { TileProperties } from '@/lib/map/tiles'
import { groupBy } from '../dictionary/group-by'
import { extentOf, isInside } from './geometry'
import { MAX_ZOOM, type MapContents } from './layers'
import type { LocateMeaning } from './meanings'
import type { NamePlace } from './names'
import type { City, MapData } from './sources'

/** Lakes, seas, mountains, deserts, sights and cities. `countryWords` has the word of each country by its code. */
export function addPlaces(
  map: MapContents,
  data: MapData,
  name: NamePlace,
  countryWords: Map<string, string | undefined>,
  locate: LocateMeaning,
): void {
  const countryAt = (at: Position) => {
    const country = data.countries.items.find(({ geometry }) => isInside(at, geometry))
    return country && countryWords.get(country.properties.a3)
  }

  const wall = name('长城', 'Great Wall', 'm')
  for (const { geometry } of data.wall) map.add('wall', { ...wall }, geometry, 3)
  map.place(wall, {
    b: [98.2, 37.2, 124.5, 42.6],
    c: [116.02, 40.36],
    k: 'm',
    in: countryWords.get('CHN'),
    ln: 'wall',
  })

  for (const { geometry } of data.urban) map.add('urban', {}, geometry, 4)

  const namedLakes = new Set<string>()
  for (const { properties, geometry } of data.lakes) {
    const { zh, en, rank, z, lz, at } = properties
    const from = Math.max(0, Math.floor(z) - 1)
    if (!zh || !en) {
      map.add('lakes', {}, geometry, from)
      continue
    }
    const lake = name(zh, en, 'a')
    map.add('lakes', { e: lake.e, key: lake.key, sz: 1 }, geometry, from)
    if (!at) continue
    if (!namedLakes.has(lake.key))
      map.addName(lake, at, { k: 'a', r: 50 + rank * 5, mz: Math.max(2.6, lz - 1) }, 2)
    namedLakes.add(lake.key)
    map.place(lake, { b: extentOf(geometry), c: at, k: 'a' })
  }

  for (const { properties, geometry } of data.ranges) {
    const range = name(properties.zh, properties.en, 'e')
    const mz = properties.rank <= 1 ? 2 : properties.rank <= 2 ? 3 : 3.4
    map.add('ranges', { ...range, mz: Math.round(mz) }, geometry)
    const middle = geometry.coordinates[geometry.coordinates.length >> 1]!
    map.place(range, { c: middle, k: 'e', in: countryAt(middle), ln: 'ranges' })
  }

  for (const { properties, geometry } of data.seas) {
    const { zh, en, z, ocean, b } = properties
    const sea = name(zh, en, 's')
    const mz = ocean ? 0 : Math.max(1.4, z - 0.6)
    map.addName(sea, geometry.coordinates, { k: 's', sub: ocean && 'ocean', r: ocean ? 1 : 20 + z * 4, mz })
    map.place(sea, { b, c: geometry.coordinates, k: 's' })
  }

  for (const { properties, geometry } of data.landFeatures) {
    const { zh, en, z, rank, kind, b } = properties
    const feature = name(zh, en, 'e')
    const mz = Math.max(2, z - (kind.includes('Island') ? 0 : 0.4))
    map.addName(feature, geometry.coordinates, { k: 'e', r: 40 + rank * 8, mz })
    map.place(feature, { b, c: geometry.coordinates, k: 'e' })
  }

  for (const { properties, geometry } of data.peaks) {
    const { zh, en, z, m } = properties
    const peak = name(zh, en, 'k')
    map.addName(peak, geometry.coordinates, { k: 'k', r: 60 - m / 400, mz: Math.max(3, z - 0.6) })
    map.place(peak, { c: geometry.coordinates, k: 'k', in: countryAt(geometry.coordinates) })
  }

  const marked = countriesWithRegions(data)
  for (const { city, at, ...named } of nameCities(map, data, name, locate)) {
    const { mz, ...look } = cityLook(city, marked.has(city.a3))
    const from = Math.max(0, Math.min(MAX_ZOOM, Math.round(mz)))
    map.addName(named.name, at, { k: 't', ...look, mz }, from)
    map.place(named.name, { c: at, k: 't', in: countryWords.get(city.a3) })
  }

  for (const { properties, geometry } of data.landmarks) {
    const { zh, en, z } = properties
    const landmark = name(zh, en, 'm')
    map.addName(landmark, geometry.coordinates, { k: 'm', r: 34 + z, mz: z }, 4)
    map.place(landmark, { c: geometry.coordinates, k: 'm', in: countryAt(geometry.coordinates) })
  }
}

/** The cities, the most important first. Each word belongs to the one that its meaning names first. */
function nameCities(map: MapContents, { cities }: MapData, name: NamePlace, locate: LocateMeaning) {
  const named = cities
    .filter(({ properties }) => properties.zh)
    .sort((a, b) => weight(a.properties) - weight(b.properties))
    .map(({ properties: city, geometry: { coordinates: at } }) => {
      const { zh = '', en, a3 } = city
      // a word that names something larger leaves the city its longer form: 吉林市 beside the province of 吉林
      const preferred = map.where[zh] && map.where[zh].k !== 'c' ? `${zh}市` : undefined
      return { city, at, name: name(zh, en, 't', { preferred, fits: (word) => locate(word, en, a3, at) }) }
    })
  const byWord = groupBy(named, ({ name: { e } }) => e ?? '')
  const ownerOf = (word: string) => {
    const fit = ({ city, at }: (typeof named)[number]) => locate(word, city.en, city.a3, at) ?? Infinity
    return byWord.get(word)!.reduce((best, each) => (fit(each) < fit(best) ? each : best))
  }
  return named.map((each) => {
    const { e, ...rest } = each.name
    // a country may share its name with its capital: 新加坡
    const isCalledSo = e && (map.where[e]?.n?.[2] ?? rest.en) === rest.en
    const isOwner = isCalledSo && (byWord.get(e)!.length === 1 || ownerOf(e) === each)
    return isOwner ? each : { ...each, name: { ...rest, key: `t:${rest.zh}:${each.at.join()}` } }
  })
}

const weight = ({ rank, cap, pop }: City) => rank * 6 - (cap === 1 ? 14 : 0) - Math.log10(pop + 1)

/** Countries whose capitals of regions are marked however small: their regions are on the map, or it is the only one. */
function countriesWithRegions({ provinces, cities }: MapData): Set<string> {
  const capitals = groupBy(
    cities.filter(({ properties }) => properties.cap),
    ({ properties }) => properties.a3,
  )
  return new Set([
    ...provinces.items.filter(({ properties }) => properties.zh).map(({ properties }) => properties.a3),
    ...[...capitals].filter(([, cities]) => cities.length === 1).map(([a3]) => a3),
  ])
}

const LARGE = 1e6

/** How large a city shows, and from which zoom. Those of China come a little earlier than others of their size. */
function cityLook(city: City, hasRegions: boolean): TileProperties & { r: number; mz: number } {
  const { pop, cap = 0, a3, z } = city
  const isLarge = pop >= LARGE
  const isChinese = a3 === 'CHN'
  const headStart = (isChinese ? 0.6 : 0) + (cap === 1 ? 0.4 : 0)
  return {
    tier: isLarge ? 2 : 3,
    cap: cap === 1 || hasRegions || isLarge ? cap : 0,
    r: Number((30 + weight(city) - (isChinese ? 6 : 0)).toFixed(2)),
    mz: Math.max(1.6, Math.min(7, z - 0.7 - headStart)),
  }
}
