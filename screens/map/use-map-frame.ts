import { useMemo } from 'react'
import { useSafeAreaInsets, type EdgeInsets } from 'react-native-safe-area-context'
import type { PaddedFrame } from '@/lib/map/camera'

export interface InsetFrame extends PaddedFrame {
  insets: EdgeInsets
}

/** The map's own size, with what its controls cover. */
export function useMapFrame({ width, height }: { width: number; height: number }): InsetFrame {
  const insets = useSafeAreaInsets()
  return useMemo(
    () => ({
      width,
      height,
      insets,
      top: insets.top + 64,
      bottom: insets.bottom + 28,
      left: 28,
      right: 28,
    }),
    [width, height, insets],
  )
}
