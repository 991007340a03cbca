import type { LngLat } from '@/platform/map-view'
import {
  atLeast,
  fitCamera,
  kindZoom,
  MAX_OPEN_ZOOM,
  mercY,
  unmercY,
  viewOf,
  WORLD_VIEW,
  worldSize,
  type CameraTarget,
  type MapCamera,
  type PaddedFrame,
} from './camera'
import type { MapIndex, MapIndexEntry } from './map-index'
import type { MapNames } from './preferences'
import type { TileLayer } from './tiles'

export interface PlaceNames {
  zh: string
  py: string
  en: string
}

/** The place that the map was opened on, as it is marked there. */
export interface MapFocus extends PlaceNames {
  entry: string
  area: boolean
  river: boolean
  lake: boolean
  /** Where its pin stands, if it is a point. */
  pin: LngLat | null
  /** Where its name stands. */
  at: LngLat | null
  /** The layer of the tiles that has its line. */
  line: TileLayer | null
  /** The area around a point. */
  within: string | null
}

export function focusFor(entry: string, index: MapIndex, names: PlaceNames) {
  const place = entry && Object.hasOwn(index.where, entry) ? index.where[entry] : undefined
  if (!place) return null
  const area = index.areas.includes(entry)
  const river = index.rivers.includes(entry)
  const pin = area || river || place.b ? null : (place.c ?? null)
  const around = place.in && place.in !== entry && index.areas.includes(place.in) ? place.in : null
  const focus: MapFocus = {
    entry,
    area,
    river,
    lake: !area && !river && place.k === 'a' && !!place.b,
    pin,
    at: place.c ?? null,
    line: place.ln ?? null,
    within: pin && around,
    zh: names.zh,
    py: names.py,
    en: names.en,
  }
  const camera: CameraTarget = place.b
    ? { bounds: atLeast(place.b) }
    : { center: place.c ?? WORLD_VIEW.center, zoom: kindZoom(place) }
  return { focus, camera }
}

/** The view of a place in a small picture. */
export function stillCamera(place: MapIndexEntry, width: number, height: number): MapCamera {
  if (!place.b) return { center: place.c ?? WORLD_VIEW.center, zoom: kindZoom(place) - 1.2 }
  const { center, zoom } = fitCamera(
    atLeast(place.b),
    width,
    height,
    Math.round(Math.min(width, height) * 0.12),
  )
  return { center, zoom: Math.min(zoom, MAX_OPEN_ZOOM) }
}

const isHan = (char: string) => /[\u3400-\u9fff\uf900-\ufaff]/.test(char)

const FIRST_LINE = 15
const FURTHER_LINES = 12
const LONGEST_LINE = 180

interface Size {
  width: number
  height: number
}

/** About how large the chip with a place's name is. */
export function pillSize(focus: PlaceNames, names: MapNames): Size {
  const lines = (['zh', 'py', 'en'] as const).filter((key) => names[key] && focus[key])
  let width = 0
  let height = 0
  lines.forEach((key, i) => {
    const size = i === 0 ? FIRST_LINE : FURTHER_LINES
    const length = [...focus[key]].reduce((sum, char) => sum + size * (isHan(char) ? 1 : 0.56), 0)
    width = Math.max(width, Math.min(length, LONGEST_LINE))
    height += size * 1.2 * Math.max(1, Math.ceil(length / LONGEST_LINE))
  })
  return { width: width + 34, height: height + 14 }
}

/** Shifts a view so that the chip with the place's name isn't cut off. */
export function pillRoom(
  target: CameraTarget,
  at: LngLat | null,
  chip: Size,
  pinned: boolean,
  frame: PaddedFrame,
): CameraTarget {
  if (!at) return target
  const { center, zoom } = viewOf(target, frame)
  const scale = worldSize(zoom)
  const x = frame.width / 2 + ((at[0] - center[0]) / 360) * scale
  const y = frame.height / 2 + (mercY(at[1]) - mercY(center[1])) * scale
  // beside its pin, or around the place
  const [left, right] = pinned ? [x - 10, x + 7 + chip.width] : [x - chip.width / 2, x + chip.width / 2]
  const dx = shiftInto(left, right, frame.left, frame.width - frame.right)
  const dy = shiftInto(y - chip.height / 2, y + chip.height / 2, frame.top, frame.height - frame.bottom)
  if (Math.abs(dx) < 1 && Math.abs(dy) < 1) return target
  return { center: [center[0] + (dx / scale) * 360, unmercY(mercY(center[1]) + dy / scale)], zoom }
}

function shiftInto(low: number, high: number, start: number, end: number): number {
  if (low < start) return low - start
  return high > end ? Math.min(high - end, low - start) : 0
}
