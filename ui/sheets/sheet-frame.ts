import { createContext, useMemo, useRef } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'
import { useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { useLayoutMode, useWindowInsets } from '@/ui/layout'

const FLOAT_GAP = 12

/** What the content of a sheet learns of it. */
export type SheetFrame = {
  /** The space that is kept below the content. */
  bottomPadding: number
  /** The tallest that the card may be at this moment. */
  maxHeight: () => number
  floating: boolean
}

export const SheetFrameContext = createContext<SheetFrame>({
  bottomPadding: 8,
  maxHeight: () => 600,
  floating: false,
})

/** For the sheet itself: its frame, and what it keeps free below the card on wide windows. */
export function useSheetFrame(keyboardAvoiding: boolean) {
  const insets = useWindowInsets()
  const { isWide } = useLayoutMode()
  const window = useWindowDimensions()
  const layerHeight = useRef(0)
  const covered = useKeyboardHeight(insets.bottom)
  const keyboard = keyboardAvoiding ? covered : 0
  const gap = isWide ? insets.bottom + FLOAT_GAP : 0

  const frame = useMemo<SheetFrame>(
    () => ({
      bottomPadding: isWide ? 20 : 8 + (keyboard || insets.bottom),
      maxHeight: () => (layerHeight.current || window.height) - insets.top - keyboard - gap,
      floating: isWide,
    }),
    [isWide, keyboard, insets, window.height, gap],
  )
  const measureLayer = (event: LayoutChangeEvent) => {
    layerHeight.current = event.nativeEvent.layout.height
  }
  return { frame, gap, keyboard, measureLayer }
}
