import { useCallback, useRef, useState, type ReactNode } from 'react'
import {
  Pressable,
  StyleSheet,
  Text,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { makeStyles } from '@/ui/make-styles'

/** So little out of place needs no scrolling. */
const SLACK = 10

/** While a character is written, its section stands at the top of the page, and the rest is dimmed and still. */
export function useQuizMode() {
  const [quiz, setQuizState] = useState<number | null>(null)
  const page = useRef<ScrollView>(null)
  const offset = useRef(0)
  const strokesTop = useRef(0)
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y
  }
  const placeStrokes = ({ nativeEvent }: LayoutChangeEvent) => {
    strokesTop.current = nativeEvent.layout.y
  }

  const setQuiz = useCallback((next: number | null) => {
    setQuizState(next)
    if (next !== null && Math.abs(offset.current - strokesTop.current) > SLACK)
      page.current?.scrollTo({ y: strokesTop.current, animated: true })
  }, [])
  return { quiz, setQuiz, page, onScroll, placeStrokes }
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable)

type Props = {
  quiet: boolean
  /** A tap on what is dimmed. */
  onPress: () => void
  /** Says so over it. */
  showHint?: boolean
  children: ReactNode
}

export function QuietBlock({ quiet, onPress, showHint, children }: Props) {
  const styles = useStyles()
  return (
    <View style={quiet && showHint && styles.room}>
      <View style={quiet && styles.quiet}>{children}</View>
      {quiet && (
        <AnimatedPressable
          role="button"
          aria-label="Exit quiz"
          onPress={onPress}
          entering={FadeIn.delay(300).duration(250)}
          exiting={FadeOut.duration(200)}
          style={showHint ? styles.cover : StyleSheet.absoluteFill}
        >
          {showHint && (
            <>
              <Text style={styles.title}>Draw the strokes</Text>
              <Text style={styles.hint}>Tap here to exit quiz</Text>
            </>
          )}
        </AnimatedPressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  quiet: { opacity: 0.15, pointerEvents: 'none' },
  /** For the hint, also where nothing follows. */
  room: { minHeight: 160 },
  cover: { position: 'absolute', top: 0, left: 0, right: 0, minHeight: '100%', paddingVertical: 48 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: palette.text },
  hint: { marginTop: 6, fontSize: 14, textAlign: 'center', color: palette.textMuted },
}))
