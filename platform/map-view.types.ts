import type { Ref } from 'react'

export type LngLat = [longitude: number, latitude: number]
export type Bounds = [west: number, south: number, east: number, north: number]
export type ScreenPoint = [x: number, y: number]

export interface MapCamera {
  center: LngLat
  zoom: number
}

export interface Padding {
  top: number
  bottom: number
  left: number
  right: number
}

/** A camera, or an area to fit into what the padding leaves. */
export type MapStop = MapCamera | { bounds: Bounds; padding: Padding }

/** A layer of the MapLibre style specification. */
export interface MapLayer {
  id: string
  type: string
  /** The layer beneath which this one is inserted. */
  under?: string
  source?: string
  'source-layer'?: string
  minzoom?: number
  filter?: unknown
  layout?: Record<string, unknown>
  paint?: Record<string, unknown>
}

/** A style of the MapLibre style specification. */
export interface MapStyle {
  version: 8
  name: string
  glyphs: string
  sprite: string
  sources: Record<string, object>
  layers: MapLayer[]
}

export interface MapFeature {
  properties: Record<string, unknown>
  geometry: { type: string; coordinates?: unknown }
}

export interface MapRegion extends MapCamera {
  bounds: Bounds
}

/** What can be done with a map that is shown. Points are those of its own view. */
export interface MapHandle {
  getZoom(): Promise<number>
  moveTo(stop: MapStop, duration: number): Promise<void>
  zoomTo(zoom: number, duration: number): Promise<void>
  /** The drawn features at a point, or in a box, of some layers; the topmost first. */
  featuresAt(place: ScreenPoint | [ScreenPoint, ScreenPoint], layers: string[]): Promise<MapFeature[]>
  placeAt(point: ScreenPoint): Promise<LngLat>
}

export interface MapViewProps {
  ref?: Ref<MapHandle>
  /** What never changes while the map is open. */
  style: MapStyle
  /** Drawn above it, or beneath the layer that each names. Only what has changed of them is drawn anew. */
  layers: MapLayer[]
  /** The addresses of pictures that layers use, by their names; 3 pixels a point. */
  images?: Record<string, string>
  start: MapStop
  minZoom: number
  maxZoom: number
  label: string
  onStyleLoaded?(): void
  /** Everything in view is drawn. */
  onDrawn?(): void
  onFailed?(message: string): void
  onMoved?(region: MapRegion): void
  onPress?(at: ScreenPoint, place: LngLat): void
}
