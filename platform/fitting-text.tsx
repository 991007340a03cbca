import { Text, type TextProps } from 'react-native'

/** A text that shrinks until it fits into its lines, down to `minimumFontScale` of its size. */
export const FittingText = (props: TextProps) => <Text {...props} adjustsFontSizeToFit />
