import type { LineString, Position } from 'geojson'
import { extentOf, insideOf, project, smooth, type Box } from './geometry'
import { MAX_ZOOM, type MapContents } from './layers'
import {
  byPlacement,
  createSpaces,
  findRoom,
  kindOf,
  lengthAlong,
  type Label,
  type Space,
} from './name-boxes'
import type { PlaceName } from './names'
import type { Area } from './sources'

/** The zooms at which one looks for countries and provinces by their names. */
const ZOOMS: Record<string, number[]> = { c: [3, 4, 5], r: [4, 5, 6] }
/** The names of countries fade from here on, but for small ones. */
const FADING = 6
/** A name can move to one of so many places each way. */
const GRID = 20
/** In what is smaller than this, in pixels, a name has nowhere to go. */
const NARROW = 40
/** So far in pixels a name moves at most to be seen at one more zoom. */
const FAR = 60
/** What it costs as much to have a name on one side of its point, to let it leave its area and to make towns wait. */
const COSTS = { aside: 0.15, outside: 0.15, town: 0.05 }

/** About half the height of a name along a line. */
const LETTER = 9

const isArea = ({ properties: { k } }: Label) => k === 'c' || k === 'r'

const showsIn = ({ properties: { k, mz } }: Label, { tileZoom }: Space) =>
  Number(mz) <= tileZoom && (k !== 'c' || Number(mz) >= 5 || tileZoom < FADING)

/**
 * The names of countries and provinces are placed last and would rarely find room: they step aside for what is there
 * before them, and towns that would cover them wait. Tells what names cover then.
 */
export function makeRoom(map: MapContents): Space[] {
  const labels = [...(map.layers.labels as Label[])].sort(byPlacement)
  const isTown = (label: Label) => kindOf(label) === 'town'
  const placeAll = (some: Label[]) => {
    const spaces = createSpaces()
    for (const space of spaces)
      for (const label of some) if (showsIn(label, space)) findRoom(label, space)?.forEach(space.take)
    return spaces
  }

  const spaces = placeAll(labels.filter((label) => !isArea(label) && !isTown(label)))
  takeRanges(map, spaces)
  const townNames = placeAll(labels.filter(isTown))
  const areaNames = spaces.map((): Box[] => [])
  const shapeAround = shapesOf(map)
  for (const name of labels.filter(isArea)) {
    const shape = shapeAround(name)
    if (shape) moveTo(bestSpot(name, shape, spaces, townNames), name, map)
    spaces.forEach((space, i) => {
      const boxes = (showsIn(name, space) && findRoom(name, space)) || []
      boxes.forEach(space.take)
      areaNames[i]!.push(...boxes)
    })
  }

  const others = labels.filter((label) => !isArea(label))
  const all = createSpaces()
  all.forEach((space, i) => {
    areaNames[i]!.forEach(space.kept.take)
    for (const label of others) {
      const boxes = (showsIn(label, space) && findRoom(label, space)) || []
      if (isTown(label) && space.tileZoom <= MAX_ZOOM && !boxes.every(space.kept.isFree)) {
        label.properties.mz = space.tileZoom + 1
        label.from = Math.min(MAX_ZOOM, space.tileZoom + 1)
      } else boxes.forEach(space.take)
    }
  })
  takeRanges(map, all)
  return all
}

/** The names of mountains run along the middle of their lines. */
function takeRanges({ layers }: MapContents, spaces: Space[]) {
  for (const { properties, geometry } of layers.ranges)
    for (const space of spaces.filter(({ tileZoom }) => Number(properties.mz) <= tileZoom)) {
      const step = (LETTER * 360) / (512 * 2 ** space.zoom)
      const line = smooth((geometry as LineString).coordinates, step)
      const half = lengthAlong(properties as unknown as PlaceName) / LETTER / 2
      const middle = line.length / 2
      for (const at of line.slice(Math.max(0, middle - half), middle + half)) {
        const [x, y] = project(space.zoom, at)
        space.take([x - LETTER, y - LETTER, x + LETTER, y + LETTER])
      }
    }
}

interface Shape {
  box: Box
  holds: (at: Position) => boolean
}

/** The country or province that a name stands in. */
function shapesOf({ layers }: MapContents) {
  const shapes = layers.areas.map(({ properties: { e, k }, geometry }) => ({
    e,
    k,
    box: extentOf(geometry as Area),
    holds: insideOf(geometry as Area),
  }))
  return ({ properties, geometry }: Label): Shape | undefined =>
    shapes.find(({ e, k, holds }) => e === properties.e && k === properties.k && holds(geometry.coordinates))
}

function moveTo(at: Position, name: Label, { where }: MapContents): void {
  name.geometry = { type: 'Point', coordinates: at }
  const place = where[String(name.properties.e)]
  if (place?.k === name.properties.k) place!.c = [Number(at[0]!.toFixed(2)), Number(at[1]!.toFixed(2))]
}

function bestSpot(name: Label, { box, holds }: Shape, spaces: Space[], towns: Space[]): Position {
  const [west, south, east, north] = box
  const from = name.geometry.coordinates
  const zooms = ZOOMS[String(name.properties.k)]!
  const looks = spaces.filter(({ tileZoom }) => zooms.includes(tileZoom))
  const costOf = (at: Position) => {
    const [x0, y0] = project(looks[0]!.zoom, from)
    const [x1, y1] = project(looks[0]!.zoom, at)
    let cost = (Math.hypot(x1 - x0, y1 - y0) / FAR) ** 2
    for (const look of looks) {
      const [own] = findRoom(name, look, at) ?? []
      if (!own) {
        cost++
        continue
      }
      const [x] = project(look.zoom, at)
      if (Math.abs((own[0] + own[2]) / 2 - x) > 1) cost += COSTS.aside
      if (!towns[spaces.indexOf(look)]!.isFree(own)) cost += COSTS.town
      for (const x of [own[0], own[2]])
        if (!holds([(x * 360) / (512 * 2 ** look.zoom) - 180, at[1]!])) cost += COSTS.outside
    }
    return cost
  }
  const [left] = project(looks[2]!.zoom, [west, south])
  const [right] = project(looks[2]!.zoom, [east, south])
  if (right - left < NARROW) return from

  const steps = Array.from({ length: GRID }, (_, i) => (i + 0.5) / GRID)
  const spots = steps
    .flatMap((x) => steps.map((y) => [west + x * (east - west), south + y * (north - south)]))
    .filter(holds)
  return [from, ...spots]
    .map((at) => ({ at, cost: costOf(at) }))
    .reduce((best, each) => (each.cost < best.cost ? each : best)).at
}
