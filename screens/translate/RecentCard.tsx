import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, View } from 'react-native'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import { currentState } from '@/platform/spoken-state'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ElapsedTime, TimeAgo } from './PassingTime'

/** The second line of a row: how it is getting on, or what came of it. */
export type StatusLine = {
  text: string
  color: keyof Pick<Palette, 'accentText' | 'textMuted' | 'warning' | 'dangerPale'>
  icon?: IconName
}

type Props = {
  title: string
  line: StatusLine
  /** When it was finished. */
  at: number
  /** Given while it is being worked on; `since` when that is known. */
  running?: { since: number | null }
  picture?: ReactNode
  faded?: boolean
  /** Shown beside the list. */
  selected?: boolean
  onPress: () => void
}

/** A row of the list of recent translations and scans. */
export function RecentCard({ title, line, at, running, picture, faded, selected, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const color = palette[line.color]
  return (
    <Pressable
      role="button"
      {...currentState(selected)}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        selected && styles.selected,
        faded && styles.faded,
        pressed && styles.pressed,
      ]}
    >
      {picture}
      <View style={styles.lines}>
        <ScaledText numberOfLines={1} style={[styles.title, running && styles.unfinished]}>
          {title}
        </ScaledText>
        <View style={styles.second}>
          {line.icon && <Icon name={line.icon} size={12} color={color} />}
          <ScaledText numberOfLines={1} style={[styles.status, { color }]}>
            {line.text}
          </ScaledText>
        </View>
      </View>
      {running ? (
        <View aria-hidden style={styles.running}>
          <ActivityIndicator size={14} color={palette.accent} />
          {running.since !== null && <ElapsedTime since={running.since} style={styles.time} />}
        </View>
      ) : (
        <TimeAgo since={at} style={styles.time} />
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  selected: { borderColor: palette.tint('accent', 0.55) },
  faded: { opacity: 0.55 },
  pressed: { opacity: 0.7 },
  lines: { flex: 1, gap: 2 },
  title: { fontSize: 16, lineHeight: 23, color: palette.text },
  unfinished: { color: palette.textSoft },
  second: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  status: { flexShrink: 1, fontSize: 13, lineHeight: 19 },
  running: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  time: { fontSize: 12, color: palette.textFaint },
}))
