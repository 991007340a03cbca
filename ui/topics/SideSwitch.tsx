import { Pressable, Text, View } from 'react-native'
import type { WordSide } from '@/lib/topics/side'
import { useTheme } from '@/lib/theme/theme'
import { pressedState } from '@/platform/spoken-state'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { TOPIC_LOOKS } from './topic-looks'

const SIDES = [
  { side: 'animal', label: 'Animal', icon: TOPIC_LOOKS.animal.icon },
  { side: 'food', label: 'Food', icon: TOPIC_LOOKS.ingredient.icon },
] as const

type Props = { side: WordSide; onChange: (side: WordSide) => void }

/** Chooses what to tell of an animal that people also eat. */
export function SideSwitch({ side: shown, onChange }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.control}>
      {SIDES.map(({ side, label, icon }) => {
        const on = side === shown
        return (
          <Pressable
            key={side}
            role="button"
            aria-label={`${label} side`}
            {...pressedState(on)}
            hitSlop={{ top: 10, bottom: 10, [side === 'animal' ? 'left' : 'right']: 8 }}
            onPress={() => !on && onChange(side)}
            style={({ pressed }) => [styles.half, on && styles.on, pressed && !on && styles.pressed]}
          >
            <Icon name={icon} size={13} color={on ? palette.accentText : palette.textMuted} />
            <Text allowFontScaling={false} style={[styles.text, on && styles.textOn]}>
              {label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  control: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.cardBorder,
  },
  half: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 4, paddingHorizontal: 8 },
  on: { backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
  text: { fontSize: 12, fontWeight: '600', color: palette.textMuted },
  textOn: { color: palette.accentText },
}))
