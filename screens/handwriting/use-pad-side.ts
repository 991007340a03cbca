import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

export const PAD_MARGIN = 12
const SMALLEST = 160
const SEARCH_BAR = 52
/** What always stays to be seen of the results. */
const RESULTS = 200

/** The side of the square in a sheet of this width whose other content is `reserved` high. */
export function usePadSide(width: number, reserved: number): number {
  const { height } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  return Math.max(SMALLEST, Math.min(width - 2 * PAD_MARGIN, height - top - SEARCH_BAR - RESULTS - reserved))
}
