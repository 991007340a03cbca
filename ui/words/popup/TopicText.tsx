import { tokensToZh, type Token } from '@/lib/dictionary/tokens'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { EntryLibraries } from '@/lib/topics/entry-libraries'
import { madeWithTokens, madeWithWords } from '@/lib/topics/dishes'
import type { WordSide } from '@/lib/topics/side'
import { makeStyles } from '@/ui/make-styles'
import { PopupText } from '../PopupText'

type Props = {
  library: EntryLibraries
  side?: WordSide
  onWord: (word: SearchResult, side?: WordSide) => void
}

/** What the topic libraries tell of the thing that a word names. */
export function TopicText({ library, side, onWord }: Props) {
  const styles = useStyles()
  const { dish, person, ingredient, place, festival, animal, food } = library
  const item = dish ?? person ?? ingredient ?? place ?? festival ?? (side === 'food' ? food : animal)
  if (!item) return null
  const ingredients = dish ? madeWithWords(dish) : []
  const text = (tokens: Token[]) => (
    <PopupText
      text={tokensToZh(tokens)}
      tokens={tokens}
      onWord={(word) => onWord(word, dish ? 'food' : undefined)}
      style={styles.text}
    />
  )
  return (
    <>
      {text(item.descTokens)}
      {ingredients.length > 0 && text(madeWithTokens(ingredients))}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  text: { marginTop: 10, fontSize: 15, lineHeight: 22, color: palette.textSecondary },
}))
