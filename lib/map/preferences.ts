import { useMemo } from 'react'
import { readSetting, useSetting, writeSetting } from '@/lib/database/settings'

/** The lines that names on the map have. At least one is on. */
export interface MapNames {
  zh: boolean
  py: boolean
  en: boolean
}

/** What the map shows. */
export interface MapShow {
  towns: boolean
  landmarks: boolean
  mountains: boolean
  water: boolean
  borders: boolean
  relief: boolean
  /** Buttons to zoom with. */
  zoom: boolean
  photos: boolean
}

const NAME_KEYS = ['zh', 'py', 'en'] as const
const DEFAULT_NAMES = 'zh,py'

export const DEFAULT_SHOW: MapShow = {
  towns: true,
  landmarks: true,
  mountains: true,
  water: true,
  borders: true,
  relief: true,
  zoom: false,
  photos: true,
}
const SHOW_KEYS = Object.keys(DEFAULT_SHOW) as (keyof MapShow)[]

export function parseMapNames(text: string | null): MapNames {
  const on = new Set((text || DEFAULT_NAMES).split(','))
  const names = { zh: on.has('zh'), py: on.has('py'), en: on.has('en') }
  return names.zh || names.py || names.en ? names : parseMapNames(DEFAULT_NAMES)
}

export const formatMapNames = (names: MapNames): string => NAME_KEYS.filter((key) => names[key]).join(',')

/** The last line stays on. */
export function toggleMapName(names: MapNames, key: keyof MapNames): MapNames {
  const toggled = { ...names, [key]: !names[key] }
  return formatMapNames(toggled) ? toggled : names
}

/** The text lists what differs from the usual: "zoom" means on, "towns" off. */
export function parseMapShow(text: string | null): MapShow {
  const show = { ...DEFAULT_SHOW }
  for (const part of (text ?? '').split(',')) {
    const key = SHOW_KEYS.find((known) => known === part)
    if (key) show[key] = !show[key]
  }
  return show
}

export const formatMapShow = (show: MapShow): string =>
  SHOW_KEYS.filter((key) => show[key] !== DEFAULT_SHOW[key]).join(',')

export const mapNamesNow = (): MapNames => parseMapNames(readSetting('map_names'))
export const mapShowNow = (): MapShow => parseMapShow(readSetting('map_show'))

export const setMapNames = (names: MapNames): void => writeSetting('map_names', formatMapNames(names))
export const setMapShow = (show: MapShow): void => writeSetting('map_show', formatMapShow(show))

export function useMapNames(): MapNames {
  const [text] = useSetting('map_names')
  return useMemo(() => parseMapNames(text), [text])
}

export function useMapShow(): MapShow {
  const [text] = useSetting('map_show')
  return useMemo(() => parseMapShow(text), [text])
}
