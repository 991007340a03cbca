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
import { noteScroll } from '@/lib/map/activity'
import { Inert } from '@/platform/inert'
import { makeStyles } from '@/ui/make-styles'

/** So little out of place needs no scrolling. */
const SLACK = 10

/** While a character is written, its section stands at the top of the page, and the rest is dimmed and still. */
export function useQuizMode() {
  const [quiz, setQuizState] = useState<number | null>(null)
  const page = useRef<ScrollView>(null)
  const offset = useRef(0)
  const strokes = useRef({ y: 0, height: 0 })
  /** The height of the page below its header, once it is known. */
  const [room, setRoom] = useState(Infinity)
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y
    noteScroll()
  }
  const placeStrokes = ({ nativeEvent }: LayoutChangeEvent) => {
    strokes.current = nativeEvent.layout
  }
  const measureRoom = ({ nativeEvent }: LayoutChangeEvent) => setRoom(nativeEvent.layout.height)

  const setQuiz = useCallback(
    (next: number | null) => {
      setQuizState(next)
      const { y, height } = strokes.current
      // in a low window the end counts, which is where the card is
      const top = y + Math.max(0, height - room)
      if (next !== null && Math.abs(offset.current - top) > SLACK)
        page.current?.scrollTo({ y: top, animated: true })
    },
    [room],
  )
  return { quiz, setQuiz, page, room, measureRoom, onScroll, placeStrokes }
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
      <Inert on={quiet} style={quiet && styles.quiet}>
        {children}
      </Inert>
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
  quiet: { opacity: 0.15 },
  /** For the hint, also where nothing follows. */
  room: { minHeight: 160 },
  cover: { position: 'absolute', top: 0, left: 0, right: 0, minHeight: '100%', paddingVertical: 48 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: palette.text },
  hint: { marginTop: 6, fontSize: 14, textAlign: 'center', color: palette.textMuted },
}))
