import Ionicons from '@expo/vector-icons/Ionicons'
import type { ColorValue } from 'react-native'

export type IconName = keyof typeof Ionicons.glyphMap

/** A picture only: what it means is said by the label of the control around it. */
export function Icon({ name, size, color }: { name: IconName; size: number; color: ColorValue }) {
  return <Ionicons name={name} size={size} color={color} aria-hidden />
}
