import { useIsFocused, useNavigation, useRoute } from 'expo-router'
import { useEffect, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { useFocusOnPage, useReturningFocus } from '@/platform/focus'

/** The second tap of a double tap, which was meant for the screen that stood here before. */
const STRAY_TAP_MS = 300

/** What every screen of a tab stands in. */
export function StackScreen({ children }: { children: ReactNode }) {
  const area = useRef<View>(null)
  const shown = useIsFocused()
  const shownAt = useRef(0)
  const { key } = useRoute()
  const isFirst = useNavigation().getState()?.routes[0]?.key === key
  useReturningFocus(area, shown)
  useFocusOnPage(area, !isFirst)
  useEffect(() => {
    if (shown) shownAt.current = Date.now()
  }, [shown])
  return (
    <View
      ref={area}
      style={{ flex: 1 }}
      onStartShouldSetResponderCapture={() => Date.now() - shownAt.current < STRAY_TAP_MS}
    >
      {children}
    </View>
  )
}
