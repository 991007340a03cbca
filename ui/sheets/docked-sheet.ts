import { useEffect, useRef, useState } from 'react'
import type { ViewStyle } from 'react-native'
import { useAnimatedStyle, useFrameCallback, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { Palette } from '@/lib/theme/palettes'
import { whenIdle } from '@/platform/idle'
import { SLIDE_EASING, SLIDE_IN_MS } from './slide'

export { slideOutOwnHeight } from './slide-out'

const LONGEST_WAIT_MS = 500
const FAST_FRAME_MS = 20
const FAST_FRAMES = 2
/** Drawn, so that the first frames of the slide have nothing left to draw, but not to be seen. */
const UNSEEN = 0.01

/**
 * Slides a sheet that is docked at the bottom of a screen in from below. Opening one is hard work, so it waits
 * until frames come on time again. `entered` tells when it has arrived: the moment for more hard work.
 */
export function useInlineSheetEntrance(onHeight?: (height: number) => void) {
  const [entered, setEntered] = useState(false)
  const height = useSharedValue(0)
  const idle = useSharedValue(false)
  const fastFrames = useSharedValue(0)
  const sliding = useSharedValue(false)
  const offset = useSharedValue(0)
  const opacity = useSharedValue(UNSEEN)
  const cancelIdle = useRef<() => void>(undefined)

  const frames = useFrameCallback(({ timeSincePreviousFrame, timeSinceFirstFrame }) => {
    if (sliding.get()) return
    const isFast = !!timeSincePreviousFrame && timeSincePreviousFrame <= FAST_FRAME_MS
    fastFrames.set(idle.get() && isFast ? fastFrames.get() + 1 : 0)
    const isCalm = fastFrames.get() >= FAST_FRAMES || timeSinceFirstFrame >= LONGEST_WAIT_MS
    if (!isCalm || height.get() === 0) return

    sliding.set(true)
    opacity.set(1)
    offset.set(height.get())
    offset.set(
      withTiming(0, { duration: SLIDE_IN_MS, easing: SLIDE_EASING }, (finished) => {
        if (finished) scheduleOnRN(setEntered, true)
      }),
    )
  })
  useEffect(() => {
    if (entered) frames.setActive(false)
  }, [entered, frames])
  useEffect(() => () => cancelIdle.current?.(), [])

  /** To be told the height of every layout of the sheet. */
  const onSheetHeight = (measured: number) => {
    if (measured <= 0) return
    height.set(measured)
    onHeight?.(measured)
    cancelIdle.current ??= whenIdle(() => idle.set(true), LONGEST_WAIT_MS)
  }
  const arriving = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }))
  return { slideIn: [arriving, entered && { opacity: 1 }], onSheetHeight, entered }
}

/** Where a docked sheet stands. Its colour and corners are its own. */
export const inlineSheetFrame = ({ sheetShadow }: Palette): ViewStyle => ({
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  boxShadow: `0px -6px 24px 0px ${sheetShadow}`,
})
