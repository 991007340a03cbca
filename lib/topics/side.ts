import type { EntryLibraries } from './entry-libraries'

/** A word that is both an animal and a food shows one of the two at a time. */
export type WordSide = 'animal' | 'food'

/** The side that a route parameter or a stored key names, if any. */
export function sideParam(value: unknown): WordSide | undefined {
  const side = Array.isArray(value) ? value[0] : value
  return side === 'animal' || side === 'food' ? side : undefined
}

/** The side to show of a word, as its page was asked to; none for a word that has only one. */
export const shownSide = (
  { animal, food }: Pick<EntryLibraries, 'animal' | 'food'>,
  asked: WordSide | undefined,
): WordSide | undefined => (animal && food ? (asked ?? 'animal') : undefined)
