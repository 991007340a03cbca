import {
  createContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { onBackButton } from '@/platform/back-button'
import { useKeyboardHeight } from '@/platform/keyboard'
import { ModalWindow } from '@/platform/modal-window'
import { Backdrop } from './Backdrop'
import { SHEET_MAX_WIDTH, useLayoutMode, useWindowInsets } from './layout'
import { makeStyles } from './make-styles'
import { SLIDE_EASING, usePresence, type PresenceControl } from './use-presence'

export { SLIDE_EASING }
export const SLIDE_IN_MS = 150
export const SLIDE_OUT_MS = 150
/** Between the card's edges and its content. Content that reaches the edges takes it as a negative margin. */
export const SHEET_PADDING = 20

const PARKED = 4000
const FLOAT_GAP = 12

/** What the content of a sheet learns of it. */
export type SheetFrame = {
  /** The space that is kept below the content. */
  bottomPadding: number
  /** The tallest that the card may be at this moment. */
  maxHeight: () => number
  floating: boolean
}

export const SheetFrameContext = createContext<SheetFrame>({
  bottomPadding: 8,
  maxHeight: () => 600,
  floating: false,
})

export type BottomSheetHandle = {
  /** Closes the sheet as the user would: `onClose` follows. */
  close: () => void
}

type Props = {
  visible: boolean
  /** The user has closed it and it has gone; not called when `visible` turned false. */
  onClose: () => void
  /** It has slid in: the moment to focus a field. */
  onShown?: () => void
  keyboardAvoiding?: boolean
  /** Asked first when back is pressed; true keeps the sheet open. */
  onBackPress?: () => boolean
  /** Leaves the screen behind it usable, and can be dragged down. */
  modeless?: boolean
  onCardHeight?: (height: number) => void
  /** What a screen reader calls it. */
  label?: string
  ref?: Ref<BottomSheetHandle>
  children: ReactNode
}

/** The app's sheet: a card that slides up from below and, on wide windows, floats above the lower edge. */
export function BottomSheetModal({ visible, onClose, onShown, ref, onCardHeight, ...props }: Props) {
  const [height, setHeight] = useState(0)
  const presence = usePresence({
    visible,
    ready: height > 0,
    openMs: SLIDE_IN_MS,
    closeMs: SLIDE_OUT_MS,
    onShown,
    onClose,
  })
  useImperativeHandle(ref, () => ({ close: presence.dismiss }), [presence.dismiss])

  if (presence.phase === 'closed') {
    if (height) setHeight(0)
    return null
  }
  const measure = (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.height
    if (!measured) return
    setHeight(measured)
    onCardHeight?.(measured)
  }
  return <Sheet presence={presence} height={height} measure={measure} {...props} />
}

type SheetProps = Omit<Props, 'visible' | 'onClose' | 'onShown' | 'onCardHeight' | 'ref'> & {
  presence: PresenceControl
  height: number
  measure: (event: LayoutChangeEvent) => void
}

function Sheet({
  presence,
  height,
  measure,
  modeless = false,
  onBackPress,
  label,
  children,
  ...props
}: SheetProps) {
  const styles = useStyles()
  const { phase, card, dim, dismiss } = presence
  const { frame, gap, keyboard, measureLayer } = useSheetFrame(props.keyboardAvoiding)

  const distance = height + gap
  const sliding = useAnimatedStyle(() => ({
    transform: [{ translateY: height ? (1 - card.get()) * distance : PARKED }],
  }))
  const back = () => {
    const here = phase === 'opening' || phase === 'open'
    if (!(here && onBackPress?.())) dismiss()
  }

  const layer = [styles.layer, frame.floating && { paddingBottom: keyboard }]
  const sheet = (
    <Animated.View
      onLayout={measure}
      style={[
        styles.card,
        modeless ? styles.docked : frame.floating && [styles.floating, { marginBottom: gap }],
        { paddingBottom: frame.bottomPadding },
        sliding,
      ]}
      pointerEvents={phase === 'closing' ? 'none' : 'auto'}
      renderToHardwareTextureAndroid={phase !== 'open'}
      shouldRasterizeIOS={phase !== 'open'}
    >
      <SheetFrameContext value={frame}>{children}</SheetFrameContext>
      {modeless && <GrabZone card={card} distance={distance} onClose={dismiss} />}
    </Animated.View>
  )

  if (modeless) {
    return (
      <View
        style={[StyleSheet.absoluteFill, layer, styles.clipped]}
        pointerEvents="box-none"
        onLayout={measureLayer}
      >
        <BackButton onPress={back} />
        {sheet}
      </View>
    )
  }
  return (
    <ModalWindow label={label} onBack={back}>
      <View style={layer} onLayout={measureLayer}>
        <Backdrop darkness={0.4} dim={dim} onPress={dismiss} />
        {sheet}
      </View>
    </ModalWindow>
  )
}

function useSheetFrame(keyboardAvoiding = false) {
  const insets = useWindowInsets()
  const { isWide } = useLayoutMode()
  const window = useWindowDimensions()
  const layerHeight = useRef(0)
  const covered = useKeyboardHeight(insets.bottom)
  const keyboard = keyboardAvoiding ? covered : 0
  const gap = isWide ? insets.bottom + FLOAT_GAP : 0

  const frame = useMemo<SheetFrame>(
    () => ({
      bottomPadding: isWide ? 20 : 8 + (keyboard || insets.bottom),
      maxHeight: () => (layerHeight.current || window.height) - insets.top - keyboard - gap,
      floating: isWide,
    }),
    [isWide, keyboard, insets, window.height, gap],
  )
  const measureLayer = (event: LayoutChangeEvent) => {
    layerHeight.current = event.nativeEvent.layout.height
  }
  return { frame, gap, keyboard, measureLayer }
}

/** A component of its own, so that a sheet inside a modal window leaves the screen's back button alone. */
function BackButton({ onPress }: { onPress: () => void }) {
  const press = useEffectEvent(onPress)
  useEffect(
    () =>
      onBackButton(() => {
        press()
        return true
      }),
    [],
  )
  return null
}

type GrabZoneProps = { card: PresenceControl['card']; distance: number; onClose: () => void }

function GrabZone({ card, distance, onClose }: GrabZoneProps) {
  const styles = useStyles()
  const drag = Gesture.Pan()
    .activeOffsetY([-8, 8])
    .onUpdate((event) => {
      card.set(1 - Math.max(0, event.translationY) / distance)
    })
    .onEnd((event, completed) => {
      if (completed && (event.translationY > 70 || event.velocityY > 700)) scheduleOnRN(onClose)
      else card.set(withTiming(1, { duration: SLIDE_IN_MS, easing: SLIDE_EASING }))
    })
  return (
    <GestureDetector gesture={drag}>
      <View
        style={styles.grabZone}
        accessible
        aria-label="Drag down to close"
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={onClose}
      >
        <View style={styles.grabBar} />
      </View>
    </GestureDetector>
  )
}

const useStyles = makeStyles((palette) => ({
  layer: { flex: 1, justifyContent: 'flex-end' },
  clipped: { overflow: 'hidden' },
  card: {
    width: '100%',
    paddingTop: SHEET_PADDING,
    paddingHorizontal: SHEET_PADDING,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.card,
  },
  floating: { maxWidth: SHEET_MAX_WIDTH, alignSelf: 'center', borderRadius: 20 },
  docked: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: palette.cardBorder,
    boxShadow: '0px -2px 10px rgba(0, 0, 0, 0.2)',
  },
  grabZone: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 22,
    alignItems: 'center',
    paddingTop: 8,
  },
  grabBar: { width: 36, height: 4, borderRadius: 2, backgroundColor: palette.cardBorder },
}))
