import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { pushOnce, type Path } from '@/lib/navigation/push-once'
import { MAX_CARD_SCALE, useCardScale } from '@/ui/card-scale'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'

export interface HomeCard {
  badge: ReactNode
  count?: string
  /** Sample words. */
  rows: string[][]
  label: string
  /** What it opens. */
  path: Path
}

const HOME_CARD_WIDTH = 136
export const HOME_CARD_WIDE = 156
const WORDS_HEIGHT = 42

/** Cards that each open a word list. */
export function HomeCardRow({ cards, width = HOME_CARD_WIDTH }: { cards: HomeCard[]; width?: number }) {
  const styles = useStyles()
  const scale = useCardScale()
  if (cards.length === 0) return null
  return (
    <FadingScrollView contentContainerStyle={styles.row}>
      {cards.map(({ badge, count, rows, label, path }) => (
        <Pressable
          key={path}
          role="button"
          aria-label={label}
          onPress={() => pushOnce(path)}
          style={({ pressed }) => [styles.card, { width: width * scale }, pressed && styles.pressed]}
        >
          <View style={styles.top}>
            {badge}
            {count && (
              <Text numberOfLines={1} maxFontSizeMultiplier={MAX_CARD_SCALE} style={styles.count}>
                {count}
              </Text>
            )}
          </View>
          <View style={{ minHeight: WORDS_HEIGHT * scale }}>
            {rows.map((words, i) => (
              <View key={i} style={styles.words}>
                {words.map((word) => (
                  <Text
                    key={word}
                    {...spoken(word)}
                    numberOfLines={1}
                    maxFontSizeMultiplier={MAX_CARD_SCALE}
                    style={styles.word}
                  >
                    {word}
                  </Text>
                ))}
              </View>
            ))}
          </View>
        </Pressable>
      ))}
    </FadingScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { gap: 10, paddingHorizontal: 16 },
  card: {
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  count: { fontSize: 12, fontVariant: ['tabular-nums'], color: palette.textMuted },
  words: { flexDirection: 'row', justifyContent: 'space-between' },
  word: { fontSize: 15, lineHeight: WORDS_HEIGHT / 2, color: palette.textSoft },
}))
