import { Text, View } from 'react-native'
import { findCategory } from '@/lib/dictionary/categories'
import { hskColor } from '@/lib/hsk/labels'
import type { LearnListDef } from '@/lib/study/learn-lists'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'

/** What stands beside the badge of a list; nothing when the badge says it all. */
export function listRowName(list: LearnListDef): string {
  if (list.kind === 'category') return list.rowName
  return list.kind === 'pick' || list.kind === 'deck' ? list.label : ''
}

export function LearnListBadge({ def }: { def: LearnListDef }) {
  const palette = useTheme()
  const styles = useStyles()
  if (def.kind === 'pick' || def.kind === 'deck') {
    const icon = def.kind === 'pick' ? (def.icon as IconName) : 'albums-outline'
    return (
      <View style={[styles.badge, styles.icon]}>
        <Icon name={icon} size={14} color={palette.textSecondary} />
      </View>
    )
  }
  const [backgroundColor, color] = colors(def, palette)
  const name = def.kind === 'category' ? def.badgeZh : def.label
  return (
    <View style={[styles.badge, { backgroundColor }]}>
      <Text {...spoken(name)} numberOfLines={1} style={[styles.text, { color }]}>
        {name}
      </Text>
    </View>
  )
}

function colors(list: LearnListDef, palette: Palette): [background: string, text: string] {
  if (list.kind === 'hsk') return [hskColor(list.hskLevel), palette.onFill]
  const look = list.kind === 'category' && findCategory(list.category)
  return look
    ? [palette.tint(look.tint, 0.2), palette.category[look.hue]]
    : [palette.freqBg, palette.textSecondary]
}

/** The one colour that stands for a list. */
export function listSwatch(list: LearnListDef, palette: Palette): string {
  if (list.kind === 'hsk') return hskColor(list.hskLevel)
  return list.kind === 'category' ? colors(list, palette)[1] : palette.textMuted
}

const useStyles = makeStyles((palette) => ({
  badge: { justifyContent: 'center', minHeight: 22, paddingHorizontal: 7, borderRadius: 6 },
  icon: { alignItems: 'center', width: 30, paddingHorizontal: 0, backgroundColor: palette.freqBg },
  text: { fontSize: 12, fontWeight: '600' },
}))
