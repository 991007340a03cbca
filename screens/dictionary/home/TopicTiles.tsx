import { useMemo, useState, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { HOME_TILE_GAP, topicTileSize } from '@/lib/topics/tile-size'
import { allTopics, homeTiles, type TopicTile } from '@/lib/topics/topics'
import { FittingText } from '@/platform/fitting-text'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { makeStyles } from '@/ui/make-styles'
import { TopicPicture } from '@/ui/topics/TopicPicture'
import { useLocalDay } from '@/ui/use-local-day'

const MARGIN = 16
/** The total stands beside the longest title in tiles of this width, below it in narrower ones. */
const ROOM_FOR_TOTAL = 120

/** Kept for the next home, which then has its size at once. */
let knownWidth = 0

/** The topics, each with a photo of its item of the day. */
export function TopicTiles({ title }: { title: ReactNode }) {
  const styles = useStyles()
  const day = useLocalDay()
  const tiles = useMemo(() => homeTiles(allTopics(day)), [day])
  const [width, setWidth] = useState(knownWidth)
  if (tiles.length === 0) return null
  const size = topicTileSize(width - 2 * MARGIN, tiles.length)
  return (
    <View onLayout={({ nativeEvent }) => setWidth((knownWidth = Math.round(nativeEvent.layout.width)))}>
      {title}
      {width > 0 && (
        <FadingScrollView contentContainerStyle={styles.row}>
          {tiles.map((tile) => (
            <Tile key={tile.key} tile={tile} {...size} />
          ))}
        </FadingScrollView>
      )}
    </View>
  )
}

function Tile({ tile, width, photoHeight }: { tile: TopicTile; width: number; photoHeight: number }) {
  const styles = useStyles()
  const { title, pick, total, path } = tile
  return (
    <Pressable
      role="button"
      aria-label={`${title}, today ${pick?.word.simplified}`}
      onPress={() => pushOnce(path)}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      <View style={[styles.photo, { height: photoHeight }]}>
        <TopicPicture tile={tile} width={width - 2} height={photoHeight} />
      </View>
      <View style={width < ROOM_FOR_TOTAL ? styles.texts : [styles.texts, styles.inLine]}>
        <FittingText numberOfLines={1} style={styles.title}>
          {title}
        </FittingText>
        <Text style={styles.total}>{total.toLocaleString()}</Text>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { gap: HOME_TILE_GAP, paddingHorizontal: MARGIN },
  tile: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  photo: { backgroundColor: palette.accentDim },
  texts: { flexGrow: 1, justifyContent: 'space-between', columnGap: 4, padding: 8 },
  inLine: { flexDirection: 'row', alignItems: 'center' },
  title: { flexGrow: 1, flexShrink: 1, fontSize: 13, fontWeight: '600', color: palette.text },
  total: { fontSize: 12, textAlign: 'right', color: palette.textMuted },
}))
