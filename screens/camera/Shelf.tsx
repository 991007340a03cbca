import { useRef } from 'react'
import { Pressable, ScrollView, type View } from 'react-native'
import Animated, { FadeOut, LinearTransition } from 'react-native-reanimated'
import { showConfirm } from '@/lib/alerts'
import type { RecentPicture } from '@/lib/camera/recent'
import { deleteAllRecent, deleteRecent, openRecent, useCameraSession } from '@/lib/camera/session'
import { useTheme } from '@/lib/theme/theme'
import { moveFocus } from '@/platform/focus'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'

const GAP = 8
/** The sheet's edges, and what lies around and between two columns. */
const AROUND_TILES = 26 + 16 + GAP

/** The pictures that were read last, to open again. */
export function Shelf({ width, onPhotos }: { width: number; onPhotos: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const { recents, recentId, isTaking } = useCameraSession()
  const tileWidth = Math.floor((width - AROUND_TILES) / 2)
  const photos = useRef<View>(null)
  const size = { width: tileWidth, height: Math.round(tileWidth * 0.75) }
  return (
    <ScrollView style={styles.shelf} contentContainerStyle={styles.tiles}>
      <Pressable
        ref={photos}
        role="button"
        disabled={isTaking}
        onPress={onPhotos}
        style={({ pressed }) => [styles.tile, styles.photos, size, pressed && styles.pressed]}
      >
        <Icon name="images-outline" size={24} color={palette.textSecondary} />
        <ScaledText style={styles.photosText}>Photos</ScaledText>
      </Pressable>
      {recents.map((picture) => (
        <Animated.View
          key={picture.id}
          exiting={FadeOut.duration(160)}
          layout={LinearTransition.duration(200)}
        >
          <Tile
            picture={picture}
            size={size}
            isShown={picture.id === recentId}
            onDelete={() => {
              deleteRecent(picture.id)
              moveFocus(photos.current)
            }}
          />
        </Animated.View>
      ))}
    </ScrollView>
  )
}

type TileProps = {
  picture: RecentPicture
  size: { width: number; height: number }
  isShown: boolean
  onDelete: () => void
}

function Tile({ picture, size, isShown, onDelete }: TileProps) {
  const styles = useStyles()
  const keys = {
    onKeyDown: ({ key }: { key: string }) => {
      if (key === 'Delete' || key === 'Backspace') onDelete()
    },
  }
  return (
    <Pressable
      role="button"
      aria-label={isShown ? 'Recent picture, open' : 'Recent picture'}
      accessibilityActions={[{ name: 'delete', label: 'Delete' }]}
      onAccessibilityAction={onDelete}
      onPress={() => openRecent(picture)}
      onLongPress={onDelete}
      style={({ pressed }) => [styles.tile, size, isShown && styles.shown, pressed && styles.pressed]}
      {...keys}
    >
      <PhotoImage uri={picture.thumbUri} resizeMode="cover" style={styles.thumb} />
    </Pressable>
  )
}

export async function confirmClearing(count: number): Promise<void> {
  const what = count === 1 ? 'The picture is' : `All ${count} pictures are`
  const message = `${what} removed from this phone. Your photo gallery is not touched.`
  if (await showConfirm('Clear recent pictures?', message, 'Clear', { destructive: true })) deleteAllRecent()
}

const useStyles = makeStyles((palette) => ({
  shelf: { position: 'absolute', inset: 0, backgroundColor: palette.sheet },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, padding: GAP },
  tile: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  photos: { alignItems: 'center', justifyContent: 'center', gap: 6, borderStyle: 'dashed' },
  photosText: { fontSize: 13, fontWeight: '600', color: palette.textSecondary },
  shown: { borderWidth: 2, borderColor: palette.accent },
  pressed: { opacity: 0.7 },
  thumb: { width: '100%', height: '100%' },
}))
