import { router } from 'expo-router'
import type { Map as Renderer, MapOptions, StyleSpecification } from 'maplibre-gl'
import { touchStarted } from '@/lib/map/activity'
import { openWorldMap } from '@/lib/map/opening'
import { fileAddress, loadRenderer } from '@/platform/web/map/renderer'

const frame = () => new Promise(requestAnimationFrame)

/** The map that the app made last, and what it was made from, for a renderer without the app. */
let shown: Renderer | undefined
let style: StyleSpecification
let view: Pick<MapOptions, 'center' | 'zoom'>

async function watchRenderer(): Promise<typeof Renderer> {
  const renderer = await loadRenderer()
  const { Map } = renderer
  if (!watched) {
    watched = Map
    const Watched = class extends Map {
      constructor(options: MapOptions) {
        super(options)
        shown = this
      }
    }
    Object.assign(renderer, { Map: Watched })
  }
  return watched
}
let watched: typeof Renderer | undefined

/** How long the app needs from a tap until the map is complete. */
async function openMap(): Promise<number> {
  await watchRenderer()
  // under a finger no pictures of the map are made
  touchStarted()
  const start = performance.now()
  openWorldMap()
  while (!shown) await frame()
  await shown.once('idle')
  const ms = performance.now() - start
  style = shown.getStyle()
  view = { center: shown.getCenter(), zoom: shown.getZoom() }
  return ms
}

async function leaveMap(): Promise<void> {
  router.back()
  while (document.querySelector('canvas')) await frame()
  shown = undefined
}

let bare: Renderer | undefined

/** The same map without the app, in front of it. */
async function openBareMap(): Promise<number> {
  const Map = await watchRenderer()
  const container = document.createElement('div')
  // unseen until it is complete, like that of the app: browsers draw such a map faster
  container.style.cssText = 'position: fixed; inset: 0; z-index: 1; opacity: 0'
  document.body.append(container)
  const start = performance.now()
  bare = new Map({
    container,
    style,
    ...view,
    attributionControl: false,
    fadeDuration: 150,
    localIdeographFontFamily: false,
    transformRequest: (url) => ({ url: fileAddress(url) }),
  })
  await bare.once('idle')
  const ms = performance.now() - start
  container.style.opacity = '1'
  return ms
}

function leaveBareMap(): void {
  const container = bare!.getContainer()
  bare!.remove()
  container.remove()
}

/** Puts one of the two maps in front, and tells how many frames it will have drawn. */
function countFrames(ofBare: boolean): void {
  bare!.getContainer().style.visibility = ofBare ? 'visible' : 'hidden'
  const map = ofBare ? bare! : shown!
  const start = performance.now()
  let frames = 0
  const count = () => frames++
  map.on('render', count)
  framesASecond = () => {
    map.off('render', count)
    return (frames * 1000) / (performance.now() - start)
  }
}
let framesASecond: () => number

export const measureMap = {
  openMap,
  leaveMap,
  openBareMap,
  leaveBareMap,
  countFrames,
  framesASecond: () => framesASecond(),
}
