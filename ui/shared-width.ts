import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/**
 * The width of a kind of section, for all that follow one another: a new one begins with that of the last, so that
 * what is in it needn't wait for a layout. 0 before the first.
 */
export function sharedWidth() {
  let last = 0
  return function useSharedWidth() {
    const [width, setWidth] = useState(last)
    const measure = (event: LayoutChangeEvent) => {
      const measured = event.nativeEvent.layout.width
      if (measured > 0) setWidth((last = measured))
    }
    return { width, measure }
  }
}
