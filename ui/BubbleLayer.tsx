import {
  createContext,
  use,
  useCallback,
  useEffect,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react'
import { Text, View } from 'react-native'
import { makeStyles } from './make-styles'
import { useAnnounced } from './use-announced'

const SHOWN_MS = 3000
const WIDTH = 240
const GAP = 10
/** How far it reaches beyond the right edge of its control. */
const OVERHANG = 8

type Anchor = RefObject<View | null>
type Bubble = { anchor: Anchor; text: string; top: number; right: number }
type Show = (anchor: Anchor, text: string | null) => void

const BubbleContext = createContext<Show>(() => {})

/** Where the bubbles of the controls in it are drawn: above everything else. A modal window needs one of its own. */
export function BubbleLayer({ children }: { children: ReactNode }) {
  const styles = useStyles()
  const layer = useRef<View>(null)
  const [bubble, setBubble] = useState<Bubble | null>(null)
  useAnnounced(bubble?.text)

  const show = useCallback<Show>((anchor, text) => {
    if (text === null) return setBubble((shown) => (shown?.anchor === anchor ? null : shown))
    anchor.current?.measureInWindow((x, y, width, height) =>
      layer.current?.measureInWindow((left, top, layerWidth) => {
        const right = left + layerWidth - (x + width) - OVERHANG
        const farthest = layerWidth - WIDTH - OVERHANG
        const bubble = { anchor, text, top: y - top + height + GAP, right: Math.min(right, farthest) }
        // said again, it doesn't stay longer
        setBubble((shown) => (shown?.anchor === anchor && shown.text === text ? shown : bubble))
      }),
    )
  }, [])

  useEffect(() => {
    if (!bubble) return
    const timer = setTimeout(() => setBubble(null), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [bubble])

  // It doesn't move with what is scrolled or dragged
  const letGo = () => {
    setBubble(null)
    return false
  }

  return (
    <BubbleContext value={show}>
      <View ref={layer} style={styles.layer} onMoveShouldSetResponderCapture={letGo}>
        {children}
        {bubble && (
          <View style={[styles.place, { top: bubble.top, right: bubble.right }]}>
            <Text style={styles.bubble}>{bubble.text}</Text>
          </View>
        )}
      </View>
    </BubbleContext>
  )
}

/** Lets a control explain itself for a moment, in a bubble below it. */
export function useBubble(anchor: Anchor): (text: string) => void {
  const show = use(BubbleContext)
  useEffect(() => () => show(anchor, null), [show, anchor])
  return useCallback((text) => show(anchor, text), [show, anchor])
}

const useStyles = makeStyles((palette) => ({
  layer: { flex: 1 },
  place: { position: 'absolute', width: WIDTH, alignItems: 'flex-end', pointerEvents: 'none' },
  bubble: {
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 8,
    fontSize: 13,
    lineHeight: 18,
    color: palette.tooltipText,
    backgroundColor: palette.tooltipBg,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.25)',
  },
}))
