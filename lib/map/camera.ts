import type { Bounds, LngLat, MapCamera } from '@/platform/map-view'
import type { MapIndexEntry } from './map-index'

export type { MapCamera }

/** Where to look: a camera, or an area that the map fits into its frame. */
export type CameraTarget = MapCamera | { bounds: Bounds }

/** A view, and what of it is covered. */
export interface PaddedFrame {
  width: number
  height: number
  top: number
  bottom: number
  left: number
  right: number
}

export const WORLD_VIEW: MapCamera = { center: [104, 32], zoom: 1.3 }
/** The deepest zoom at which a place opens. */
export const MAX_OPEN_ZOOM = 5.2

const KIND_ZOOMS: Record<string, number> = {
  t: 5.2,
  m: 5.2,
  k: 5.2,
  a: 5.2,
  e: 4,
  s: 3.4,
  r: 4.8,
  c: 3.6,
  v: 4.5,
}
const UNKNOWN_KIND_ZOOM = 6
const LEAST_SPAN = 1.6
const TILE = 512

const within = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value))

/** From 0 in the north to 1 in the south, as the map is drawn. */
export function mercY(latitude: number): number {
  const sine = Math.sin((within(latitude, -85.0511, 85.0511) * Math.PI) / 180)
  return 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)
}

export const unmercY = (y: number): number => (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI

/** How wide and high the whole earth is at a zoom, in points. */
export const worldSize = (zoom: number): number => TILE * 2 ** zoom

export function atLeast([west, south, east, north]: Bounds): Bounds {
  const widen = (low: number, high: number): [number, number] => {
    const middle = (low + high) / 2
    return high - low < LEAST_SPAN ? [middle - LEAST_SPAN / 2, middle + LEAST_SPAN / 2] : [low, high]
  }
  const [w, e] = widen(west, east)
  const [s, n] = widen(south, north)
  return [w, s, e, n]
}

const evenFrame = (width: number, height: number, padding: number): PaddedFrame => ({
  width,
  height,
  top: padding,
  bottom: padding,
  left: padding,
  right: padding,
})

export const fitCamera = (bounds: Bounds, width: number, height: number, padding: number): MapCamera =>
  fitPadded(bounds, evenFrame(width, height, padding))

export function fitPadded([west, south, east, north]: Bounds, frame: PaddedFrame): MapCamera {
  const { width, height, top, bottom, left, right } = frame
  const [upper, lower] = [mercY(north), mercY(south)]
  const zoomFor = (room: number, span: number) =>
    Math.log2(Math.max(1, room) / (TILE * Math.max(span, 0.000001)))
  const zoom = Math.min(
    zoomFor(width - left - right, (east - west) / 360),
    zoomFor(height - top - bottom, lower - upper),
  )
  const scale = worldSize(zoom)
  const x = (west + east) / 2 / 360 + 0.5 - (left - right) / 2 / scale
  return { center: [x * 360 - 180, unmercY((lower + upper) / 2 - (top - bottom) / 2 / scale)], zoom }
}

export const kindZoom = ({ k = 't' }: MapIndexEntry): number => KIND_ZOOMS[k] ?? UNKNOWN_KIND_ZOOM

export const viewOf = (target: CameraTarget, frame: PaddedFrame): MapCamera =>
  'bounds' in target ? fitPadded(target.bounds, frame) : target

export function capCamera(target: CameraTarget, frame: PaddedFrame): CameraTarget {
  const view = viewOf(target, frame)
  return view.zoom > MAX_OPEN_ZOOM ? { center: view.center, zoom: MAX_OPEN_ZOOM } : target
}

/** How long a flight takes, in whole milliseconds. */
export function flightMs(from: MapCamera | null, target: CameraTarget, frame: PaddedFrame): number {
  if (!from) return 600
  const to = viewOf(target, frame)
  const scale = worldSize(Math.min(from.zoom, to.zoom))
  const dx = ((to.center[0] - from.center[0]) / 360) * scale
  const dy = (mercY(to.center[1]) - mercY(from.center[1])) * scale
  const screens = Math.hypot(dx, dy) / Math.max(1, frame.width)
  return Math.round(within(350 + 160 * Math.log2(1 + screens) + 90 * Math.abs(to.zoom - from.zoom), 350, 800))
}

/** Whether the user has moved on from the place that the map was opened on. */
export function homeIsAway(
  [x, y]: LngLat,
  [west, south, east, north]: Bounds,
  zoom: number,
  homeZoom: number,
) {
  const [mx, my] = [(east - west) * 0.08, (north - south) * 0.08]
  const isInView = x > west + mx && x < east - mx && y > south + my && y < north - my
  return !isInView || zoom < homeZoom - 2.5 || zoom > homeZoom + 3
}

export const cameraParam = ({ center: [longitude, latitude], zoom }: MapCamera): string =>
  [longitude.toFixed(4), latitude.toFixed(4), zoom.toFixed(3)].join(',')

/** Links from outside can hold any text: what isn't a view of the earth is none. */
export function parseCameraParam(text: string | undefined): MapCamera | null {
  const numbers = text ? text.split(',').map(Number) : []
  const [longitude = 0, latitude = 0, zoom = 0] = numbers
  const isView = numbers.length === 3 && numbers.every(Number.isFinite) && Math.abs(latitude) <= 90
  return isView ? { center: [longitude, latitude], zoom } : null
}

/** As its text tells it. */
export const roundCamera = (camera: MapCamera): MapCamera => parseCameraParam(cameraParam(camera)) ?? camera
