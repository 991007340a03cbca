import { Pressable } from 'react-native'
import { hasCjk, type TranslationRow } from '@/lib/translation/result'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = { words: TranslationRow[]; onPress: (zh: string, pinyin: string) => void }

/** The words of the text, side by side. */
export function WordChips({ words, onPress }: Props) {
  const styles = useStyles()
  return (
    <FadingScrollView contentContainerStyle={styles.row}>
      {words.map(({ zh, pinyin, en }, i) => (
        <Pressable
          key={i}
          role="button"
          disabled={!hasCjk(zh)}
          onPress={() => onPress(zh, pinyin)}
          style={({ pressed }) => [
            styles.chip,
            pressed && styles.pressed,
            !hasCjk(zh) && styles.notInDictionary,
          ]}
        >
          <ScaledText style={styles.zh}>{zh}</ScaledText>
          {pinyin !== '' && <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>}
          {en !== '' && (
            <ScaledText numberOfLines={1} style={styles.en}>
              {en}
            </ScaledText>
          )}
        </Pressable>
      ))}
    </FadingScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { gap: 8 },
  chip: {
    alignItems: 'center',
    gap: 2,
    maxWidth: 200,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  notInDictionary: { opacity: 0.5 },
  pressed: { opacity: 0.7 },
  zh: { fontSize: 24, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 13, color: palette.accentText },
  en: { fontSize: 13, color: palette.textSecondary },
}))
