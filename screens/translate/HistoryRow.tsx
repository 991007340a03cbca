import { memo } from 'react'
import { ActivityIndicator, Pressable, View } from 'react-native'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import type { TranslateRow } from '@/lib/translate-history'
import { useAttempt } from '@/lib/translation/jobs'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ElapsedTime } from './ElapsedTime'
import { errorMeta } from './error-meta'

type Props = {
  entry: TranslateRow
  /** When it was finished, such as "5m ago". */
  time: string
  serverDown: boolean
  /** The allowance, which it may have failed for, is there again. */
  translationsBack: boolean
  selected: boolean
  onOpen: (id: string) => void
}

/** A translation in the list of recent ones: its text, and how it went. */
export const HistoryRow = memo(function HistoryRow({ entry, time, selected, onOpen, ...now }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const attempt = useAttempt(entry.id)
  const isPending = entry.status === 'pending'
  const { text, color, icon } = secondLine(entry, attempt !== null, now)
  return (
    <Pressable
      role="button"
      // a browser has no selected buttons
      {...{ 'aria-current': selected ? 'true' : undefined }}
      onPress={() => onOpen(entry.id)}
      style={({ pressed }) => [styles.row, selected && styles.selected, pressed && styles.pressed]}
    >
      <View style={styles.lines}>
        <ScaledText numberOfLines={1} style={[styles.input, isPending && styles.pending]}>
          {entry.input}
        </ScaledText>
        <View style={styles.second}>
          {icon && <Icon name={icon} size={12} color={palette[color]} />}
          <ScaledText numberOfLines={1} style={[styles.status, { color: palette[color] }]}>
            {text}
          </ScaledText>
        </View>
      </View>
      {isPending && attempt ? (
        <View aria-hidden style={styles.busy}>
          <ActivityIndicator size={14} color={palette.accent} />
          <ElapsedTime since={attempt.startedAt} style={styles.time} />
        </View>
      ) : (
        <ScaledText style={styles.time}>{time}</ScaledText>
      )}
    </Pressable>
  )
})

type Line = {
  text: string
  color: keyof Pick<Palette, 'accentText' | 'textMuted' | 'warning' | 'dangerPale'>
  icon?: IconName
}

function secondLine(
  { status, error, preview }: TranslateRow,
  isRunning: boolean,
  { serverDown, translationsBack }: Pick<Props, 'serverDown' | 'translationsBack'>,
): Line {
  if (status === 'completed') return { text: preview || '...', color: 'textMuted' }
  if (status === 'pending') {
    if (isRunning) return { text: 'Translating… · tap to view', color: 'accentText' }
    return {
      text: `Waiting for ${serverDown ? 'the server' : 'connection…'} · tap to view`,
      color: 'warning',
      icon: 'cloud-offline-outline',
    }
  }
  if (error === 'cancelled') return { text: 'Cancelled', color: 'textMuted' }
  if (error === 'rate_limited' && translationsBack)
    return { text: 'Not translated · tap to translate', color: 'textMuted' }
  const { title, icon } = errorMeta(error)
  const isLimit = error === 'rate_limited' || error === 'ai_paused'
  return isLimit
    ? { text: title, color: 'warning', icon }
    : { text: title, color: 'dangerPale', icon: 'warning-outline' }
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
  pressed: { opacity: 0.7 },
  lines: { flex: 1, gap: 2 },
  input: { fontSize: 16, lineHeight: 23, color: palette.text },
  pending: { color: palette.textSoft },
  second: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  status: { flexShrink: 1, fontSize: 13, lineHeight: 19 },
  busy: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  time: { fontSize: 12, color: palette.textFaint },
}))
