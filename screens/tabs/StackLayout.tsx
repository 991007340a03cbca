import { Stack } from 'expo-router'
import { useTheme } from '@/lib/theme/theme'
import { stackOptions } from './stack-options'

/** A tab's stack of screens where none needs options of its own. */
export function StackLayout() {
  return <Stack screenOptions={stackOptions(useTheme())} />
}
