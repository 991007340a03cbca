import { createStore, useStore } from '@/lib/store'

const mapOpen = createStore(false)

/** Set while the map is the screen in front. */
export const setMapOpen = mapOpen.set
export const isMapOpen = mapOpen.get
export const useMapOpen = (): boolean => useStore(mapOpen)
