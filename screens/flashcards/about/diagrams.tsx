import { View } from 'react-native'
import { hskColor, hskLabel } from '@/lib/hsk/labels'
import { LEARN_MODES } from '@/lib/study/follow-rules'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useAboutSheetStyles } from '@/ui/sheets/about-sheet-styles'
import { Legend } from '../Legend'
import { MODE_NAMES, ModeStrip } from '../ModeStrip'

export function ModeDiagram() {
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  return (
    <>
      <ScaledText style={texts.caption}>Six new words from two lists</ScaledText>
      {LEARN_MODES.map((mode) => (
        <View key={mode} style={styles.mode}>
          <View style={styles.strip}>
            <ModeStrip mode={mode} colors={[hskColor(1), hskColor(2)]} size={10} />
          </View>
          <ScaledText numberOfLines={1} style={styles.label}>
            {MODE_NAMES[mode]}
          </ScaledText>
        </View>
      ))}
      <Legend items={[1, 2].map((level) => [hskColor(level), hskLabel(level)])} />
    </>
  )
}

const GAPS: [label: string, width: number][] = [
  ['3 days', 1],
  ['11 days', 2.2],
  ['a month', 4.5],
]

export function TimingDiagram() {
  const palette = useTheme()
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  return (
    <>
      <ScaledText style={texts.caption}>学习, answered right each time</ScaledText>
      <View style={styles.timeline}>
        {GAPS.map(([label, width]) => (
          <View key={label} style={[styles.step, { flexGrow: width }]}>
            <View style={styles.check}>
              <Icon name="checkmark" size={12} color={palette.success} />
            </View>
            <View style={styles.gap}>
              <View style={styles.line} />
              <View style={styles.below}>
                <ScaledText style={styles.days}>{label}</ScaledText>
              </View>
            </View>
          </View>
        ))}
        <View style={styles.dot} />
      </View>
    </>
  )
}

export function RoundDiagram() {
  const { accent, chartNeutral } = useTheme()
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  return (
    <>
      <ScaledText style={texts.caption}>Round of 15 · 37 due</ScaledText>
      <View style={styles.bar}>
        <View style={{ flex: 15, backgroundColor: accent }} />
        <View style={{ flex: 22, backgroundColor: chartNeutral }} />
      </View>
      <Legend
        items={[
          [accent, '15 in this round'],
          [chartNeutral, '22 still due'],
        ]}
      />
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  mode: { flexDirection: 'row', alignItems: 'center', gap: 14, marginBottom: 8 },
  strip: { width: 84 },
  label: { flex: 1, fontSize: 13, color: palette.textSecondary },

  timeline: { flexDirection: 'row' },
  step: { flexDirection: 'row', flexBasis: 22 },
  check: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: palette.tint('success', 0.15),
  },
  gap: { flex: 1, alignItems: 'center' },
  line: { alignSelf: 'stretch', height: 2, marginVertical: 10, backgroundColor: palette.divider },
  // wider than the shortest gap
  below: { width: 80, alignItems: 'center' },
  days: { fontSize: 12, color: palette.textMuted },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4, backgroundColor: palette.textMuted },

  bar: { flexDirection: 'row', gap: 2, height: 6, borderRadius: 3, overflow: 'hidden' },
}))
