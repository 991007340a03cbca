import { Stack } from 'expo-router'
import { useStackProps } from './stack-props'

export function FlashcardsStackLayout() {
  return (
    // named, since it would be the one listed here otherwise
    <Stack initialRouteName="index" {...useStackProps()}>
      {/* a round goes on while another tab is shown, and a swipe grades its card */}
      <Stack.Screen name="practice" options={{ gestureEnabled: false, freezeOnBlur: false }} />
    </Stack>
  )
}
