import type { SearchResult } from '@/lib/dictionary/entry'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'

/** What can slide over the card of a word. */
export type CardPanel =
  | { kind: 'word'; word: SearchResult; side?: WordSide }
  | { kind: 'phrase'; phrase: Phrase }
  /** The decks to file a word in, and the form for a new one. */
  | { kind: 'deck'; word: SearchResult }
  | { kind: 'newDeck'; word: SearchResult }

const shownId = (panel: CardPanel) => (panel.kind === 'phrase' ? panel.phrase.text : panel.word.id)

export const showsSame = (a: CardPanel, b: CardPanel): boolean =>
  a.kind === b.kind && shownId(a) === shownId(b)

/** Names a panel on the way back to it. */
export function panelLabel(panel: CardPanel): string {
  if (panel.kind === 'deck') return 'Decks'
  if (panel.kind === 'newDeck') return 'New Deck'
  return panel.kind === 'phrase' ? panel.phrase.text : panel.word.simplified
}
