import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { noteScroll } from '@/lib/map/activity'

/** Tells whether the rail below a band has come to the top of the page: once the band is scrolled away. */
export function usePinnedRail() {
  const bandHeight = useRef(0)
  const offset = useRef(0)
  const [pinned, setPinned] = useState(false)
  return {
    pinned,
    bandHeight,
    offset,
    measureBand({ nativeEvent }: LayoutChangeEvent) {
      bandHeight.current = nativeEvent.layout.height
    },
    trackScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      noteScroll()
      offset.current = nativeEvent.contentOffset.y
      setPinned(bandHeight.current > 0 && offset.current >= bandHeight.current - 0.5)
    },
  }
}
