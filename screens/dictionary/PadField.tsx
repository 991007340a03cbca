import { Pressable, Text, type LayoutChangeEvent } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { labelWithValue } from '@/platform/spoken-state'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  committed: string
  /** The candidate at the end that is still on trial. */
  pending: string
  placeholder: string
  /** What a press does. */
  hint: string
  height: number
  onPress: () => void
  onLayout: (event: LayoutChangeEvent) => void
}

/** Stands in place of the search box's text field while a pad fills the box. */
export function PadField({ committed, pending, placeholder, hint, height, onPress, onLayout }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const text = committed + pending
  return (
    <Pressable
      role="button"
      {...labelWithValue('Search box', text)}
      accessibilityHint={hint}
      onPress={onPress}
      onLayout={onLayout}
      style={[styles.field, { height }]}
    >
      <Text numberOfLines={1} style={[styles.text, !text && { color: palette.textMuted }]}>
        {text ? committed : placeholder}
        {pending !== '' && <Text style={styles.pending}>{pending}</Text>}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  field: { justifyContent: 'center', paddingLeft: 4, paddingRight: 36 },
  text: { fontSize: 16, color: palette.text },
  pending: { backgroundColor: palette.tint('accent', 0.25) },
}))
