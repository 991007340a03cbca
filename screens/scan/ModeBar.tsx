import { Pressable, Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import type { ViewMode } from './viewer/ScanViewer'

/** How a photo is looked at. */
export type ScanMode = ViewMode | 'dishes'

const TITLES: Record<ScanMode, string> = {
  words: 'Words',
  pinyin: 'Pinyin',
  english: 'English',
  dishes: 'Dishes',
}

type Props = { mode: ScanMode; hasDishes: boolean; disabled: boolean; onChoose: (mode: ScanMode) => void }

export function ModeBar({ mode, hasDishes, disabled, onChoose }: Props) {
  const styles = useStyles()
  const modes = (Object.keys(TITLES) as ScanMode[]).filter((key) => key !== 'dishes' || hasDishes)
  return (
    <View
      role="radiogroup"
      aria-label="Shown over the photo"
      style={[styles.bar, disabled && styles.disabled]}
    >
      {modes.map((key) => {
        const isChosen = key === mode
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={isChosen}
            aria-disabled={disabled}
            disabled={disabled}
            onPress={() => onChoose(key)}
            style={({ pressed }) => [styles.mode, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Text numberOfLines={1} style={[styles.title, isChosen && styles.chosenTitle]}>
              {TITLES[key]}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  bar: { flexDirection: 'row', justifyContent: 'center', gap: 8, padding: 8 },
  disabled: { opacity: 0.45 },
  mode: {
    flex: 1,
    maxWidth: 160,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  chosen: { borderColor: palette.tint('accent', 0.5), backgroundColor: palette.tint('accent', 0.15) },
  pressed: { opacity: 0.7 },
  title: { fontSize: 14, fontWeight: '600', color: palette.textSecondary },
  chosenTitle: { color: palette.accentText },
}))
