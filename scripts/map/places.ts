import type { Position } from 'geojson'
import { extentOf, isInside } from './geometry'
import { MAX_ZOOM, type MapContents } from './layers'
import type { NamePlace } from './names'
import type { City, MapData } from './sources'

/** Lakes, seas, mountains, deserts, sights and cities. `countryWords` has the word of each country by its code. */
export function addPlaces(
  map: MapContents,
  data: MapData,
  name: NamePlace,
  countryWords: Map<string, string | undefined>,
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

  const cities = [...data.cities].sort((a, b) => weight(a.properties) - weight(b.properties))
  for (const { properties, geometry } of cities) {
    const { zh, en, a3 } = properties
    if (!zh) continue
    // a word that names something larger leaves the city its longer form: 吉林市 beside the province of 吉林
    const isTaken = map.where[zh] && map.where[zh].k !== 'c'
    const city = name(zh, en, 't', isTaken ? `${zh}市` : undefined)
    const { mz, ...look } = cityLook(properties)
    const from = Math.max(0, Math.min(MAX_ZOOM, Math.round(mz)))
    map.addName(city, geometry.coordinates, { k: 't', ...look, mz }, from)
    map.place(city, { c: geometry.coordinates, k: 't', in: countryWords.get(a3) })
  }

  for (const { properties, geometry } of data.landmarks) {
    const { zh, en, z } = properties
    const landmark = name(zh, en, 'm')
    map.addName(landmark, geometry.coordinates, { k: 'm', r: 34 + z, mz: z }, 4)
    map.place(landmark, { c: geometry.coordinates, k: 'm', in: countryAt(geometry.coordinates) })
  }
}

const weight = ({ rank, cap, pop }: City) => rank * 6 - (cap === 1 ? 14 : 0) - Math.log10(pop + 1)

/** How large a city shows, and from which zoom. Those of China come a little earlier than others of their size. */
function cityLook(city: City) {
  const { rank, pop, cap = 0, a3, z } = city
  const tier = rank <= 1 || pop >= 4e6 ? 1 : rank <= 3 || pop >= 2.5e6 ? 2 : rank <= 6 ? 3 : 4
  const isChinese = a3 === 'CHN'
  const headStart = (isChinese ? 0.6 : 0) + (cap === 1 ? 0.4 : 0)
  return {
    tier,
    cap: isChinese || cap === 1 || tier < 3 ? cap : 0,
    r: Number((30 + weight(city) - (isChinese ? 6 : 0)).toFixed(2)),
    mz: Math.max(1.6, Math.min(7, z - 0.7 - headStart)),
  }
}
