import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import type { View } from 'react-native'

/**
 * The size of a view, known before anything is drawn and kept while the view is hidden. All but the size belongs on
 * the view.
 */
export function useSize() {
  const ref = useRef<View>(null)
  const [size, setSize] = useState({ width: 0, height: 0 })
  const measure = useCallback(() => {
    const { offsetWidth: width, offsetHeight: height } = ref.current!
    if (width) setSize((size) => (size.width === width && size.height === height ? size : { width, height }))
  }, [])
  useLayoutEffect(measure, [measure])
  return { size, ref, onLayout: measure }
}
