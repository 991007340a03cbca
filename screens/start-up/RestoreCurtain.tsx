import { useEffect, useState } from 'react'
import { View } from 'react-native'
import Animated, { FadeOut } from 'react-native-reanimated'
import { makeStyles } from '@/ui/make-styles'

const FADE_MS = 150

/** Hides the frames in which restored screens are being built. */
export function RestoreCurtain({ lifted }: { lifted: boolean }) {
  const styles = useStyles()
  const [isGone, setGone] = useState(false)
  useEffect(() => {
    if (!lifted) return
    const timer = setTimeout(() => setGone(true), 2 * FADE_MS)
    return () => clearTimeout(timer)
  }, [lifted])
  if (isGone) return null
  return (
    <View testID="curtain" style={styles.area} pointerEvents={lifted ? 'none' : 'auto'}>
      {!lifted && <Animated.View style={styles.curtain} exiting={FadeOut.duration(FADE_MS)} />}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  area: { position: 'absolute', inset: 0 },
  curtain: { flex: 1, backgroundColor: palette.bg },
}))
