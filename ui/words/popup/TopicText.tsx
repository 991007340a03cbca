import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { tokensToZh, type Token } from '@/lib/dictionary/tokens'
import { cardTexts } from '@/lib/topics/card-texts'
import type { CardLibraries } from '@/lib/topics/entry-libraries'
import type { Festival } from '@/lib/topics/festivals'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'
import { dateLine, datePhrase, isoFromLocalDay, whenTokens } from '@/lib/topics/texts/festivals'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { AllergenLine } from '@/ui/topics/AllergenLine'
import { SideSwitch } from '@/ui/topics/SideSwitch'
import { useLocalDay } from '@/ui/use-local-day'
import { PopupText } from '../PopupText'

type Props = {
  library: CardLibraries
  /** Only for a word with two. */
  side?: WordSide
  onSide: (side: WordSide) => void
  onWord: (word: SearchResult, side?: WordSide) => void
  onPhrase: (phrase: Phrase) => void
}

/** What the topic libraries tell of the thing that a word names. */
export function TopicText({ library, side, onSide, onWord, onPhrase }: Props) {
  const styles = useStyles()
  const texts = cardTexts(library, side)
  if (!texts) return null
  const { kind, about, allergens } = texts
  const kindLine = kind.length > 0 && (
    <PopupText text={tokensToZh(kind)} tokens={kind} onWord={onWord} style={styles.kind} />
  )
  const text = (tokens: Token[], i: number) => (
    <PopupText
      key={i}
      text={tokensToZh(tokens)}
      tokens={tokens}
      onWord={(word) => onWord(word, library.dish ? 'food' : undefined)}
      style={styles.text}
    />
  )
  return (
    <>
      {side ? (
        <View style={styles.sides}>
          <View style={styles.grow}>{kindLine}</View>
          <SideSwitch side={side} onChange={onSide} />
        </View>
      ) : (
        kindLine
      )}
      {library.festival && <Dates festival={library.festival} onWord={onWord} onPhrase={onPhrase} />}
      {library.isOwn && about.map(text)}
      <AllergenLine text={allergens} popup />
    </>
  )
}

type DatesProps = { festival: Festival } & Pick<Props, 'onWord' | 'onPhrase'>

function Dates({ festival, onWord, onPhrase }: DatesProps) {
  const styles = useStyles()
  const when = whenTokens(festival)
  const pieces = dateLine(festival, isoFromLocalDay(useLocalDay())) ?? []
  return (
    <>
      {when.length > 0 && (
        <PopupText
          text={tokensToZh(when)}
          tokens={when}
          onWord={onWord}
          phrase={datePhrase(festival)}
          onPhrase={onPhrase}
          style={styles.kind}
        />
      )}
      <View style={styles.dates}>
        {pieces.map((piece) => (
          <ScaledText key={piece} style={styles.date}>
            {piece}
          </ScaledText>
        ))}
      </View>
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  kind: { marginTop: 8, fontSize: 14, lineHeight: 20, color: palette.textMuted },
  text: { marginTop: 10, fontSize: 15, lineHeight: 22, color: palette.textSecondary },
  sides: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 8 },
  grow: { flex: 1 },
  dates: { flexDirection: 'row', flexWrap: 'wrap' },
  date: { fontSize: 14, lineHeight: 20, color: palette.textMuted },
}))
