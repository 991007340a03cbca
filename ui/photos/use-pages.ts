import { useCallback, useEffect, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'

/** Browsers don't say when a scroll has ended, so it has once nothing came for so long. */
const REST_MS = 120

/** The pages of a horizontal scroll view. `setPage` jumps to one. */
export function usePages(width: number, count: number, start = 0, onPage?: (index: number) => void) {
  const scroller = useRef<ScrollView>(null)
  const [page, showPage] = useState(Math.min(start, count - 1))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useRef(page)
  useEffect(() => {
    latest.current = page
  }, [page])

  const jump = useCallback(
    (index: number) => scroller.current?.scrollTo({ x: index * width, animated: false }),
    [width],
  )
  // another width puts the same page elsewhere
  useEffect(() => {
    if (latest.current > 0) jump(latest.current)
    return () => clearTimeout(timer.current)
  }, [jump])

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.round(nativeEvent.contentOffset.x / width)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      const shown = Math.min(Math.max(index, 0), count - 1)
      showPage(shown)
      onPage?.(shown)
    }, REST_MS)
  }
  const setPage = useCallback(
    (index: number) => {
      showPage(index)
      jump(index)
    },
    [jump],
  )
  return { scroller, page, setPage, onScroll }
}
