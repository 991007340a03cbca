import { useRef, type RefObject } from 'react'
import type { View } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useWheel } from '@/platform/wheel'
import { HANDLE_GRAB, HANDLE_TAP, knobAt, knobsOf, type RangeEnds } from './handles'

const MAX_ZOOM = 6
const WHEEL_RESTS_MS = 200
const WHEEL_SPEED = 0.002

interface Size {
  width: number
  height: number
}

/** Where a photo of the size `base` may lie in the view when it is `scale` times as large: without a gap at an edge. */
function clamp(box: Size, base: Size, scale: number, x: number, y: number): [number, number] {
  'worklet'
  const along = (room: number, length: number, at: number) => {
    const spare = room - length * scale
    return spare >= 0 ? spare / 2 : Math.min(0, Math.max(spare, at))
  }
  return [along(box.width, base.width, x), along(box.height, base.height, y)]
}

/** How large a photo is shown, and its upper left corner; it is in the middle until it was moved. */
export interface ZoomPlace {
  scale: number
  x?: number
  y?: number
}

export function cornerOf(box: Size, base: Size, { scale, x = 0, y = 0 }: ZoomPlace): [number, number] {
  'worklet'
  return clamp(box, base, scale, x, y)
}

interface Events {
  /** `nearHandle` tells that a handle may have been meant. */
  onTap: (x: number, y: number, nearHandle: boolean) => void
  onHold: (x: number, y: number) => void
  /** Where a finger drags a corner of the selection: 0 is its start, 1 its end. */
  onDrag: (handle: 0 | 1, x: number, y: number) => void
  onDragEnd: () => void
  /** The photo has come to rest here. */
  onSettle: (place: ZoomPlace) => void
}

/** The selection that has handles, and the points that a pixel of the turned photo takes at zoom 1. */
interface Handles {
  ends: RangeEnds | null
  fit: number
}

/** Zooms and moves a photo under the fingers or a mouse, without drawing the screen anew. */
export function useZoom(
  view: RefObject<View | null>,
  box: Size,
  base: Size,
  { ends, fit }: Handles,
  { onTap, onHold, onDrag, onDragEnd, onSettle }: Events,
) {
  const place = useSharedValue<ZoomPlace>({ scale: 1 })
  const anchor = useSharedValue({ scale: 1, x: 0, y: 0 })
  const lastPan = useSharedValue<[number, number]>([0, 0])
  /** Fingers on the photo when the pinch was anchored. */
  const fingers = useSharedValue(0)
  const isPinching = useSharedValue(false)
  /** A pinch that ends quickly is no tap. */
  const wasPinched = useSharedValue(false)
  /** The handle under the finger, -1 for none, and how far its corner is from the finger. */
  const dragged = useSharedValue({ handle: -1, x: 0, y: 0, hasMoved: false })
  const knobs = useDerivedValue(() =>
    ends ? knobsOf(ends, cornerOf(box, base, place.value), fit * place.value.scale, box) : [],
  )
  const handleAt = (x: number, y: number, within: number) => {
    'worklet'
    return knobAt(knobs.value, x, y, within)
  }

  const moveTo = (scale: number, left: number, top: number) => {
    'worklet'
    const [x, y] = clamp(box, base, scale, left, top)
    place.set({ scale, x, y })
  }
  /** Brings a spot of the photo under a point. */
  const zoomTo = (next: number, pointX: number, pointY: number, spot: { x: number; y: number }) => {
    'worklet'
    const scale = Math.min(MAX_ZOOM, Math.max(1, next))
    moveTo(scale, pointX - spot.x * scale, pointY - spot.y * scale)
  }
  /** The spot of the photo under a point, in points at zoom 1. */
  const spotAt = (x: number, y: number) => {
    'worklet'
    const [left, top] = cornerOf(box, base, place.value)
    return { x: (x - left) / place.value.scale, y: (y - top) / place.value.scale }
  }

  const pinch = Gesture.Pinch()
    .onStart(() => {
      fingers.value = 0
      isPinching.value = true
      wasPinched.value = true
    })
    .onUpdate((event) => {
      if (event.numberOfPointers !== fingers.value) {
        // A finger has left or come back: go on from here, without a jump
        fingers.value = event.numberOfPointers
        anchor.value = { scale: place.value.scale / event.scale, ...spotAt(event.focalX, event.focalY) }
        return
      }
      if (event.numberOfPointers < 2) return
      zoomTo(anchor.value.scale * event.scale, event.focalX, event.focalY, anchor.value)
    })
    .onEnd(() => scheduleOnRN(onSettle, place.value))
    .onFinalize(() => {
      isPinching.value = false
    })
  const pan = Gesture.Pan()
    .maxPointers(1)
    .minDistance(4)
    .onBegin(({ x, y }) => {
      const handle = handleAt(x, y, HANDLE_GRAB)
      const [cornerX, cornerY] = handle < 0 ? [x, y] : knobs.value[handle]!.corner
      dragged.value = { handle, x: cornerX - x, y: cornerY - y, hasMoved: false }
    })
    .onStart((event) => {
      lastPan.value = [event.translationX, event.translationY]
      dragged.value = { ...dragged.value, hasMoved: dragged.value.handle >= 0 }
    })
    .onUpdate(({ x: fingerX, y: fingerY, translationX, translationY }) => {
      const { handle } = dragged.value
      if (handle >= 0) {
        if (!isPinching.value)
          scheduleOnRN(onDrag, handle as 0 | 1, fingerX + dragged.value.x, fingerY + dragged.value.y)
        return
      }
      const [left, top] = cornerOf(box, base, place.value)
      const [x, y] = lastPan.value
      const { scale } = place.value
      lastPan.value = [translationX, translationY]
      if (scale > 1 && !isPinching.value) moveTo(scale, left + translationX - x, top + translationY - y)
    })
    .onFinalize(() => {
      if (dragged.value.handle >= 0) scheduleOnRN(onDragEnd)
      else if (place.value.scale > 1) scheduleOnRN(onSettle, place.value)
      dragged.value = { ...dragged.value, handle: -1 }
    })
  const tap = Gesture.Tap()
    .maxDuration(300)
    .maxDistance(10)
    .onBegin(() => {
      wasPinched.value = false
    })
    .onEnd(({ x, y }) => {
      if (wasPinched.value || dragged.value.hasMoved || handleAt(x, y, HANDLE_TAP) >= 0) return
      scheduleOnRN(onTap, x, y, handleAt(x, y, HANDLE_GRAB) >= 0)
    })
  const hold = Gesture.LongPress()
    .minDuration(350)
    .maxDistance(10)
    .onStart(({ x, y }) => {
      if (isPinching.value || dragged.value.hasMoved || handleAt(x, y, HANDLE_TAP) >= 0) return
      dragged.value = { ...dragged.value, handle: -1 }
      scheduleOnRN(onHold, x, y)
    })

  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  useWheel(view, (turn, x, y) => {
    zoomTo(place.value.scale * Math.exp(-turn * WHEEL_SPEED), x, y, spotAt(x, y))
    clearTimeout(rest.current)
    rest.current = setTimeout(() => onSettle(place.value), WHEEL_RESTS_MS)
  })

  /** Brings a spot of the photo into the middle of the view. */
  const centre = (x: number, y: number) => {
    zoomTo(place.value.scale, box.width / 2, box.height / 2, { x, y })
    onSettle(place.value)
  }

  return {
    gesture: Gesture.Simultaneous(pinch, pan, Gesture.Exclusive(hold, tap)),
    place,
    knobs,
    spotAt,
    centre,
  }
}
