import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import type { Database } from './connection'
import { moveSavedWords } from './replaced-entries'

let db: Database
beforeAll(async () => {
  db = await openTestDatabase()
})

const view = (id: string, at: number) =>
  db.run('INSERT INTO word_history (entry_id, simplified, viewed_at) VALUES (?, ?, ?)', [id, id[0]!, at])
const file = (deck: string, id: string, at: number, isDeleted = 0) =>
  db.run(
    `INSERT INTO deck_words (deck_id, entry_id, simplified, position, updated_at, is_deleted)
     VALUES (?, ?, ?, 0, ?, ?)`,
    [deck, id, id[0]!, at, isDeleted],
  )

test('what was saved of a reading that is gone belongs to the one that stays', () => {
  db.run("INSERT INTO decks (id, name, created_at, updated_at) VALUES ('a', 'A', 1, 1), ('b', 'B', 1, 1)")
  view('卡拉OK-kǎlā OK', 1)
  view('行-hàng', 5)
  view('行-háng', 3)
  view('不存在-bù', 1)
  file('a', '行', 9, 1)
  file('a', '行-xing', 8)
  file('b', '行-xing', 8)
  db.run(
    `INSERT INTO deck_sessions (id, source_type, source_label, mode, started_at, finished_at, total_cards,
       correct_count, retry_count, wrong_entry_ids) VALUES ('r', '', '', '', 0, 0, 1, 0, 0, ?)`,
    [JSON.stringify(['行-hàng', '你'])],
  )

  moveSavedWords(db)
  expect(db.all('SELECT entry_id, viewed_at FROM word_history ORDER BY entry_id')).toEqual([
    { entry_id: '不存在-bù', viewed_at: 1 },
    { entry_id: '卡拉OK', viewed_at: 1 },
    { entry_id: '行-háng', viewed_at: 5 },
  ])
  expect(db.all('SELECT deck_id, entry_id, is_deleted FROM deck_words ORDER BY deck_id')).toEqual([
    { deck_id: 'a', entry_id: '行', is_deleted: 1 },
    { deck_id: 'b', entry_id: '行', is_deleted: 0 },
  ])
  expect(db.first('SELECT wrong_entry_ids AS ids FROM deck_sessions')).toEqual({ ids: '["行-háng","你"]' })
})
