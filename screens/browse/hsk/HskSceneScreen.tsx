import { router } from 'expo-router'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { hskScene, hskTasks } from '@/lib/hsk/data'
import type { HskTask } from '@/lib/hsk/data-files'
import { useTheme } from '@/lib/theme/theme'
import { BlankPage } from '@/ui/BlankPage'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import { levelPage, ListNavBar } from '../ListNavBar'
import { Rail } from '../Rail'
import { usePinnedRail } from '../use-pinned-rail'
import { SceneContent } from './SceneContent'
import { useNumbers } from './use-numbers'

export function HskSceneScreen() {
  const numbers = useNumbers('level', 'task')
  return numbers ? <HskScenePage key={`${numbers.level} ${numbers.task}`} {...numbers} /> : <BlankPage />
}

/** Something that a learner of the level can do, played out. */
function HskScenePage({ level, task }: { level: number; task: number }) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const switches = useExampleSwitches()
  const { pinned, measureBand, trackScroll } = usePinnedRail()
  const tasks = hskTasks(level)
  const scene = hskScene(level, task)
  return (
    <View style={styles.page}>
      <ListNavBar above={[levelPage(level)]} title="What you can do" />
      <ScrollView
        stickyHeaderIndices={[1]}
        onScroll={trackScroll}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingBottom: 20 + inset }}
      >
        <View onLayout={measureBand} style={styles.band}>
          <View style={styles.task}>
            <Text role="heading" aria-level={2} style={styles.title}>
              {tasks[task]?.title}
            </Text>
            {scene && <ScaledText style={styles.setting}>{scene.setting}</ScaledText>}
          </View>
        </View>
        <Rail pinned={pinned} end={<ExampleSwitches {...switches} />} />
        {scene && (
          <View style={styles.content}>
            <SceneContent scene={scene} {...switches} />
            <Stepper level={level} task={task} tasks={tasks} />
          </View>
        )}
      </ScrollView>
    </View>
  )
}

function Stepper({ level, task, tasks }: { level: number; task: number; tasks: HskTask[] }) {
  const styles = useStyles()
  // in place of this page, so that one step back always leads to the level
  const step = (to: number) => () => router.replace(`/hsk-scene?level=${level}&task=${to}`)
  return (
    <View style={styles.stepper}>
      <StepButton label="Previous" to={tasks[task - 1]} onPress={step(task - 1)} />
      <Text style={styles.place}>
        {task + 1} / {tasks.length}
      </Text>
      <StepButton label="Next" to={tasks[task + 1]} onPress={step(task + 1)} />
    </View>
  )
}

type StepProps = { label: 'Previous' | 'Next'; to: HskTask | undefined; onPress: () => void }

function StepButton({ label, to, onPress }: StepProps) {
  const palette = useTheme()
  const styles = useStyles()
  const isNext = label === 'Next'
  return (
    <Pressable
      role="button"
      aria-label={to ? `${label}: ${to.title}` : label}
      aria-disabled={!to}
      disabled={!to}
      onPress={onPress}
      style={({ pressed }) => [
        styles.step,
        isNext && styles.next,
        !to && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      <Icon name={isNext ? 'chevron-forward' : 'chevron-back'} size={16} color={palette.accentText} />
      <Text style={styles.stepText}>{label}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  band: { borderBottomWidth: 1, borderBottomColor: palette.divider, backgroundColor: palette.railBg },
  task: { ...focusedContent, gap: 4, paddingVertical: 14, paddingHorizontal: 16 },
  title: { fontSize: 20, fontWeight: '700', color: palette.text },
  setting: { fontSize: 15, lineHeight: 22, color: palette.textSecondary },
  content: { ...focusedContent, gap: 22, paddingHorizontal: 16 },
  stepper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  place: { fontSize: 14, fontVariant: ['tabular-nums'], color: palette.textMuted },
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  next: { flexDirection: 'row-reverse' },
  disabled: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
  stepText: { fontSize: 15, fontWeight: '600', color: palette.accentText },
}))
