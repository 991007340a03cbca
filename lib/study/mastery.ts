import { shuffled } from '@/lib/random'
import type { Palette } from '@/lib/theme/palettes'
import { sampleWeighted } from './weighted-sample'
import { getWordStatsBulk, type WordStats } from './word-stats'

/** How well a word's flashcards were answered so far. */
export type MasteryLevel = 'unseen' | 'weak' | 'practicing' | 'solid'

export function masteryFromCounts(seen: number, correct: number, streak: number): MasteryLevel {
  if (seen === 0) return 'unseen'
  const accuracy = correct / seen
  if (streak >= 5 && accuracy >= 0.8) return 'solid'
  return accuracy >= 0.5 ? 'practicing' : 'weak'
}

export const getMasteryLevel = (stats: WordStats | null | undefined): MasteryLevel =>
  stats ? masteryFromCounts(stats.fcSeen, stats.fcCorrect, stats.fcStreak) : 'unseen'

export function masteryColor(palette: Palette, level: MasteryLevel): string | null {
  const colors = {
    unseen: null,
    weak: palette.danger,
    practicing: palette.accent,
    solid: palette.success,
  }
  return colors[level]
}

/** So many of the words at random, new and difficult ones before the others. */
export function weightedSelect(entryIds: readonly string[], count: number): string[] {
  if (entryIds.length <= count) return shuffled(entryIds, Math.random)
  const stats = getWordStatsBulk(entryIds)
  return sampleWeighted(entryIds, count, Math.random, (id) => {
    const { fcSeen = 0, fcWrong = 0, fcStreak = 0 } = stats.get(id) ?? {}
    return fcSeen === 0 ? 11 : Math.max(1, 10 + 3 * fcWrong - 2 * fcStreak)
  })
}

const STUDY_ORDER: MasteryLevel[] = ['weak', 'unseen', 'practicing', 'solid']

/** The weakest words first, in random order among their like. */
export function smartShuffle(entryIds: readonly string[]): string[] {
  const stats = getWordStatsBulk(entryIds)
  const place = (id: string) => STUDY_ORDER.indexOf(getMasteryLevel(stats.get(id)))
  return shuffled(entryIds, Math.random).sort((a, b) => place(a) - place(b))
}
