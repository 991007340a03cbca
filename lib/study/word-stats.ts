import { getDb } from '@/lib/database/connection'

/** Counts one look at a word's page. */
export function recordView(entryId: string, simplified: string): void {
  const now = Date.now()
  getDb().run(
    `INSERT INTO word_stats (entry_id, simplified, view_count, first_seen_at, last_seen_at, updated_at)
     VALUES (?, ?, 1, ?, ?, ?)
     ON CONFLICT (entry_id) DO UPDATE SET
       view_count = view_count + 1, last_seen_at = excluded.last_seen_at, updated_at = excluded.updated_at`,
    [entryId, simplified, now, now, now],
  )
}
