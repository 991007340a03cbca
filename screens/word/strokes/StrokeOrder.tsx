import { useMemo, useState } from 'react'
import { ScrollView, View, type LayoutChangeEvent } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import type { Word } from '@/lib/dictionary/entry'
import { lookupWordLight } from '@/lib/dictionary/lookup'
import { writeChars } from '@/lib/word/write-tiles'
import { useHasAppeared } from '@/ui/after-two-frames'
import { STROKE_CARD_MAX_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { ToggleButton } from '@/ui/ToggleButton'
import { Section } from '../Section'
import { LoadingCard, StrokeCard } from './StrokeCard'

const GAP = 8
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
  const [page, setPage] = useState(0)
  const chars = useMemo(() => charactersOf(word), [word])
  if (chars.length === 0) return null

  const isSingle = chars.length === 1
  const cardWidth =
    isSingle && width <= WIDEST_SINGLE
      ? width
      : Math.min(isSingle ? width : width - PEEK, STROKE_CARD_MAX_WIDTH)
  const step = cardWidth + GAP
  const cards = chars.map(({ char, pinyin }, i) => {
    const card = { char, pinyin, width: cardWidth }
    return ready ? (
      <StrokeCard
        key={i}
        {...card}
        index={i}
        showGrid={showGrid}
        showOutline={showOutline}
        quizzing={quiz === i}
        onQuizChange={onQuizChange}
      />
    ) : (
      <LoadingCard key={i} {...card} />
    )
  })
  const toggles = (
    <View style={styles.toggles}>
      <ToggleButton text="Grid" on={showGrid} onPress={() => setGrid(showGrid ? '0' : '1')} />
      <ToggleButton text="Outline" on={showOutline} onPress={() => setOutline(showOutline ? '0' : '1')} />
    </View>
  )
  return (
    <Section title="Stroke Order" right={toggles}>
      <View onLayout={measure}>
        {width > 0 &&
          (isSingle ? (
            cards
          ) : (
            <ScrollView
              horizontal
              pagingEnabled
              snapToInterval={step}
              decelerationRate="fast"
              directionalLockEnabled
              nestedScrollEnabled
              scrollEnabled={quiz === null}
              showsHorizontalScrollIndicator={false}
              scrollEventThrottle={100}
              onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / step))}
              contentContainerStyle={styles.cards}
            >
              {cards}
            </ScrollView>
          ))}
      </View>
      {chars.length * step - GAP > width && (
        <View style={[styles.dots, quiz !== null && styles.dimmed]}>
          {chars.map((_, i) => (
            <View key={i} style={[styles.dot, i === page && styles.current]} />
          ))}
        </View>
      )}
    </Section>
  )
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

const useStyles = makeStyles((palette) => ({
  toggles: { flexDirection: 'row', gap: 8 },
  cards: { gap: GAP, paddingRight: GAP },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, marginTop: 12 },
  dimmed: { opacity: 0.3 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.cardBorder },
  current: { backgroundColor: palette.accent },
}))
