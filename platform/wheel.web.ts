import { useEffect, useRef, type RefObject } from 'react'
import type { View } from 'react-native'
import type { OnWheel } from './wheel'

export type { OnWheel }

export function useWheel(view: RefObject<View | null>, onWheel: OnWheel): void {
  // React 19.2 gives memo components the first version of an effect event for ever:
  // https://github.com/facebook/react/issues/34818
  const latest = useRef(onWheel)
  useEffect(() => {
    latest.current = onWheel
  })
  useEffect(() => {
    const element = view.current as unknown as HTMLElement | null
    const listener = (event: WheelEvent) => {
      // Otherwise the browser zooms its page
      event.preventDefault()
      const { left, top } = (event.currentTarget as HTMLElement).getBoundingClientRect()
      latest.current(event.deltaY, event.clientX - left, event.clientY - top)
    }
    element?.addEventListener('wheel', listener, { passive: false })
    return () => element?.removeEventListener('wheel', listener)
  }, [view])
}
