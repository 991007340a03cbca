import { View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

/** Parts the rows of a long list. */
export function ListHeading({ text, height }: { text: string; height?: number }) {
  const styles = useStyles()
  return (
    <View style={[styles.heading, { height }]}>
      <ScaledText role="heading" aria-level={3} numberOfLines={1} style={styles.text}>
        {text}
      </ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  heading: { justifyContent: 'flex-end', paddingTop: 4, paddingBottom: 8, paddingHorizontal: 16 },
  text: {
    fontSize: 13,
    lineHeight: 18,
    fontWeight: '600',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
}))
