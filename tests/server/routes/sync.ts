import type { RouteModule, StandIn } from '../stand-in'

/** A row as an account keeps it, with the moment at which the server learned of its latest change. */
type Kept = { row: Row; changedAt: number }
type Row = Record<string, unknown>
export type SyncedRows = Record<string, Record<string, Kept>>

/** How each kind of row is told apart, and which of two versions is the newer one. */
const LISTS: Record<string, { key: string; stamp?: string }> = {
  decks: { key: 'id', stamp: 'updatedAt' },
  wordHistory: { key: 'entryId', stamp: 'viewedAt' },
  settings: { key: 'key', stamp: 'clientUpdatedAt' },
  // a finished round never changes
  deckSessions: { key: 'id' },
  wordStats: { key: 'entryId', stamp: 'updatedAt' },
  wordSrs: { key: 'entryId', stamp: 'updatedAt' },
  // phones send no other stamp with these
  translateHistory: { key: 'id', stamp: 'finishedAt' },
}
const TRANSLATIONS_A_PAGE = 20

/** By account. */
export const studyStores = (keep: StandIn['keep']) => keep<Record<number, SyncedRows>>('study', {})

/** What the devices of an account tell each other. */
export const syncRoutes: RouteModule = ({ accounts, keep }) => {
  const stores = studyStores(keep)
  const clock = keep('study-clock', { last: 0 })
  const tick = () => (clock.last = Math.max(Date.now(), clock.last + 1))

  return {
    'POST /api/sync': (call) => {
      const store = (stores[accounts.signedIn(call).account.id] ??= {
        decks: { breakfast: published(tick()) },
      })
      const since = Date.parse(String(call.body.lastSyncedAt ?? '')) || 0
      for (const list of Object.keys(LISTS))
        for (const row of (call.body[list] as Row[] | undefined) ?? []) keepNewer(store, list, row, tick())

      const changed = (list: string) =>
        Object.values(store[list] ?? {})
          .filter(({ changedAt }) => changedAt > since)
          .sort((a, b) => a.changedAt - b.changedAt)
      const answer: Record<string, unknown> = Object.fromEntries(
        Object.keys(LISTS).map((list) => [list, changed(list).map(({ row }) => row)]),
      )
      const translations = changed('translateHistory')
      const page = translations.slice(0, TRANSLATIONS_A_PAGE)
      return {
        ...answer,
        translateHistory: page.map(({ row }) => row),
        ...(translations.length > page.length && {
          translateHasMore: true,
          translateCursor: new Date(page.at(-1)!.changedAt).toISOString(),
        }),
        syncedAt: new Date(clock.last).toISOString(),
        serverCapabilities: ['srs'],
        publishedVersions: { breakfast: 1 },
      }
    },
  }
}

/** The deck whose content the deck routes have. */
const published = (changedAt: number): Kept => ({
  row: {
    id: 'breakfast',
    name: 'Breakfast',
    createdAt: changedAt,
    updatedAt: changedAt,
    sessionsPlayed: 0,
    kind: 'published',
    readOnly: true,
    publishedDeckId: 1,
  },
  changedAt,
})

function keepNewer(store: SyncedRows, list: string, row: Row, changedAt: number): void {
  const { key, stamp } = LISTS[list]!
  const kept = (store[list] ??= {})
  const id = String(row[key])
  const old = kept[id]?.row
  if (list === 'decks') return keepDeck(kept, id, row, changedAt)
  // a deleted translation stays deleted, whatever another device still has of it
  const isNewer = !old || (stamp && Number(row[stamp]) > Number(old[stamp]) && !old.deleted)
  if (!isNewer && !(row.deleted && !old?.deleted)) return
  kept[id] = { row: list === 'translateHistory' ? { ...row, updatedAt: changedAt } : row, changedAt }
}

/** The words of a deck have stamps of their own. A deleted deck never comes back. */
function keepDeck(kept: Record<string, Kept>, id: string, deck: Row, changedAt: number): void {
  const old = kept[id]?.row
  if (old?.isDeleted) return
  const words = new Map(((old?.words as Row[] | undefined) ?? []).map((word) => [word.entryId, word]))
  for (const word of (deck.words as Row[] | undefined) ?? []) {
    const known = words.get(word.entryId)
    if (!known || Number(word.updatedAt) > Number(known.updatedAt)) words.set(word.entryId, word)
  }
  const newer = !old || deck.isDeleted || Number(deck.updatedAt) > Number(old.updatedAt) ? deck : old
  const { kind, readOnly, publishedDeckId } = old ?? {}
  kept[id] = { row: { ...newer, kind, readOnly, publishedDeckId, words: [...words.values()] }, changedAt }
}
