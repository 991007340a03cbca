import { Stack } from 'expo-router'
import { useStackProps } from './stack-props'

export function DictionaryStackLayout() {
  return (
    // named, since it would be the one listed here otherwise
    <Stack initialRouteName="index" {...useStackProps()}>
      <Stack.Screen
        name="map"
        // a picture that has grown over the whole screen is followed by the map at once
        options={({ route }) => ({ animation: isCut(route.params) ? 'none' : 'fade' })}
      />
    </Stack>
  )
}

const isCut = (params: object | undefined) => (params as { cut?: string } | undefined)?.cut === '1'
