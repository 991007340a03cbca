import { useMemo } from 'react'
import { View } from 'react-native'
import type { Word } from '@/lib/dictionary/entry'
import { wordCharacters } from '@/lib/word/characters'
import { useTheme } from '@/lib/theme/theme'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'

type Props = { word: Word; actions: PageActions }

/** The characters that make up a word. */
export function Characters({ word, actions }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { scale } = useFontScale()
  const characters = useMemo(() => wordCharacters(word), [word])
  const { note, noteTokens } = word.breakdown ?? {}
  if (characters.length === 0) return null
  return (
    <Section title="Characters">
      <FadingScrollView style={styles.scroller} contentContainerStyle={styles.cards}>
        {characters.map(({ char, reading, isHan }) =>
          reading ? (
            <SectionCard
              key={char}
              onPress={() => actions.openCharacterPopup(char, reading.pinyin)}
              style={styles.character}
            >
              <ScaledText style={styles.char}>{char}</ScaledText>
              <ScaledText style={styles.pinyin}>{reading.pinyin}</ScaledText>
              <ScaledText style={styles.meaning}>{reading.meaning}</ScaledText>
            </SectionCard>
          ) : (
            <SectionCard
              key={char}
              onPress={isHan ? () => actions.openCharacterPopup(char) : undefined}
              style={[styles.square, !isHan && styles.plain]}
            >
              <ScaledText style={[styles.char, !isHan && styles.plainText]}>{char}</ScaledText>
            </SectionCard>
          ),
        )}
      </FadingScrollView>
      {!!note && (
        <View style={styles.note}>
          <View style={{ marginTop: 4 * scale }}>
            <Icon name="bulb-outline" size={Math.round(14 * scale)} color={palette.accentText} />
          </View>
          <TappableText
            text={note}
            tokens={noteTokens}
            onNavigate={actions.selectWord}
            style={styles.noteText}
          />
        </View>
      )}
    </Section>
  )
}

const useStyles = makeStyles((palette) => ({
  scroller: { marginHorizontal: -16 },
  cards: { gap: 8, paddingHorizontal: 16 },
  character: { alignItems: 'center', minWidth: 70, maxWidth: 180, paddingVertical: 8 },
  char: { fontSize: 24, lineHeight: 32, color: palette.text },
  pinyin: { fontSize: 14, lineHeight: 20, color: palette.accentText },
  meaning: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: palette.textSecondary },
  square: { width: 52, height: 52, padding: 0, alignItems: 'center', justifyContent: 'center' },
  plain: { opacity: 0.5 },
  plainText: { color: palette.textSecondary },
  note: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 10,
    padding: 12,
    borderRadius: 12,
    backgroundColor: palette.accentDim,
  },
  noteText: { flex: 1, fontSize: 14, lineHeight: 21, color: palette.textSecondary },
}))
