import { Pressable, View } from 'react-native'
import { PRACTICE_MODES, practiceModes, type PracticeMode } from '@/lib/study/practice-modes'
import { useTheme } from '@/lib/theme/theme'
import { FittingText } from '@/platform/fitting-text'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = { mode: PracticeMode; locked: boolean; onChange: (mode: PracticeMode) => void }

export function PracticeModeTabs({ mode, locked, onChange }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View role="tablist" style={[styles.switch, locked && styles.locked]}>
      {practiceModes.map((tab) => {
        const { label, icon } = PRACTICE_MODES[tab]
        const current = tab === mode
        const color = current ? palette.accentText : palette.textMuted
        return (
          <Pressable
            key={tab}
            role="tab"
            aria-label={label}
            aria-selected={current}
            disabled={locked}
            onPress={() => onChange(tab)}
            style={({ pressed }) => [styles.tab, current && styles.current, pressed && styles.pressed]}
          >
            <Icon name={icon} size={17} color={color} />
            <FittingText numberOfLines={1} style={[styles.label, { color }]}>
              {label}
            </FittingText>
          </Pressable>
        )
      })}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  switch: {
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  locked: { opacity: 0.45 },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 42,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: 'transparent',
  },
  current: { borderColor: palette.tint('accent', 0.4), backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 14, fontWeight: '600' },
}))
