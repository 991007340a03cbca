import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import {
  clampOffset,
  clampZoom,
  DOUBLE_TAP_ZOOM,
  fitInBox,
  offsetFor,
  panLimit,
  photoPointAt,
  UNZOOM_BELOW,
  type PhotoPoint,
} from '@/lib/topics/photo-zoom'
import { PhotoImage } from './PhotoImage'

type Props = {
  /** The pictures to stack, from the lowest. */
  layers: readonly string[]
  onUnshown: (uri: string) => void
  width: number
  height: number
  label: string
  /** It is the page in view: others lie unzoomed. */
  active: boolean
  /** The pager stands still meanwhile. */
  zoomed: boolean
  onZoomed: (zoomed: boolean) => void
}

const GLIDE_MS = 220
const GLIDE_EASING = Easing.out(Easing.cubic)

/** Ends an animation where it is. */
function halt(value: SharedValue<number>) {
  'worklet'
  value.set(value.get())
}

/** A photo to look at closely: with two fingers, a double tap, and one finger to move it. */
export function ZoomablePhoto({ layers, onUnshown, width, height, label, active, zoomed, onZoomed }: Props) {
  const [natural, setNatural] = useState({ width: 0, height: 0 })
  const photo = fitInBox(width, height, natural.width, natural.height)
  const box = { width, height, photoWidth: photo.width, photoHeight: photo.height }

  const zoom = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  /** The zoom at which the photo rests, or to which it glides. */
  const goal = useSharedValue(1)
  const told = useSharedValue(false)
  /** Where a pinch began: the zoom of its scale 1, and the point of the photo between the fingers. */
  const from = useSharedValue<{ zoom: number; point: PhotoPoint }>({ zoom: 1, point: { x: 0, y: 0 } })
  const pinching = useSharedValue(false)
  /** A finger is up: what the other does means nothing until both are back. */
  const frozen = useSharedValue(false)
  const reanchor = useSharedValue(false)

  useEffect(() => {
    zoom.set(1)
    x.set(0)
    y.set(0)
    goal.set(1)
    told.set(false)
    if (active) onZoomed(false)
  }, [active, width, height, onZoomed, zoom, x, y, goal, told])

  const tell = (on: boolean) => {
    'worklet'
    if (told.get() === on) return
    told.set(on)
    scheduleOnRN(onZoomed, on)
  }
  const glide = (toZoom: number, to: PhotoPoint) => {
    'worklet'
    goal.set(toZoom)
    if (toZoom > 1) tell(true)
    const timing = { duration: GLIDE_MS, easing: GLIDE_EASING }
    x.set(withTiming(to.x, timing))
    y.set(withTiming(to.y, timing))
    zoom.set(
      withTiming(toZoom, timing, (finished) => {
        if (finished) tell(goal.get() > 1)
      }),
    )
  }
  const anchor = (focalX: number, focalY: number, scale: number) => {
    'worklet'
    const point = photoPointAt(box, focalX, focalY, zoom.get(), x.get(), y.get())
    from.set({ zoom: zoom.get() / Math.max(0.000001, scale), point })
  }

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY, scale }) => {
      halt(zoom)
      halt(x)
      halt(y)
      pinching.set(true)
      frozen.set(false)
      reanchor.set(false)
      anchor(focalX, focalY, scale)
      tell(true)
    })
    .onTouchesUp(() => {
      if (pinching.get()) frozen.set(true)
    })
    .onTouchesDown(({ numberOfTouches }) => {
      if (!pinching.get() || !frozen.get() || numberOfTouches < 2) return
      frozen.set(false)
      reanchor.set(true)
    })
    .onUpdate(({ focalX, focalY, scale }) => {
      if (frozen.get()) return
      if (reanchor.get()) {
        reanchor.set(false)
        anchor(focalX, focalY, scale)
        return
      }
      const next = clampZoom(from.get().zoom * scale)
      const offset = offsetFor(box, focalX, focalY, from.get().point, next)
      zoom.set(next)
      x.set(offset.x)
      y.set(offset.y)
    })
    // also of one that the system took away: the photo must not stay enlarged while nobody can move it
    .onFinalize(() => {
      if (!pinching.get()) return
      pinching.set(false)
      frozen.set(false)
      reanchor.set(false)
      if (zoom.get() < UNZOOM_BELOW) glide(1, { x: 0, y: 0 })
      else goal.set(zoom.get())
      tell(goal.get() > 1)
    })

  const pan = Gesture.Pan()
    .enabled(active && zoomed)
    .maxPointers(1)
    .onStart(() => {
      if (goal.get() <= 1) return
      halt(x)
      halt(y)
    })
    .onChange(({ changeX, changeY }) => {
      if (pinching.get() || goal.get() <= 1) return
      const offset = clampOffset(box, zoom.get(), x.get() + changeX, y.get() + changeY)
      x.set(offset.x)
      y.set(offset.y)
    })
    .onEnd(({ velocityX, velocityY }, succeeded) => {
      if (!succeeded || pinching.get() || goal.get() <= 1) return
      const mx = panLimit(zoom.get(), box.photoWidth, box.width)
      const my = panLimit(zoom.get(), box.photoHeight, box.height)
      if (mx > 0) x.set(withDecay({ velocity: velocityX, clamp: [-mx, mx] }))
      if (my > 0) y.set(withDecay({ velocity: velocityY, clamp: [-my, my] }))
    })

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDuration(250)
    .onEnd((tap, succeeded) => {
      if (!succeeded) return
      if (goal.get() > 1) glide(1, { x: 0, y: 0 })
      else {
        const point = photoPointAt(box, tap.x, tap.y, zoom.get(), x.get(), y.get())
        glide(DOUBLE_TAP_ZOOM, offsetFor(box, tap.x, tap.y, point, DOUBLE_TAP_ZOOM))
      }
    })

  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: zoom.get() }],
  }))
  return (
    <GestureDetector
      gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}
      touchAction={zoomed ? 'none' : 'pan-x'}
    >
      <View accessible role="img" aria-label={label} style={{ width, height, overflow: 'hidden' }}>
        <Animated.View style={[StyleSheet.absoluteFill, moved]}>
          {layers.map((uri) => (
            <PhotoImage
              key={uri}
              uri={uri}
              resizeMode="contain"
              onError={() => onUnshown(uri)}
              onSize={(size) => setNatural((known) => (known.width > 0 ? known : size))}
              style={{ position: 'absolute', width, height }}
            />
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}
