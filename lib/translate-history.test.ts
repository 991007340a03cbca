import { beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { deleteMeta, setMeta } from '@/lib/database/meta'
import { emit } from '@/lib/events'
import {
  completeEntry,
  createPendingEntry,
  failEntry,
  findEntryByInput,
  getEntryById,
  getPendingEntries,
  listRows,
  pruneTranslateHistory,
  restoreEntry,
  retryEntry,
  snapshotEntry,
  softDeleteAllEntries,
  softDeleteEntry,
} from './translate-history'

const DAY = 24 * 60 * 60_000
const answer = (text: string) => ({ format: 2, translation: { text, pinyin: '' } })

beforeEach(async () => {
  await openTestDatabase()
  getDb().run('DELETE FROM translate_history')
  emit('data-cleared')
})

test('the list shows and searches what the answers say now', () => {
  const { id } = createPendingEntry(' Tea, please ')!
  expect(listRows()).toMatchObject([{ input: 'Tea, please', preview: '', searchText: 'tea, please' }])
  completeEntry(id, {
    ...answer('请给我茶'),
    sentences: [
      { zh: '请给我茶', pinyin: 'Qǐng gěi wǒ chá' },
      { zh: '茶', pinyin: 'qǐng  gěi' },
    ],
  })
  expect(listRows()).toMatchObject([
    {
      preview: '请给我茶',
      searchText: 'tea, please 请给我茶 qing gei wo cha qinggeiwocha qing  gei qinggei',
    },
  ])
  const before = snapshotEntry(getEntryById(id)!)
  retryEntry(id)
  completeEntry(id, answer('来杯茶'))
  expect(listRows()[0]!.preview).toBe('来杯茶')
  restoreEntry(id, before)
  expect(listRows()[0]!.preview).toBe('请给我茶')
})

test('a record stays the same one until its row changes', () => {
  const [first, second] = [createPendingEntry('one')!, createPendingEntry('two')!]
  const row = (id: string) => listRows().find((each) => each.id === id)
  const [firstRow, secondRow] = [row(first.id), row(second.id)]
  failEntry(first.id, 'timeout')
  expect([getEntryById(second.id) === second, row(second.id) === secondRow]).toEqual([true, true])
  expect([getEntryById(first.id) === first, row(first.id) === firstRow]).toEqual([false, false])
})

test('the text is found as it was written, the latest first, and never once removed', () => {
  const old = createPendingEntry('Hi')!
  vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 5)
  const { id } = createPendingEntry('Hi')!
  expect([findEntryByInput(' Hi ')?.id, findEntryByInput('hi')]).toEqual([id, null])
  expect(getPendingEntries().map((entry) => entry.id)).toEqual([old.id, id])
  softDeleteEntry(id)
  completeEntry(id, answer('too late'))
  expect([findEntryByInput('Hi')?.id, getEntryById(id)!.result]).toEqual([old.id, null])
})

test('removing all ends what is unfinished', () => {
  const { id: pending } = createPendingEntry('one')!
  const { id: done } = createPendingEntry('two')!
  completeEntry(done, answer('二'))
  softDeleteAllEntries()
  expect([listRows(), getPendingEntries()]).toEqual([[], []])
  expect(getEntryById(pending)).toMatchObject({ status: 'failed', error: 'cancelled', deleted: true })
  expect(getEntryById(done)).toMatchObject({ status: 'completed', error: null, deleted: true })
  expect(getEntryById(pending)!.updatedAt).toBe(getEntryById(done)!.updatedAt)
})

test('a removed row is kept until the other devices know of it', () => {
  const { id } = createPendingEntry('one')!
  createPendingEntry('still there')
  softDeleteEntry(id)
  const remains = () => {
    pruneTranslateHistory()
    return getEntryById(id) !== null
  }
  const age = (days: number) =>
    getDb().run('UPDATE translate_history SET updated_at = ? WHERE id = ?', [Date.now() - days * DAY, id])

  setMeta('cached_user', '{}')
  age(40)
  expect(remains()).toBe(true)
  setMeta('last_local_sync_at', String(Date.now() - 41 * DAY))
  expect(remains()).toBe(true)
  deleteMeta('cached_user')
  age(29)
  expect(remains()).toBe(true)
  age(31)
  expect(remains()).toBe(false)
  expect(listRows()).toHaveLength(1)
})
