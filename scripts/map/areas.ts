import { dash, extentOf, middleOf } from './geometry'
import { MAX_ZOOM, type MapContents } from './layers'
import type { NamePlace } from './names'
import type { MapData } from './sources'

/** Governed on their own, or by nobody who is undisputed: regions, not countries. */
const REGIONS = new Set(['TWN', 'HKG', 'MAC'])
const SPECIAL_REGIONS = new Set(['HKG', 'MAC'])

/** City and province in one word: the map shows them as cities. */
const CITY_PROVINCES = new Set(['北京', '上海', '天津', '重庆'])

/** Countries whose provinces are large enough to be drawn early. */
const WIDE_COUNTRIES = new Set(['CHN', 'USA', 'CAN', 'AUS', 'BRA', 'RUS', 'IND', 'ARG', 'MEX', 'KAZ'])

const ENGLISH: Record<string, string> = { 'Inner Mongol': 'Inner Mongolia', Xizang: 'Tibet' }

/** Provinces whose name means another place first. */
const OWN_WORDS: Record<string, string> = { 维多利亚: '维多利亚州' }

/** Where names of provinces stand whose middle is another country, water or a neighbour's name. */
const NAME_SPOTS: Record<string, [number, number]> = {
  内蒙古: [113.5, 43.2],
  甘肃: [101.2, 38.6],
  河北: [115.3, 38.2],
  夏威夷: [-155.6, 19.6],
  阿拉斯加: [-152, 64.5],
  佛罗里达: [-81.7, 28.2],
  路易斯安那: [-92.4, 31],
  密歇根: [-84.7, 43.3],
  纽约州: [-75.3, 43],
  加利福尼亚: [-120, 37.2],
  四川: [101.4, 31.2],
}

/** Countries and provinces. Tells the word of each country by its code. */
export function addAreas(map: MapContents, data: MapData, name: NamePlace): Map<string, string | undefined> {
  const words = new Map<string, string | undefined>()
  const china = name('中国', 'China', 'c').e
  for (const { properties: country, geometry } of data.countries.items) {
    const { a3, zh, en, at, rank, z } = country
    const k = REGIONS.has(a3) ? 'r' : 'c'
    // disputed or uninhabited: an area without a name
    if (!zh) {
      map.add('areas', { k }, geometry)
      continue
    }
    const named = name(zh, en, k)
    map.add('areas', { e: named.e, k }, geometry)
    words.set(a3, named.e)
    const isSpecial = SPECIAL_REGIONS.has(a3)
    const mz = isSpecial ? 4.5 : a3 === 'CHN' ? 0 : Math.max(0, Math.min(MAX_ZOOM, z - 1.3))
    map.addName(named, at, {
      k,
      r: rank * 10,
      mz,
      sar: isSpecial ? 1 : undefined,
      cn: a3 === 'CHN' ? 1 : undefined,
    })
    const within = isSpecial ? china : k === 'r' ? undefined : named.e
    if (map.place(named, { b: extentOf(geometry), c: at, k, in: within })) map.areas.add(named.e!)
  }

  const counts = new Map<string, number>()
  for (const { properties } of data.provinces.items)
    counts.set(properties.a3, (counts.get(properties.a3) ?? 0) + 1)
  for (const [a3, count] of counts) {
    if (count < 2 || a3 === 'HKG' || a3 === 'TWN') continue
    const lines = data.provinces.bordersWithin((province) => province.a3 === a3)
    const from = WIDE_COUNTRIES.has(a3) ? 2 : count > 40 ? 5 : 4
    if (lines.coordinates.length) map.add('prov', {}, lines, from)
  }
  for (const { properties, geometry } of data.provinces.items) {
    const { zh, a3 } = properties
    if (!zh) continue
    const named = name(zh, ENGLISH[properties.en] ?? properties.en, 'r', { preferred: OWN_WORDS[zh] })
    map.add('areas', { e: named.e, k: 'r' }, geometry, 2)
    if (CITY_PROVINCES.has(zh)) continue
    const b = extentOf(geometry)
    const c = NAME_SPOTS[zh] ?? middleOf(b)
    const isChinese = a3 === 'CHN'
    map.addName(named, c, { k: 'r', r: isChinese ? 45 : 60, mz: isChinese ? 3 : 4 }, 2)
    if (map.place(named, { b, c, k: 'r', in: words.get(a3) })) map.areas.add(named.e!)
  }
  return words
}

/** Where countries meet. What isn't settled is dashed, in its shape: the style draws all borders in one stroke. */
export function addBorders(map: MapContents, { borders }: MapData): void {
  for (const { properties, geometry } of borders) {
    if (!properties.open) {
      map.add('borders', {}, geometry)
      continue
    }
    for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
      const length = ((zoom === MAX_ZOOM ? 3 : 5) * 360) / (512 * 2 ** zoom)
      map.add('borders', {}, dash(geometry, length), zoom, zoom)
    }
  }
}
