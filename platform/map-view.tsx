import {
  Camera,
  Images,
  Layer,
  Map,
  type CameraRef,
  type LayerProps,
  type MapProps,
  type MapRef,
  type ViewStateChangeEvent,
} from '@maplibre/maplibre-react-native'
import { memo, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, type NativeSyntheticEvent } from 'react-native'
import type { MapFeature, MapLayer, MapStop, MapViewProps, ScreenPoint } from './map-view.types'

export type * from './map-view.types'

const asStop = (stop: MapStop) =>
  'bounds' in stop
    ? { bounds: stop.bounds, padding: stop.padding }
    : { center: stop.center, zoom: stop.zoom, padding: { top: 0, bottom: 0, left: 0, right: 0 } }

export function MapView({ ref, style, layers, images, start, label, ...props }: MapViewProps) {
  const map = useRef<MapRef>(null)
  const camera = useRef<CameraRef>(null)
  // a new start would move the camera of an open map
  const [first] = useState(() => asStop(start))

  useImperativeHandle(ref, () => ({
    getZoom: async () => map.current!.getZoom(),
    moveTo: async (stop, duration) => camera.current!.setStop({ ...asStop(stop), duration, easing: 'ease' }),
    zoomTo: async (zoom, duration) => camera.current!.zoomTo(zoom, { duration }),
    featuresAt: async (place, layers) => {
      const isBox = Array.isArray(place[0])
      const found = isBox
        ? await map.current!.queryRenderedFeatures(place as [ScreenPoint, ScreenPoint], { layers })
        : await map.current!.queryRenderedFeatures(place as ScreenPoint, { layers })
      return found as MapFeature[]
    },
    placeAt: async (point) => map.current!.unproject(point),
  }))

  const moved = ({ nativeEvent: { center, zoom, bounds } }: NativeSyntheticEvent<ViewStateChangeEvent>) =>
    props.onMoved?.({ center, zoom, bounds })

  return (
    <Map
      ref={map}
      accessibilityLabel={label}
      style={StyleSheet.absoluteFill}
      mapStyle={style as unknown as MapProps['mapStyle']}
      attribution={false}
      logo={false}
      compass={false}
      touchRotate={false}
      touchPitch={false}
      onDidFinishLoadingStyle={props.onStyleLoaded}
      onDidFinishRenderingMapFully={props.onDrawn}
      onDidFailLoadingMap={() => props.onFailed?.('the style could not be loaded')}
      onRegionDidChange={moved}
      onPress={({ nativeEvent: { point, lngLat } }) => props.onPress?.(point, lngLat)}
    >
      <Camera ref={camera} initialViewState={first} minZoom={props.minZoom} maxZoom={props.maxZoom} />
      {images && <Pictures images={images} />}
      {layers.map((layer) => (
        <LayerItem key={layer.id} layer={layer} />
      ))}
    </Map>
  )
}

const PIXELS_A_POINT = 3

const Pictures = memo(function Pictures({ images }: { images: Record<string, string> }) {
  const sources = Object.entries(images).map(([name, uri]) => [
    name,
    { source: { uri, scale: PIXELS_A_POINT } },
  ])
  return <Images images={Object.fromEntries(sources)} />
})

const LayerItem = memo(
  function LayerItem({ layer: { under, ...layer } }: { layer: MapLayer }) {
    return <Layer {...(layer as unknown as LayerProps)} beforeId={under} />
  },
  (before, now) => before.layer === now.layer || JSON.stringify(before.layer) === JSON.stringify(now.layer),
)
