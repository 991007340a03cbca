import { getDb } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import type { DictionarySource } from '@/lib/database/dictionary-source'
import { readFlashcardsHome } from '@/lib/study/flashcards-home'
import { followLearnList } from '@/lib/study/following'
import { pickRound } from '@/lib/study/review-rounds'
import { yearsOfStudy } from './years-of-study'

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
