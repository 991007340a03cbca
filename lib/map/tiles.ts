/** The layers of the map's tiles: `npm run assets` fills them, and the map's style draws them. */
export const TILE_LAYERS = [
  'urban',
  'water',
  'areas',
  'borders',
  'prov',
  'wall',
  'lakes',
  'rivers',
  'ranges',
  'labels',
] as const
export type TileLayer = (typeof TILE_LAYERS)[number]

export type MapKind =
  /** A city or town. */
  | 't'
  /** A landmark. */
  | 'm'
  /** A mountain peak. */
  | 'k'
  /** A lake. */
  | 'a'
  /** Land with a name of its own: a desert, an island, mountains. */
  | 'e'
  /** A sea or an ocean. */
  | 's'
  /** A region: a province, for instance. */
  | 'r'
  /** A country. */
  | 'c'
  /** A river. */
  | 'v'

/** How something lights up when it is selected. */
export type PickKind = 'area' | 'lake' | 'line' | 'point' | 'name'

/** All that the tiles say of a feature. */
export interface TileProperties {
  /** Its name. An empty text leaves its line out. */
  zh?: string
  py?: string
  en?: string
  /** The entry of the dictionary that it belongs to. */
  e?: string
  /** What has the same one lights up together. A name without it can't be tapped. */
  key?: string
  k?: MapKind
  /** How a name lights up, where its kind doesn't say so. */
  pk?: PickKind
  /** The zoom from which on a name shows: a whole one, as renderers compare it with that of a tile. */
  mz?: number
  /** Of names that are in each other's way the one with the lowest rank stays. */
  r?: number
  /** The size of a city: up to 2 it is a large one, from 3 on a town. */
  tier?: number
  /** 1 for the capital of a country, 2 for that of a region. */
  cap?: 0 | 1 | 2
  /** Special regions, whose names stand above those of towns and never fade. */
  sar?: 1
  /** The country whose name is larger from far away. */
  cn?: 1
  /** Oceans have larger names than seas. */
  sub?: 'ocean'
  /** The width of a river, from 0, the widest. Minor ones have none, and another colour. */
  t?: 0 | 1 | 2
  /** Lakes that a tap on their surface selects. */
  sz?: 1
}
