import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { RelatedItem } from '@/lib/topics/related-items'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'

/** Between the tiles of a row. */
export const TILE_GAP = 10

const ROUND_SIZE = 64

type TileProps = {
  width: number
  /** For people. */
  round?: boolean
  label: string
  onPress: () => void
  /** Draws what the box above the texts holds. */
  picture: (width: number, height: number) => ReactNode
  children: ReactNode
}

function Tile({ width, round = false, label, onPress, picture, children }: TileProps) {
  const styles = useStyles()
  const box = round ? { width: ROUND_SIZE, height: ROUND_SIZE } : { width, height: width * 0.75 }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [{ width }, round && styles.centred, pressed && styles.pressed]}
    >
      <View style={[styles.box, box, round && styles.round]}>
        {picture(box.width - 2 * BORDER, box.height - 2 * BORDER)}
      </View>
      {children}
    </Pressable>
  )
}

type RelatedProps = Pick<TileProps, 'width' | 'round'> & {
  item: RelatedItem
  onNavigate: (word: SearchResult) => void
}

export function RelatedTile({ item, onNavigate, ...tile }: RelatedProps) {
  const palette = useTheme()
  const styles = useStyles()
  const { word, library, photo, tileLine } = item
  return (
    <Tile
      {...tile}
      label={`${word.simplified}, ${word.pinyin}`}
      onPress={() => onNavigate(word)}
      picture={(width, height) =>
        photo ? (
          <CoverPhoto library={library} photo={photo} width={width} height={height} />
        ) : (
          <Icon name={relatedIcon(item)} size={28} color={palette.textFaint} />
        )
      }
    >
      <ScaledText numberOfLines={1} style={styles.name}>
        {word.simplified}
      </ScaledText>
      <ScaledText numberOfLines={1} style={styles.pinyin}>
        {word.pinyin}
      </ScaledText>
      {!!tileLine && (
        <ScaledText numberOfLines={1} style={styles.line}>
          {tileLine}
        </ScaledText>
      )}
    </Tile>
  )
}

/** Stands for the items that a row has no room for. */
export function MoreTile({
  more,
  ...tile
}: Pick<TileProps, 'width' | 'round' | 'onPress'> & { more: number }) {
  const styles = useStyles()
  return (
    <Tile
      {...tile}
      label={`${more} more`}
      picture={() => <ScaledText style={styles.count}>+{more}</ScaledText>}
    >
      <ScaledText style={styles.more}>more</ScaledText>
    </Tile>
  )
}

/** In place of a photo. */
export const relatedIcon = ({ library }: RelatedItem) =>
  library === 'people' ? 'person-outline' : 'restaurant-outline'

const BORDER = 1

const useStyles = makeStyles((palette) => ({
  pressed: { opacity: 0.7 },
  centred: { alignItems: 'center' },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: BORDER,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  round: { borderRadius: ROUND_SIZE / 2 },
  count: { fontSize: 17, fontWeight: '600', color: palette.textSecondary },
  name: { marginTop: 6, fontSize: 16, lineHeight: 22, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 13, lineHeight: 18, color: palette.accentText },
  line: { fontSize: 12, lineHeight: 16, color: palette.textMuted },
  more: { marginTop: 6, fontSize: 13, lineHeight: 22, color: palette.textMuted },
}))
