import { useCallback } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { makeStyles } from './make-styles'

/** For the rows of a long list, which together look like one card: how the row at `index` of `length` is framed. */
export function useCardPart(): (index: number, length: number) => StyleProp<ViewStyle> {
  const styles = useStyles()
  return useCallback(
    (index, length) => [
      styles.row,
      index === 0 ? styles.first : styles.next,
      index === length - 1 && styles.last,
    ],
    [styles],
  )
}

const RADIUS = 14

const useStyles = makeStyles((palette) => ({
  row: {
    minHeight: 55,
    marginHorizontal: 16,
    paddingVertical: 9,
    paddingHorizontal: 13,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    // the ring around what has the keyboard's focus, which the next row would cover
    outlineOffset: -3,
  },
  first: { marginTop: 4, borderTopWidth: 1, borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  next: { borderTopWidth: 1, borderTopColor: palette.divider },
  last: {
    marginBottom: 12,
    borderBottomWidth: 1,
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
  },
}))
