import { useEffect, useMemo, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { devWarn } from '@/lib/dev-log'
import { BUBBLE_SOURCE, bubbleSource, mapBubbles } from '@/lib/map/bubbles'
import {
  capCamera,
  flightMs,
  homeIsAway,
  WORLD_VIEW,
  type CameraTarget,
  type MapCamera,
} from '@/lib/map/camera'
import { pillRoom, pillSize, type MapFocus } from '@/lib/map/focus'
import type { MapScheme } from '@/lib/map/look'
import type { MapPack } from '@/lib/map/pack'
import type { MapOpeningPicture } from '@/lib/map/opening'
import { setMapNames, setMapShow, useMapNames, useMapShow } from '@/lib/map/preferences'
import { buildMapStyle, sourceUrls } from '@/lib/map/style'
import { allPlaces } from '@/lib/topics/places'
import { MapView, type MapHandle, type MapRegion, type MapStop } from '@/platform/map-view'
import { MapCard } from './MapCard'
import { MapControls, ZoomButtons } from './MapControls'
import { MapCover, SWAP_MS } from './MapCover'
import { MapKey } from './MapKey'
import { MapSearch } from './MapSearch'
import { TapRing } from './TapRing'
import type { InsetFrame } from './use-map-frame'
import { useMapLayers } from './use-map-layers'
import { usePicks } from './use-picks'

type Props = {
  pack: MapPack
  scheme: MapScheme
  target: { focus: MapFocus; camera: CameraTarget } | null
  /** Where the camera begins before it flies to the place. */
  start: MapCamera | null
  frame: InsetFrame
  /** A picture of the map, until it is drawn. */
  cover: MapOpeningPicture | null
  onUncovered: () => void
  isSearching: boolean
  setSearching: (isSearching: boolean) => void
  onDrawn: () => void
  onFailed: (message: string) => void
}

const MIN_ZOOM = 0.6
const MAX_ZOOM = 9.5
/** Some renderers never tell that they have finished. */
const SURELY_DRAWN = 1200
const FADE_IN = 220
const BEFORE_FLIGHT = 120
const ZOOM_STEP = 250

/** The map itself, with the buttons that move it and its key. */
export function MapSurface({ pack, scheme, target, start, frame, ...props }: Props) {
  const { cover, onUncovered, isSearching, setSearching, onDrawn, onFailed } = props
  const names = useMapNames()
  const show = useMapShow()
  const map = useRef<MapHandle>(null)
  const focus = target?.focus ?? null
  const { index } = pack
  const bubbles = useMemo(() => mapBubbles(allPlaces(), index), [index])
  const { layers, images, select, fly } = useMapLayers({ scheme, names, focus, show, index, bubbles })
  const style = useMemo(
    () => buildMapStyle(sourceUrls(pack, scheme), scheme, focus, { [BUBBLE_SOURCE]: bubbleSource(bubbles) }),
    [pack, scheme, focus, bubbles],
  )
  const home = useMemo(
    () =>
      target
        ? pillRoom(
            capCamera(target.camera, frame),
            target.focus.at,
            pillSize(target.focus, names),
            !!target.focus.pin,
            frame,
          )
        : WORLD_VIEW,
    [target, names, frame],
  )
  const [keyOpen, setKeyOpen] = useState(false)
  const { isAway, setAway, moved, begin, camera } = useWhereabouts(focus)

  const stopFor = (to: CameraTarget): MapStop => ('bounds' in to ? { ...to, padding: paddingOf(frame) } : to)
  const flyTo = (to: CameraTarget) => {
    const duration = flightMs(camera.current, to, frame)
    fly(duration)
    map.current?.moveTo(stopFor(to), duration).catch((error) => devWarn('map: camera move failed', error))
    return duration
  }
  const zoomBy = async (delta: number) => {
    try {
      await map.current?.zoomTo((await map.current.getZoom()) + delta, ZOOM_STEP)
    } catch (error) {
      devWarn('map: zoom button failed', error)
    }
  }

  const later = useLater()
  const picks = usePicks({ map, index, frame, hasRegions: show.borders, select, flyTo })

  const [isSwapping, setSwapping] = useState(false)
  // browsers draw a map faster that isn't seen yet
  const opacity = useSharedValue(0)
  const fadesIn = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  const { styleLoaded, drawn } = useDrawnOnce(() => {
    onDrawn()
    begin()
    opacity.set(cover ? 1 : withTiming(1, { duration: FADE_IN }))
    setSwapping(true)
    later(
      () => {
        onUncovered()
        if (start && target) flyTo(home)
      },
      cover ? SWAP_MS : BEFORE_FLIGHT,
    )
  })

  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, fadesIn]}>
        <TapRing>
          <MapView
            ref={map}
            style={style}
            layers={layers}
            images={images}
            label="World map"
            start={start ?? stopFor(home)}
            minZoom={MIN_ZOOM}
            maxZoom={MAX_ZOOM}
            onStyleLoaded={styleLoaded}
            onDrawn={drawn}
            onFailed={onFailed}
            onMoved={moved}
            onPress={picks.tapped}
          />
        </TapRing>
      </Animated.View>
      {cover && <MapCover picture={cover} isLeaving={isSwapping} onFailed={onUncovered} />}
      {isSearching ? (
        <MapSearch
          index={index}
          top={frame.insets.top + 10}
          onFound={(hit) => {
            setSearching(false)
            picks.found(hit)
          }}
          onClose={() => setSearching(false)}
        />
      ) : (
        <MapControls
          frame={frame}
          place={focus?.zh}
          isAway={isAway}
          isKeyOpen={keyOpen}
          onSearch={() => {
            picks.clear()
            setSearching(true)
          }}
          onKey={() => setKeyOpen(true)}
          onLocate={() => {
            picks.forget()
            setAway(false)
            flyTo(home)
          }}
        />
      )}
      {show.zoom && <ZoomButtons frame={frame} onZoom={zoomBy} />}
      <MapCard
        card={picks.card}
        sheet={picks.sheet}
        onClose={picks.closed}
        onCardHeight={picks.cardMeasured}
      />
      <MapKey
        visible={keyOpen}
        onClose={() => setKeyOpen(false)}
        pack={pack}
        scheme={scheme}
        names={names}
        show={show}
        onNames={setMapNames}
        onShow={setMapShow}
      />
    </>
  )
}

/** Does something later, unless the map is gone by then. */
function useLater() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  return (action: () => void, ms: number) => {
    timer.current = setTimeout(action, ms)
  }
}

const paddingOf = ({ top, bottom, left, right }: InsetFrame) => ({ top, bottom, left, right })

/** Where the map looks, and whether that is away from the opened place. */
function useWhereabouts(focus: MapFocus | null) {
  const [isAway, setAway] = useState(false)
  const camera = useRef<MapCamera>(null)
  const homeZoom = useRef<number>(null)
  const hasBegun = useRef(false)
  const moved = ({ center, zoom, bounds }: MapRegion) => {
    camera.current = { center, zoom }
    if (!focus?.at || !hasBegun.current) return
    if (homeZoom.current === null) homeZoom.current = zoom
    else setAway(homeIsAway(focus.at, bounds, zoom, homeZoom.current))
  }
  const begin = () => {
    hasBegun.current = true
  }
  return { isAway, setAway, moved, begin, camera }
}

/** Calls once, when everything is drawn or should be. */
function useDrawnOnce(onDrawn: () => void) {
  const isDone = useRef(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const drawn = () => {
    if (isDone.current) return
    isDone.current = true
    clearTimeout(timer.current)
    onDrawn()
  }
  const styleLoaded = () => {
    timer.current ??= setTimeout(drawn, SURELY_DRAWN)
  }
  return { styleLoaded, drawn }
}
