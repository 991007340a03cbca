import { View } from 'react-native'
import { makeStyles } from './make-styles'

/** The ring before one of several choices. */
export function RadioMark({ on }: { on: boolean }) {
  const styles = useStyles()
  return <View style={[styles.ring, on && styles.chosen]}>{on && <View style={styles.dot} />}</View>
}

const useStyles = makeStyles((palette) => ({
  ring: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 11,
    borderColor: palette.inputBorder,
  },
  chosen: { borderColor: palette.accent },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: palette.accent },
}))
