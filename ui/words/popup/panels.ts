import type { SearchResult } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'

/** What can slide over the card of a word. */
export type CardPanel =
  | { kind: 'word'; word: SearchResult; side?: WordSide }
  /** The decks to file a word in, and the form for a new one. */
  | { kind: 'deck'; word: SearchResult }
  | { kind: 'newDeck'; word: SearchResult }

export const showsSame = (a: CardPanel, b: CardPanel): boolean => a.kind === b.kind && a.word.id === b.word.id

/** Names a panel on the way back to it. */
export function panelLabel(panel: CardPanel): string {
  if (panel.kind === 'deck') return 'Decks'
  return panel.kind === 'newDeck' ? 'New Deck' : panel.word.simplified
}
