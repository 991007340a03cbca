import { Pressable } from 'react-native'
import { pressedState } from '@/platform/spoken-state'
import { ScaledText } from './font-scale'
import { makeStyles } from './make-styles'

type Props = {
  text: string
  /** For screen readers, where the text alone doesn't tell. */
  label?: string
  on: boolean
  /** Screen readers call it a switch. */
  isSwitch?: boolean
  disabled?: boolean
  onPress: () => void
}

/** Shows or hides a part of what stands below it. */
export function ToggleButton({ text, label = text, on, isSwitch, disabled, onPress }: Props) {
  const styles = useStyles()
  return (
    <Pressable
      role={isSwitch ? 'switch' : 'button'}
      aria-label={label}
      {...(isSwitch ? { 'aria-checked': on } : pressedState(on))}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        on && styles.on,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <ScaledText style={[styles.text, on && styles.textOn]}>{text}</ScaledText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    justifyContent: 'center',
    minHeight: 28,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.cardBorder,
  },
  on: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  disabled: { opacity: 0.4 },
  pressed: { opacity: 0.6 },
  text: { fontSize: 12, fontWeight: '600', color: palette.textMuted },
  textOn: { color: palette.accentText },
}))
