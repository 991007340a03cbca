import { View } from 'react-native'
import Animated, { FadeOut } from 'react-native-reanimated'
import { makeStyles } from '@/ui/make-styles'

/** Hides the frames in which restored screens are being built. */
export function RestoreCurtain({ lifted }: { lifted: boolean }) {
  const styles = useStyles()
  return (
    <View style={styles.area} pointerEvents={lifted ? 'none' : 'auto'}>
      {!lifted && <Animated.View style={styles.curtain} exiting={FadeOut.duration(150)} />}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  area: { position: 'absolute', inset: 0 },
  curtain: { flex: 1, backgroundColor: palette.bg },
}))
