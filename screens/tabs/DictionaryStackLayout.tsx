import { Stack } from 'expo-router'
import { useTheme } from '@/lib/theme/theme'
import { stackOptions } from './stack-options'

export function DictionaryStackLayout() {
  return (
    // named, since it would be the one listed here otherwise
    <Stack initialRouteName="index" screenOptions={stackOptions(useTheme())}>
      <Stack.Screen
        name="map"
        // a picture that has grown over the whole screen is followed by the map at once
        options={({ route }) => ({ animation: isCut(route.params) ? 'none' : 'fade' })}
      />
    </Stack>
  )
}

const isCut = (params: object | undefined) => (params as { cut?: string } | undefined)?.cut === '1'
