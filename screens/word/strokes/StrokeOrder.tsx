import { useMemo } from 'react'
import { View } from 'react-native'
import type { Word } from '@/lib/dictionary/entry'
import { lookupWordLight } from '@/lib/dictionary/lookup'
import { writeChars } from '@/lib/word/write-tiles'
import { useHasAppeared } from '@/ui/after-two-frames'
import { STROKE_CARD_MAX_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { sharedWidth } from '@/ui/shared-width'
import { ToggleButton } from '@/ui/ToggleButton'
import { useWritingLook } from '@/ui/words/writing-look'
import { Section } from '../Section'
import { CardPager } from './CardPager'
import { LoadingCard, StrokeCard } from './StrokeCard'

/** What of the next card shows beside the first. */
const PEEK = 32
/** Up to here, a single card is as wide as the page. */
const WIDEST_SINGLE = 500

const useSharedWidth = sharedWidth()

/** What a card has below its square, and the dots below the card. */
const BELOW_SQUARE = 80
const SMALLEST = 148

type Props = {
  word: Word
  /** The height in which a card has to fit, since the page stands still while a character is written. */
  room: number
  /** Which of its characters is being written: its place in the word. */
  quiz: number | null
  onQuizChange: (quiz: number | null) => void
}

/** How the characters of a word are written, a card each. */
export function StrokeOrder({ word, room, quiz, onQuizChange }: Props) {
  const styles = useStyles()
  const ready = useHasAppeared()
  const { width, measure } = useSharedWidth()
  const { showGrid, setShowGrid, showOutline, setShowOutline } = useWritingLook()
  const chars = useMemo(() => charactersOf(word), [word])
  if (chars.length === 0) return null

  const cardWidth = Math.min(widthOfCards(chars.length, width), Math.max(SMALLEST, room - BELOW_SQUARE))
  const cards = () =>
    chars.map((character, i) => (
      <StrokeCard
        key={i}
        index={i}
        {...character}
        width={cardWidth}
        showGrid={showGrid}
        showOutline={showOutline}
        quizzing={quiz === i}
        onQuizChange={onQuizChange}
      />
    ))
  const toggles = (
    <View style={styles.toggles}>
      <ToggleButton text="Grid" on={showGrid} onPress={() => setShowGrid(!showGrid)} />
      <ToggleButton text="Outline" on={showOutline} onPress={() => setShowOutline(!showOutline)} />
    </View>
  )
  return (
    <Section title="Stroke Order" right={ready && toggles}>
      <View testID="stroke-cards" onLayout={measure}>
        {width === 0 ? null : !ready ? (
          <LoadingCard {...chars[0]!} width={cardWidth} />
        ) : chars.length === 1 ? (
          cards()
        ) : (
          <CardPager cardWidth={cardWidth} width={width} frozen={quiz !== null}>
            {cards()}
          </CardPager>
        )}
      </View>
    </Section>
  )
}

function widthOfCards(count: number, width: number): number {
  if (count === 1 && width <= WIDEST_SINGLE) return width
  return Math.min(count === 1 ? width : width - PEEK, STROKE_CARD_MAX_WIDTH)
}

function charactersOf({ simplified, pinyin, breakdown }: Word) {
  const readings = new Map(breakdown?.characters.map((part) => [part.zh, part.pinyin]))
  if ([...simplified].length === 1) readings.set(simplified, pinyin)
  return writeChars(simplified).map((char) => ({
    char,
    pinyin: readings.get(char) || (lookupWordLight(char)?.pinyin ?? ''),
  }))
}

const useStyles = makeStyles(() => ({ toggles: { flexDirection: 'row', gap: 8 } }))
