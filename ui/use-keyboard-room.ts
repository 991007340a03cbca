import { useRef, useState } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { scrollViewsMakeRoom, useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { useWindowInsets } from './layout'

/** How much of a page the keyboard covers, where what scrolls on the page doesn't make room for it by itself. */
export function useKeyboardRoom() {
  const page = useRef<View>(null)
  const window = useWindowDimensions().height
  const covered = useKeyboardHeight(useWindowInsets().bottom)
  // the tab bar may stand between the page and the window's end
  const [below, setBelow] = useState(0)
  const onLayout = () =>
    page.current?.measureInWindow((_x, y, _width, height) => setBelow(Math.max(0, window - y - height)))
  return { page, onLayout, room: scrollViewsMakeRoom ? 0 : Math.max(0, covered - below) }
}
