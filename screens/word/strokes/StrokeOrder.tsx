import { useMemo, useState } from 'react'
import { View, type LayoutChangeEvent } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import type { Word } from '@/lib/dictionary/entry'
import { lookupWordLight } from '@/lib/dictionary/lookup'
import { writeChars } from '@/lib/word/write-tiles'
import { useHasAppeared } from '@/ui/after-two-frames'
import { STROKE_CARD_MAX_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { ToggleButton } from '@/ui/ToggleButton'
import { Section } from '../Section'
import { CardPager } from './CardPager'
import { LoadingCard, StrokeCard } from './StrokeCard'

/** What of the next card shows beside the first. */
const PEEK = 32
/** Up to here, a single card is as wide as the page. */
const WIDEST_SINGLE = 500

type Props = {
  word: Word
  /** Which of its characters is being written: its place in the word. */
  quiz: number | null
  onQuizChange: (quiz: number | null) => void
}

/** How the characters of a word are written, a card each. */
export function StrokeOrder({ word, quiz, onQuizChange }: Props) {
  const styles = useStyles()
  const ready = useHasAppeared()
  const { width, measure } = useSharedWidth()
  const [grid, setGrid] = useSetting('stroke_grid', '0')
  const [outline, setOutline] = useSetting('stroke_outline', '1')
  const showGrid = grid === '1'
  const showOutline = outline !== '0'
  const chars = useMemo(() => charactersOf(word), [word])
  if (chars.length === 0) return null

  const cardWidth = widthOfCards(chars.length, width)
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
      <ToggleButton text="Grid" on={showGrid} onPress={() => setGrid(showGrid ? '0' : '1')} />
      <ToggleButton text="Outline" on={showOutline} onPress={() => setOutline(showOutline ? '0' : '1')} />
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

let lastWidth = 0

/** The width that cards can take. A page begins with that of the last, so that its cards needn't wait for a layout. */
function useSharedWidth() {
  const [width, setWidth] = useState(lastWidth)
  const measure = (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.width
    if (measured > 0) setWidth((lastWidth = measured))
  }
  return { width, measure }
}

const useStyles = makeStyles(() => ({ toggles: { flexDirection: 'row', gap: 8 } }))
