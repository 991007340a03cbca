import { getActiveSession } from '@/lib/active-session'
import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { transaction } from '@/lib/database/transaction'
import { devWarn } from '@/lib/dev-log'
import { emit } from '@/lib/events'
import { buildSourceKey } from './practice-sources'

/** A finished round of a deck. */
export interface DeckRound {
  finishedAt: number
  totalCards: number
  correctCount: number
}

/** Scores are in percent. */
export interface DeckResults {
  rounds: number
  lastPracticed?: number
  lastScore?: number
  bestScore?: number
  averageScore?: number
  /** The latest rounds, newest first. */
  recent: { finishedAt: number; score: number }[]
}

const RECENT_ROUNDS = 3

const shareKnown = ({ totalCards, correctCount }: DeckRound): number =>
  Math.min(1, Math.max(0, correctCount / totalCards))

const roundScore = (round: DeckRound): number => Math.round(shareKnown(round) * 100)

export function deckResults(rounds: DeckRound[]): DeckResults {
  if (rounds.length === 0) return { rounds: 0, recent: [] }
  const scored = [...rounds]
    .sort((a, b) => b.finishedAt - a.finishedAt)
    .map((round) => ({ finishedAt: round.finishedAt, score: roundScore(round) }))
  return {
    rounds: scored.length,
    lastPracticed: scored[0]!.finishedAt,
    lastScore: scored[0]!.score,
    bestScore: Math.max(...scored.map(({ score }) => score)),
    averageScore: Math.round(
      (rounds.reduce((sum, round) => sum + shareKnown(round), 0) / rounds.length) * 100,
    ),
    recent: scored.slice(0, RECENT_ROUNDS),
  }
}

/** None when they can't be read. */
export function readDeckRounds(deckId: string): DeckRound[] {
  try {
    return getDb().all<DeckRound>(
      `SELECT finished_at AS finishedAt, total_cards AS totalCards, correct_count AS correctCount
       FROM deck_sessions WHERE deck_id = ? AND total_cards > 0`,
      [deckId],
    )
  } catch (error) {
    devWarn('load deck rounds failed', error)
    return []
  }
}

/** Forgets how a deck's rounds went. Other devices get the cleared scores, but keep their own list of rounds. */
export function resetDeckResults(deckId: string): void {
  try {
    transaction(getDb(), () => {
      getDb().run(
        'UPDATE decks SET best_score = NULL, last_score = NULL, sessions_played = 0, updated_at = ? WHERE id = ?',
        [nextEditTime(), deckId],
      )
      getDb().run('DELETE FROM deck_sessions WHERE deck_id = ?', [deckId])
    })
  } catch (error) {
    devWarn('reset deck results failed', error)
  }
  emit('decks-changed')
}

/** Where a deck stands: what its page offers to begin or to go on with. */
export interface DeckStanding {
  /** Cards left in its paused round. */
  pausedLeft?: number
  last?: { finishedAt: number; score: number }
}

export const readDeckStanding = (deckId: string): DeckStanding => ({
  pausedLeft: getActiveSession(buildSourceKey({ kind: 'deck', deckId }))?.state.pile.length,
  last: deckResults(readDeckRounds(deckId)).recent[0],
})
