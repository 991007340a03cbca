import { Pressable, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** Another text that the user may have meant. */
export function Suggestion({ text, onPress }: { text: string; onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View>
      <Pressable
        role="button"
        aria-label={`Translate instead: ${text}`}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Icon name="bulb-outline" size={18} color={palette.warning} />
        <ScaledText style={styles.text}>
          Did you mean: <ScaledText style={styles.suggested}>{text}</ScaledText>
        </ScaledText>
        <Icon name="arrow-forward" size={16} color={palette.warning} />
      </Pressable>
      <ScaledText style={styles.caption}>Tap to translate it instead.</ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.tint('warning', 0.3),
    backgroundColor: palette.tint('warning', 0.1),
  },
  pressed: { opacity: 0.7 },
  text: { flex: 1, fontSize: 15, lineHeight: 21, color: palette.text },
  suggested: { fontSize: 15, lineHeight: 21, fontWeight: '600', color: palette.warning },
  caption: { marginTop: 6, marginLeft: 2, fontSize: 12, color: palette.textMuted },
}))
