import { DAY_MS } from '@/lib/local-day'

/** 20,000 words in review, a quarter of them due, 10,000 finished rounds and 20 decks. */
export const yearsOfStudy = (now: number) => `
  INSERT INTO word_srs
    (entry_id, simplified, stability, difficulty, reps, lapses, last_review_at, due_at, updated_at)
  SELECT entry_id, simplified, 1 + id % 60, 5, 3, id % 4 = 0, ${now} - (1 + id % 60) * ${DAY_MS},
    ${now} + (id * 7 % 40 - 10) * ${DAY_MS}, ${now}
  FROM dictionary WHERE entry_id = simplified ORDER BY frequency NULLS LAST LIMIT 20000;

  INSERT INTO word_stats (entry_id, simplified, fc_seen, fc_correct, fc_streak)
  SELECT entry_id, simplified, 10, rowid % 10, rowid % 7 FROM word_srs;

  INSERT INTO decks (id, name, created_at, updated_at)
  SELECT id % 20, 'Deck', id, id FROM dictionary WHERE id BETWEEN 100 AND 119;
  INSERT INTO deck_words (deck_id, entry_id, simplified, position)
  SELECT id % 20, entry_id, simplified, id FROM dictionary WHERE hsk = 5;

  INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at, total_cards,
    correct_count, retry_count, practiced_entry_ids)
  SELECT id, CASE WHEN id % 2 THEN id % 20 END, 'review', 'Review', 'vocabulary', id, id, 3, 3, 0,
    '["一","二","三"]'
  FROM dictionary ORDER BY id LIMIT 10000;`

/** Every row that the list of these words tells about, and nothing else. */
export const WORDS_IN_REVIEW = `
  SELECT entry_id, retired_at, due_at, last_review_at, fc_seen, fc_correct, fc_streak
  FROM word_srs JOIN dictionary USING (entry_id) LEFT JOIN word_stats USING (entry_id)
  ORDER BY last_review_at DESC`
