import { useMemo, useState, type ReactNode } from 'react'
import { Text, type StyleProp, type TextStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepHanTogether } from '@/lib/dictionary/line-breaks'
import type { Token } from '@/lib/dictionary/tokens'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'
import type { KaraokeInput } from '@/lib/word/karaoke'
import { markedRuns, type Mark } from '@/lib/word/marks'
import { tapTarget, type TapTarget } from '@/lib/word/tap-target'
import { textUnits } from '@/lib/word/units'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'
import { TargetPopup } from './popup/TargetPopup'
import { useKaraokeLit } from './use-karaoke-lit'

type Props = {
  text: string
  /** The words of the text; without them it is cut by the dictionary. */
  tokens?: Token[] | null
  style?: StyleProp<TextStyle>
  /** Opens the page of a word from a card; by default it opens as from anywhere in the app. */
  onNavigate?: (word: SearchResult, side?: WordSide) => void
  /** The side on which words open that are both an animal and a food. */
  side?: WordSide
  /** Where a line has to end. */
  breakAt?: number
  marks?: readonly Mark[]
  markStyle?: StyleProp<TextStyle>
  /** Given while the text is spoken. */
  karaoke?: KaraokeInput | null
  /** Lets no line end inside a word. */
  keepWords?: boolean
  /** All of it is Chinese, so its words need no colour of their own. */
  chineseLine?: boolean
  phrase?: Phrase
}

/** A text whose Chinese words open cards. */
export function TappableText({ text, tokens, style, karaoke = null, phrase, ...props }: Props) {
  const { onNavigate, side, breakAt = 0, marks = [], markStyle, keepWords, chineseLine } = props
  const styles = useStyles()
  const units = useMemo(() => textUnits(text, tokens), [text, tokens])
  const unitTexts = useMemo(() => units.map((unit) => unit.text), [units])
  // told once where it holds for the whole text: each word that tells its own takes time to draw
  const language = useMemo(() => spoken(text), [text])
  const isLit = useKaraokeLit(unitTexts, text, karaoke)
  const [tapped, setTapped] = useState<number | null>(null)
  const [target, setTarget] = useState<TapTarget | null>(null)

  const close = () => {
    setTapped(null)
    setTarget(null)
  }
  const navigate = (word: SearchResult, side?: WordSide) => {
    setTapped(null)
    onNavigate?.(word, side)
  }
  const withMarks = (piece: string, start: number): ReactNode => {
    if (karaoke || marks.length === 0) return piece
    return markedRuns(piece, start, marks).map(({ text, marked }, i) =>
      marked ? (
        <Text key={i} style={markStyle}>
          {text}
        </Text>
      ) : (
        text
      ),
    )
  }
  const span = (i: number, from: number, to: number): ReactNode => {
    const unit = units[i]!
    const piece = unit.text.slice(from, to)
    const place = unit.start + from
    const lit = isLit(i) && styles.lit
    if (!unit.tappable && !lit) return withMarks(piece, place)
    const tap = () => {
      setTapped(i)
      setTarget(tapTarget(unit))
    }
    return (
      <Text
        key={place}
        {...(unit.lang ? { lang: unit.lang } : !language.lang && spoken(unit.text))}
        {...(unit.tappable && { role: 'link', onPress: tap })}
        style={[unit.tappable && !chineseLine && styles.word, i === tapped && styles.tapped, lit]}
      >
        {keepWords && unit.tappable ? keepHanTogether(piece) : withMarks(piece, place)}
      </Text>
    )
  }
  return (
    <>
      <ScaledText {...language} style={style}>
        {units.map(({ text: { length }, start }, i) => {
          const cut = breakAt - start
          if (cut <= 0 || cut > length || start + cut === text.length) return span(i, 0, length)
          return [span(i, 0, cut), '\n', cut < length && span(i, cut, length)]
        })}
      </ScaledText>
      {target && (
        <TargetPopup
          target={target}
          side={side}
          phrase={phrase}
          onClose={close}
          onNavigate={onNavigate && navigate}
        />
      )}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  word: { fontStyle: 'normal', color: palette.inlineWord },
  tapped: { borderRadius: 2, backgroundColor: palette.wordHighlight },
  lit: { color: palette.accentText },
}))
