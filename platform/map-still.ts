import type { MapCamera, MapStyle } from './map-view.types'

export const canMakePictures = (): boolean => true

/** Draws a part of the map into a new file and tells its address. Android never answers when it fails. */
export async function makePicture(
  style: MapStyle,
  { center, zoom }: MapCamera,
  size: { width: number; height: number },
): Promise<string> {
  // the renderer is large, and the first screens do without it
  const { StaticMapImageManager } = await import('@maplibre/maplibre-react-native')
  const path = await StaticMapImageManager.createImage({
    mapStyle: style,
    center,
    zoom,
    ...size,
    output: 'file',
    logo: false,
  })
  return path.startsWith('file://') ? path : `file://${path}`
}
