import { useMemo } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { citeTokens } from '@/lib/browse/cite'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupReadingByPinyinLight, lookupWordLight } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { ScaledText } from './font-scale'
import { makeStyles } from './make-styles'

const HAN = /[\u3400-\u4DBF\u4E00-\u9FFF]/

const findWord = ({ text, pinyin }: Token): SearchResult | null =>
  HAN.test(text) ? (lookupReadingByPinyinLight(text, pinyin) ?? lookupWordLight(text)) : null

type Props = {
  text: string | Token[]
  onWord: (word: SearchResult) => void
  style?: StyleProp<TextStyle>
}

/** A text in a sheet whose Chinese words can be tapped. */
export function PopupText({ text, onWord, style }: Props) {
  const styles = useStyles()
  const pieces = useMemo(() => {
    const tokens = typeof text === 'string' ? citeTokens(text) : text
    return tokens.map((token) => ({ text: token.text, word: findWord(token) }))
  }, [text])
  return (
    <ScaledText style={style}>
      {pieces.map(({ text, word }, i) =>
        word ? (
          <ScaledText key={i} role="link" onPress={() => onWord(word)} style={styles.word}>
            {text}
          </ScaledText>
        ) : (
          text
        ),
      )}
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({ word: { color: palette.inlineWord } }))
