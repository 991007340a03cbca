import Ionicons from '@expo/vector-icons/Ionicons'
import type { ColorValue, StyleProp, TextStyle } from 'react-native'

export type IconName = keyof typeof Ionicons.glyphMap

type Props = { name: IconName; size: number; color: ColorValue; style?: StyleProp<TextStyle> }

/** A picture only: what it means is said by the label of the control around it. */
export const Icon = (props: Props) => <Ionicons {...props} aria-hidden />
