import type { Point, Position } from 'geojson'
import { project, type Box } from './geometry'
import { DEEPEST_NAMES, type DrawnFeature } from './layers'

export type Label = DrawnFeature<Point>

interface Look {
  /** By zoom. */
  sizes: number[]
  /** Where a name can stand, the best place first, and how far from its point. */
  sides: string
  aside: number
  padding: number
  /** What its sign covers on each side of the point. */
  sign?: number
}

/**
 * About how the style draws the names at points, in the order in which they take their places. Those of areas have more
 * room than they need: they are to find it for certain.
 */
const KINDS = {
  city: { sizes: [2, 12, 6, 15, 9, 17], sides: 'right left below above', aside: 0.55, padding: 2, sign: 9 },
  m: { sizes: [4, 11.5, 8, 14], sides: 'right left below above', aside: 0.6, padding: 2, sign: 7 },
  town: {
    sizes: [3, 10.5, 6, 12.5, 9, 14.5],
    sides: 'right left below above',
    aside: 0.55,
    padding: 2,
    sign: 6,
  },
  k: { sizes: [3, 11.5, 7, 14], sides: 'below above right left', aside: 0.7, padding: 3, sign: 8 },
  a: { sizes: [3, 11.5, 7, 14], sides: 'on below above', aside: 0.7, padding: 3 },
  e: { sizes: [2, 11, 5, 13.5, 8, 15], sides: 'on below above', aside: 0.8, padding: 4 },
  s: { sizes: [0, 10, 3, 11.5, 6, 13.5, 8, 15], sides: 'on below above', aside: 0.8, padding: 4 },
  china: { sizes: [1, 15, 3, 20, 5, 17, 7, 20], sides: 'on below above right left', aside: 0.9, padding: 9 },
  c: { sizes: [1, 11, 3, 14, 5, 17, 7, 20], sides: 'on below above right left', aside: 0.9, padding: 9 },
  r: { sizes: [1, 10, 3, 12, 5, 15, 7, 19], sides: 'on below above right left', aside: 0.9, padding: 9 },
} satisfies Record<string, Look>
type Kind = keyof typeof KINDS
const ORDER = Object.keys(KINDS)

/**
 * The zooms for which names are placed: two between one whole zoom and the next, where tiles change and with them the
 * names that there are.
 */
const LOOKS = Array.from({ length: DEEPEST_NAMES + 1 }, (_, zoom) => [zoom + 0.2, zoom + 0.6]).flat()

const SMALL = 0.8
const LINE = 1.1

export function kindOf({ properties: { k, cn, tier, cap } }: DrawnFeature): Kind {
  if (k === 't') return Number(tier) <= 2 || Number(cap) >= 1 ? 'city' : 'town'
  return cn ? 'china' : (k as Kind)
}

export const byPlacement = (a: Label, b: Label) =>
  ORDER.indexOf(kindOf(a)) - ORDER.indexOf(kindOf(b)) || Number(a.properties.r) - Number(b.properties.r)

function sizeAt(stops: number[], zoom: number): number {
  let next = 0
  while (next < stops.length && stops[next]! < zoom) next += 2
  if (next === 0) return stops[1]!
  if (next === stops.length) return stops.at(-1)!
  const [z0, size0, z1, size1] = stops.slice(next - 2) as [number, number, number, number]
  return size0 + ((size1 - size0) * (zoom - z0)) / (z1 - z0)
}

/** In parts of the size of the text. */
function pinyinWidth(pinyin: string): number {
  const widthOf = (letter: string) => {
    if (/[ijl' ]/.test(letter)) return 0.27
    if (/[cfrstz]/.test(letter)) return 0.44
    return /[A-Zm]/.test(letter) ? 0.68 : 0.6
  }
  const letters = [...pinyin.normalize('NFD').replace(/[\u0300-\u036f]/g, '')]
  return letters.reduce((sum, letter) => sum + widthOf(letter), 0)
}

/** How long a name along a line is, in pixels. */
export const lengthAlong = ({ zh, py }: { zh: string; py: string }, size = 13.5) =>
  size * (1.06 * zh.length + 0.9 + 1.06 * pinyinWidth(py))

/** The places that a name at a point can take when it shows Chinese and pinyin, the first being the best: pixels of a zoom. */
function placesFor(label: Label, zoom: number, at: Position): Box[] {
  const { sizes, sides, aside, padding } = KINDS[kindOf(label)]
  const size = sizeAt(sizes, zoom)
  const { zh, py } = label.properties
  const width = (size * Math.max(String(zh).length, pinyinWidth(String(py)) * SMALL)) / 2
  const height = (size * LINE * (1 + SMALL)) / 2
  const [x, y] = project(zoom, at)
  return sides.split(' ').map((side) => {
    const dx = side === 'right' ? 1 : side === 'left' ? -1 : 0
    const dy = side === 'below' ? 1 : side === 'above' ? -1 : 0
    const [cx, cy] = [x + dx * (width + aside * size), y + dy * (height + aside * size)]
    return [cx - width - padding, cy - height - padding, cx + width + padding, cy + height + padding]
  })
}

const overlap = (a: Box, b: Box) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3]

const CELL = 256

function createCover() {
  const cells = new Map<string, Box[]>()
  function* around([west, north, east, south]: Box) {
    for (let x = Math.floor(west / CELL); x <= east / CELL; x++)
      for (let y = Math.floor(north / CELL); y <= south / CELL; y++) yield `${x}/${y}`
  }
  return {
    isFree(box: Box): boolean {
      for (const cell of around(box)) if (cells.get(cell)?.some((other) => overlap(box, other))) return false
      return true
    },
    take(box: Box) {
      for (const cell of around(box)) {
        const boxes = cells.get(cell)
        if (boxes) boxes.push(box)
        else cells.set(cell, [box])
      }
    },
  }
}

/** What is covered at a zoom, and what of it is kept for the names of areas, which are placed last. */
const createSpace = (zoom: number) => ({
  zoom,
  tileZoom: Math.floor(zoom),
  ...createCover(),
  kept: createCover(),
})
export type Space = ReturnType<typeof createSpace>

export const createSpaces = (): Space[] => LOOKS.map(createSpace)

/** What a name and its sign cover where the renderer would put them; nothing when there is no room. */
export function findRoom(label: Label, space: Space, at = label.geometry.coordinates): Box[] | undefined {
  const { sign }: Look = KINDS[kindOf(label)]
  const [x, y] = project(space.zoom, at)
  const signs: Box[] = sign ? [[x - sign, y - sign, x + sign, y + sign]] : []
  const name = signs.every(space.isFree) && placesFor(label, space.zoom, at).find(space.isFree)
  return name ? [name, ...signs] : undefined
}
