import Ionicons from '@expo/vector-icons/Ionicons'
import { useKeepAwake } from 'expo-keep-awake'
import { useEffect } from 'react'
import { Text, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import type { Progress, SetUp } from '@/lib/start-up/prepare-app'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { NoticeScreen } from './NoticeScreen'

/** Shown in place of the splash screen while the dictionary or the strokes are written. */
export function SetUpScreen({ phase, mode, progress, failed }: SetUp) {
  useKeepAwake('set-up', { suppressDeactivateWarnings: true })
  const styles = useStyles()
  const first = mode === 'first'

  const dictionary = phase === 'dict' ? 'current' : failed === 'dict' ? 'failed' : 'done'
  const strokes = phase === 'strokes' ? 'current' : phase === 'dict' ? 'pending' : failed ? 'failed' : 'done'

  return (
    <NoticeScreen
      title={phase === 'finishing' ? 'Almost there' : first ? 'First-time setup' : 'Updating dictionary'}
      text={
        first
          ? 'We’re preparing your offline dictionary and character strokes. Two quick steps, so please keep the app open.'
          : 'Adding new entries to your offline dictionary. Please keep the app open.'
      }
    >
      <View style={styles.steps}>
        <SetupStep label="Dictionary" state={dictionary} progress={progress} />
        {first && <SetupStep label="Character strokes" state={strokes} progress={progress} />}
      </View>
    </NoticeScreen>
  )
}

type StepState = 'done' | 'current' | 'pending' | 'failed'

const STEP_ICONS = {
  done: 'checkmark-circle',
  current: 'radio-button-on',
  pending: 'radio-button-off',
  failed: 'alert-circle-outline',
} as const

function SetupStep({ label, state, progress }: { label: string; state: StepState; progress?: Progress }) {
  const palette = useTheme()
  const styles = useStyles()
  const color = {
    done: palette.success,
    current: palette.accent,
    pending: palette.textMuted,
    failed: palette.warning,
  }[state]
  const counted = state === 'current' && progress && progress.total > 0 ? progress : undefined
  const fraction = useAnimatedFraction(state === 'done' ? 1 : counted ? counted.done / counted.total : 0)

  return (
    <View>
      <View style={styles.stepLine}>
        <Ionicons name={STEP_ICONS[state]} size={16} color={color} />
        <Text style={[styles.stepLabel, state === 'pending' && styles.stepPending]}>{label}</Text>
        <Text style={styles.stepStatus}>{stepStatus(state, counted)}</Text>
      </View>
      <View style={styles.track}>
        <Animated.View style={[styles.bar, { backgroundColor: color }, fraction]} />
      </View>
    </View>
  )
}

function stepStatus(state: StepState, counted?: Progress): string {
  if (state === 'current') {
    if (!counted) return 'Loading…'
    // its indexes are still to be built
    if (counted.done >= counted.total) return 'Almost there'
    return `${counted.done.toLocaleString()} / ${counted.total.toLocaleString()}`
  }
  return { done: 'Done', pending: 'Waiting', failed: 'Not finished' }[state]
}

function useAnimatedFraction(fraction: number) {
  const shown = useSharedValue(fraction)
  useEffect(() => {
    // Starts at full speed, or the bar would fall behind: the next step comes before this one has ended
    shown.set(withTiming(fraction, { duration: 250, easing: Easing.out(Easing.quad) }))
  }, [fraction, shown])
  return useAnimatedStyle(() => ({ width: `${shown.get() * 100}%` }))
}

const useStyles = makeStyles((palette) => ({
  steps: { width: '100%', maxWidth: 360, marginTop: 32, gap: 20 },
  stepLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stepLabel: { flex: 1, fontSize: 14, fontWeight: '500', color: palette.text },
  stepPending: { color: palette.textMuted },
  stepStatus: { fontSize: 12, color: palette.textMuted, fontVariant: ['tabular-nums'] },
  track: { height: 4, marginTop: 8, borderRadius: 2, overflow: 'hidden', backgroundColor: palette.card },
  bar: { height: 4, borderRadius: 2 },
}))
