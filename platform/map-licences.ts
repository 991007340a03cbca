/** The licences of what draws the map, as their authors publish them. */
export const MAP_ENGINE_LICENCES = [
  {
    name: 'MapLibre Native',
    text: 'The engine that draws the map.',
    file: require('@/assets/maps/maplibre-native.TXT') as number | string,
  },
  {
    name: 'MapLibre React Native',
    text: 'The bridge between the app and the map engine.',
    file: require('@/assets/maps/maplibre-react-native.TXT') as number | string,
  },
]
