import { useIsFocused } from 'expo-router'
import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { StyleSheet, View, type LayoutChangeEvent, type ViewProps } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useFocusOnPage } from '@/platform/focus'
import { ModalWindow } from '@/platform/modal-window'
import { afterTwoFrames } from '@/ui/after-two-frames'
import { BubbleLayer } from '@/ui/BubbleLayer'
import { Backdrop } from './Backdrop'
import { GrabZone } from './GrabZone'
import { SHEET_MAX_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SheetFrameContext, useSheetFrame } from './sheet-frame'
import { SLIDE_IN_MS, SLIDE_OUT_MS } from './slide'
import { useBackButton } from '@/ui/use-back-button'
import { useCardBack } from './use-card-back'
import { usePresence, type PresenceControl } from './use-presence'

/** Between the card's edges and its content. Content that reaches the edges takes it as a negative margin. */
export const SHEET_PADDING = 20

/** Where a card waits until its height is known: far below any screen. */
const PARKED = 4000

export type BottomSheetHandle = {
  /** Closes the sheet as the user would: `onClose` follows. */
  close: () => void
}

type Props = {
  visible: boolean
  /** Something new in it keeps it open, even while it leaves. */
  shows?: unknown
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
export function BottomSheetModal({ visible, shows, onClose, onShown, ref, onCardHeight, ...props }: Props) {
  const [height, setHeight] = useState(0)
  const presence = usePresence({
    visible,
    shows,
    ready: height > 0,
    openMs: SLIDE_IN_MS,
    closeMs: SLIDE_OUT_MS,
    onShown,
    onClose,
  })
  useImperativeHandle(ref, () => ({ close: presence.dismiss }), [presence.dismiss])
  // What is new in it may be as high as what it showed before: then no layout tells of it
  const tellHeight = useEffectEvent(() => height > 0 && onCardHeight?.(height))
  useEffect(() => afterTwoFrames(() => tellHeight()), [shows])
  // A covered screen is frozen: a window that it still has open would stay over the app for good
  const onShownScreen = useIsFocused()

  if (presence.phase === 'closed' || !onShownScreen) {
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

type SheetProps = Pick<Props, 'keyboardAvoiding' | 'onBackPress' | 'modeless' | 'label' | 'children'> & {
  presence: PresenceControl
  height: number
  measure: (event: LayoutChangeEvent) => void
}

function Sheet({ presence, height, measure, keyboardAvoiding = false, modeless, ...props }: SheetProps) {
  const styles = useStyles()
  const { phase, card, dim, dismiss } = presence
  const { frame, gap, keyboard, measureLayer } = useSheetFrame(keyboardAvoiding)

  const distance = height + gap
  const sliding = useAnimatedStyle(() => ({
    transform: [{ translateY: height ? (1 - card.get()) * distance : PARKED }],
  }))
  const back = useCardBack(() => {
    const here = phase === 'opening' || phase === 'open'
    if (!(here && props.onBackPress?.())) dismiss()
  }, phase === 'closing')

  const layer = [styles.layer, frame.floating && { paddingBottom: keyboard }]
  const content = (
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
      <SheetFrameContext value={frame}>{props.children}</SheetFrameContext>
      {modeless && <GrabZone card={card} distance={distance} onClose={dismiss} />}
    </Animated.View>
  )
  return modeless ? (
    <ScreenLayer onBack={back} style={layer} onLayout={measureLayer}>
      {content}
    </ScreenLayer>
  ) : (
    <ModalWindow onBack={back} label={props.label}>
      <BubbleLayer>
        <View style={layer} onLayout={measureLayer}>
          <Backdrop darkness={0.4} dim={dim} onPress={dismiss} />
          {content}
        </View>
      </BubbleLayer>
    </ModalWindow>
  )
}

/** Lies over all of its screen without keeping touches from it. */
function ScreenLayer({ onBack, style, ...props }: ViewProps & { onBack: () => void }) {
  const area = useRef<View>(null)
  useBackButton(onBack)
  useFocusOnPage(area, true)
  return (
    <View
      ref={area}
      style={[StyleSheet.absoluteFill, { zIndex: 1, overflow: 'hidden' }, style]}
      pointerEvents="box-none"
      {...props}
    />
  )
}

const useStyles = makeStyles((palette) => ({
  layer: { flex: 1, justifyContent: 'flex-end' },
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
}))
