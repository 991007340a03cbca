import type { Map as Renderer, MapMouseEvent, MapTouchEvent, Point, PointLike } from 'maplibre-gl'
import { useEffect, useImperativeHandle, useRef } from 'react'
import type { MapFeature, MapHandle, MapStop, MapViewProps } from './map-view.types'
import { changeLayers } from './web/map/layers'
import { fileAddress, loadRenderer } from './web/map/renderer'

export type * from './map-view.types'

/** The map in a browser. Its renderer is large and comes only with the first map. */
export function MapView(props: MapViewProps) {
  const { ref, style, layers, images, label } = props
  const container = useRef<HTMLDivElement>(null)
  const renderer = useRef<Promise<Renderer>>(null)
  /** One after the other: a layer may use any picture that was given before it. */
  const changes = useRef<Promise<void>>(undefined)
  const latest = useRef(props)
  useEffect(() => {
    latest.current = props
  })

  useEffect(() => {
    const { start, minZoom, maxZoom } = latest.current
    let isGone = false
    let map: Renderer | undefined
    const opening = loadRenderer().then(async ({ Map }) => {
      if (isGone) return new Promise<never>(() => {})
      map = new Map({
        container: container.current!,
        style: style as never,
        ...cameraOptions(start),
        minZoom,
        maxZoom,
        attributionControl: false,
        fadeDuration: 150,
        dragRotate: false,
        pitchWithRotate: false,
        touchPitch: false,
        maxPitch: 0,
        transformRequest: (url) => ({ url: fileAddress(url) }),
        // the pack brings the fonts of all names
        localIdeographFontFamily: false,
      })
      map.touchZoomRotate.disableRotation()
      map.keyboard.disableRotation()
      listen(map, latest)
      await map.once('style.load')
      return map
    })
    opening.catch((error) => latest.current.onFailed?.(String(error?.message ?? error)))
    renderer.current = opening
    changes.current = undefined
    return () => {
      isGone = true
      map?.remove()
    }
    // the view is made anew for another style
  }, [style])

  const change = (apply: (map: Renderer) => Promise<void> | void) => {
    const before = changes.current
    changes.current = renderer
      .current!.then(async (map) => {
        await before
        await apply(map)
      })
      .catch(() => {})
  }

  useEffect(() => {
    if (images) change((map) => addImages(map, images))
  }, [style, images])

  useEffect(() => {
    change((map) => changeLayers(map, layers))
  }, [style, layers])

  useEffect(() => {
    void renderer.current?.then((map) => map.getCanvas().setAttribute('aria-label', label)).catch(() => {})
  }, [style, label])

  useImperativeHandle(ref, (): MapHandle => ({
    getZoom: async () => (await renderer.current!).getZoom(),
    async moveTo(stop, duration) {
      const map = await renderer.current!
      map.easeTo({ ...destination(map, stop), duration, essential: true })
    },
    zoomTo: async (zoom, duration) => void (await renderer.current!).zoomTo(zoom, { duration }),
    async featuresAt(place, layers) {
      const map = await renderer.current!
      const known = layers.filter((layer) => map.getLayer(layer))
      return map.queryRenderedFeatures(place as PointLike, { layers: known }) as unknown as MapFeature[]
    },
    async placeAt(point) {
      const { lng, lat } = (await renderer.current!).unproject(point)
      return [lng, lat]
    },
  }))

  return <div ref={container} style={{ position: 'absolute', inset: 0 }} />
}

const cameraOptions = (stop: MapStop) =>
  'bounds' in stop
    ? { bounds: stop.bounds, fitBoundsOptions: { padding: stop.padding } }
    : { center: stop.center, zoom: stop.zoom }

function destination(map: Renderer, stop: MapStop) {
  if (!('bounds' in stop)) return { center: stop.center, zoom: stop.zoom }
  const { center, zoom } = map.cameraForBounds(stop.bounds, { padding: stop.padding })!
  return { center, zoom }
}

function listen(map: Renderer, latest: { readonly current: MapViewProps }) {
  const fail = ({ error }: { error: Error }) => latest.current.onFailed?.(error.message)
  map.on('error', fail)
  // with all that the first view needs: until then there is only part of a map to see
  map.once('load', () => latest.current.onStyleLoaded?.())
  map.once('idle', () => latest.current.onDrawn?.())
  listenForPresses(map, (at, place) => latest.current.onPress?.(at, place))
  map.on('moveend', () => {
    const { lng, lat } = map.getCenter()
    const bounds = map.getBounds()
    latest.current.onMoved?.({
      center: [lng, lat],
      zoom: map.getZoom(),
      bounds: [bounds.getWest(), bounds.getSouth(), bounds.getEast(), bounds.getNorth()],
    })
  })
}

const SECOND_TAP_MS = 300
/** How far a second tap may be from the first, in points: the renderer's own limit. */
const SECOND_TAP_ROOM = 30

/** A press waits for a second one, with which it is a zoom. */
function listenForPresses(map: Renderer, press: NonNullable<MapViewProps['onPress']>) {
  let waiting: ReturnType<typeof setTimeout> | undefined
  let first: { time: number; point: Point } | undefined
  let isSecond = false
  let zoomedAt = 0
  const forget = () => clearTimeout(waiting)
  const followsFirst = ({ point, originalEvent }: MapMouseEvent | MapTouchEvent) =>
    !!first &&
    originalEvent.timeStamp - first.time < SECOND_TAP_MS &&
    first.point.dist(point) < SECOND_TAP_ROOM
  const begin = (event: MapMouseEvent | MapTouchEvent) => {
    // a busy browser may tell of its end too late
    if (followsFirst(event)) forget()
  }
  map.on('mousedown', begin)
  map.on('touchstart', begin)
  map.on('click', (event) => {
    const { point, lngLat, originalEvent } = event
    // a busy browser tells of a finger's first tap after the second
    if (originalEvent.timeStamp < zoomedAt) return
    forget()
    isSecond = followsFirst(event)
    first = isSecond ? undefined : { time: originalEvent.timeStamp, point }
    if (isSecond) return
    const act = () => press([point.x, point.y], [lngLat.lng, lngLat.lat])
    // in two steps: a browser that was busy all the time only tells of the second tap between them
    waiting = setTimeout(() => (waiting = setTimeout(act, SECOND_TAP_MS / 2)), SECOND_TAP_MS / 2)
  })
  // browsers wait longer for a second click, and by then the first has had its effect
  map.on('dblclick', (event) => !isSecond && event.preventDefault())
  map.on('zoomstart', ({ originalEvent }) => {
    if (!originalEvent) return
    forget()
    zoomedAt = originalEvent.timeStamp
  })
  map.on('remove', forget)
}

const PIXELS_A_POINT = 3

async function addImages(map: Renderer, images: Record<string, string>) {
  const load = async ([name, address]: [string, string]) => {
    const { data } = await map.loadImage(fileAddress(address))
    map.addImage(name, data, { pixelRatio: PIXELS_A_POINT })
  }
  await Promise.all(
    Object.entries(images)
      .filter(([name]) => !map.hasImage(name))
      .map(load),
  )
}
