import { ActivityIndicator, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from './font-scale'
import { makeStyles } from './make-styles'

type Props = {
  title: string
  /** For screen readers, where the title alone doesn't tell. */
  label?: string
  onPress: () => void
  disabled?: boolean
  loading?: boolean
  /** Says that it worked, with `successTitle` in place of the title. */
  success?: boolean
  successTitle?: string
  size?: 'large' | 'small'
  /** "danger" for what can't be undone, "plain" for the way out beside it. */
  tone?: 'accent' | 'danger' | 'plain'
  style?: StyleProp<ViewStyle>
}

export function PrimaryButton({
  title,
  label,
  onPress,
  disabled = false,
  loading = false,
  success = false,
  successTitle = 'Saved!',
  size = 'large',
  tone = 'accent',
  style,
}: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const look = success ? 'success' : tone
  const resting = !success && (disabled || loading)
  // disabled, it would lose the focus
  const isWorking = loading || success
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={loading}
      aria-disabled={resting || success}
      disabled={disabled && !isWorking}
      onPress={isWorking ? undefined : onPress}
      hitSlop={size === 'small' ? 4 : 0}
      style={({ pressed }) => [
        styles.button,
        styles[size],
        styles[look],
        pressed && !isWorking && styles.pressed,
        resting && styles.resting,
        style,
      ]}
    >
      <ScaledText
        style={[styles.label, styles[`${size}Label`], styles[`${look}Label`], loading && styles.hidden]}
      >
        {success ? successTitle : title}
      </ScaledText>
      {loading && (
        <View style={styles.spinner}>
          <ActivityIndicator size="small" color={tone === 'danger' ? palette.danger : palette.accent} />
        </View>
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 10,
  },
  large: { paddingVertical: 13 },
  small: { paddingVertical: 9 },
  pressed: { opacity: 0.8 },
  resting: { opacity: 0.5 },

  accent: { backgroundColor: palette.tint('accent', 0.2), borderColor: palette.tint('accent', 0.4) },
  success: { backgroundColor: palette.tint('success', 0.2), borderColor: palette.tint('success', 0.4) },
  danger: { backgroundColor: palette.tint('danger', 0.1), borderColor: palette.tint('danger', 0.2) },
  plain: { borderColor: palette.inputBorder },

  label: { fontWeight: '600', textAlign: 'center' },
  largeLabel: { fontSize: 16 },
  smallLabel: { fontSize: 14 },
  accentLabel: { color: palette.accentText },
  successLabel: { color: palette.success },
  dangerLabel: { color: palette.danger },
  plainLabel: { color: palette.textSecondary },
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
}))
