import { attempt } from '@/lib/attempt'
import { emit } from '@/lib/events'
import { getDb } from './connection'
import type { TableName } from './schema'
import { transaction } from './transaction'

const PROGRESS: TableName[] = [
  'decks',
  'deck_words',
  'deck_manifests',
  'word_history',
  'translate_history',
  'word_stats',
  'deck_sessions',
  'active_flashcard_sessions',
  'word_srs',
  'review_days',
  'learn_days',
]

/** Without these the next sync is a first one: it asks for everything and offers everything. */
const SYNC_MARKS = [
  'last_synced_at',
  'last_local_sync_at',
  'last_synced_account',
  'srs_full_pushed',
  'sync_others_until',
]

/**
 * Removes what the user has done with the app, and their settings too if asked to, and tells everybody who keeps some
 * of it in memory. All or nothing: false when all of it is still there. What other accounts have yet to send stays.
 */
export function wipeUserData({
  withSettings,
  account,
}: {
  withSettings: boolean
  account?: number
}): boolean {
  const tables = withSettings ? [...PROGRESS, 'settings'] : PROGRESS
  const wipe = () => {
    const db = getDb()
    transaction(db, () => {
      for (const table of tables) db.run(`DELETE FROM ${table}`)
      for (const key of [...SYNC_MARKS, `sync_unsent:${account}:*`])
        db.run('DELETE FROM meta WHERE key GLOB ?', [key])
    })
    return true
  }
  const tryToWipe = () => attempt('removing the user’s data failed', wipe, false)
  const done = tryToWipe() || tryToWipe()
  if (done) emit('data-cleared')
  return done
}
