import type { LegendListRef, LegendListState } from '@legendapp/list/react-native'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Gesture } from 'react-native-gesture-handler'
import { useSharedValue, type SharedValue } from 'react-native-reanimated'
import { holdScroll } from '@/platform/hold-scroll'

const HOLD_MS = 500
/** How near to an edge of the list a lifted row scrolls it, and by how much a frame. */
const EDGE = 72
const MAX_STEP = 16

/** A row on its way: the rows between its old and its new place make room by its height. */
export interface RowShift {
  from: number
  to: number
  size: number
}

interface Drag extends RowShift {
  /** Where the finger is in the list, and how far below the row's top it took hold. */
  y: number
  grip: number
}

/** Lifts the row that is held, and finds the place where it is dropped. */
export function useRowDrag(items: unknown[], onMove: ((from: number, to: number) => void) | undefined) {
  const list = useRef<LegendListRef>(null)
  const drag = useRef<Drag | null>(null)
  const [lifted, setLifted] = useState<number | null>(null)
  const top = useSharedValue(0)
  const shift: SharedValue<RowShift | null> = useSharedValue<RowShift | null>(null)

  /** The list has moved beneath the row, or the row over the list. */
  const aim = () => {
    if (!drag.current || !list.current) return
    const { from, size, y, grip } = drag.current
    top.set(y - grip)
    const to = placeOf(list.current.getState(), from, size, y - grip)
    if (to === drag.current.to) return
    drag.current.to = to
    shift.set({ from, to, size })
  }

  const lift = (y: number) => {
    const state = list.current!.getState()
    const from = rowAt(state, y + state.scroll)
    if (from === null) return
    const rowTop = state.positionAtIndex(from) - state.scroll
    const size = state.sizeAtIndex(from)
    drag.current = { from, to: from, size, y, grip: y - rowTop }
    top.set(rowTop)
    shift.set({ from, to: from, size })
    setLifted(from)
  }

  const drop = () => {
    if (!drag.current) return
    const { from, to } = drag.current
    drag.current = null
    setLifted(null)
    if (from !== to) onMove?.(from, to)
  }

  // not before the rows stand in their new order
  useLayoutEffect(() => {
    if (!drag.current) shift.set(null)
  }, [items, lifted, shift])

  const isDragging = lifted !== null
  useEffect(() => {
    if (!isDragging) return
    const letScroll = holdScroll()
    let frame = requestAnimationFrame(function scroll() {
      if (drag.current && list.current) scrollAtEdge(list.current, drag.current.y)
      frame = requestAnimationFrame(scroll)
    })
    return () => {
      cancelAnimationFrame(frame)
      letScroll()
    }
  }, [isDragging])

  const gesture = Gesture.Pan()
    .enabled(onMove !== undefined)
    .activateAfterLongPress(HOLD_MS)
    .runOnJS(true)
    .onStart(({ y }) => lift(y))
    .onUpdate(({ y }) => {
      if (drag.current) drag.current.y = y
      aim()
    })
    .onFinalize(drop)
  return { list, gesture, lifted, top, shift, onScroll: aim }
}

function rowAt({ start, end, positionAtIndex, sizeAtIndex }: LegendListState, y: number): number | null {
  for (let index = start; index <= end; index++)
    if (y >= positionAtIndex(index) && y < positionAtIndex(index) + sizeAtIndex(index)) return index
  return null
}

/** A row passes another when its edge passes the other's middle. */
function placeOf(state: LegendListState, from: number, size: number, top: number): number {
  const edge = top + state.scroll
  const middle = (index: number) => state.positionAtIndex(index) + state.sizeAtIndex(index) / 2
  let to = from
  while (to < state.data.length - 1 && edge + size > middle(to + 1)) to++
  while (to > 0 && edge < middle(to - 1)) to--
  return to
}

function scrollAtEdge(list: LegendListRef, y: number): void {
  const { scroll, scrollLength, contentLength } = list.getState()
  const beyond = Math.min(0, y - EDGE) + Math.max(0, y - (scrollLength - EDGE))
  const step = Math.max(-1, Math.min(1, beyond / EDGE)) * MAX_STEP
  const offset = Math.max(0, Math.min(contentLength - scrollLength, scroll + step))
  if (offset !== scroll) void list.scrollToOffset({ offset, animated: false })
}
