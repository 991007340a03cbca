import { useMemo } from 'react'
import { Text, View } from 'react-native'
import { animalKindTokens } from '@/lib/topics/texts/animals'
import { sayingWords, type Animal } from '@/lib/topics/animals'
import type { Ingredient } from '@/lib/topics/ingredients'
import { ingredientAllergenLine } from '@/lib/topics/texts/ingredients'
import { otherNameMeaning } from '@/lib/topics/texts/other-names'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'
import { AllergenLine } from '@/ui/topics/AllergenLine'
import { AlsoCalled } from '@/ui/topics/AlsoCalled'
import { useSize } from '@/ui/use-size'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from '../sections/SectionCard'
import { About, type AboutProps, type SideTitle } from './About'

type Props = AboutProps<Animal> &
  SideTitle & {
    /** What it also is. */
    food?: Ingredient
  }

export const AnimalAbout = ({ item: animal, food, title = 'About the animal', right, selectWord }: Props) => (
  <About
    title={title}
    right={right}
    lead={animalKindTokens(animal.group)}
    text={animal.descTokens}
    selectWord={selectWord}
  >
    <AllergenLine text={food ? ingredientAllergenLine(food) : null} />
    <AlsoCalled names={animal.aka} meaning={() => otherNameMeaning(animal)} onNavigate={selectWord} />
  </About>
)

const GAP = 8
const MIN_COLUMN = 170
const PADDING = 10
const SIZE = 17
const SMALLEST = 12

type SayingsProps = { animal: Animal; openEntryPopup: PageActions['openEntryPopup'] }

/** The idioms and proverbs that an animal stands in. */
export function AnimalSayings({ animal, openEntryPopup }: SayingsProps) {
  const words = useMemo(() => sayingWords(animal), [animal])
  if (words.length === 0) return null
  return (
    <Section title="Sayings">
      <SayingGrid words={words} openEntryPopup={openEntryPopup} />
    </Section>
  )
}

type GridProps = { words: ReturnType<typeof sayingWords>; openEntryPopup: PageActions['openEntryPopup'] }

function SayingGrid({ words, openEntryPopup }: GridProps) {
  const styles = useStyles()
  const { s } = useFontScale()
  const { size, ...measured } = useSize()
  const columns = Math.min(4, Math.max(2, Math.floor((size.width + GAP) / (s(MIN_COLUMN) + GAP))))
  const width = Math.floor((size.width - GAP * (columns - 1)) / columns)
  // Characters are square, so it is known how large a proverb can be
  const sizeOf = (text: string) =>
    Math.max(SMALLEST, Math.min(s(SIZE), Math.floor((width - 2 * PADDING - 2) / text.length)))
  return (
    <View {...measured} style={styles.grid}>
      {words.map(({ id, simplified, pinyin }) => (
        <SectionCard
          key={id}
          onPress={() => openEntryPopup(id)}
          style={[styles.saying, { width, height: 22 + s(24) + s(18) }]}
        >
          <Text
            {...spoken(simplified)}
            allowFontScaling={false}
            numberOfLines={1}
            style={[styles.text, { fontSize: sizeOf(simplified), lineHeight: s(24) }]}
          >
            {simplified}
          </Text>
          <ScaledText numberOfLines={1} style={styles.pinyin}>
            {pinyin}
          </ScaledText>
        </SectionCard>
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  saying: { justifyContent: 'center', paddingVertical: 0, paddingHorizontal: PADDING },
  text: { color: palette.text },
  pinyin: { fontSize: 13, lineHeight: 18, color: palette.accentText },
}))
