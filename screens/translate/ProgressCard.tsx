import { useEffect, type ReactNode } from 'react'
import { ActivityIndicator, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { useNetworkStatus } from '@/lib/server/network'
import { useAttempt } from '@/lib/translation/jobs'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { ElapsedTime } from './PassingTime'
import { SmallButton } from './SmallButton'

/** Tells how a translation is getting on, or what it waits for. */
export function ProgressCard({ id, onCancel }: { id: string; onCancel: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const attempt = useAttempt(id)
  const serverDown = useNetworkStatus() === 'server-down'
  const waiting = serverDown ? 'Waiting for the server' : 'Waiting for connection'
  useAnnounced(attempt ? 'Translating' : waiting)
  return (
    <Card style={styles.card}>
      {attempt ? (
        <ActivityIndicator size="small" color={palette.accent} />
      ) : (
        <Pulse>
          <Icon name="cloud-offline-outline" size={20} color={palette.warning} />
        </Pulse>
      )}
      <View style={styles.texts}>
        {attempt ? (
          <>
            <View style={styles.titleRow}>
              <ScaledText style={styles.title}>Translating…</ScaledText>
              <ElapsedTime since={attempt.startedAt} style={styles.title} />
            </View>
            <ScaledText numberOfLines={1} style={styles.hint}>
              {attempt.isRescued ? 'Slow connection, still trying' : 'Long texts can take a minute'}
            </ScaledText>
          </>
        ) : (
          <>
            <ScaledText style={styles.title}>{waiting}</ScaledText>
            <ScaledText style={styles.hint}>
              {serverDown ? 'Sends when the server is back' : "Sends when you're back online"}
            </ScaledText>
          </>
        )}
      </View>
      <SmallButton label="Cancel" tone="neutral" onPress={onCancel} />
    </Card>
  )
}

const PULSE_MS = 800

function Pulse({ children }: { children: ReactNode }) {
  const still = useReducedMotion()
  const opacity = useSharedValue(1)
  useEffect(() => {
    if (!still) opacity.set(withRepeat(withTiming(0.3, { duration: PULSE_MS }), -1, true))
  }, [still, opacity])
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return <Animated.View style={fading}>{children}</Animated.View>
}

const useStyles = makeStyles((palette) => ({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  titleRow: { flexDirection: 'row', gap: 5 },
  title: { fontSize: 15, fontWeight: '600', color: palette.text },
  hint: { fontSize: 13, fontStyle: 'italic', color: palette.textMuted },
}))
