import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { hasMapStill } from '@/lib/map/stills'
import { LIBRARIES, type TopicKey } from '@/lib/topics/libraries'
import type { TopicItem } from '@/lib/topics/library'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { MapStill } from '@/ui/map/MapStill'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'
import { TOPIC_LOOKS } from '@/ui/topics/topic-looks'

const PHOTO_WIDTH = 96
const MIN_HEIGHT = 78
export const CARD_GAP = 8

export type CardProps<Item extends TopicItem> = {
  item: Item
  word: SearchResult
  /** In English. */
  line: string
  onPress: (word: SearchResult) => void
  onLongPress: (word: SearchResult) => void
}

type Props = CardProps<TopicItem> & {
  topic: TopicKey
  /** At its right end, where it says something about the item in a sign or a number. */
  end?: ReactNode
  /** The same for screen readers. */
  endLabel?: string
}

/** An item in the list of its topic. */
export function TopicCard({ topic, item, word, line, end, endLabel, ...on }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  const { simplified, pinyin } = word
  const height = Math.max(MIN_HEIGHT, 14 + s(23) + s(18) + s(18))
  const hasMap = topic === 'place' && hasMapStill(item.entry)
  const photo = topic === 'place' ? undefined : item.photos[0]
  return (
    <Pressable
      role="button"
      aria-label={[simplified, pinyin, line, endLabel].filter(Boolean).join(', ')}
      onPress={() => on.onPress(word)}
      onLongPress={() => on.onLongPress(word)}
      style={({ pressed }) => [styles.card, { height }, pressed && styles.pressed]}
    >
      <View style={styles.photo}>
        {hasMap && <MapStill entry={item.entry} width={PHOTO_WIDTH} height={height - 2} bare />}
        {photo ? (
          <CoverPhoto
            library={LIBRARIES[topic].page.name}
            photo={photo}
            width={PHOTO_WIDTH}
            height={height - 2}
          />
        ) : (
          topic !== 'place' && <Icon name={TOPIC_LOOKS[topic].icon} size={24} color={palette.textFaint} />
        )}
      </View>
      <View style={styles.texts}>
        <ScaledText numberOfLines={1} style={styles.name}>
          {simplified}
        </ScaledText>
        {!!pinyin && (
          <ScaledText numberOfLines={1} style={styles.pinyin}>
            {keepPinyinTogether(pinyin)}
          </ScaledText>
        )}
        {!!line && (
          <ScaledText numberOfLines={1} style={styles.line}>
            {line}
          </ScaledText>
        )}
      </View>
      {end && (
        <View aria-hidden style={styles.end}>
          {end}
        </View>
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    flexDirection: 'row',
    marginHorizontal: 16,
    marginBottom: CARD_GAP,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.6 },
  photo: {
    width: PHOTO_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: palette.railBg,
  },
  texts: { flex: 1, minWidth: 0, justifyContent: 'center', paddingHorizontal: 12 },
  name: { fontSize: 17, lineHeight: 23, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 13, lineHeight: 18, color: palette.accentText },
  line: { fontSize: 13, lineHeight: 18, color: palette.textSecondary },
  end: { alignItems: 'flex-end', justifyContent: 'center', paddingRight: 12 },
}))
