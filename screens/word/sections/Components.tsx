import { useMemo } from 'react'
import { Pressable, View } from 'react-native'
import type { Word, WordComponent } from '@/lib/dictionary/entry'
import { filedUnder, isRadicalEntry } from '@/lib/word/components'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { MiniHanzi } from '@/ui/words/MiniHanzi'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'
import { SmallTag } from './SmallTag'

type Props = { word: Word; actions: PageActions }

/** The parts of a character, each lit in it. */
export function Components({ word, actions }: Props) {
  const styles = useStyles()
  const { simplified, components = [] } = word
  const radical = useMemo(() => filedUnder(word), [word])
  if (isRadicalEntry(word) || components.length === 0) return null

  const isRadical = ({ role }: WordComponent) => role === 'radical'
  const ordered = [...components.filter(isRadical), ...components.filter((part) => !isRadical(part))]
  return (
    <Section title="Components">
      <View style={styles.list}>
        {ordered.map((component, i) => (
          <ComponentCard key={i} component={component} char={simplified} actions={actions} />
        ))}
      </View>
      {radical && (
        <ScaledText style={styles.footnote}>
          {'Filed under radical '}
          <ScaledText
            role="link"
            onPress={() => actions.openCharacterPopup(radical.simplified)}
            style={styles.link}
          >
            {word.radical}
          </ScaledText>
          {` (${radical.pinyin}${radical.kangxi ? `, #${radical.kangxi.number}` : ''}) by convention. `}
          {`${word.radical} is not a separate component in ${simplified}, so no strokes are highlighted.`}
        </ScaledText>
      )}
      {word.noSvg && (
        <ScaledText style={styles.footnote}>
          {`No stroke data for ${simplified}; the glyph shown is your device font, `}
          {"so component strokes can't be highlighted."}
        </ScaledText>
      )}
    </Section>
  )
}

type CardProps = { component: WordComponent; char: string; actions: PageActions }

function ComponentCard({ component, char, actions }: CardProps) {
  const styles = useStyles()
  const { zh, pinyin, meaning, role, strokes, note, noteTokens } = component
  return (
    <SectionCard>
      <View style={styles.row}>
        <MiniHanzi char={char} size={52} hilite={strokes} />
        <Pressable
          role="button"
          hitSlop={6}
          onPress={() => actions.openCharacterPopup(zh, pinyin)}
          style={({ pressed }) => [styles.part, pressed && styles.pressed]}
        >
          <ScaledText style={styles.zh}>
            {zh} <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>
          </ScaledText>
          <ScaledText numberOfLines={1} style={styles.meaning}>
            {meaning}
          </ScaledText>
        </Pressable>
        {role && <SmallTag text={role} accent={role === 'radical'} style={styles.role} />}
      </View>
      {!!note && (
        <TappableText text={note} tokens={noteTokens} onNavigate={actions.selectWord} style={styles.note} />
      )}
    </SectionCard>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  part: { flex: 1 },
  pressed: { opacity: 0.6 },
  zh: { fontSize: 24, lineHeight: 32, color: palette.text },
  pinyin: { fontSize: 15, color: palette.accentText },
  meaning: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  role: { alignSelf: 'flex-start' },
  note: { marginTop: 8, fontSize: 14, lineHeight: 21, color: palette.textSecondary },
  footnote: { marginTop: 12, fontSize: 13, lineHeight: 19, color: palette.textMuted },
  link: { color: palette.inlineWord },
}))
