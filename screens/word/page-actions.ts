import type { SearchResult } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'

/** What the sections of a word's page can do with other words. */
export interface PageActions {
  /** Opens the page of a word. */
  selectWord: (word: SearchResult, side?: WordSide) => void
  /** Opens the card of a text, in the reading given. */
  openCharacterPopup: (text: string, pinyin?: string) => void
  openEntryPopup: (entryId: string) => void
}
