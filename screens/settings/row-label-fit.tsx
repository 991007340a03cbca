import { useState } from 'react'
import { Text, View, type LayoutChangeEvent } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

const LABEL_SIZE = 12
/** A button's padding and borders, and a little air. */
const AROUND_LABEL = 24

/**
 * One text size for the labels of a row of equal buttons, at which the widest still fits. `measureButton` belongs to
 * the first button, `hiddenLabels` into the row.
 */
export function useRowLabelFit(labels: string[]) {
  const styles = useStyles()
  const [room, setRoom] = useState(0)
  const [widths, setWidths] = useState<Record<string, number>>({})
  const widest = Math.max(...labels.map((label) => widths[label] ?? 0))

  const measureLabel = (label: string) => (event: LayoutChangeEvent) => {
    const width = Math.ceil(event.nativeEvent.layout.width)
    setWidths((known) => (known[label] === width ? known : { ...known, [label]: width }))
  }
  return {
    fontSize: fittingSize(room, widest),
    measureButton: (event: LayoutChangeEvent) => setRoom(event.nativeEvent.layout.width - AROUND_LABEL),
    hiddenLabels: (
      <View aria-hidden style={styles.hidden}>
        {labels.map((label) => (
          <Text key={label} onLayout={measureLabel(label)} style={styles.label}>
            {label}
          </Text>
        ))}
      </View>
    ),
  }
}

/** In half points. */
export const fittingSize = (room: number, widest: number): number =>
  room > 0 && widest > room ? Math.floor((LABEL_SIZE * 2 * room) / widest) / 2 : LABEL_SIZE

const useStyles = makeStyles(() => ({
  // Wide enough that no label is cut
  hidden: {
    position: 'absolute',
    flexDirection: 'row',
    gap: 8,
    width: 1000,
    opacity: 0,
    pointerEvents: 'none',
  },
  label: { fontSize: LABEL_SIZE, fontWeight: '600' },
}))
