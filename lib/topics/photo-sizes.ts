import { TOPIC_LIBRARY_NAMES, type TopicLibraryName } from './topic-files'

/** From the smallest to the largest. */
export const PHOTO_SIZES = ['small', 'medium', 'large'] as const
export type PhotoSize = (typeof PHOTO_SIZES)[number]

/** The longer side of a photo of each size, in pixels. */
const LONG_SIDE = { small: 480, medium: 960 }

/** Nobody sees the difference beyond. */
const MAX_DENSITY = 2

export const PHOTO_LIBRARIES = TOPIC_LIBRARY_NAMES

/** The places on the world map have small pictures of their own. */
export const MAP_THUMBS_DIR = 'map-thumbs'
/** Filled by the world map itself. */
export const MAP_BUBBLES_DIR = 'map-bubbles'

export type PhotoLibrary = TopicLibraryName | typeof MAP_THUMBS_DIR

/** The photo for a box whose longer side has `side` points. */
export function photoSizeFor(side: number, density: number): PhotoSize {
  const pixels = side * (density > 0 ? Math.min(density, MAX_DENSITY) : 1)
  if (!(pixels > 0) || (pixels > LONG_SIDE.small && pixels <= LONG_SIDE.medium)) return 'medium'
  return pixels <= LONG_SIDE.small ? 'small' : 'large'
}

/** A larger photo may fill a smaller box. */
export const sizesThatCover = (size: PhotoSize) => PHOTO_SIZES.slice(PHOTO_SIZES.indexOf(size))

/** The largest first. */
export const smallerSizes = (size: PhotoSize) => PHOTO_SIZES.slice(0, PHOTO_SIZES.indexOf(size)).reverse()

export const photoCacheFolder = (library: string, size: PhotoSize) =>
  size === 'medium' ? library : `${library}-${size}`

/** Where a photo lies on the server of photos. */
export const photoCdnPath = (library: string, file: string, size: PhotoSize) =>
  size === 'medium' ? `${library}/${file}` : `${library}/${size}/${file}`

/** The pictures to stack, from the lowest: a smaller one shows until the wanted one has loaded over it. */
export const photoLayers = (uri: string | null, standIn: string | null): string[] => [
  ...new Set([standIn, uri].filter((layer) => layer !== null)),
]
