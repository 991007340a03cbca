import { useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import {
  registerMapOpeningHost,
  setHostFrame,
  useLikelyOpening,
  type MapExpandRequest,
} from '@/lib/map/opening'
import { useScreenMargins } from '@/ui/layout'
import { PhotoImage } from '@/ui/photos/PhotoImage'
import { useBackButton } from '@/ui/use-back-button'
import { useReducedMotion } from '@/ui/use-reduced-motion'

const GROW_MS = 320
/** The map's screen comes a little before the picture fills it. */
const PUSH_MS = 256
const SMALL_MS = 144
const APPEAR_MS = 120
const LEAVE_MS = 120
/** A picture that hasn't loaded by then is left out. */
const PATIENCE_MS = 150
/** The screen may never show its own picture. */
const LATEST_MS = GROW_MS + 1600
const EASING = Easing.bezier(0.2, 0, 0, 1)

/** Lies over the whole app and lets the map grow out of a small picture of it. */
export function MapOpening() {
  const root = useRef<View>(null)
  const reduced = useReducedMotion()
  const [request, setRequest] = useState<MapExpandRequest | null>(null)
  const [shownId, setShownId] = useState<number>()
  const isBusy = useRef(false)
  const likely = useLikelyOpening()
  useEffect(
    () =>
      registerMapOpeningHost({
        expand(next) {
          if (isBusy.current || reduced) return false
          isBusy.current = true
          setRequest(next)
          return true
        },
        handedOff: setShownId,
      }),
    [reduced],
  )
  const { left, right, bottom } = useScreenMargins()
  const measure = useCallback(() => {
    root.current?.measureInWindow((x, y, width, height) => {
      const screen = { x: x + left, y, width: width - left - right, height: height - bottom }
      setHostFrame({ x, y, width, height }, screen)
    })
  }, [left, right, bottom])
  useEffect(measure, [measure])
  return (
    <View
      ref={root}
      aria-hidden
      onLayout={measure}
      pointerEvents={request ? 'auto' : 'none'}
      style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}
    >
      {likely && <PhotoImage uri={likely} style={styles.likely} />}
      {request && (
        <GrowingMap
          key={request.id}
          request={request}
          isShown={shownId === request.id}
          onGone={() => {
            isBusy.current = false
            setRequest(null)
          }}
        />
      )}
    </View>
  )
}

type Props = { request: MapExpandRequest; isShown: boolean; onGone: () => void }

function GrowingMap({ request, isShown, onGone }: Props) {
  const { from, to, radius, pressed, uri, small, water, width, height, push } = request
  const [phase, setPhase] = useState<'waiting' | 'growing' | 'grown' | 'leaving'>('waiting')
  const grown = useSharedValue(0)
  const alpha = useSharedValue(0)
  const smallAlpha = useSharedValue(1)
  useBackButton(() => true)

  const start = () => setPhase((now) => (now === 'waiting' ? 'growing' : now))
  useEffect(() => {
    const timers = [
      setTimeout(start, PATIENCE_MS),
      setTimeout(() => setPhase('leaving'), PATIENCE_MS + LATEST_MS),
    ]
    return () => timers.forEach(clearTimeout)
  }, [])
  const hasStarted = phase !== 'waiting'
  useEffect(() => {
    if (!hasStarted) return
    alpha.set(pressed)
    alpha.set(withTiming(1, { duration: APPEAR_MS }))
    smallAlpha.set(withTiming(0, { duration: SMALL_MS }))
    grown.set(withTiming(1, { duration: GROW_MS, easing: EASING }))
    const timers = [setTimeout(push, PUSH_MS), setTimeout(() => setPhase('grown'), GROW_MS)]
    return () => timers.forEach(clearTimeout)
  }, [hasStarted, push, pressed, alpha, smallAlpha, grown])

  const isLeaving = phase === 'leaving' || (phase === 'grown' && isShown)
  useEffect(() => {
    if (!isLeaving) return
    alpha.set(withTiming(0, { duration: LEAVE_MS }))
    const timer = setTimeout(onGone, LEAVE_MS)
    return () => clearTimeout(timer)
    // the request is gone with its picture
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isLeaving, alpha])

  const box = useAnimatedStyle(() => {
    const done = grown.get()
    const between = (a: number, b: number) => a + (b - a) * done
    return {
      opacity: alpha.get(),
      left: between(from.x, to.x),
      top: between(from.y, to.y),
      width: between(from.width, to.width),
      height: between(from.height, to.height),
      borderRadius: radius * (1 - done),
    }
  })
  const fading = useAnimatedStyle(() => ({ opacity: smallAlpha.get() }))
  return (
    <Animated.View style={[styles.box, { backgroundColor: water }, box]}>
      <View style={{ width, height, flexShrink: 0 }}>
        <PhotoImage uri={uri} onLoad={start} style={{ width, height }} />
      </View>
      {small && (
        <Animated.View style={[styles.small, fading]}>
          <PhotoImage
            uri={small}
            onLoad={() => !hasStarted && alpha.set(pressed)}
            style={{ width: from.width, height: from.height }}
          />
        </Animated.View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: { position: 'absolute', overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  /** Loaded already when it is tapped. */
  likely: { position: 'absolute', width: '100%', height: '100%', opacity: 0 },
  small: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
