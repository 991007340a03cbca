import { useState } from 'react'
import { Pressable, Text } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ReviewScopeSheet } from './ReviewScopeSheet'

/** Which list rounds are taken from, and the way to choose another. */
export function ReviewFrom({ label }: { label: string | null }) {
  const palette = useTheme()
  const styles = useStyles()
  const [choosing, setChoosing] = useState(false)
  const value = label ?? 'All words'
  return (
    <>
      <Pressable
        role="button"
        aria-label={`Review from, ${value}`}
        onPress={() => setChoosing(true)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Text style={styles.label}>Review from</Text>
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        <Icon name="chevron-forward" size={16} color={palette.textMuted} />
      </Pressable>
      <ReviewScopeSheet visible={choosing} onClose={() => setChoosing(false)} />
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.6 },
  label: { fontSize: 15, color: palette.text },
  value: { flex: 1, fontSize: 14, textAlign: 'right', color: palette.textMuted },
}))
