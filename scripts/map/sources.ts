import { readFileSync } from 'node:fs'
import type { Geometry, LineString, MultiLineString, MultiPolygon, Point, Polygon } from 'geojson'
import { feature, merge, mesh, type Topology } from 'topojson-client'
import { contentFile } from '../dictionary/sources/files'

export type Area = Polygon | MultiPolygon
export type Line = LineString | MultiLineString

export interface Item<Properties, Shape extends Geometry = Point> {
  properties: Properties
  geometry: Shape
}

/** What every name on the map has; the `z` of the files is for tiles of 256 pixels. */
export interface Named {
  zh: string
  en: string
}

export interface Country extends Partial<Named> {
  a3: string
  en: string
  rank: number
  z: number
  at: [number, number]
}

export interface Province extends Partial<Named> {
  a3: string
  en: string
}

export interface City extends Partial<Named> {
  en: string
  a3: string
  pop: number
  rank: number
  z: number
  cap?: 1 | 2
}

type Box = [west: number, south: number, east: number, north: number]

export const mapFile = (name: string) => contentFile(`map/${name}`)

const readJson = (name: string) => JSON.parse(readFileSync(mapFile(name), 'utf8'))

const read = <Properties, Shape extends Geometry = Point>(name: string) =>
  (readJson(`${name}.json`) as { features: Item<Properties, Shape>[] }).features

/** Countries or provinces, which share their borders. */
function readAreas<Properties>(name: string) {
  const topology = readJson(`${name}.topo.json`) as Topology<Properties>
  const all = topology.objects[name]!
  return {
    items: feature(topology, all).features as unknown as Item<Properties, Area>[],
    whole: () => merge(topology, all.geometries),
    /** The lines between areas that both belong to a part of them. */
    bordersWithin: (belongs: (properties: Properties) => boolean) =>
      mesh(
        topology,
        { type: 'GeometryCollection', geometries: all.geometries.filter((area) => belongs(area.properties)) },
        (a, b) => a !== b,
      ),
  }
}

export const readMapData = () => ({
  countries: readAreas<Country>('countries'),
  provinces: readAreas<Province>('provinces'),
  borders: read<{ open?: 1 }, MultiLineString>('borders'),
  rivers: read<Partial<Named> & { rank: number; z: number }, Line>('rivers'),
  lakes: read<Partial<Named> & { rank: number; z: number; lz: number; at?: [number, number] }, Area>('lakes'),
  urban: read<object, Area>('urban'),
  wall: read<object, LineString>('wall'),
  ranges: read<Named & { rank: number }, LineString>('ranges'),
  seas: read<Named & { z: number; ocean?: 1; b?: Box }>('seas'),
  landFeatures: read<Named & { z: number; rank: number; kind: string; b?: Box }>('land-features'),
  peaks: read<Named & { z: number; m: number }>('peaks'),
  landmarks: read<Named & { z: number }>('landmarks'),
  cities: read<City>('cities'),
})

export type MapData = ReturnType<typeof readMapData>
