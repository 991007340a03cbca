import type { SrsRow } from '../srs-merge'

// What the devices of an account tell each other through the server. Times are milliseconds; the server's cursor is a
// text of its own that goes back as it came.

export interface SyncDeckWord {
  entryId: string
  simplified: string
  position: number
  addedAt: number
  updatedAt: number
  isDeleted: boolean
}

export interface SyncDeck {
  id: string
  name: string
  createdAt: number
  updatedAt: number
  bestScore: number | null
  lastScore: number | null
  sessionsPlayed: number
  isDeleted: boolean
  /** All words of the deck, those that were taken out included. Published decks have none of their own. */
  words?: SyncDeckWord[]
  // only from the server
  kind?: 'user' | 'published'
  readOnly?: boolean
  publishedDeckId?: number
}

export interface SyncHistoryRow {
  entryId: string
  simplified: string
  viewedAt: number
}

export interface SyncSetting {
  key: string
  value: string
  clientUpdatedAt: number
}

export interface DeckSession {
  id: string
  deckId: string | null
  sourceType: string
  sourceLabel: string
  mode: string
  startedAt: number
  finishedAt: number
  totalCards: number
  correctCount: number
  retryCount: number
  wrongWords: string[]
  wrongEntryIds?: string[]
  practicedEntryIds?: string[]
  elapsedMs: number
  updatedAt: number
}

export interface WordStatsRow {
  entryId: string
  simplified: string
  viewCount: number
  fcSeen: number
  fcCorrect: number
  fcWrong: number
  fcStreak: number
  fcLastSeen: number | null
  strokeSeen: number
  strokeCorrect: number
  strokeWrong: number
  strokeStreak: number
  strokeLastSeen: number | null
  firstSeenAt: number | null
  lastSeenAt: number | null
  updatedAt: number
}

export interface SyncTranslateRow {
  id: string
  input: string
  status: string
  result: unknown
  error: string | null
  createdAt: number
  finishedAt: number | null
  deleted: boolean
  promptVersion: number
  /** Only from the server. */
  updatedAt?: number
}

export interface SyncRows {
  decks: SyncDeck[]
  wordHistory: SyncHistoryRow[]
  settings: SyncSetting[]
  deckSessions: DeckSession[]
  wordStats: WordStatsRow[]
  wordSrs: SrsRow[]
  translateHistory: SyncTranslateRow[]
}

/** Rows of a server may lack any field, and the answer any list. */
export type SyncResponse = { [List in keyof SyncRows]?: Partial<SyncRows[List][number]>[] } & {
  translateHasMore?: boolean
  translateCursor?: string
  syncedAt?: string
  serverCapabilities?: string[]
  publishedVersions?: Record<string, number>
}
