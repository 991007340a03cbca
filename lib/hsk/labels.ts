const COLORS = ['#2563eb', '#7c3aed', '#dc2626', '#047857', '#b45309', '#be185d', '#0e7490']
const NO_LEVEL = '#525252'

/** Behind the label, the same in both schemes. */
export const hskColor = (level: number | null | undefined): string => COLORS[(level ?? 0) - 1] ?? NO_LEVEL

export function hskLabel(level: number | null | undefined): string {
  if (!level || level < 0) return ''
  return level === 7 ? 'HSK 7-9' : `HSK ${level}`
}
