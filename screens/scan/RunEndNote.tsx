import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { isStep } from '@/lib/scan/activity'
import { AI_STATES, scanActivity, type RunEnd } from '@/lib/scan/states'
import type { Scan } from '@/lib/scan/store'
import { useNetworkStatus } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'

const GOOD_MS = 2200
const BAD_MS = 3500

/** How the AI's work has ended, for a moment. Nothing for a run that ended before the photo was opened. */
export function useRunEnd(scan: Scan): RunEnd | null {
  const network = useNetworkStatus()
  const isAtWork = scan.ocrState === 'done' && isStep(scanActivity(scan, network))
  const [wasAtWork, setWasAtWork] = useState(isAtWork)
  const [end, setEnd] = useState<RunEnd | null>(null)
  if (isAtWork !== wasAtWork) {
    setWasAtWork(isAtWork)
    if (wasAtWork) setEnd(AI_STATES[scan.aiState].runEnd(scan, network))
  }
  useEffect(() => {
    if (!end) return
    const timer = setTimeout(() => setEnd(null), end.isGood ? GOOD_MS : BAD_MS)
    return () => clearTimeout(timer)
  }, [end])
  return end
}

export function RunEndNote({ text, isGood }: RunEnd) {
  const { photoUi } = useTheme()
  const styles = useStyles()
  useAnnounced(text)
  return (
    <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(300)} style={styles.place}>
      <View style={styles.note}>
        <Icon
          name={isGood ? 'sparkles' : 'alert-circle-outline'}
          size={16}
          color={isGood ? photoUi.captionAccent : photoUi.captionWarn}
        />
        <Text style={styles.text}>{text}</Text>
      </View>
    </Animated.View>
  )
}

const useStyles = makeStyles(({ photoUi }) => ({
  place: {
    position: 'absolute',
    top: 12,
    left: 12,
    right: 12,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: photoUi.buttonBorder,
    backgroundColor: photoUi.toast,
    ...(photoUi.shadow && { boxShadow: photoUi.shadow }),
  },
  text: { flexShrink: 1, fontSize: 14, fontWeight: '600', color: photoUi.toastText },
}))
