import type { ActiveSessionState } from '@/lib/active-session'
import { existingEntries } from '@/lib/dictionary/lookup'
import { shuffled, type Random } from '@/lib/random'
import type { FlashcardValues } from './flashcard-settings'
import { smartShuffle } from './mastery'

// A round from its first card to its result. While it is played it has the form in which it is kept when it is paused.

type Order = FlashcardValues['order']
type MissedMode = FlashcardValues['missedMode']

/** A round as it ended. Words are entry ids. */
export interface SessionResult {
  total: number
  /** Misses that came back. */
  retries: number
  /** In the order of their first miss. */
  wrongWords: string[]
  startedAt: number
  finishedAt: number
  wordResults: ActiveSessionState['wordResults']
  /** While the app was in view. */
  elapsedMs: number
  practicedWords: string[]
}

export function newRound(entryIds: string[], order: Order): ActiveSessionState {
  const pile = inOrder(existingEntries(entryIds), order)
  return {
    pile,
    doneCount: 0,
    retries: 0,
    wrongWords: [],
    totalCards: pile.length,
    wordResults: [],
    startedAt: Date.now(),
    elapsedMs: 0,
    exampleIdx: {},
    revealed: false,
  }
}

function inOrder(entryIds: string[], order: Order): string[] {
  if (order === 'weak') return smartShuffle(entryIds)
  return order === 'shuffled' ? shuffled(entryIds, Math.random) : entryIds
}

/** A paused round without the words that the dictionary has lost since; null when none are left. */
export function resumedRound(paused: ActiveSessionState): ActiveSessionState | null {
  const pile = existingEntries(paused.pile)
  if (pile.length === 0) return null
  const known = new Set(pile)
  const lost = new Set(paused.pile.filter((id) => !known.has(id)))
  return {
    ...paused,
    pile,
    totalCards: paused.doneCount + pile.length,
    wrongWords: paused.wrongWords.filter((id) => !lost.has(id)),
    wordResults: paused.wordResults.filter(({ simplified }) => !lost.has(simplified)),
    revealed: paused.revealed && pile[0] === paused.pile[0],
  }
}

/** The round after an answer to its first card. One that was missed comes back, unless every card is shown once. */
export function afterAnswer(
  round: ActiveSessionState,
  correct: boolean,
  missedMode: MissedMode,
  random: Random = Math.random,
): ActiveSessionState {
  const [id, ...rest] = round.pile as [string, ...string[]]
  const answered = {
    ...round,
    revealed: false,
    wrongWords: correct || round.wrongWords.includes(id) ? round.wrongWords : [...round.wrongWords, id],
    wordResults: [...round.wordResults, { simplified: id, correct }],
  }
  if (correct || missedMode === 'onepass') return { ...answered, pile: rest, doneCount: round.doneCount + 1 }
  const place = returnPlace(rest.length, missedMode, random)
  return {
    ...answered,
    pile: [...rest.slice(0, place), id, ...rest.slice(place)],
    retries: round.retries + 1,
  }
}

/** After how many of the other cards a missed one comes back. */
function returnPlace(others: number, missedMode: MissedMode, random: Random): number {
  if (missedMode === 'endround') return others
  const gap = missedMode === 'soon' ? 3 : Math.min(10, Math.max(3, Math.floor(others / 4)))
  return Math.min(others, gap + (random() < 0.5 ? 0 : 1))
}

export function roundResult(round: ActiveSessionState, finishedAt = Date.now()): SessionResult {
  const { totalCards: total, retries, wrongWords, startedAt, wordResults, elapsedMs } = round
  const practicedWords = [...new Set(wordResults.map(({ simplified }) => simplified))]
  return { total, retries, wrongWords, startedAt, finishedAt, wordResults, elapsedMs, practicedWords }
}

/** How many of the cards were known at first sight, in percent. */
export const accuracyOf = ({ total, wrongWords }: SessionResult): number =>
  total === 0 ? 100 : Math.round(((total - wrongWords.length) / total) * 100)
