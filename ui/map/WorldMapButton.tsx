import { useRef } from 'react'
import type { View } from 'react-native'
import { openWorldMap, useMapOpeningPicture, WORLD } from '@/lib/map/opening'
import { prepareMapPack } from '@/lib/map/pack'
import { HEADER_BUTTON_SIZE, HeaderButton } from '@/ui/HeaderButton'

const SIZE = {
  width: HEADER_BUTTON_SIZE,
  height: HEADER_BUTTON_SIZE,
  radius: HEADER_BUTTON_SIZE / 2,
  pressed: 0,
}

/** The way from a page's header to the world map, which grows out of it. */
export function WorldMapButton() {
  const view = useRef<View>(null)
  useMapOpeningPicture(WORLD)
  return (
    <HeaderButton
      ref={view}
      icon="map-outline"
      label="World map"
      onPressIn={() => prepareMapPack()}
      onPress={() => openWorldMap({ view: view.current, ...SIZE })}
    />
  )
}
