import { AsyncLocalStorage } from 'node:async_hooks'
import { Readable } from 'node:stream'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { seededRandom } from '@/lib/random'
import type { Account } from '@/tests/server/accounts'
import { studyStores, type SyncedRows } from '@/tests/server/routes/sync'
import { createStandIn } from '@/tests/server/stand-in'
import type { SyncRows } from './wire'

// Days of use in fast motion: three devices whose clocks differ, two people who share them, and a bad connection. A
// sequence that fails is named by its seed; put it into `SEEDS` to see it alone.

const SEEDS = Array.from({ length: 500 }, (_, i) => i + 1)
const SEQUENCES_A_TEST = 100
const STEPS = 12
const MINUTE = 60_000
const WORDS = ['吃', '喝', '茶', '猫', '狗', '水']
const FAULTS = [
  { status: 500 },
  { html: true },
  { body: 'cut' },
  { body: 'malformed' },
  { json: {} },
] as const

let standIn: ReturnType<typeof createStandIn>
let devices: Device[]
let now = Date.now()
/** How far the clock of the device at work is ahead. The server's is right. */
const clock = new AsyncLocalStorage<number>()

beforeAll(async () => {
  standIn = createStandIn()
  vi.stubEnv('EXPO_PUBLIC_API_URL', 'http://server')
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => clock.exit(() => ask(url, init)))
  vi.spyOn(Date, 'now').mockImplementation(() => ++now + (clock.getStore() ?? 0))
  devices = [await newDevice(), await newDevice(), await newDevice()]
  // nothing is sent but when the sequence says so
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
})
afterAll(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

/** The server without a network between, which would take most of the time. */
function ask(url: string, { method = 'GET', headers, body }: RequestInit): Promise<Response> {
  const { host, pathname } = new URL(url)
  const request = Object.assign(Readable.from(body ? [Buffer.from(body as string)] : []), {
    method,
    url: pathname,
    socket: {},
    headers: { host, ...Object.fromEntries(new Headers(headers)) },
  })
  return new Promise((resolve, reject) => {
    const pieces: Buffer[] = []
    let status = 0
    const response = {
      setHeader: () => {},
      writeHead: (code: number) => (status = code),
      write: (piece: Buffer, done: () => void) => (pieces.push(piece), done()),
      end: (last?: Buffer) =>
        resolve(new Response(Buffer.concat(last ? [...pieces, last] : pieces), { status })),
      destroy: () => reject(new TypeError('cut off')),
    }
    standIn.listener(request as never, response as never)
  })
}

/** No fault but that published decks have no cards, which take the server long to make. */
function onlyStudyData(): void {
  standIn.faults.clear()
  standIn.faults.add({ path: '/api/flashcards', status: 404, times: Infinity })
}

async function newDevice() {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  return {
    ...(await import('@/lib/database/connection')),
    ...(await import('@/lib/database/edit-time')),
    ...(await import('@/lib/database/wipe')),
    ...(await import('@/lib/server/tokens')),
    ...(await import('@/lib/translate-history')),
    ...(await import('@/lib/word/word-history')),
    ...(await import('../decks')),
    ...(await import('../finished-rounds')),
    ...(await import('../word-srs')),
    ...(await import('../word-stats')),
    ...(await import('./collect')),
    ...(await import('./sync')),
    ahead: 0,
    user: undefined as Account | undefined,
  }
}
type Device = Awaited<ReturnType<typeof newDevice>>
type Random = () => number

/** The rows of an account by what tells them apart, each with the time of its latest edit. */
type Rows = Map<string, { time: number; content: unknown }>

function rowsOf(changes: Partial<SyncRows>): Rows {
  const rows: Rows = new Map()
  const add = (key: string, time: number, content: unknown = null) => rows.set(key, { time, content })
  for (const deck of changes.decks ?? []) {
    const { id, name, updatedAt, isDeleted, words = [] } = deck
    if (deck.readOnly || deck.kind === 'published') continue
    add(`deck ${id}`, updatedAt, isDeleted ? 'deleted' : name)
    for (const word of isDeleted ? [] : words)
      add(`word ${id} ${word.entryId}`, word.updatedAt, [word.position, word.isDeleted])
  }
  for (const row of changes.wordHistory ?? []) add(`view ${row.entryId}`, row.viewedAt)
  for (const row of changes.settings ?? []) add(`setting ${row.key}`, row.clientUpdatedAt, row.value)
  for (const row of changes.deckSessions ?? []) add(`round ${row.id}`, row.updatedAt, row.totalCards)
  for (const row of changes.wordStats ?? []) add(`stats ${row.entryId}`, row.updatedAt, { ...row })
  for (const row of changes.wordSrs ?? []) add(`srs ${row.entryId}`, row.updatedAt, { ...row })
  // times of translations are the server's
  for (const row of changes.translateHistory ?? []) add(`translation ${row.id}`, 0, [row.result, row.deleted])
  return rows
}

const serverRows = ({ id }: Account): Rows => {
  const store = studyStores((name, initial) => standIn.keep(name, initial))[id] ?? ({} as SyncedRows)
  return rowsOf(
    Object.fromEntries(
      Object.entries(store).map(([list, kept]) => [list, Object.values(kept).map(({ row }) => row)]),
    ),
  )
}

const EDITS: ((device: Device, pick: <Item>(items: readonly Item[]) => Item, random: Random) => unknown)[] = [
  (device) => device.createDeck(`Deck ${now}`),
  (device, pick) => inDeck(device, pick, (id) => device.renameDeck(id, `Renamed ${now}`)),
  (device, pick) => inDeck(device, pick, (id) => device.addWordToDeck(id, pick(WORDS))),
  (device, pick) => inDeck(device, pick, (id) => device.removeWordFromDeck(id, pick(WORDS))),
  (device, pick, random) => random() < 0.2 && inDeck(device, pick, device.deleteDeck),
  (device, pick) => device.recordWordView(pick(WORDS), { deferBroadcast: false }),
  (device, pick, random) => device.recordFlashcardResult(pick(WORDS), random() < 0.7),
  (device, pick, random) => device.setWordRetired(pick(WORDS), random() < 0.5),
  (device) => device.setSetting('fc_learn_mode', `mode ${now}`),
  (device) =>
    device.recordSession({
      deckId: null,
      sourceType: 'review',
      sourceLabel: 'Review',
      mode: 'vocabulary',
      startedAt: now,
      finishedAt: now,
      totalCards: 3,
      correctCount: 2,
      retryCount: 1,
      wrongWords: ['茶'],
    }),
  (device, pick) => device.completeEntry(device.createPendingEntry(pick(WORDS))!.id, { text: `tea ${now}` }),
  (device, pick) => {
    const row = device.listRows()[0]
    if (row)
      pick([() => device.softDeleteEntry(row.id), () => device.completeEntry(row.id, { text: `${now}` })])()
  },
]

function inDeck(device: Device, pick: <Item>(items: readonly Item[]) => Item, edit: (id: string) => unknown) {
  const decks = device.getDecksSnapshot().filter(({ readOnly }) => !readOnly)
  return decks.length > 0 && edit(pick(decks).id)
}

/** Plays one sequence and tells what is wrong at its end. */
async function play(seed: number): Promise<void> {
  const random = seededRandom(seed)
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)]!
  const [ann, bob] = ['ann', 'bob'].map((name) =>
    standIn.accounts.create(`${name}${seed}@example.org`, {}),
  ) as [Account, Account]
  /** The latest edits of each; those of nobody wait on their device for whoever comes next. */
  const edited = new Map<Account | Device, Rows>()
  const note = (whose: Account | Device, rows: Rows) => {
    const known = edited.get(whose) ?? new Map()
    for (const [key, row] of rows) if (row.time >= (known.get(key)?.time ?? 0)) known.set(key, row)
    edited.set(whose, known)
  }

  const signOut = async (device: Device) => {
    await device.endSession()
    device.user = undefined
  }
  const signIn = async (device: Device, account: Account) => {
    const call = { headers: {}, ip: '', body: { deviceId: String(devices.indexOf(device)) } }
    await device.beginSession(standIn.accounts.begin(account, call as never), account)
    device.user = account
    note(account, edited.get(device) ?? new Map())
    edited.delete(device)
  }
  const edit = async (device: Device) => {
    const before = device.nextEditTime()
    await pick(EDITS)(device, pick, random)
    note(device.user ?? device, rowsOf(device.collectChanges(before, before)))
  }
  const sync = async (device: Device) => {
    if (random() < 0.3) standIn.faults.add({ path: '/api/sync', ...pick(FAULTS) })
    const syncing = device.syncNow()
    if (random() < 0.5) await edit(device)
    await syncing
    onlyStudyData()
  }
  const at = <Result>(device: Device, work: () => Promise<Result>) => clock.run(device.ahead, work)

  onlyStudyData()
  now += 60 * MINUTE
  for (const device of devices) {
    device.ahead = Math.round((random() * 2 - 1) * 5 * MINUTE)
    await at(device, async () => {
      await signOut(device)
      device.wipeUserData({ withSettings: true })
    })
  }
  for (const device of devices.slice(0, 2)) await at(device, () => signIn(device, ann))

  for (let step = 0; step < STEPS; step++) {
    now += Math.floor(random() * MINUTE)
    // the third device is used by nobody at first
    const device = pick(devices)
    await at(device, async () => {
      for (let i = 0; i < 3; i++) await edit(device)
      const change = random()
      if (change < 0.1 && device.user) await signOut(device)
      else if (change < 0.2 || (!device.user && step > STEPS / 2)) {
        if (device.user) await signOut(device)
        await signIn(device, pick([ann, bob]))
      }
      if (device.user && random() < 0.7) await sync(device)
    })
  }

  for (const account of [bob, ann]) {
    if (!edited.has(account)) continue
    for (const device of devices)
      await at(device, async () => {
        if (device.user === account) return
        if (device.user) await signOut(device)
        await signIn(device, account)
      })
    // an answer that moves a word's review on one device is told in the next round
    for (let before = '', after = '?'; before !== after;) {
      before = after
      for (const device of devices) await at(device, async () => expect(await device.syncNow()).toBe(true))
      after = JSON.stringify([...serverRows(account)])
    }

    const server = serverRows(account)
    for (const [key, { time }] of edited.get(account) ?? [])
      if (server.get(`deck ${key.split(' ')[1]}`)?.content !== 'deleted')
        expect(server.get(key)?.time ?? -1, `${key} of ${account.email}`).toBeGreaterThanOrEqual(time)
    for (const [i, device] of devices.entries()) {
      const here = rowsOf(device.collectChanges(0, 0))
      for (const [key, row] of server)
        if (row.content !== 'deleted')
          expect(here.get(key), `${key} of ${account.email} on device ${i + 1}`).toEqual(row)
    }
  }
}

test.each(
  Array.from({ length: Math.ceil(SEEDS.length / SEQUENCES_A_TEST) }, (_, i) =>
    SEEDS.slice(i * SEQUENCES_A_TEST, (i + 1) * SEQUENCES_A_TEST),
  ).map((seeds) => ({ first: seeds[0], last: seeds.at(-1), seeds })),
)(
  'whatever is edited where, by whom and with which clock, all ends up everywhere ($first to $last)',
  async ({ seeds }) => {
    for (const seed of seeds)
      await play(seed).catch((error) => {
        throw new Error(`Seed ${seed}: ${error.message}`, { cause: error })
      })
  },
)
