import { Pressable, Text, type StyleProp, type ViewStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useTheme } from '@/lib/theme/theme'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

export interface WordPart {
  text: string
  entry: SearchResult | null
  /** Shown while there is no entry. */
  pinyin?: string
  /** Stands between the parts and can't be opened. */
  separator?: boolean
  /** In place of the entry's definitions. */
  meaning?: string
}

type Props = {
  parts: WordPart[]
  onSelect: (word: SearchResult) => void
  style?: StyleProp<ViewStyle>
}

/** What a text is made of, a small card each. */
export function WordPartsRow({ parts, onSelect, style }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <FadingScrollView
      fadeColor={palette.card}
      style={[styles.area, style]}
      contentContainerStyle={styles.row}
    >
      {parts.map((part, i) =>
        part.separator ? (
          <Text key={i} style={styles.separator}>
            {part.text}
          </Text>
        ) : (
          <PartCard key={i} part={part} onSelect={onSelect} />
        ),
      )}
    </FadingScrollView>
  )
}

function PartCard({
  part: { text, entry, pinyin, meaning },
  onSelect,
}: { part: WordPart } & Pick<Props, 'onSelect'>) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      disabled={!entry}
      onPress={() => entry && onSelect(entry)}
      style={({ pressed }) => [styles.card, !entry && styles.missing, pressed && styles.pressed]}
    >
      <ScaledText numberOfLines={1} style={styles.text}>
        {text}
      </ScaledText>
      <ScaledText numberOfLines={1} style={styles.pinyin}>
        {entry?.pinyin || pinyin || ' '}
      </ScaledText>
      <ScaledText numberOfLines={2} style={styles.meaning}>
        {meaning ?? entry?.definitions.join('; ') ?? 'not in dictionary'}
      </ScaledText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  // room for the ring around what has the keyboard's focus
  area: { marginHorizontal: -4 },
  row: { alignItems: 'stretch', gap: 8, paddingHorizontal: 4 },
  separator: { alignSelf: 'center', fontSize: 16, color: palette.textFaint },
  card: {
    alignItems: 'center',
    minWidth: 60,
    maxWidth: 132,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.bg,
  },
  missing: { opacity: 0.45 },
  pressed: { opacity: 0.7 },
  text: { fontSize: 20, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 12, color: palette.accentText },
  meaning: { marginTop: 2, fontSize: 11, textAlign: 'center', color: palette.textSecondary },
}))
