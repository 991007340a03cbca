import type { LngLat, MapLayer } from '@/platform/map-view'
import type { Place } from '@/lib/topics/places'
import { BUBBLE_SPOTS } from './bubble-spots'
import { mercY } from './camera'
import type { MapIndex, MapIndexEntry } from './map-index'
import { placeKind } from './taps'
import type { PickKind } from './tiles'

// Photos of famous places stand over them in bubbles. Where one would cover a city, it stands below its place, and
// where it would cover one there, too, it isn't shown at that zoom.

const BUBBLE_KINDS = new Set(['地标', '山', '山脉', '湖泊', '河流', '瀑布', '峡谷', '沙漠', '海洋'])
/** Water is less of a sight than its fame says. */
const PENALTY = 60
const WATER = new Set(['河流', '湖泊', '海洋'])
const UNKNOWN_RANK = 100_000

/** A bubble's picture, in points. */
export const BUBBLE = {
  photo: 40,
  ring: 2,
  tail: 5,
  tailWidth: 10,
  /** Free space around the disc, but for its tail. */
  margin: 4,
  /** Free space beyond the tail's tip. */
  bottom: 1,
  /** Between the place and the picture. */
  lift: 12,
  outer: 44,
  width: 52,
  height: 54,
}

export const BUBBLE_SOURCE = 'bubbles'
export const BUBBLE_LAYER = 'bubbles'
const MAX_ZOOM = 9
/** The map can be zoomed half a step beyond. */
const MAX_SCALE = 2 ** 9.5
const OPEN_END = 99
/** Ends the name of the picture that hangs below its place. */
const DOWN = '-d'

/** A city that bubbles keep clear of. */
export interface BubbleCity {
  at: LngLat
  /** The zoom from which it shows. */
  from: number
  /** How far its mark reaches, in points. */
  dot: number
}

/** The zooms at which a bubble stands on one side of its place. */
export interface BubbleRun {
  from: number
  to: number
  down: boolean
}

export interface MapBubble {
  entry: string
  name: string
  at: LngLat
  thumb: string
  img: string
  /** By fame, from 0. */
  order: number
  runs: BubbleRun[]
  pick: PickKind
}

export interface BubblePicture {
  name: string
  thumb: string
  down: boolean
  entry: string
}

type CityMark = [longitude: number, latitude: number, from: number, mark: number]

/** The build writes the marks together with the map's tiles. */
export function bubbleCities(marks = require('@/assets/maps/city-markers.json') as CityMark[]): BubbleCity[] {
  return marks.map(([longitude, latitude, from, mark]) => ({
    at: [longitude, latitude],
    from: Math.ceil(from),
    dot: mark === 0 ? 7.5 : mark === 2 ? 10.5 : 11.5,
  }))
}

export const thumbName = (file: string): string => `${file.replace(/\.[a-z0-9]+$/i, '')}-t128.webp`

/** Sixteen bubbles at first, and 1.75 times as many at each further zoom. */
export const countZoom = (order: number): number =>
  order < 16 ? 0 : Math.ceil(1 + Math.log((order + 1) / 16) / Math.log(1.75) - 1e-9)

/** A world that is 512 wide: one unit is 2^zoom points. */
const worldPoint = ([longitude, latitude]: LngLat) =>
  [((longitude + 180) / 360) * 512, mercY(latitude) * 512] as const

export function bubbleRuns(at: LngLat, firstZoom: number, cities: BubbleCity[]): BubbleRun[] {
  const [x, y] = worldPoint(at)
  const near = cities
    .map((city) => {
      const [cityX, cityY] = worldPoint(city.at)
      const dx = cityX - x
      return { ...city, dx: dx > 256 ? dx - 512 : dx < -256 ? dx + 512 : dx, dy: cityY - y }
    })
    .filter(({ dx, dy }) => Math.hypot(dx, dy) * 2 ** firstZoom < 200)

  const runs: BubbleRun[] = []
  for (let zoom = firstZoom; zoom <= MAX_ZOOM; zoom++) {
    const scales: Range = [2 ** zoom, zoom === MAX_ZOOM ? MAX_SCALE : 2 ** (zoom + 1)]
    const isFree = (down: boolean) => !near.some((city) => city.from <= zoom && covers(city, scales, down))
    const down = !isFree(false)
    if (down && !isFree(true)) continue
    const last = runs.at(-1)
    if (last?.to === zoom && last.down === down) last.to++
    else runs.push({ from: zoom, to: zoom + 1, down })
  }
  const last = runs.at(-1)
  if (last && last.to > MAX_ZOOM) last.to = OPEN_END
  return runs
}

type Range = [low: number, high: number]

/** Whether a bubble lies over a city at any of the scales. */
function covers({ dx, dy, dot }: { dx: number; dy: number; dot: number }, scales: Range, down: boolean) {
  const { width, height, lift } = BUBBLE
  const side = width / 2 + dot
  const far = lift + height + dot
  const near = lift - dot
  const across = within(scales, dx, [-side, side])
  const [low, high] = within(across, dy, down ? [near, far] : [-far, -near])
  return low < high
}

/** The scales at which an offset lies between two ends. */
function within([low, high]: Range, offset: number, [start, end]: Range): Range {
  if (offset === 0) return start < 0 && end > 0 ? [low, high] : [0, 0]
  const [a, b] = [start / offset, end / offset]
  return [Math.max(low, Math.min(a, b)), Math.min(high, Math.max(a, b))]
}

/** All bubbles, the most famous first. */
export function mapBubbles(places: readonly Place[], index: MapIndex, cities = bubbleCities()): MapBubble[] {
  const fame = ({ rank = UNKNOWN_RANK, kind }: Place) => rank + (WATER.has(kind) ? PENALTY : 0)
  return places
    .flatMap((place) => {
      const file = BUBBLE_KINDS.has(place.kind) && place.photos?.[0]?.file
      const where = Object.hasOwn(index.where, place.entry) && index.where[place.entry]
      const at = where && anchorOf(place.entry, where, index)
      return file && at ? [{ place, at, thumb: thumbName(file) }] : []
    })
    .sort((a, b) => fame(a.place) - fame(b.place) || (a.place.entry < b.place.entry ? -1 : 1))
    .map(({ place: { entry, name }, at, thumb }, order) => ({
      entry,
      name,
      at,
      thumb,
      order,
      img: `bubble-${thumb.slice(0, -'.webp'.length)}`,
      runs: bubbleRuns(at, countZoom(order), cities),
      pick: placeKind(entry, index),
    }))
}

/** A line has no point of its own: only a chosen one. */
function anchorOf(entry: string, { c, k, ln }: MapIndexEntry, { rivers }: MapIndex): LngLat | undefined {
  const isLine = rivers.includes(entry) || !!ln || k === 'v'
  return BUBBLE_SPOTS[entry] ?? (isLine ? undefined : c)
}

/** What has to be drawn: one picture for each side on which a bubble ever stands. */
export const bubblePictures = (bubbles: MapBubble[]): BubblePicture[] =>
  bubbles.flatMap(({ img, thumb, entry, runs }) =>
    [false, true]
      .filter((down) => runs.some((run) => run.down === down))
      .map((down) => ({ name: down ? img + DOWN : img, thumb, down, entry })),
  )

export function bubbleSource(bubbles: MapBubble[]) {
  const features = bubbles.flatMap(({ entry, name, at, img, order, runs, pick }) =>
    runs.map(({ from, to, down }) => ({
      type: 'Feature',
      geometry: { type: 'Point', coordinates: at },
      properties: {
        key: entry,
        e: entry,
        zh: entry,
        en: name,
        pk: pick,
        img: down ? img + DOWN : img,
        d: down ? 1 : 0,
        o: order,
        bz: from,
        tz: to,
      },
    })),
  )
  return { type: 'geojson', data: { type: 'FeatureCollection', features } }
}

/** `ready` are the names of the pictures that the renderer has. */
export function buildBubbleLayer(visible: boolean, ready: string[]): MapLayer {
  const isBelow = ['==', ['get', 'd'], 1]
  return {
    id: BUBBLE_LAYER,
    type: 'symbol',
    source: BUBBLE_SOURCE,
    under: 'lbl-lit',
    filter: [
      'all',
      ['>=', ['zoom'], ['get', 'bz']],
      ['<', ['zoom'], ['get', 'tz']],
      ['in', ['get', 'img'], ['literal', ready.length ? ready : ['#none']]],
    ],
    layout: {
      visibility: visible ? 'visible' : 'none',
      'icon-image': ['get', 'img'],
      'icon-size': 1,
      'icon-anchor': ['case', isBelow, 'top', 'bottom'],
      'icon-offset': ['case', isBelow, ['literal', [0, BUBBLE.lift]], ['literal', [0, -BUBBLE.lift]]],
      'icon-padding': [0, 0, 0, 0],
      'symbol-sort-key': ['get', 'o'],
    },
  }
}
