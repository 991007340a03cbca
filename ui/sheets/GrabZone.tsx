import { View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { withTiming, type SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { makeStyles } from '@/ui/make-styles'
import { SLIDE_EASING, SLIDE_IN_MS } from './slide'

type Props = {
  /** 1 with the card in place, 0 with it moved down by `distance`. */
  card: SharedValue<number>
  distance: number
  onClose: () => void
}

/** The upper edge of a sheet, by which it is dragged down. */
export function GrabZone({ card, distance, onClose }: Props) {
  const styles = useStyles()
  const drag = Gesture.Pan()
    .activeOffsetY([-8, 8])
    .onUpdate((event) => {
      card.set(1 - Math.max(0, event.translationY) / distance)
    })
    .onEnd((event, completed) => {
      if (completed && (event.translationY > 70 || event.velocityY > 700)) scheduleOnRN(onClose)
      else card.set(withTiming(1, { duration: SLIDE_IN_MS, easing: SLIDE_EASING }))
    })
  return (
    <GestureDetector gesture={drag}>
      <View
        style={styles.zone}
        accessible
        aria-label="Drag down to close"
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={onClose}
      >
        <View style={styles.bar} />
      </View>
    </GestureDetector>
  )
}

const useStyles = makeStyles((palette) => ({
  zone: { position: 'absolute', top: 0, left: 0, right: 0, height: 22, alignItems: 'center', paddingTop: 8 },
  bar: { width: 36, height: 4, borderRadius: 2, backgroundColor: palette.cardBorder },
}))
