import { devLog } from '@/lib/dev-log'
import { plainPinyin } from '@/lib/dictionary/pinyin-keys'
import { getDb, type Database } from './connection'
import { transaction } from './transaction'

/** Where words are saved by their entry id, and which column tells when. */
const SAVED_WORDS = {
  word_history: 'viewed_at',
  word_stats: 'updated_at',
  word_srs: 'updated_at',
  deck_words: 'updated_at',
}

/**
 * A dictionary may lack a reading that an earlier one had, or spell it otherwise. What was saved under its id, here or
 * by a device with the earlier one, goes to the entry that stays.
 */
export function moveSavedWords(db: Database = getDb()): void {
  const saved = Object.keys(SAVED_WORDS).map((table) => `SELECT entry_id FROM ${table}`)
  const gone = db.all<{ entry_id: string }>(
    `SELECT entry_id FROM (${saved.join(' UNION ')}) AS saved WHERE instr(entry_id, '-') > 0
     AND NOT EXISTS (SELECT 1 FROM dictionary WHERE dictionary.entry_id = saved.entry_id)`,
  )
  for (const { entry_id: id } of gone) {
    const heir = entryInPlaceOf(db, id)
    if (heir) transaction(db, () => moveTo(db, heir, id))
  }
}

/** The reading with the same letters, else the main one. */
function entryInPlaceOf(db: Database, id: string): string | undefined {
  const [characters = '', ...pinyin] = id.split('-')
  return db.first<{ entry_id: string }>(
    `SELECT entry_id FROM dictionary WHERE simplified = ?
     ORDER BY pinyin_plain = ? DESC, entry_id = simplified DESC LIMIT 1`,
    [characters, plainPinyin(pinyin.join('-'))],
  )?.entry_id
}

/** Where both are saved, the later one counts. */
function moveTo(db: Database, heir: string, id: string): void {
  for (const [table, time] of Object.entries(SAVED_WORDS)) {
    const inSameDeck = table === 'deck_words' ? 'AND moved.deck_id = deck_words.deck_id' : ''
    db.run(
      `DELETE FROM ${table} WHERE entry_id = ? AND EXISTS (
         SELECT 1 FROM ${table} AS moved
         WHERE moved.entry_id = ? AND moved.${time} > ${table}.${time} ${inSameDeck}
       )`,
      [heir, id],
    )
    db.run(`UPDATE OR IGNORE ${table} SET entry_id = ? WHERE entry_id = ?`, [heir, id])
    db.run(`DELETE FROM ${table} WHERE entry_id = ?`, [id])
  }
  const lists = {
    deck_sessions: ['wrong_entry_ids', 'practiced_entry_ids'],
    active_flashcard_sessions: ['state'],
  }
  for (const [table, columns] of Object.entries(lists))
    for (const column of columns)
      db.run(`UPDATE ${table} SET ${column} = replace(${column}, ?, ?) WHERE instr(${column}, ?) > 0`, [
        JSON.stringify(id),
        JSON.stringify(heir),
        JSON.stringify(id),
      ])
  devLog(`What was saved of ${id} belongs to ${heir}`)
}
