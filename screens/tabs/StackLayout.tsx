import { Stack } from 'expo-router'
import { useStackProps } from './stack-props'

/** A tab's stack of screens where none needs options of its own. */
export function StackLayout() {
  return <Stack {...useStackProps()} />
}
