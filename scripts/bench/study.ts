import { getDb } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import type { DictionarySource } from '@/lib/database/dictionary-source'
import { DAY_MS } from '@/lib/local-day'
import { readFlashcardsHome } from '@/lib/study/flashcards-home'
import { followLearnList } from '@/lib/study/following'
import { pickRound } from '@/lib/study/review-rounds'

const RUNS = 10
const LIMIT = 3

const DUE = `SELECT entry_id, due_at, stability, last_review_at, lapses
  FROM word_srs JOIN dictionary USING (entry_id) WHERE due_at <= ? AND retired_at IS NULL`
/** Every row that the home tells about, and nothing else. */
const HOME = [
  'SELECT entry_id FROM word_srs',
  'SELECT COUNT(*) FROM word_srs JOIN dictionary USING (entry_id) WHERE retired_at IS NULL',
  'SELECT deck_id, MAX(finished_at) FROM deck_sessions WHERE deck_id IS NOT NULL GROUP BY deck_id',
  'SELECT deck_id, entry_id FROM deck_words ORDER BY position',
]

/** The Flashcards home and a review round for someone who has learned for years. */
export async function benchStudy(source: DictionarySource): Promise<void> {
  await initDatabase(undefined, source)
  const db = getDb()
  const now = Date.now()
  db.exec(yearsOfStudy(now))
  for (const list of ['hsk:6', 'hsk:7', 'freq:5001-10000']) followLearnList(list)

  const readDue = () => void db.all(DUE, [now])
  const readHome = () => {
    HOME.forEach((sql) => db.all(sql))
    readDue()
  }
  report('Flashcards home', readFlashcardsHome, readHome)
  report('A review round', pickRound, readDue)
}

/** 20,000 words in review, a quarter of them due, 10,000 finished rounds and 20 decks. */
const yearsOfStudy = (now: number) => `
  INSERT INTO word_srs
    (entry_id, simplified, stability, difficulty, reps, lapses, last_review_at, due_at, updated_at)
  SELECT entry_id, simplified, 1 + id % 60, 5, 3, id % 4 = 0, ${now} - (1 + id % 60) * ${DAY_MS},
    ${now} + (id * 7 % 40 - 10) * ${DAY_MS}, ${now}
  FROM dictionary WHERE entry_id = simplified ORDER BY frequency NULLS LAST LIMIT 20000;

  INSERT INTO decks (id, name, created_at, updated_at)
  SELECT id % 20, 'Deck', id, id FROM dictionary WHERE id BETWEEN 100 AND 119;
  INSERT INTO deck_words (deck_id, entry_id, simplified, position)
  SELECT id % 20, entry_id, simplified, id FROM dictionary WHERE hsk = 5;

  INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at, total_cards,
    correct_count, retry_count, practiced_entry_ids)
  SELECT id, CASE WHEN id % 2 THEN id % 20 END, 'review', 'Review', 'vocabulary', id, id, 3, 3, 0,
    '["一","二","三"]'
  FROM dictionary ORDER BY id LIMIT 10000;`

function report(name: string, work: () => unknown, sql: () => void) {
  const [ms, baseline] = [best(work), best(sql)]
  const isFast = ms <= LIMIT * baseline
  console.log(
    `${name}: ${ms.toFixed(0)} ms, ${(ms / baseline).toFixed(2)} × the SQL for its rows ` +
      `(${baseline.toFixed(0)} ms), at most ${LIMIT} ${isFast ? '✓' : '✗'}`,
  )
  if (!isFast) process.exitCode = 1
}

function best(work: () => unknown): number {
  const times = Array.from({ length: RUNS }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  })
  return Math.min(...times)
}
