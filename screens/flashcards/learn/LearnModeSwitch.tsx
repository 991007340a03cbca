import { Pressable, View } from 'react-native'
import { LEARN_MODES, type LearnMode } from '@/lib/study/follow-rules'
import type { LearnListDef } from '@/lib/study/learn-lists'
import { useTheme } from '@/lib/theme/theme'
import { FittingText } from '@/platform/fitting-text'
import { pressedState } from '@/platform/spoken-state'
import { makeStyles } from '@/ui/make-styles'
import { listSwatch } from '../LearnListBadge'
import { MODE_NAMES, ModeStrip } from '../ModeStrip'

type Props = {
  mode: LearnMode
  /** The first two, whose colours show what the modes do. */
  lists: [LearnListDef, LearnListDef]
  onChange: (mode: LearnMode) => void
}

/** One list after the other, or all at once. */
export function LearnModeSwitch({ mode, lists: [first, second], onChange }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.switch}>
      {LEARN_MODES.map((option) => {
        const on = option === mode
        return (
          <Pressable
            key={option}
            role="button"
            {...pressedState(on)}
            disabled={on}
            onPress={() => onChange(option)}
            style={({ pressed }) => [styles.option, on && styles.on, pressed && styles.pressed]}
          >
            <View style={!on && styles.dim}>
              <ModeStrip
                mode={option}
                colors={[listSwatch(first, palette), listSwatch(second, palette)]}
                size={8}
              />
            </View>
            <FittingText numberOfLines={1} style={[styles.label, on && styles.labelOn]}>
              {MODE_NAMES[option]}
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
    gap: 8,
    padding: 10,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  option: {
    flex: 1,
    alignItems: 'center',
    gap: 6,
    paddingVertical: 9,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
  },
  on: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  pressed: { opacity: 0.7 },
  dim: { opacity: 0.45 },
  label: { fontSize: 13, fontWeight: '600', color: palette.textMuted },
  labelOn: { color: palette.accentText },
}))
