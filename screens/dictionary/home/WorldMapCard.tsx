import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { openWorldMap } from '@/lib/map/opening'
import { hasMapPack, prepareMapPack } from '@/lib/map/pack'
import { makeStyles } from '@/ui/make-styles'
import { MapStill } from '@/ui/map/MapStill'
import { SectionTitle } from '@/ui/SectionTitle'
import { sharedWidth } from '@/ui/shared-width'

const MARGIN = 16
const BORDER = 1
/** How opaque the card is then. */
const PRESSED = 0.7

const useCardWidth = sharedWidth()

/** The way to the world map. */
export function WorldMapCard() {
  const styles = useStyles()
  const view = useRef<View>(null)
  const { width, measure } = useCardWidth()
  if (!hasMapPack()) return null
  const inner = width - 2 * (MARGIN + BORDER)
  const height = Math.max(160, Math.min(300, Math.round(inner / 2)))
  return (
    <View onLayout={measure} style={styles.section}>
      <SectionTitle title="World map" />
      {inner > 0 && (
        <Pressable
          ref={view}
          role="button"
          aria-label="Open the world map"
          onPressIn={() => prepareMapPack()}
          onPress={() =>
            openWorldMap({ view: view.current, width: inner, height, radius: 12, pressed: PRESSED })
          }
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <MapStill width={inner} height={height} cue />
        </Pressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  section: { paddingHorizontal: MARGIN },
  card: { overflow: 'hidden', borderWidth: BORDER, borderRadius: 12, borderColor: palette.cardBorder },
  pressed: { opacity: PRESSED },
}))
