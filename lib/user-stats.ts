import { attempt } from '@/lib/attempt'
import { getDb } from '@/lib/database/connection'
import { localDay } from '@/lib/local-day'
import { getCachedDeckEntryIds } from '@/lib/study/deck-content'

// What the user has done with the app, from what is on this device

/** When something was done, in every table that notes it. */
const ACTIVITIES = {
  word_history: 'SELECT viewed_at AS at FROM word_history',
  translate_history: 'SELECT created_at AS at FROM translate_history WHERE deleted = 0',
  deck_sessions: 'SELECT started_at AS at FROM deck_sessions',
  decks: 'SELECT created_at AS at FROM decks WHERE is_deleted = 0',
}

const NOTHING = {
  daysActive: 0,
  currentStreak: 0,
  longestStreak: 0,
  /** The time of the first activity. */
  memberSince: null as number | null,
  dictionary: { uniqueWords: 0 },
  flashcards: { decks: 0, cards: 0, sessions: 0, cardsPracticed: 0 },
  translations: { total: 0 },
  strokes: { charactersPracticed: 0, totalPractices: 0 },
}
export type UserStats = typeof NOTHING

/** What can't be read counts as nothing, and leaves the rest as it is. */
export function computeUserStats(): UserStats {
  const times = Object.entries(ACTIVITIES).flatMap(([table, query]) => {
    const rows = attempt(`stats ${table} scan`, () => getDb().all<{ at: number }>(query), [])
    return rows.flatMap(({ at }) => at || [])
  })
  return {
    ...streaks(times.map((at) => localDay(new Date(at)))),
    memberSince: times.length > 0 ? times.reduce((first, at) => Math.min(first, at)) : null,
    dictionary: attempt('stats dictionary failed', countLookedUp, NOTHING.dictionary),
    flashcards: attempt('stats flashcards failed', countFlashcards, NOTHING.flashcards),
    translations: attempt('stats translations failed', countTranslations, NOTHING.translations),
    strokes: attempt('stats strokes failed', countStrokes, NOTHING.strokes),
  }
}

const count = <Counts>(counted: string): Counts => getDb().first<Counts>(`SELECT ${counted}`)!

const countLookedUp = () => count<UserStats['dictionary']>('COUNT(*) AS uniqueWords FROM word_history')

const countTranslations = () =>
  count<UserStats['translations']>(
    "COUNT(*) AS total FROM translate_history WHERE deleted = 0 AND status = 'completed'",
  )

const countStrokes = () =>
  count<UserStats['strokes']>(
    `COUNT(*) AS charactersPracticed, COALESCE(SUM(stroke_seen), 0) AS totalPractices
     FROM word_stats WHERE stroke_seen > 0`,
  )

function countFlashcards(): UserStats['flashcards'] {
  const { decks } = count<{ decks: number }>('COUNT(*) AS decks FROM decks WHERE is_deleted = 0')
  const { own } = count<{ own: number }>(
    `COUNT(*) AS own FROM deck_words JOIN decks ON decks.id = deck_id
     WHERE deck_words.is_deleted = 0 AND decks.is_deleted = 0 AND read_only = 0`,
  )
  const published = getDb()
    .all<{ id: string }>('SELECT id FROM decks WHERE is_deleted = 0 AND read_only = 1')
    .reduce((cards, { id }) => cards + getCachedDeckEntryIds(id).length, 0)
  const practice = count<{ sessions: number; cardsPracticed: number }>(
    'COUNT(*) AS sessions, COALESCE(SUM(total_cards), 0) AS cardsPracticed FROM deck_sessions',
  )
  return { decks, cards: own + published, ...practice }
}

/** Runs of days without a gap. The current one may have ended yesterday: today isn't over. */
export function streaks(activeDays: number[], today = localDay(new Date())) {
  const days = [...new Set(activeDays)].sort((a, b) => a - b)
  let run = 0
  let longestStreak = 0
  days.forEach((day, i) => {
    run = day - 1 === days[i - 1] ? run + 1 : 1
    longestStreak = Math.max(longestStreak, run)
  })
  const isCurrent = days.length > 0 && today - days.at(-1)! <= 1
  return { daysActive: days.length, currentStreak: isCurrent ? run : 0, longestStreak }
}
