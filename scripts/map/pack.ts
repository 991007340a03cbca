import { createHash } from 'node:crypto'
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Point } from 'geojson'
import type { MapIndex } from '@/lib/map/map-index'
import { PACK_MAGIC, REQUIRED_FILES } from '@/lib/map/pack-file'
import { TILE_LAYERS } from '@/lib/map/tiles'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { addAreas, addBorders } from './areas'
import { drawGlyphs } from './glyphs'
import { drawIcons } from './icons'
import { createMap, MAX_ZOOM, type MapContents, type DrawnFeature } from './layers'
import { mbtiles } from './mbtiles'
import { locateMeanings } from './meanings'
import { namePlaces } from './names'
import { addPlaces } from './places'
import { darkTint, paperTint, rasterTiles, relief } from './raster-tiles'
import { addRivers } from './rivers'
import { makeRoom } from './room'
import { readMapData, type MapData } from './sources'
import { vectorTiles } from './vector-tiles'

const RELIEF = { dark: { opacity: 0.2, contrast: 0.5 }, paper: { opacity: 0.375, contrast: 0.5 } }

export interface PlannedMap {
  contents: MapContents
  data: MapData
  index: MapIndex
}

/** Decides what the map shows, and where: quick beside drawing it. */
export function planMap(entries: BuiltEntry[]): PlannedMap {
  const data = readMapData()
  const named = [
    ...[data.countries.items, data.provinces.items, data.rivers, data.lakes, data.cities],
    ...[data.ranges, data.seas, data.landFeatures, data.peaks, data.landmarks],
  ].flatMap((items) => items.map(({ properties }) => (properties as { zh?: string }).zh ?? ''))
  const name = namePlaces(entries, new Set(named))
  const contents = createMap()
  addBorders(contents, data)
  const countries = addAreas(contents, data, name)
  addPlaces(contents, data, name, countries, locateMeanings(entries, data))
  addRivers(contents, data, name, makeRoom(contents))
  const { where, areas, rivers } = contents
  return { contents, data, index: { relief: RELIEF, where, areas: [...areas], rivers: [...rivers] } }
}

/** Writes the map's pack, with its hash and a copy of its index that can be read without unpacking. Tells its size in MB. */
export async function writeMap(folder: string, { contents, data, index }: PlannedMap, entries: BuiltEntry[]) {
  const raster = async (name: string, picture: typeof relief) => ({
    [`${name}.mbtiles`]: await mbtiles(
      { name, format: 'webp', maxzoom: picture.maxZoom },
      await rasterTiles(picture),
    ),
  })
  const indexText = JSON.stringify(index)
  const vector_layers = TILE_LAYERS.map((id) => ({ id, fields: {}, minzoom: 0, maxzoom: MAX_ZOOM }))
  const files: Record<string, Uint8Array> = {
    ...(await raster('relief', relief)),
    ...(await raster('tint-paper', paperTint)),
    ...(await raster('tint-dark', darkTint)),
    'world.mbtiles': await mbtiles(
      { name: 'world', format: 'pbf', maxzoom: MAX_ZOOM, json: JSON.stringify({ vector_layers }) },
      vectorTiles(contents.layers, data.countries.whole()),
    ),
    'index.json': Buffer.from(indexText),
    ...drawGlyphs(shownCharacters(contents, entries)),
    ...drawIcons(),
  }
  const missing = [
    ...REQUIRED_FILES.filter((name) => !files[name]?.length),
    // water is what the land leaves free
    ...TILE_LAYERS.filter((name) => name !== 'water' && !contents.layers[name].length),
  ]
  if (missing.length) throw new Error(`The map's pack would lack ${missing.join(', ')}`)

  const pack = joinFiles(files)
  writeFileSync(join(folder, 'world-map.bin'), pack)
  writeFileSync(join(folder, 'world-map-index.json'), indexText)
  const version = createHash('sha256').update(pack).digest('hex').slice(0, 16)
  writeFileSync(join(folder, 'world-map-version.json'), JSON.stringify({ version }))
  writeFileSync(join(folder, 'city-markers.json'), JSON.stringify(cityMarkers(contents)))
  return pack.length / 1048576
}

/** Those of all names, also as the dictionary writes them, and whatever letters a translation may have. */
function* shownCharacters({ layers, where }: MapContents, entries: BuiltEntry[]): Generator<string> {
  for (let code = 0x20; code < 0x180; code++) if (code < 0x7f || code > 0xa0) yield String.fromCharCode(code)
  yield* 'ǍǎǏǐǑǒǓǔǕǖǗǘǙǚǛǜǸǹ–—‘’“”…·'
  // a hyphen, as the renderer writes it where a name may run downwards
  yield '︲'
  for (const features of Object.values(layers))
    for (const { properties } of features)
      for (const text of [properties.zh, properties.py, properties.en]) if (text) yield* String(text)
  for (const { id, simplified, pinyin } of entries) if (where[id ?? simplified]) yield* simplified + pinyin
}

/** Where cities show, from which zoom, and as what: photos keep clear of them. */
function cityMarkers({ layers }: MapContents): number[][] {
  const isCity = ({ properties: { k, tier, cap, mz } }: DrawnFeature) =>
    k === 't' && (Number(tier) <= 2 || Number(cap) >= 1) && Number(mz) <= 5
  return layers.labels.filter(isCity).map(({ properties, geometry }) => {
    const [longitude, latitude] = (geometry as Point).coordinates
    return [longitude!, latitude!, Number(properties.mz), Number(properties.cap)]
  })
}

/** All files one after the other, behind a list of them. */
function joinFiles(files: Record<string, Uint8Array>): Buffer {
  const all = Object.entries(files).sort(([a], [b]) => (a < b ? -1 : 1))
  let offset = 0
  const list = all.map(([path, { length }]) => {
    offset += length
    return [path, offset - length, length]
  })
  const header = Buffer.from(JSON.stringify({ files: list }), 'ascii')
  const length = Buffer.alloc(4)
  length.writeInt32LE(header.length)
  return Buffer.concat([Buffer.from(PACK_MAGIC), length, header, ...all.map(([, bytes]) => bytes)])
}
