import { Stack } from 'expo-router'
import { stackOptions } from './stack-options'
import { useTheme } from '@/lib/theme/theme'

export function FlashcardsStackLayout() {
  return (
    // named, since it would be the one listed here otherwise
    <Stack initialRouteName="index" screenOptions={stackOptions(useTheme())}>
      {/* a round goes on while another tab is shown, and a swipe grades its card */}
      <Stack.Screen name="practice" options={{ gestureEnabled: false, freezeOnBlur: false }} />
    </Stack>
  )
}
