import { hskColors } from '@/lib/theme/palettes'

/** Behind the label. */
export const hskColor = (level: number | null | undefined): string =>
  hskColors.levels[(level ?? 0) - 1] ?? hskColors.none

export function hskLabel(level: number | null | undefined): string {
  if (!level || level < 0) return ''
  return level === 7 ? 'HSK 7-9' : `HSK ${level}`
}
