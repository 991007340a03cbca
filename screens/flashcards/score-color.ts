import type { Palette } from '@/lib/theme/palettes'

/** Of a score in percent. */
export function scoreColor(palette: Palette, score: number): string {
  if (score >= 80) return palette.success
  return score >= 50 ? palette.accentText : palette.danger
}
