import { Pressable, View } from 'react-native'
import { MAP_LOOK } from '@/lib/map/look'
import { openWorldMap } from '@/lib/map/open-map'
import { hasMapPack, prepareMapPack } from '@/lib/map/pack'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'

/** The way to the world map. */
export function WorldMapCard() {
  const styles = useStyles()
  const { scheme, accent } = useTheme()
  if (!hasMapPack()) return null
  return (
    <View style={styles.section}>
      <SectionTitle title="World map" />
      <Pressable
        role="button"
        aria-label="Open the world map"
        onPressIn={() => prepareMapPack()}
        onPress={() => openWorldMap()}
        style={({ pressed }) => [
          styles.card,
          { backgroundColor: MAP_LOOK[scheme].water },
          pressed && styles.pressed,
        ]}
      >
        <Icon name="map-outline" size={32} color={accent} />
      </Pressable>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  section: { paddingHorizontal: 16 },
  card: {
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
  },
  pressed: { opacity: 0.7 },
}))
