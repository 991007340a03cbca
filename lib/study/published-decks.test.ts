import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { authFetch, type Answer } from '@/lib/server/session'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getCachedDeckEntryIds } from './deck-content'
import { planManifestFetches, reconcileDeckManifests, refreshDeckContent } from './published-decks'

vi.mock('@/lib/server/session', () => ({ authFetch: vi.fn() }))

beforeAll(() => openTestDatabase())
beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000_000 })
  vi.mocked(authFetch).mockClear()
  getDb().exec('DELETE FROM decks; DELETE FROM deck_manifests')
})
afterEach(() => void vi.useRealTimers())

const answer = (body: unknown, status = 200) =>
  vi.mocked(authFetch).mockResolvedValueOnce({ ok: status === 200, status, json: async () => body } as Answer)
const MINUTE = 60_000

test('one bad card or example costs only itself', async () => {
  const withExample = (example: unknown) => ({
    entryId: '水',
    overlay: { examples: [example, { zh: '二' }] },
  })
  answer({
    publishedDeckId: 7,
    cards: [
      null,
      'text',
      { entryId: 5 },
      { entryId: '火', overlay: 3 },
      withExample({ zh: '', en: 'nothing' }),
      withExample(null),
      withExample({ tokens: [['水', 'shuǐ'], ['。']] }),
      withExample({ zh: '水', audio: { url: 'u', chars: [{ c: '水', s: 1200, e: 1650 }] } }),
      withExample({ zh: '水', audio: { chars: [null, { c: '水' }] } }),
    ],
  })
  const { content: deck, changed } = await refreshDeckContent('p')
  expect(changed).toBe(true)
  expect(deck!.cards.map(({ example }) => example?.zh)).toEqual([
    undefined,
    undefined,
    undefined,
    '水。',
    '水',
    '水',
  ])
  expect(deck!.cards[3]!.example!.pinyin).toBe('shuǐ.')
  expect(deck!.cards[4]!.example!.chars).toEqual([{ text: '水', start: 1.2, end: 1.65 }])
  expect(deck!.cards[5]!.example!.chars).toBeUndefined()
  expect(getCachedDeckEntryIds('p')).toEqual(['火', '水', '水', '水', '水', '水'])
})

test('the server is asked again after five minutes, and what is cached outlives bad answers', async () => {
  const cards = [{ entryId: '水' }]
  answer({ publishedDeckId: 7, version: 2, cards })
  await refreshDeckContent('p')
  vi.advanceTimersByTime(4 * MINUTE)
  await refreshDeckContent('p')
  expect(authFetch).toHaveBeenCalledTimes(1)

  vi.advanceTimersByTime(2 * MINUTE)
  for (const [body, status] of [
    [{}, 500],
    [{ publishedDeckId: 7 }],
    [{ publishedDeckId: 7, version: 2, cards }],
  ] as const) {
    answer(body, status)
    expect(await refreshDeckContent('p')).toMatchObject({ changed: false, content: { version: 2 } })
  }
  expect(authFetch).toHaveBeenCalledTimes(4)
})

test('only what has moved on the server is fetched, and what failed has to wait', async () => {
  const decks = [
    { id: 'A', version: 2 },
    { id: 'B', version: null },
    { id: 'C', version: 3 },
    { id: 'A', version: 2 },
  ]
  const plan = { failedAt: new Map(), now: 31 * MINUTE, backoffMs: 30 * MINUTE, cap: 20 }
  const publishedVersions = { A: 3, C: 3 }
  expect(planManifestFetches(decks, plan)).toEqual(['B'])
  expect(planManifestFetches(decks, { ...plan, publishedVersions })).toEqual(['A'])
  expect(planManifestFetches(decks, { ...plan, failedAt: new Map([['B', 2 * MINUTE]]) })).toEqual([])
  expect(planManifestFetches(decks, { ...plan, failedAt: new Map([['B', 0]]) })).toEqual(['B'])
  expect(planManifestFetches(decks, { ...plan, publishedVersions: { A: 9, B: 9 }, cap: 1 })).toEqual(['A'])
})

test('a deck that the server has changed is fetched in the background', async () => {
  getDb().exec(
    `INSERT INTO decks (id, name, created_at, updated_at, kind, read_only) VALUES ('q', 'News', 1, 1, 'published', 1)`,
  )
  answer({ publishedDeckId: 7, version: 4, cards: [{ entryId: '火' }] })
  await reconcileDeckManifests({ q: 4 })
  await reconcileDeckManifests({ q: 4 })
  expect(authFetch).toHaveBeenCalledTimes(1)
  expect(getCachedDeckEntryIds('q')).toEqual(['火'])
})
