import { Pressable, Text, View } from 'react-native'
import { counted } from '@/lib/counted'
import { dayDate, dayLabel } from '@/lib/study/day-names'
import type { PracticeSource, StudyFeature } from '@/lib/study/practice-sources'
import type { SessionDay } from '@/lib/study/study-days'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { ROW_PADDING, wholeRow } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { scoreColor } from '../score-color'
import { startPractice, type OpenStudyPage } from '../study-navigation'

type DayProps = { day: SessionDay; feature: StudyFeature; isOpen: boolean; onPress: () => void }

export function DayRow({ day, feature, isOpen, onPress }: DayProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Label text={dayLabel(day.dayStartMs)} note={dayDate(day.dayStartMs)} />
      <Result score={feature === 'review' ? day.scorePct : null} words={day.entryIds.length} />
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={palette.textMuted} />
    </Pressable>
  )
}

/** Words of a day that can be looked at and practised again. */
interface DayPart {
  label: string
  time?: string
  score?: number | null
  words: number
  source: PracticeSource
  /** Names them to the page that lists them. */
  params: Record<string, string>
}

/** The rounds of a day, what was missed, and all of it. */
export function dayParts(
  { dayStartMs: day, rounds, entryIds, missedIds }: SessionDay,
  feature: StudyFeature,
): DayPart[] {
  const parts = rounds.map((round, i): DayPart => ({
    label: `Round ${i + 1}`,
    time: clockTime(round.startedAt),
    score: round.scorePct,
    words: round.entryIds.length,
    source: { kind: 'round', sessionId: round.id, feature },
    params: { round: round.id, feature },
  }))
  if (feature === 'review')
    parts.push({
      label: 'Missed',
      words: missedIds.length,
      source: { kind: 'missed', day },
      params: { missed: String(day) },
    })
  if (rounds.length > 1)
    parts.push({
      label: 'All rounds',
      words: entryIds.length,
      source: { kind: `${feature}-day`, day },
      params: { day: String(day), feature },
    })
  return parts
}

function clockTime(ms: number): string {
  const time = new Date(ms)
  return `${time.getHours()}:${String(time.getMinutes()).padStart(2, '0')}`
}

type PartProps = DayPart & { openPage: OpenStudyPage }

export function PartRow({ label, time, score, words, source, params, openPage }: PartProps) {
  const palette = useTheme()
  const styles = useStyles()
  const isEmpty = words === 0
  return (
    <View style={[styles.row, styles.part]}>
      <Pressable
        role="button"
        disabled={isEmpty}
        onPress={() => openPage({ page: 'words', params })}
        style={({ pressed }) => [styles.words, pressed && styles.pressed]}
      >
        <Label text={label} note={time} />
        <Result score={score} words={words} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`Practice ${label}`}
        disabled={isEmpty}
        hitSlop={10}
        onPress={() => startPractice(source, { autostart: true })}
        style={({ pressed }) => [pressed && styles.pressed, isEmpty && styles.off]}
      >
        <Icon name="play-circle" size={24} color={palette.accent} />
      </Pressable>
    </View>
  )
}

function Label({ text, note }: { text: string; note?: string }) {
  const styles = useStyles()
  return (
    <Text style={styles.label}>
      {text}
      {note && <Text style={styles.note}>{`  ·  ${note}`}</Text>}
    </Text>
  )
}

function Result({ score, words }: { score?: number | null; words: number }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Text numberOfLines={1} style={styles.result}>
      {score != null && (
        <>
          <Text style={{ color: scoreColor(palette, score) }}>{score}%</Text>
          {'  ·  '}
        </>
      )}
      {counted(words, 'word')}
    </Text>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { ...wholeRow, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  part: { paddingLeft: ROW_PADDING + 12 },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, alignSelf: 'stretch' },
  pressed: { opacity: 0.6 },
  off: { opacity: 0.3 },
  label: { flex: 1, paddingVertical: 6, fontSize: 14, color: palette.text },
  note: { color: palette.textMuted },
  result: { fontSize: 13, fontVariant: ['tabular-nums'], color: palette.textMuted },
}))
