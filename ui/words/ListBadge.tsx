import { Text, View } from 'react-native'
import type { CategoryLook as Look } from '@/lib/dictionary/categories'
import { hskColor, hskLabel } from '@/lib/hsk/labels'
import { useTheme } from '@/lib/theme/theme'
import { MAX_CARD_SCALE } from '@/ui/card-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = { text: string; background: string; color: string; caps?: boolean }

/** Names a word list. */
export function ListBadge({ text, background, color, caps }: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.badge, { backgroundColor: background }]}>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={MAX_CARD_SCALE}
        style={[styles.text, caps && styles.caps, { color }]}
      >
        {text}
      </Text>
    </View>
  )
}

export const LevelBadge = ({ level }: { level: number }) => (
  <ListBadge text={hskLabel(level)} background={hskColor(level)} color={useTheme().onFill} />
)

export function CategoryBadge({ badge, caps }: { badge: Look; caps?: boolean }) {
  const palette = useTheme()
  return (
    <ListBadge
      text={badge.label}
      background={palette.tint(badge.tint, 0.2)}
      color={palette.category[badge.hue]}
      caps={caps}
    />
  )
}

/** For a band of frequency ranks, by its label. */
export function BandBadge({ label }: { label: string }) {
  const palette = useTheme()
  return <ListBadge text={label} background={palette.freqBg} color={palette.textSecondary} />
}

const useStyles = makeStyles(() => ({
  badge: { flexShrink: 1, justifyContent: 'center', minHeight: 20, paddingHorizontal: 6, borderRadius: 6 },
  text: { fontSize: 12, fontWeight: '600' },
  caps: { fontWeight: '700', letterSpacing: 0.6, textTransform: 'uppercase' },
}))
