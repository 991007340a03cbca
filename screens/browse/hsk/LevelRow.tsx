import { Pressable, Text, View } from 'react-native'
import { pushOnce, type Path } from '@/lib/navigation/push-once'
import { useTheme } from '@/lib/theme/theme'
import { markChinese } from '@/platform/mark-chinese'
import { wholeRow } from '@/ui/Card'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  icon: IconName
  title: string
  /** Below the title. */
  line: string
  count?: number
  /** What it opens. */
  path: Path
}

/** Leads from the home of a level to one of its pages. */
export function LevelRow({ icon, title, line, count, path }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const amount = count?.toLocaleString()
  return (
    <Pressable
      role="button"
      aria-label={amount === undefined ? title : `${title}, ${amount}`}
      onPress={() => pushOnce(path)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <View style={styles.title}>
          <Icon name={icon} size={17} color={palette.accent} />
          <Text numberOfLines={1} style={styles.titleText}>
            {title}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.line}>
          {markChinese(line)}
        </Text>
      </View>
      {amount !== undefined && <Text style={styles.count}>{amount}</Text>}
      <Icon name="chevron-forward" size={16} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { ...wholeRow, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 58, paddingVertical: 9 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: { flexShrink: 1, fontSize: 15, fontWeight: '600', color: palette.text },
  line: { fontSize: 13, color: palette.textMuted },
  count: { fontSize: 13, fontVariant: ['tabular-nums'], color: palette.textMuted },
}))
