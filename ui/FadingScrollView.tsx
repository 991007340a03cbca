import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Pressable, ScrollView, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { hasMouse } from '@/platform/mouse'
import { Icon } from './Icon'
import { makeStyles } from './make-styles'

type Props = {
  children: ReactNode
  /** Names what stands first: when that changes, the row shows its start again. */
  first?: string
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
  /** Called while less than a width is left to scroll to, for a long row that is drawn bit by bit. */
  onNearEnd?: () => void
  /** Six hexadecimal digits; the screen's background unless given. */
  fadeColor?: string
  fadeWidth?: number
  /** The opacity at the edge, as two hexadecimal digits. */
  fadeAlpha?: string
}

/** Less than this beyond an edge is not worth a hint. */
const SLACK = 4

/** Above and below the content, for the ring around what has the keyboard's focus. */
const RING = 4

/** The part of the width by which an arrow scrolls. */
const STEP = 0.8

/** A row that scrolls sideways and fades out where more is to come. */
export function FadingScrollView({
  first,
  onNearEnd,
  fadeColor,
  fadeWidth = 32,
  fadeAlpha = '99',
  style,
  contentContainerStyle,
  ...scroll
}: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const scroller = useRef<ScrollView>(null)
  const [offset, setOffset] = useState(0)
  const [width, setWidth] = useState(0)
  const [contentWidth, setContentWidth] = useState(0)
  useScrollToStart(scroller, first, width)

  const color = fadeColor ?? palette.bg
  const edge = (side: 'left' | 'right') => (
    <>
      <LinearGradient
        colors={[color + fadeAlpha, `${color}00`]}
        start={{ x: side === 'left' ? 0 : 1, y: 0 }}
        end={{ x: side === 'left' ? 1 : 0, y: 0 }}
        style={[styles.fade, { width: fadeWidth, [side]: 0 }]}
      />
      {hasMouse() && (
        // Out of the keyboard's way, which scrolls the row by walking through it
        <Pressable
          aria-hidden
          testID={`scroll-${side}`}
          tabIndex={-1}
          onPress={() => {
            const step = (side === 'left' ? -STEP : STEP) * width
            scroller.current?.scrollTo({ x: offset + step, animated: true })
          }}
          style={({ pressed }) => [styles.arrow, { [side]: 4 }, pressed && styles.pressed]}
        >
          <Icon
            name={side === 'left' ? 'chevron-back' : 'chevron-forward'}
            size={18}
            color={palette.accent}
          />
        </Pressable>
      )}
    </>
  )
  return (
    <View style={[styles.area, style]}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={100}
        onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        onScroll={(event) => {
          const { x } = event.nativeEvent.contentOffset
          setOffset(x)
          if (x + 2 * width > contentWidth) onNearEnd?.()
        }}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        {...scroll}
      />
      {offset > SLACK && edge('left')}
      {offset + width + SLACK < contentWidth && edge('right')}
    </View>
  )
}

function useScrollToStart(
  scroller: React.RefObject<ScrollView | null>,
  first: string | undefined,
  width: number,
) {
  const seen = useRef(first)
  useEffect(() => {
    // a covered screen has no width, and in a browser nothing that could scroll
    if (first === seen.current || width === 0) return
    seen.current = first
    scroller.current?.scrollTo({ x: 0, animated: false })
  }, [scroller, first, width])
}

const useStyles = makeStyles((palette) => ({
  area: { marginVertical: -RING },
  content: { paddingVertical: RING },
  fade: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'none' },
  arrow: {
    position: 'absolute',
    top: '50%',
    width: 32,
    height: 32,
    marginTop: -16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
}))
