import { useWindowDimensions } from 'react-native'

/** The texts on cards and badges follow the phone's text size up to here. */
export const MAX_CARD_SCALE = 1.6

/** How much wider cards are for it. */
export const useCardScale = (): number =>
  Math.min(Math.max(useWindowDimensions().fontScale, 1), MAX_CARD_SCALE)
