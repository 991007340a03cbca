import { useEffect, useEffectEvent, type RefObject } from 'react'
import type { View } from 'react-native'
import type { OnWheel } from './wheel'

export type { OnWheel }

export function useWheel(view: RefObject<View | null>, onWheel: OnWheel): void {
  const turned = useEffectEvent((event: WheelEvent) => {
    // Otherwise the browser zooms its page
    event.preventDefault()
    const { left, top } = (event.currentTarget as HTMLElement).getBoundingClientRect()
    onWheel(event.deltaY, event.clientX - left, event.clientY - top)
  })
  useEffect(() => {
    const element = view.current as unknown as HTMLElement | null
    const listener = (event: WheelEvent) => turned(event)
    element?.addEventListener('wheel', listener, { passive: false })
    return () => element?.removeEventListener('wheel', listener)
  }, [view])
}
