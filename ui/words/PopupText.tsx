import { useMemo } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { Token } from '@/lib/dictionary/tokens'
import type { Phrase } from '@/lib/topics/phrase'
import { tapTarget } from '@/lib/word/tap-target'
import { textUnits } from '@/lib/word/units'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  text: string
  /** The words of the text; without them it is cut by the dictionary. */
  tokens?: Token[] | null
  onWord: (word: SearchResult) => void
  phrase?: Phrase | null
  onPhrase?: (phrase: Phrase) => void
  style?: StyleProp<TextStyle>
}

/** A text in a sheet: its words open nothing by themselves, the sheet is told of them. */
export function PopupText({ text, tokens, onWord, phrase, onPhrase, style }: Props) {
  const styles = useStyles()
  // Callers build their tokens anew for each drawing; the same ones need no new look-ups
  const content = JSON.stringify([text, tokens ?? null])
  const pieces = useMemo(() => {
    const [text, tokens] = JSON.parse(content) as [string, Token[] | null]
    return textUnits(text, tokens).map((unit) => {
      const target = unit.tappable ? tapTarget(unit) : null
      return { text: unit.text, entry: target && 'entry' in target ? target.entry : null }
    })
  }, [content])
  return (
    <ScaledText style={style}>
      {pieces.map(({ text, entry }, i) => {
        const opensPhrase = phrase && onPhrase && text === phrase.text
        if (!entry && !opensPhrase) return text
        const open = () => (entry ? onWord(entry) : onPhrase!(phrase!))
        return (
          <ScaledText key={i} role="link" onPress={open} style={styles.word}>
            {text}
          </ScaledText>
        )
      })}
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({ word: { fontStyle: 'normal', color: palette.inlineWord } }))
