import { View } from 'react-native'
import type { Dish } from '@/lib/topics/dishes'
import { spiceLabel, spiceSlots } from '@/lib/topics/texts/dishes'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** How hot a dish is, in words and flames. */
export function SpiceChip({ dish, flat = false }: { dish: Dish; flat?: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const { spice, spiceVaries } = dish
  const isSure = spice !== null && !spiceVaries
  const flames = spice === null ? 0 : Math.min(3, Math.max(spiceVaries ? 1 : 0, spice))
  return (
    <View
      accessible
      aria-label={spiceLabel(dish)}
      style={[
        styles.chip,
        !isSure && styles.unsure,
        isSure && flames === 3 && styles.hottest,
        flat && styles.flat,
      ]}
    >
      <View style={styles.flames}>
        {flames === 0 && (
          <Icon
            name={spice === null ? 'help-circle-outline' : 'flame-outline'}
            size={13}
            color={palette.textMuted}
          />
        )}
        {Array.from({ length: flames }, (_, i) => (
          <Icon key={i} name="flame" size={13} color={palette.accent} />
        ))}
      </View>
      <ScaledText style={styles.text}>{spiceLabel(dish)}</ScaledText>
    </View>
  )
}

const SLOT_ICONS = { on: 'flame', unsure: 'help-circle-outline', off: 'flame-outline' } as const

/** The same where there is no room for words. */
export function SpiceMeter({ dish, size = 13 }: { dish: Dish; size?: number }) {
  const palette = useTheme()
  const styles = useStyles()
  const colors = { on: palette.accent, unsure: palette.textMuted, off: palette.textFaint }
  return (
    <View accessible aria-label={spiceLabel(dish)} style={styles.flames}>
      {spiceSlots(dish).map((slot, i) => (
        <Icon key={i} name={SLOT_ICONS[slot]} size={size} color={colors[slot]} />
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    paddingVertical: 2,
    paddingHorizontal: 7,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.inputBorder,
  },
  unsure: { borderStyle: 'dashed' },
  hottest: { borderColor: palette.tint('accent', 0.5) },
  // in the row of a title, which it must not make higher
  flat: { alignSelf: 'center', marginVertical: -4 },
  flames: { flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 12, fontWeight: '500', color: palette.textSecondary },
}))
