import { useImperativeHandle, type ReactNode, type Ref } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { ModalWindow } from '@/platform/modal-window'
import { Backdrop } from './Backdrop'
import { useWindowInsets } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useCardBack } from './use-card-back'
import { usePresence, type PresenceControl } from './use-presence'

export type CenteredModalHandle = {
  /** Closes the dialog as the user would: `onClose` follows. */
  close: () => void
}

type Props = {
  visible: boolean
  /** The user has closed it and it has gone; not called when `visible` turned false. */
  onClose: () => void
  /** It has appeared: the moment to focus a field. */
  onShown?: () => void
  keyboardAvoiding?: boolean
  /** What a screen reader calls it. */
  label?: string
  /** The id of the text that tells more. */
  describedBy?: string
  ref?: Ref<CenteredModalHandle>
  children: ReactNode
}

export function CenteredModal({ visible, onClose, onShown, ref, ...props }: Props) {
  const presence = usePresence({ visible, openMs: 200, closeMs: 150, onShown, onClose })
  useImperativeHandle(ref, () => ({ close: presence.dismiss }), [presence.dismiss])
  return presence.phase === 'closed' ? null : <Dialog presence={presence} {...props} />
}

type DialogProps = Pick<Props, 'keyboardAvoiding' | 'label' | 'describedBy' | 'children'> & {
  presence: PresenceControl
}

function Dialog({ presence, keyboardAvoiding = false, label, describedBy, children }: DialogProps) {
  const styles = useStyles()
  const keyboard = useKeyboardHeight(useWindowInsets().bottom)
  const { phase, card, dim, dismiss } = presence
  const back = useCardBack(dismiss, phase === 'closing')
  const arriving = useAnimatedStyle(() => ({
    opacity: card.get(),
    transform: [{ scale: 0.95 + 0.05 * card.get() }],
  }))
  return (
    <ModalWindow label={label} describedBy={describedBy} onBack={back}>
      <View style={[styles.area, keyboardAvoiding && { paddingBottom: 32 + keyboard }]}>
        <Backdrop darkness={0.5} dim={dim} onPress={dismiss} />
        <Animated.View
          style={[styles.card, arriving]}
          pointerEvents={phase === 'closing' ? 'none' : 'auto'}
          renderToHardwareTextureAndroid={phase !== 'open'}
          shouldRasterizeIOS={phase !== 'open'}
        >
          {children}
        </Animated.View>
      </View>
    </ModalWindow>
  )
}

const useStyles = makeStyles((palette) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    padding: 20,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
}))
