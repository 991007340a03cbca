import { useLayoutEffect, useRef } from 'react'
import { View, type ViewProps } from 'react-native'

/** The browser's own way. What had the focus in it gets it back. */
export function Inert({ on, ...props }: ViewProps & { on: boolean }) {
  const view = useRef<View>(null)
  const focused = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement
    if (on) focused.current = element.querySelector<HTMLElement>(':focus')
    element.inert = on
    if (!on) focused.current?.focus()
  }, [on])
  return <View ref={view} {...props} />
}
