import { router } from 'expo-router'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import type { PlaceNames } from './focus'
import type { MapIndex } from './map-index'

/** What the address of the map tells it. */
export type MapParams = {
  /** The word of the place to open on. */
  place?: string
  /** The camera to start from, before it flies there. */
  from?: string
}

const TWO_TAPS_MS = 700
let lastOpen = 0

/** Two quick taps open one map. */
function open(params: MapParams): void {
  const now = Date.now()
  if (now - lastOpen < TWO_TAPS_MS) return
  lastOpen = now
  router.push({ pathname: '/map', params })
}

export const openPlaceMap = (place: string): void => open({ place })
export const openWorldMap = (): void => open({})

/** What a place is called on the map: as the dictionary writes it, where it can. */
export function mapPlaceName(entry: string, index: MapIndex): PlaceNames {
  const word = lookupEntryLight(entry)
  const [zh = entry, py = '', en = ''] = index.where[entry]?.n ?? []
  return {
    zh: word?.simplified || zh,
    py: word?.pinyin || py,
    en: en || word?.definitions[0] || '',
  }
}
