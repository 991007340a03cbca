import { ROUND_MAX } from './practice-sources'

/** How many cards of a deck a round has. */
export type DeckRoundSize = number | 'all'

export const DECK_ROUND_MAX = ROUND_MAX
/** What the option steps through. */
export const DECK_ROUND_STEPS: readonly DeckRoundSize[] = [10, 25, 'all']

export function parseDeckRoundSize(text: string | null | undefined): DeckRoundSize {
  const size = /^\d+$/.test(text?.trim() ?? '') ? Number(text) : 0
  return size >= 1 && size <= DECK_ROUND_MAX ? size : 'all'
}

export const nextDeckRoundSize = (size: DeckRoundSize): DeckRoundSize =>
  size === 'all' ? 10 : DECK_ROUND_STEPS.find((step) => step === 'all' || step > size)!

/** The number of cards for a deck that has `available`. */
export function deckRoundCards(size: DeckRoundSize, available: number): number {
  const cards = Math.max(0, Math.trunc(available))
  return size === 'all' ? cards : Math.min(size, cards)
}
