import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { useState, type ReactNode } from 'react'
import { Pressable, Text, View, type PressableProps } from 'react-native'
import type { DeleteKey } from '@/lib/handwriting/delete-key'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

export const TOOLS_HEIGHT = 48
const GAP = 8
const ICON = 18
/** An icon with its gap, and what stays free at the sides of a button. */
const BESIDE_LABEL = ICON + 6 + 16

type Props = { width: number; deleteKey: DeleteKey; onKeyboard: () => void }

export function Tools({ width, deleteKey, onKeyboard }: Props) {
  const { textSecondary: color } = useTheme()
  const styles = useStyles()
  const [widestLabel, setWidestLabel] = useState(0)
  const hasIcons = !widestLabel || widestLabel + BESIDE_LABEL <= (width - GAP) / 2
  const measure = (label: number) => setWidestLabel((widest) => Math.max(widest, Math.ceil(label)))
  return (
    <View style={[styles.row, { width }]}>
      <Tool
        label="Keyboard"
        hint="Closes the pad and edits the search with the keyboard"
        icon={
          hasIcons && <MaterialCommunityIcons aria-hidden name="keyboard-outline" size={ICON} color={color} />
        }
        onLabelWidth={measure}
        onPress={onKeyboard}
      />
      <Tool
        label="Delete"
        hint="Removes the last stroke, or the last character on an empty pad. Hold to clear the drawing and keep deleting"
        icon={hasIcons && <Ionicons aria-hidden name="backspace-outline" size={ICON} color={color} />}
        onLabelWidth={measure}
        onPressIn={deleteKey.pressIn}
        onPressOut={deleteKey.pressOut}
        onPress={deleteKey.press}
      />
    </View>
  )
}

type ToolProps = Pick<PressableProps, 'onPressIn' | 'onPressOut' | 'onPress'> & {
  label: string
  hint: string
  icon: ReactNode
  onLabelWidth: (width: number) => void
}

function Tool({ label, hint, icon, onLabelWidth, ...presses }: ToolProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityHint={hint}
      style={({ pressed }) => [styles.tool, pressed && styles.pressed]}
      {...presses}
    >
      {icon}
      <Text
        numberOfLines={1}
        onLayout={(event) => onLabelWidth(event.nativeEvent.layout.width)}
        style={styles.label}
      >
        {label}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', gap: GAP, height: TOOLS_HEIGHT },
  tool: {
    flex: 1,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.cardBorder,
  },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 0, fontSize: 13, fontWeight: '600', color: palette.textSecondary },
}))
