import type { ListRowMeta } from '@/lib/study/list-rows'
import type { Palette } from '@/lib/theme/palettes'
import { makeStyles } from '@/ui/make-styles'

const LIST_ROW_HEIGHT = 44

/** The look that lists to learn share, in the library and among the followed ones. */
export const useLearnListStyles = makeStyles((palette) => ({
  card: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  divider: { borderTopWidth: 1, borderTopColor: palette.divider },
  row: { flexDirection: 'row', alignItems: 'center', height: LIST_ROW_HEIGHT },
  /** Opaque, since it is dragged over others. */
  followed: { backgroundColor: palette.card },
  rowEnd: { width: 12 },
  /** What opens the list's words. */
  open: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    alignSelf: 'stretch',
    paddingHorizontal: 12,
  },
  pressed: { opacity: 0.6 },
  badge: { flexDirection: 'row' },
  name: { flex: 1, fontSize: 14, color: palette.text },
  meta: { fontSize: 13, fontVariant: ['tabular-nums'] },
  action: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
}))

export function toneColor(palette: Palette, tone: ListRowMeta['tone']): string {
  const colors = { on: palette.accentText, done: palette.success, muted: palette.textMuted }
  return colors[tone]
}
