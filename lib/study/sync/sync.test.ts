import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ActiveSessionState } from '@/lib/active-session'
import { studyStores } from '@/tests/server/routes/sync'
import { createStandIn } from '@/tests/server/stand-in'

let standIn: ReturnType<typeof createStandIn>
let requests: string[]
let http: Server
let now: number

beforeEach(() => {
  requests = []
  standIn = createStandIn({ log: (line) => requests.push(line) })
  http = createServer(standIn.listener).listen(0)
  vi.stubEnv('EXPO_PUBLIC_API_URL', `http://localhost:${(http.address() as AddressInfo).port}`)
  // no two edits are of one moment
  now = Date.now()
  vi.spyOn(Date, 'now').mockImplementation(() => ++now)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
  http.closeAllConnections()
  http.close()
})

/** An app of its own, with its own database. */
async function newDevice(email?: string) {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  const app = {
    ...(await import('@/lib/server/auth')),
    ...(await import('@/lib/database/connection')),
    ...(await import('@/lib/database/meta')),
    ...(await import('@/lib/database/wipe')),
    ...(await import('@/lib/dev-log')),
    ...(await import('@/lib/events')),
    ...(await import('../decks')),
    ...(await import('../finished-rounds')),
    ...(await import('../word-stats')),
    ...(await import('@/lib/word/word-history')),
    ...(await import('./sync')),
  }
  const signIn = async (who: string) => {
    if (standIn.accounts.byEmail(who)) await app.login(who, 'long enough')
    else await app.register(who, 'long enough')
  }
  if (email) await signIn(email)
  const table = (sql: string) => app.getDb().all(sql)
  return { ...app, signIn, table }
}
type Device = Awaited<ReturnType<typeof newDevice>>

/** Every account has a published deck as well. */
const ownDecks = (device: Device) => device.getDecksSnapshot().filter(({ readOnly }) => !readOnly)

test('what is done on one device arrives on the other, and what is taken out leaves it', async () => {
  const phone = await newDevice('ann@example.org')
  const deck = await phone.createDeck('Verbs')
  await phone.addWordsToDeck(deck.id, ['吃', '喝'])
  expect(await phone.syncNow()).toBe(true)

  const tablet = await newDevice('ann@example.org')
  expect(await tablet.syncNow()).toBe(true)
  expect(ownDecks(tablet)).toMatchObject([{ name: 'Verbs', words: ['吃', '喝'] }])
  await tablet.removeWordFromDeck(deck.id, '吃')
  await tablet.renameDeck(deck.id, 'Eating')
  await tablet.syncNow()
  await phone.syncNow()
  expect(ownDecks(phone)).toMatchObject([{ name: 'Eating', words: ['喝'] }])

  await phone.deleteDeck(deck.id)
  await phone.syncNow()
  await tablet.syncNow()
  expect(ownDecks(tablet)).toEqual([])
})

const syncArrives = () =>
  new Promise<void>((resolve) =>
    http.on('request', ({ url }) => {
      if (url!.startsWith('/api/sync')) resolve()
    }),
  )

test('edits made while the server thinks survive its answer and go out next', async () => {
  const phone = await newDevice('ann@example.org')
  const deck = await phone.createDeck('Old name')
  const answer = standIn.faults.hold({ path: '/api/sync' })
  const atServer = syncArrives()
  const slow = phone.syncNow()
  await atServer
  await phone.renameDeck(deck.id, 'New name')
  await phone.addWordToDeck(deck.id, '茶')
  expect(phone.syncNow()).toBe(slow)
  answer()
  expect(await slow).toBe(true)
  expect(ownDecks(phone)).toMatchObject([{ name: 'New name', words: ['茶'] }])
  await phone.syncNow()
  const tablet = await newDevice('ann@example.org')
  await tablet.syncNow()
  expect(ownDecks(tablet)).toMatchObject([{ name: 'New name', words: ['茶'] }])
})

test('an answer for data that is gone, or for somebody else, is dropped with its watermarks', async () => {
  const phone = await newDevice('ann@example.org')
  await phone.createDeck('Verbs')
  await phone.syncNow()
  phone.getDb().run('DELETE FROM decks')
  phone.deleteMeta('last_synced_at')
  const answer = standIn.faults.hold({ path: '/api/sync' })
  const atServer = syncArrives()
  const slow = phone.syncNow()
  await atServer
  phone.emit('data-cleared')
  answer()
  expect(await slow).toBe(false)
  expect([phone.table('SELECT id FROM decks'), phone.getMeta('last_synced_at')]).toEqual([[], null])
})

test('another account gets nothing of what the first one did, and all of its own', async () => {
  const other = await newDevice('bob@example.org')
  await other.createDeck("Bob's")
  await other.syncNow()

  const phone = await newDevice('ann@example.org')
  await phone.createDeck("Ann's")
  await phone.syncNow()
  await phone.logout()
  await phone.signIn('bob@example.org')
  await phone.createDeck('Later')
  await phone.syncNow()
  expect(
    ownDecks(phone)
      .map(({ name }) => name)
      .sort(),
  ).toEqual(["Ann's", "Bob's", 'Later'])
  await other.syncNow()
  expect(
    ownDecks(other)
      .map(({ name }) => name)
      .sort(),
  ).toEqual(["Bob's", 'Later'])
})

test('who signs in after an update gets all of their own, though the last account has left its marks', async () => {
  const other = await newDevice('bob@example.org')
  await other.createDeck("Bob's")
  await other.syncNow()

  const phone = await newDevice('ann@example.org')
  await phone.createDeck("Ann's")
  await phone.syncNow()
  const cursor = phone.getMeta('last_synced_at')!
  await phone.logout()
  // as earlier versions left it
  phone.setMeta('last_synced_at', cursor)
  for (const key of ['sync_others_until', 'srs_full_pushed']) phone.deleteMeta(key)
  const { migrate } = await import('@/lib/database/migrations')
  migrate(phone.getDb())

  await phone.signIn('bob@example.org')
  await phone.syncNow()
  expect(ownDecks(phone).map(({ name }) => name)).toContain("Bob's")
  await other.syncNow()
  expect(ownDecks(other)).toHaveLength(1)
})

test('no sync meets an account that is being deleted', async () => {
  const phone = await newDevice('ann@example.org')
  standIn.faults.add({ path: '/api/sync', delayMs: 300 })
  const before = phone.syncNow()
  const order: string[] = []
  void before.then(() => order.push('synced'))
  const { currentSession } = await import('@/lib/server/tokens')
  await phone.withoutSync(currentSession(), 10_000, async () => {
    order.push('deleted')
    expect(await phone.syncNow()).toBe(false)
  })
  expect(order).toEqual(['synced', 'deleted'])
  expect(await phone.syncNow()).toBe(true)
})

test.each(['{}', '{"error":"x"}', 'null', '[]'])(
  'a sync answered with %s has changed nothing',
  async (json) => {
    const phone = await newDevice('ann@example.org')
    await phone.createDeck('Verbs')
    standIn.faults.add({ path: '/api/sync', json: JSON.parse(json) })
    expect([await phone.syncNow(), phone.getMeta('last_synced_at')]).toEqual([false, null])
    await phone.syncNow()
    const tablet = await newDevice('ann@example.org')
    await tablet.syncNow()
    expect(ownDecks(tablet)).toMatchObject([{ name: 'Verbs' }])
  },
)

test('a view from the end of time keeps no devices apart, and one whose clock is years off gives and gets all', async () => {
  const server = standIn.accounts
  const phone = await newDevice('ann@example.org')
  await phone.syncNow()
  const store = studyStores((name, initial) => standIn.keep(name, initial))[
    server.byEmail('ann@example.org')!.id
  ]!
  const row = { entryId: '茶', simplified: '茶', viewedAt: 8.64e15 }
  store.wordHistory = { 茶: { row, changedAt: Date.now() + 1000 } }
  await phone.syncNow()
  const deck = await phone.createDeck('Verbs')
  await phone.syncNow()

  const YEARS = 20 * 365 * 86_400_000
  now += YEARS
  const tablet = await newDevice('ann@example.org')
  await tablet.syncNow()
  await tablet.renameDeck(deck.id, 'Eating')
  await tablet.syncNow()
  now -= YEARS
  await phone.syncNow()
  await phone.addWordToDeck(deck.id, '吃')
  await phone.syncNow()
  await tablet.syncNow()
  expect([phone, tablet].map(ownDecks)).toMatchObject([
    [{ name: 'Eating', words: ['吃'] }],
    [{ name: 'Eating', words: ['吃'] }],
  ])
})

test('what was noted for the end of time goes out after all, and nothing of another account', async () => {
  const phone = await newDevice('ann@example.org')
  const [theirs, ours] = [await phone.createDeck('Bob’s'), await phone.createDeck('Ours')]
  await phone.syncNow()
  const { mendEditTimes, LATEST_TIME } = await import('@/lib/database/edit-time')
  const note = (id: string, time: number) =>
    phone.getDb().run('UPDATE decks SET updated_at = ? WHERE id = ?', [time, id])
  note(theirs.id, 8.64e15)
  phone.setMeta('sync_others_until', String(8.64e15 + 1))
  note(ours.id, 8.64e15 + 2)
  phone.setMeta('last_local_sync_at', String(8.64e15 + 3))
  mendEditTimes(phone.getDb())
  const { collectChanges } = await import('./collect')
  const since = Number(phone.getMeta('last_local_sync_at'))
  expect(since).toBeLessThan(LATEST_TIME)
  expect(collectChanges(since, since)).toMatchObject({ decks: [{ id: ours.id }] })
  expect(phone.table(`SELECT id FROM decks WHERE updated_at > ${LATEST_TIME}`)).toEqual([])
})

test('what can’t be a number or a time is missing, and digits are a number', async () => {
  const phone = await newDevice()
  const { mergeAnswer } = await import('./merge')
  const stats = { entryId: '茶', simplified: '茶', updatedAt: 5 }
  const odd = {
    viewCount: '12',
    fcSeen: -1,
    fcCorrect: 1e308,
    fcWrong: 'NaN',
    fcLastSeen: 'NaN',
    lastSeenAt: '7',
  }
  const translation = {
    id: 'a',
    input: 'tea',
    status: 'completed',
    createdAt: 'NaN',
    updatedAt: 9,
    finishedAt: null,
  }
  mergeAnswer({ wordStats: [{ ...stats, ...odd }], translateHistory: [translation] } as never, {
    until: now,
    othersUntil: 0,
    isFirst: true,
  })
  expect(
    phone.table(
      'SELECT view_count, fc_seen, fc_correct, fc_wrong, fc_last_seen, last_seen_at FROM word_stats',
    ),
  ).toEqual([{ view_count: 12, fc_seen: 0, fc_correct: 0, fc_wrong: 0, fc_last_seen: null, last_seen_at: 7 }])
  expect(phone.table('SELECT created_at, finished_at FROM translate_history')).toEqual([
    { created_at: 9, finished_at: null },
  ])
})

test('one bad row is left out and named; the others arrive', async () => {
  const phone = await newDevice('ann@example.org')
  const { mergeAnswer } = await import('./merge')
  mergeAnswer(
    { decks: [null!], wordHistory: [{ viewedAt: 5 }, { entryId: '茶', simplified: '茶', viewedAt: 7 }] },
    { until: now, othersUntil: 0, isFirst: true },
  )
  expect(phone.table('SELECT entry_id FROM word_history')).toEqual([{ entry_id: '茶' }])
  expect(phone.getDevLogs().map(({ message }) => message)).toContain('Sync: skipped word_history row: no key')
})

test('of edits made at one moment, the place of a word is the account’s and a setting this device’s', async () => {
  const phone = await newDevice('ann@example.org')
  const { id } = await phone.createDeck('Verbs')
  await phone.addWordsToDeck(id, ['吃', '喝'])
  phone.setSetting('fc_learn_mode', 'ours')
  const { mergeAnswer } = await import('./merge')
  const timeOf = (table: string) =>
    phone.getDb().first<{ time: number }>(`SELECT updated_at AS time FROM ${table}`)!.time
  const [wordTime, settingTime] = [
    timeOf("deck_words WHERE entry_id = '吃'"),
    timeOf("settings WHERE key = 'fc_learn_mode'"),
  ]
  mergeAnswer(
    {
      decks: [
        { id, name: 'Verbs', updatedAt: now, words: [{ entryId: '吃', position: 7, updatedAt: wordTime }] },
      ],
      settings: [{ key: 'fc_learn_mode', value: 'theirs', clientUpdatedAt: settingTime }],
    } as never,
    { until: ++now, othersUntil: 0, isFirst: false },
  )
  expect(phone.table("SELECT position FROM deck_words WHERE entry_id = '吃'")).toEqual([{ position: 7 }])
  expect(phone.getSetting('fc_learn_mode')).toBe('ours')
})

test('a translation that comes from a server whose clock is ahead isn’t sent back to it', async () => {
  standIn.keep('study-clock', { last: 0 }).last = now + 60 * 60_000
  const phone = await newDevice('ann@example.org')
  const history = await import('@/lib/translate-history')
  history.completeEntry(history.createPendingEntry('茶')!.id, { text: 'tea' })
  await phone.syncNow()

  const tablet = await newDevice('ann@example.org')
  await tablet.syncNow()
  expect(tablet.table('SELECT input FROM translate_history')).toEqual([{ input: '茶' }])
  const since = Number(tablet.getMeta('last_local_sync_at'))
  expect((await import('./collect')).collectChanges(since, since).translateHistory).toBeUndefined()
})

test('a new order of the lists from another device ends the paused round of the old one', async () => {
  const phone = await newDevice('ann@example.org')
  const rounds = await import('@/lib/active-session')
  const pausedRound = () => rounds.getActiveSession('learn')
  rounds.saveActiveSession('learn', 'New words', {
    pile: ['猫'],
    doneCount: 0,
    totalCards: 1,
  } as ActiveSessionState)
  await phone.syncNow()
  expect(pausedRound()).not.toBeNull()

  const tablet = await newDevice('ann@example.org')
  ;(await import('../learn-rounds')).setLearnOrder('random')
  await tablet.syncNow()
  await phone.syncNow()
  expect(pausedRound()).toBeNull()
})

test('offline nothing is sent and nothing moves', async () => {
  const phone = await newDevice('ann@example.org')
  await phone.createDeck('Verbs')
  http.closeAllConnections()
  http.close()
  expect(await phone.syncNow()).toBe(false)
  expect(phone.getMeta('last_local_sync_at')).toBeNull()
})

test('an account comes back to what it could not send, and a deleted one leaves no trace', async () => {
  const phone = await newDevice('ann@example.org')
  await phone.syncNow()
  const deck = await phone.createDeck('Offline')
  await phone.logout()
  await phone.signIn('bob@example.org')
  await phone.renameDeck(deck.id, "Bob's now")
  await phone.syncNow()
  await phone.logout()
  await phone.createDeck("Nobody's")
  await phone.signIn('ann@example.org')
  expect(await phone.syncNow()).toBe(true)
  const namesOf = (device: Device) =>
    ownDecks(device)
      .map(({ name }) => name)
      .sort()
  expect(namesOf(phone)).toEqual(["Nobody's", 'Offline'])

  await phone.createDeck('Unsent')
  await phone.logout()
  phone.wipeUserData({ withSettings: true, account: standIn.accounts.byEmail('bob@example.org')!.id })
  await phone.createDeck('Fresh')
  await phone.signIn('new@example.org')
  await phone.syncNow()
  const tablet = await newDevice('new@example.org')
  await tablet.syncNow()
  expect(namesOf(tablet)).toEqual(['Fresh'])
  await phone.logout()
  await phone.signIn('ann@example.org')
  await phone.syncNow()
  expect(namesOf(phone)).toContain('Unsent')
})

test('who signs in while the last sync is still out gets one of their own', async () => {
  const phone = await newDevice('ann@example.org')
  const answer = standIn.faults.hold({ path: '/api/sync', status: 500 })
  const atServer = syncArrives()
  const anns = phone.syncNow()
  await atServer
  await phone.logout()
  await phone.signIn('bob@example.org')
  const bobs = phone.syncNow()
  expect(bobs).not.toBe(anns)
  expect(await bobs).toBe(true)
  answer()
  expect(await anns).toBe(false)
})
