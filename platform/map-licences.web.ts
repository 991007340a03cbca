/** In a browser another engine draws the map, without a bridge. */
export const MAP_ENGINE_LICENCES = [
  {
    name: 'MapLibre GL JS',
    text: 'The engine that draws the map.',
    file: require('@/assets/maps/maplibre-gl.TXT') as number | string,
  },
]
