import { useRef } from 'react'
import { ActivityIndicator, Pressable, View, type GestureResponderEvent } from 'react-native'
import type { RecentPicture } from '@/lib/camera/recent'
import { useTheme } from '@/lib/theme/theme'
import { pressedState } from '@/platform/spoken-state'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'

type RoundProps = { icon: IconName; label: string; on?: boolean; disabled?: boolean; onPress: () => void }

/** With `on` it is a switch. */
export function Round({ icon, label, on, disabled, onPress }: RoundProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role={on === undefined ? 'button' : 'switch'}
      aria-label={label}
      aria-checked={on}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.round, pressed && styles.pressed, disabled && styles.off]}
    >
      <Icon name={icon} size={22} color={on ? palette.accent : palette.photoUi.icon} />
    </Pressable>
  )
}

type ThumbProps = { picture: RecentPicture; isOpen: boolean; onPress: () => void }

/** Leads to the pictures that were read last. */
export function Thumb({ picture, isOpen, onPress }: ThumbProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label="Recent pictures"
      {...pressedState(isOpen)}
      onPress={onPress}
      style={({ pressed }) => [styles.thumb, isOpen && styles.open, pressed && styles.pressed]}
    >
      <PhotoImage uri={picture.thumbUri} resizeMode="cover" style={styles.picture} />
    </Pressable>
  )
}

type ShutterProps = {
  /** A press leads back to the camera. */
  isBack: boolean
  isTaking: boolean
  disabled: boolean
  /** There is nothing else to do. */
  isLit: boolean
  onPress: () => void
}

const DOUBLE_PRESS_MS = 500

export function Shutter({ isBack, isTaking, disabled, isLit, onPress }: ShutterProps) {
  const palette = useTheme()
  const styles = useStyles()
  const latest = useRef(-Infinity)
  /** The second press of a double one would undo what the first has done. */
  const press = ({ timeStamp }: GestureResponderEvent) => {
    const isSecond = timeStamp - latest.current < DOUBLE_PRESS_MS
    latest.current = timeStamp
    if (!isSecond && !isTaking) onPress()
  }
  const color = isLit ? palette.accent : palette.photoUi.icon
  return (
    <Pressable
      role="button"
      aria-label={isBack ? 'Back to the camera' : 'Freeze'}
      aria-busy={isTaking}
      disabled={disabled}
      onPress={press}
      style={({ pressed }) => [
        styles.shutter,
        { borderColor: color },
        pressed && styles.pressed,
        disabled && styles.off,
      ]}
    >
      {isBack ? (
        <Icon name="camera-outline" size={26} color={color} />
      ) : isTaking ? (
        <ActivityIndicator color={palette.photoUi.icon} />
      ) : (
        <View style={styles.disc} />
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  round: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    backgroundColor: palette.photoUi.barButton,
  },
  thumb: {
    width: 46,
    height: 46,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.photoUi.buttonBorder,
  },
  open: { borderWidth: 2, borderColor: palette.accent },
  picture: { width: '100%', height: '100%' },
  shutter: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderRadius: 30,
  },
  disc: { width: 46, height: 46, borderRadius: 23, backgroundColor: palette.photoUi.icon },
  pressed: { opacity: 0.6 },
  off: { opacity: 0.4 },
}))
