import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children: React.ReactNode
}

export function SectionCard({ onPress, style, children }: Props) {
  const styles = useStyles()
  if (!onPress) return <View style={[styles.card, style]}>{children}</View>
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
}))
