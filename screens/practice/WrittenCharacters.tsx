import { useLayoutEffect, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { getStrokeData } from '@/lib/database/strokes'
import { useTheme } from '@/lib/theme/theme'
import { StrokeDrawing } from '@/ui/words/StrokeDrawing'
import { STROKE_MARGIN } from '@/ui/words/StrokeQuiz'

/** Less is no turn of the page. */
const SLACK = 4

type Props = {
  chars: string[]
  size: number
  /** A page was turned to, or is about to be. */
  onPage: (page: number) => void
}

/** The characters of a word that was written, a page each. The last one shows first. */
export function WrittenCharacters({ chars, size, onPage }: Props) {
  const palette = useTheme()
  const pages = useRef<ScrollView>(null)
  const start = (chars.length - 1) * size
  useLayoutEffect(() => pages.current?.scrollTo({ x: start, animated: false }), [start])
  return (
    <ScrollView
      ref={pages}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={50}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        if (Math.abs(contentOffset.x - start) > SLACK) onPage(Math.round(contentOffset.x / size))
      }}
      style={StyleSheet.absoluteFill}
    >
      {chars.map((char, i) => (
        <View key={i} style={[styles.page, { width: size, height: size }]}>
          <StrokeDrawing
            data={getStrokeData(char)!}
            size={size * (1 - 2 * STROKE_MARGIN)}
            color={palette.text}
          />
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ page: { alignItems: 'center', justifyContent: 'center' } })
