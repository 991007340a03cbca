/** A word that is both an animal and a food shows one of the two at a time. */
export type WordSide = 'animal' | 'food'

/** The side that a route parameter or a stored key names, if any. */
export function sideParam(value: unknown): WordSide | undefined {
  const side = Array.isArray(value) ? value[0] : value
  return side === 'animal' || side === 'food' ? side : undefined
}
