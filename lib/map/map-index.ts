import type { Bounds, LngLat } from '@/platform/map-view'
import type { MapKind, TileLayer } from './tiles'

/** Where the words of the dictionary lie on the map. Points are longitude and latitude in degrees. */
export interface MapIndex {
  /** How strongly the relief shows; the light scheme is called "paper" in the pack. */
  relief: Record<'dark' | 'paper', { opacity: number; contrast?: number }>
  where: Record<string, MapIndexEntry>
  /** The words that are drawn as areas, and as rivers. */
  areas: string[]
  rivers: string[]
}

export interface MapIndexEntry {
  b?: Bounds
  /** Where its name stands. */
  c?: LngLat
  k?: MapKind
  /** The area around it. A country names itself. */
  in?: string
  n?: [zh: string, py: string, en: string]
  /** The layer of the tiles that has its line. */
  ln?: TileLayer
}
