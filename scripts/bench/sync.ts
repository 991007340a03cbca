import { getDb } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { transaction } from '@/lib/database/transaction'
import type { DictionarySource } from '@/lib/database/dictionary-source'
import { mergeAnswer } from '@/lib/study/sync/merge'

const WORDS = 20_000
const DECKS = 200
const WORDS_IN_DECK = 25
const LIMIT = 2

/** The first sync of a device whose user has learned for years elsewhere. */
export async function benchSync(source: DictionarySource): Promise<void> {
  await initDatabase(undefined, source)
  const db = getDb()
  const ids = db
    .all<{ entry_id: string }>('SELECT entry_id FROM dictionary ORDER BY id LIMIT ?', [WORDS])
    .map((row) => row.entry_id)
  const stamp = 1_700_000_000_000
  const state = {
    stability: 20,
    difficulty: 5,
    reps: 4,
    lapses: 1,
    lastReviewAt: stamp,
    dueAt: stamp,
    updatedAt: stamp,
  }
  const wordSrs = ids.map((entryId) => ({ entryId, simplified: entryId, retiredAt: null, ...state }))
  const decks = Array.from({ length: DECKS }, (_, i) => ({
    id: `deck ${i}`,
    name: `Deck ${i}`,
    createdAt: stamp,
    updatedAt: stamp,
    words: ids.slice(i, i + WORDS_IN_DECK).map((entryId, position) => ({
      entryId,
      simplified: entryId,
      position,
      addedAt: stamp,
      updatedAt: stamp,
      isDeleted: false,
    })),
  }))

  const clear = () => db.exec('DELETE FROM decks; DELETE FROM deck_words; DELETE FROM word_srs')
  const time = (work: () => void) => {
    clear()
    const start = performance.now()
    work()
    return performance.now() - start
  }
  const bare = () =>
    transaction(db, () => {
      for (const row of wordSrs)
        db.run('INSERT OR REPLACE INTO word_srs VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)', [
          ...[row.entryId, row.simplified, row.stability, row.difficulty, row.reps],
          ...[row.lapses, row.lastReviewAt, row.dueAt, row.retiredAt, row.updatedAt],
        ])
      for (const { id, name, words } of decks) {
        db.run('INSERT INTO decks (id, name, created_at, updated_at) VALUES (?, ?, ?, ?)', [
          id,
          name,
          stamp,
          stamp,
        ])
        for (const word of words)
          db.run('INSERT OR REPLACE INTO deck_words VALUES (?, ?, ?, ?, ?, ?, 0)', [
            ...[id, word.entryId, word.simplified, word.position, stamp, stamp],
          ])
      }
    })
  const merge = () => void mergeAnswer({ wordSrs, decks }, { until: stamp, othersUntil: 0, isFirst: true })
  // in turn, so that a machine that is busy for a while slows down both
  const runs = Array.from({ length: 5 }, () => [merge, bare].map(time))
  const [ms, baseline] = [0, 1].map((i) => Math.min(...runs.map((run) => run[i]!)))
  const isFast = ms! <= LIMIT * baseline!
  console.log(
    `A first sync: ${ms!.toFixed(0)} ms, ${(ms! / baseline!).toFixed(2)} × bare upserts of its rows ` +
      `(${baseline!.toFixed(0)} ms), at most ${LIMIT} ${isFast ? '✓' : '✗'}`,
  )
  if (!isFast) process.exitCode = 1
}
