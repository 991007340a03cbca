import type { MapCamera, MapStyle } from './map-view.types'
import { cacheDirectory, writeBytes } from './files'
import { fileAddress, loadRenderer } from './web/map/renderer'

let hasWebGl: boolean | undefined

export function canMakePictures(): boolean {
  return (hasWebGl ??= !!document.createElement('canvas').getContext('webgl2'))
}

let count = 0

/** Draws a part of the map into a new file and tells its address. */
export async function makePicture(
  style: MapStyle,
  { center, zoom }: MapCamera,
  { width, height }: { width: number; height: number },
): Promise<string> {
  const { Map } = await loadRenderer()
  const container = document.createElement('div')
  container.inert = true
  container.style.cssText = `position: fixed; left: -9999px; width: ${width}px; height: ${height}px`
  document.body.append(container)
  try {
    const map = new Map({
      container,
      center,
      zoom,
      style: style as never,
      interactive: false,
      attributionControl: false,
      fadeDuration: 0,
      localIdeographFontFamily: false,
      transformRequest: (url) => ({ url: fileAddress(url) }),
      canvasContextAttributes: { preserveDrawingBuffer: true },
    })
    try {
      await new Promise<void>((resolve, reject) => {
        map.once('idle', () => resolve())
        map.once('error', ({ error }) => reject(error))
      })
      const picture = await new Promise<Blob | null>((resolve) => map.getCanvas().toBlob(resolve))
      if (!picture) throw new Error('picture not encoded')
      const address = `${cacheDirectory()}map-still-${Date.now()}-${++count}.png`
      await writeBytes(address, new Uint8Array(await picture.arrayBuffer()))
      return address
    } finally {
      map.remove()
    }
  } finally {
    container.remove()
  }
}
