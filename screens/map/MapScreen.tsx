import { router, useFocusEffect, useIsFocused, useNavigation, useRoute } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { Text, View } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import { parseCameraParam } from '@/lib/map/camera'
import { focusFor } from '@/lib/map/focus'
import { MAP_LOOK } from '@/lib/map/look'
import { setMapOpen } from '@/lib/map/map-state'
import { openedFromTab, useCrossTabMountSignal } from '@/lib/navigation/cross-tab'
import {
  makeOpeningForNextTime,
  mapPlaceName,
  rememberMapFrame,
  takeOpening,
  type MapParams,
} from '@/lib/map/opening'
import { renewMapPack, useMapPack, type MapPack } from '@/lib/map/pack'
import { useTheme } from '@/lib/theme/theme'
import { afterBackPress } from '@/platform/back-button'
import { usePageTitle } from '@/platform/page-title'
import { MapLoading } from '@/ui/map/MapLoading'
import { useBackButton } from '@/ui/use-back-button'
import { useSize } from '@/ui/use-size'
import { MapSurface } from './MapSurface'
import { MapWaiting } from './MapWaiting'
import { RoundButton } from './RoundButton'
import { useMapFrame } from './use-map-frame'

/** The world map, opened on a place or on the world. */
export function MapScreen({ place = '', from, open, cut }: MapParams) {
  const { scheme } = useTheme()
  const state = useMapPack()
  const { size, ref, onLayout } = useSize()
  const frame = useMapFrame(size)
  const [problem, setProblem] = useState<string>()
  const [isDrawn, setDrawn] = useState(false)
  const [isSearching, setSearching] = useState(false)
  const [cover, setCover] = useState(() => takeOpening(open))
  useNextOpening(!cover && !open, place, from)
  useMapOpenWhileFocused()
  useFadeOnLeaving(cut !== undefined)
  useCrossTabMountSignal('map')
  useBackButton(() => afterBackPress(leave), openedFromTab(useRoute().key) !== undefined)

  const pack = state.status === 'ready' ? state.pack : null
  const target = useTarget(place, pack)
  const start = useMemo(() => parseCameraParam(from), [from])

  const failure = state.status === 'failed' ? state.message : problem
  const isShown = pack && failure === undefined && size.width > 0
  return (
    <View
      ref={ref}
      onLayout={() => {
        onLayout()
        ref.current?.measureInWindow((x, y, width, height) => rememberMapFrame({ x, y, width, height }))
      }}
      style={{ flex: 1, backgroundColor: MAP_LOOK[scheme].water }}
    >
      {isShown && (
        <MapSurface
          key={`${scheme} ${target?.focus.entry ?? ''}`}
          pack={pack}
          scheme={scheme}
          target={target}
          start={start}
          frame={frame}
          isSearching={isSearching}
          setSearching={setSearching}
          cover={cover}
          onUncovered={() => setCover(null)}
          onDrawn={() => setDrawn(true)}
          onFailed={(message) => {
            devWarn(`map: ${message}`)
            if (!isDrawn && !renewMapPack(pack)) setProblem(message)
          }}
        />
      )}
      <MapTitle />
      {state.status === 'missing' && <MapWaiting title="This build has no map." />}
      {failure !== undefined && <MapWaiting title="The map could not be opened." reason={failure} />}
      <MapLoading on={!isDrawn && failure === undefined && state.status !== 'missing'} chip />
      {!isSearching && (
        <RoundButton
          icon="chevron-back"
          label="Back"
          accented
          onPress={leave}
          style={{ position: 'absolute', left: 14, top: frame.insets.top + 10 }}
        />
      )}
    </View>
  )
}

const leave = () => (router.canGoBack() ? router.back() : router.replace('/'))

/** Names the page for screen readers, the keyboard and the browser's window. The map needs the room for itself. */
function MapTitle() {
  const bar = useRef<View>(null)
  usePageTitle(bar, useIsFocused())
  return (
    <View ref={bar} style={{ position: 'absolute', opacity: 0, pointerEvents: 'none' }}>
      <Text role="heading">World map</Text>
    </View>
  )
}

/** The place that the map opens on, and the camera that shows it. */
function useTarget(place: string, pack: MapPack | null) {
  const target = useMemo(
    () => (pack && place ? focusFor(place, pack.index, mapPlaceName(place, pack.index)) : null),
    [pack, place],
  )
  useEffect(() => {
    if (pack && place && !target) devWarn(`map: no place in the pack for ${place}`)
  }, [pack, place, target])
  return target
}

/** A view that opened without a picture has one the next time. */
function useNextOpening(isMissing: boolean, place: string, from: string | undefined) {
  const [wasMissing] = useState(isMissing)
  const leave = useEffectEvent(() => {
    const view = parseCameraParam(from)
    if (wasMissing && (!place || view)) void makeOpeningForNextTime(place || undefined, view)
  })
  useEffect(() => () => leave(), [])
}

const HAS_COME = 300

/** Under a picture that has grown it comes without a transition. It leaves with the one that all maps have. */
function useFadeOnLeaving(cameAtOnce: boolean) {
  const navigation = useNavigation()
  useEffect(() => {
    if (!cameAtOnce) return
    const timer = setTimeout(() => navigation.setOptions({ animation: 'fade' }), HAS_COME)
    return () => clearTimeout(timer)
  }, [cameAtOnce, navigation])
}

/** The tab bar is hidden while the map is the screen in front. */
function useMapOpenWhileFocused() {
  useFocusEffect(
    useCallback(() => {
      setMapOpen(true)
      return () => setMapOpen(false)
    }, []),
  )
}
