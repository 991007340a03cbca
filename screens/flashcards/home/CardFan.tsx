import { useEffect, type ReactNode } from 'react'
import { Text, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated'
import { slotPlace, type FanFace, type FanModel } from '@/lib/study/card-fan'
import { makeStyles } from '@/ui/make-styles'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { useSize } from '@/ui/use-size'

const PILE_OPACITY = 0.3
const DEAL_MS = 300
const NEXT_CARD_MS = 30

type Props = {
  fan: FanModel
  /** Until then the cards wait on their pile. */
  armed: boolean
}

/** The first cards of a round, dealt from a pile into a hand. A picture only: other texts say what it shows. */
export function CardFan({ fan: { cards, more, playKey }, armed }: Props) {
  const styles = useStyles()
  const { size, ...area } = useSize()
  const width = size.width || Infinity
  const count = cards.length + (more > 0 ? 1 : 0)
  return (
    <View {...area} style={styles.area} aria-hidden pointerEvents="none">
      {count === 0 && <View style={[styles.card, styles.blank]} />}
      {cards.map(({ key, face }, i) => (
        <DealtCard key={`${armed}|${playKey}|${key}`} index={i} count={count} width={width} armed={armed}>
          <View style={[styles.card, styles.word]}>
            <Face face={face} />
          </View>
        </DealtCard>
      ))}
      {more > 0 && (
        <DealtCard
          key={`${armed}|${playKey}|more`}
          index={cards.length}
          count={count}
          width={width}
          armed={armed}
        >
          <View style={[styles.card, styles.blank]}>
            <Text allowFontScaling={false} numberOfLines={1} style={styles.more}>
              +{more.toLocaleString()}
            </Text>
          </View>
        </DealtCard>
      )}
    </View>
  )
}

type DealtCardProps = { index: number; count: number; width: number; armed: boolean; children: ReactNode }

/** Moves once, from the pile to its place in the hand. */
function DealtCard({ index, count, width, armed, children }: DealtCardProps) {
  const styles = useStyles()
  const still = useReducedMotion()
  const progress = useSharedValue(still ? 1 : 0)
  const { x, y, deg } = slotPlace(index, count, width)

  useEffect(() => {
    if (armed && !still)
      progress.set(
        withDelay(
          index * NEXT_CARD_MS,
          withTiming(1, { duration: DEAL_MS, easing: Easing.out(Easing.cubic) }),
        ),
      )
  }, [armed, still, index, progress])

  const place = useAnimatedStyle(() => {
    const dealt = progress.get()
    return {
      opacity: PILE_OPACITY + (1 - PILE_OPACITY) * dealt,
      transform: [{ translateX: x * dealt }, { translateY: y * dealt }, { rotate: `${deg * dealt}deg` }],
    }
  })
  return <Animated.View style={[styles.place, place]}>{children}</Animated.View>
}

function Face({ face: { text, latin, size } }: { face: FanFace }) {
  const styles = useStyles()
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      ellipsizeMode="clip"
      style={[styles.text, latin && styles.latin, { fontSize: size }]}
    >
      {text}
    </Text>
  )
}

const useStyles = makeStyles((palette) => ({
  area: { height: 96, marginTop: 10, alignItems: 'center', paddingTop: 6 },
  // the cards turn about a point below them, as in a hand
  place: { position: 'absolute', top: 6, transformOrigin: '50% 120%' },
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 62,
    height: 78,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    overflow: 'hidden',
  },
  word: { backgroundColor: palette.card, boxShadow: palette.stack.shadow },
  blank: { backgroundColor: palette.bg, borderStyle: 'dashed' },
  text: { fontWeight: '600', color: palette.text },
  latin: { maxWidth: 60, fontWeight: '500' },
  more: { fontSize: 14, fontWeight: '600', fontVariant: ['tabular-nums'], color: palette.textMuted },
}))
