import type { SearchResult } from '@/lib/dictionary/entry'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'

/** What can slide over the card of a word. */
export type CardPanel =
  | { kind: 'word'; word: SearchResult; side?: WordSide }
  /** Several words that mean something together, such as the date of a festival. */
  | { kind: 'phrase'; phrase: Phrase }
  /** The decks to file a word in, and the form for a new one. */
  | { kind: 'deck'; word: SearchResult }
  | { kind: 'newDeck'; word: SearchResult }

const contentOf = (panel: CardPanel) => (panel.kind === 'phrase' ? panel.phrase.text : panel.word.id)

export const showsSame = (a: CardPanel, b: CardPanel): boolean =>
  a.kind === b.kind && contentOf(a) === contentOf(b)

/** Names a panel on the way back to it. */
export function panelLabel(panel: CardPanel): string {
  if (panel.kind === 'phrase') return panel.phrase.text
  if (panel.kind === 'deck') return 'Decks'
  return panel.kind === 'newDeck' ? 'New Deck' : panel.word.simplified
}

/** The word that the decks on show are for. */
export const filedWord = (panels: readonly CardPanel[]): SearchResult | undefined =>
  panels.find((panel) => panel.kind === 'deck')?.word
