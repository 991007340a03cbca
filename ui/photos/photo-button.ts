import type { ViewStyle } from 'react-native'
import type { Palette } from '@/lib/theme/palettes'

/** The look of a button that floats over a photo. */
export const photoButton = ({ photoUi }: Palette): ViewStyle => ({
  borderWidth: 1,
  borderColor: photoUi.buttonBorder,
  backgroundColor: photoUi.button,
  boxShadow: photoUi.shadow ?? undefined,
})
