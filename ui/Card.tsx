import { Children, type ReactNode } from 'react'
import { View, type ViewProps, type ViewStyle } from 'react-native'
import { makeStyles } from './make-styles'

/** A framed part of a page. */
export function Card({ style, ...props }: ViewProps) {
  return <View {...props} style={[useStyles().card, style]} />
}

export const ROW_PADDING = 14

/** A row that can be pressed reaches to the edges of its card, so that the focus ring goes around its texts. */
export const wholeRow: ViewStyle = {
  marginHorizontal: -ROW_PADDING,
  paddingHorizontal: ROW_PADDING,
  outlineOffset: -2,
}

/** A card of rows with lines between them. */
export function CardRows({ children }: { children: ReactNode }) {
  const styles = useStyles()
  return (
    <View style={[styles.card, styles.rows]}>
      {Children.map(Children.toArray(children), (row) => (
        <View style={styles.row}>{row}</View>
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    padding: 14,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  // the lines are what shows between the rows
  rows: { gap: 1, padding: 0, overflow: 'hidden', backgroundColor: palette.divider },
  row: { paddingHorizontal: ROW_PADDING, backgroundColor: palette.card },
}))
