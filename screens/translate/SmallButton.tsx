import { Pressable, Text } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

type Props = { label: string; tone: 'neutral' | 'orange' | 'red'; onPress: () => void }

export function SmallButton({ label, tone, onPress }: Props) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, styles[tone], pressed && styles.pressed]}
    >
      <Text style={[styles.label, styles[`${tone}Label`]]}>{label}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: { paddingVertical: 6, paddingHorizontal: 12, borderWidth: 1, borderRadius: 8 },
  pressed: { opacity: 0.6 },
  label: { fontSize: 13, fontWeight: '500' },
  neutral: { borderColor: palette.inputBorder },
  neutralLabel: { color: palette.textSecondary },
  orange: { borderColor: palette.tint('accent', 0.45) },
  orangeLabel: { color: palette.accentText },
  red: { borderColor: palette.tint('danger', 0.4) },
  redLabel: { color: palette.dangerPale },
}))
