import { getClipAudioUri } from '@/lib/audio/files'
import { getDb } from '@/lib/database/connection'
import { devLog, devWarn } from '@/lib/dev-log'
import { emit } from '@/lib/events'
import { authFetch } from '@/lib/server/session'
import { fieldsOf, getCachedDeckContent, textOf, type DeckContent } from './deck-content'

const FRESH_MS = 5 * 60_000
const TIMEOUT_MS = 20_000
const BACKOFF_MS = 30 * 60_000
const MAX_FETCHES = 20

/** When the content of a deck could last not be had. */
const failedAt = new Map<string, number>()

/** Asks the server for a deck's cards unless they are fresh. What was cached stays when there is no good answer. */
export async function refreshDeckContent(
  deckId: string,
  { force = false } = {},
): Promise<{ content: DeckContent | null; changed: boolean }> {
  const cached = { content: getCachedDeckContent(deckId), changed: false }
  const age = Date.now() - (cached.content?.fetchedAt ?? Infinity)
  if (!force && age >= 0 && age < FRESH_MS) return cached

  const fail = (...problem: Parameters<typeof devWarn>) => {
    devWarn(...problem)
    failedAt.set(deckId, Date.now())
    return cached
  }
  try {
    const path = `/api/flashcards/decks/${encodeURIComponent(deckId)}/content`
    const answer = await authFetch(path, { timeoutMs: TIMEOUT_MS })
    if (!answer.ok) return fail(`deck content fetch failed for ${deckId}: HTTP ${answer.status}`)
    const body = fieldsOf(await answer.json())
    if (!Number(body.publishedDeckId) || !Array.isArray(body.cards))
      return fail(`deck content malformed for ${deckId}`)

    failedAt.delete(deckId)
    const version = Number(body.version) || 0
    if (cached.content?.version === version) return cached
    getDb().run(
      `INSERT OR REPLACE INTO deck_manifests
         (deck_id, published_deck_id, version, title, yt_video_id, cards_json, fetched_at)
       VALUES (?, ?, ?, ?, ?, ?, ?)`,
      [
        deckId,
        Number(body.publishedDeckId),
        version,
        textOf(body.title) ?? null,
        textOf(body.ytVideoId) ?? null,
        JSON.stringify(body.cards),
        Date.now(),
      ],
    )
    devLog(`deck content ${deckId}: cached v${version} (${body.cards.length} cards)`)
    return { content: getCachedDeckContent(deckId), changed: true }
  } catch (error) {
    return fail(`deck content refresh failed for ${deckId}`, error)
  }
}

/** For a deck that is being shown: its newest cards, and their clips for when there is no connection. */
export async function keepDeckContent(deckId: string, isWanted: () => boolean): Promise<void> {
  const { content, changed } = await refreshDeckContent(deckId)
  if (!content || !isWanted()) return
  if (changed) emit('decks-changed')
  await prefetchDeckClips(content)
}

/** One after the other, so that a sound that is asked for meanwhile needn't wait for all of them. */
export async function prefetchDeckClips({ cards }: DeckContent): Promise<void> {
  for (const { example } of cards) {
    if (!example?.clipUrl) continue
    try {
      await getClipAudioUri(example.clipUrl)
    } catch (error) {
      devWarn('clip prefetch failed', error)
    }
  }
}

/** The current version of each published deck, by the deck's id. */
export type PublishedVersions = Record<string, number>

interface FetchPlan {
  publishedVersions?: PublishedVersions
  failedAt: ReadonlyMap<string, number>
  now: number
  backoffMs: number
  cap: number
}

/** The decks to fetch: those whose version has moved or, where versions aren't known, those without content. */
export function planManifestFetches(
  decks: { id: string; version: number | null }[],
  { publishedVersions, failedAt, now, backoffMs, cap }: FetchPlan,
): string[] {
  const isOutdated = (id: string, version: number | null) => {
    if (!publishedVersions) return version === null
    const published = publishedVersions[id]
    return typeof published === 'number' && published !== version
  }
  const hasJustFailed = (id: string) => {
    const age = now - (failedAt.get(id) ?? -Infinity)
    return age >= 0 && age < backoffMs
  }
  const ids = decks.filter(({ id, version }) => id && isOutdated(id, version) && !hasJustFailed(id))
  return [...new Set(ids.map(({ id }) => id))].slice(0, cap)
}

let isReconciling = false

/** Fetches in the background what has changed on the server. Never throws. */
export async function reconcileDeckManifests(publishedVersions?: PublishedVersions): Promise<void> {
  if (isReconciling) return
  isReconciling = true
  try {
    const decks = getDb().all<{ id: string; version: number | null }>(
      `SELECT id, version FROM decks LEFT JOIN deck_manifests ON deck_id = id
       WHERE read_only = 1 AND is_deleted = 0 ORDER BY updated_at DESC`,
    )
    const now = Date.now()
    const plan = { publishedVersions, failedAt, now, backoffMs: BACKOFF_MS, cap: MAX_FETCHES }
    const planned = planManifestFetches(decks, plan)
    if (planned.length === 0) return
    let changed = 0
    for (const id of planned) if ((await refreshDeckContent(id, { force: true })).changed) changed++
    devLog(`deck manifest reconcile: ${changed}/${planned.length} fetched`)
    if (changed > 0) emit('decks-changed')
  } catch (error) {
    devWarn('deck manifest reconcile failed', error)
  } finally {
    isReconciling = false
  }
}
