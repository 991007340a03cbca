import { useMemo } from 'react'
import { tokensToZh, type Token } from '@/lib/dictionary/tokens'
import { madeWithTokens, madeWithWords, type Dish } from '@/lib/topics/dishes'
import { labelDishes } from '@/lib/topics/related-items'
import { allergenLine, dishKindTokens } from '@/lib/topics/texts/dishes'
import { makeStyles } from '@/ui/make-styles'
import { AllergenLine } from '@/ui/topics/AllergenLine'
import { SpiceChip } from '@/ui/topics/Spice'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { About, type AboutProps } from './About'
import { PeekRow } from './PeekRow'

export function DishAbout({ item: dish, selectWord }: AboutProps<Dish>) {
  const styles = useStyles()
  const lines = useMemo(() => {
    const words = madeWithWords(dish)
    return [words.length > 0 ? madeWithTokens(words) : [], menuNames(dish)].filter(({ length }) => length > 0)
  }, [dish])
  return (
    <About
      title="About the dish"
      right={<SpiceChip dish={dish} flat />}
      lead={dishKindTokens(dish)}
      text={dish.descTokens}
      side="food"
      selectWord={selectWord}
    >
      {lines.map((tokens) => (
        <TappableText
          key={tokens[0]!.text}
          text={tokensToZh(tokens)}
          tokens={tokens}
          side="food"
          keepWords
          onNavigate={selectWord}
          style={styles.line}
        />
      ))}
      <AllergenLine text={allergenLine(dish)} />
    </About>
  )
}

const menuNames = ({ aka }: Dish): Token[] =>
  aka.flatMap(({ text, pinyin }, i) => [{ text: i === 0 ? 'Also on menus as ' : '、' }, { text, pinyin }])

type LabelProps = { label: string; selectWord: PageActions['selectWord'] }

/** On the page of a cuisine or a course. */
export function LabelDishes({ label, selectWord }: LabelProps) {
  const dishes = useMemo(() => labelDishes(label), [label])
  return <PeekRow title="Dishes" items={dishes} onNavigate={selectWord} />
}

const useStyles = makeStyles((palette) => ({
  line: { marginTop: 8, fontSize: 15, lineHeight: 23, color: palette.textMuted },
}))
