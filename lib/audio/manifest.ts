import { getDb, type Database } from '@/lib/database/connection'
import { deleteMeta, getMeta, setMeta } from '@/lib/database/meta'
import { nextTick } from '@/lib/database/next-tick'
import { transaction } from '@/lib/database/transaction'
import { devLog, devWarn } from '@/lib/dev-log'
import { CDN_URL } from '@/lib/server/origins'
import { send } from '@/lib/server/request'
import { deleteAudioFiles, recordingUrl, SENTENCES, WORDS } from './files'
import { textToHex, wordAudioKey, type WordRef } from './keys'
import { bumpAudioPrefs } from './preferences'
import { forgetTimings } from './timings'

// Which recordings there are: two lists of keys from the server, mirrored in a table.

export type RecordingType = 'word' | 'example'

const LISTS = {
  word: { path: `${WORDS}/manifest.json`, member: 'words', etagKey: 'audio_manifest_etag_words' },
  example: {
    path: `${SENTENCES}/manifest.json`,
    member: 'examples',
    etagKey: 'audio_manifest_etag_examples',
  },
} as const

/** Changes when recordings move or are made anew: then nothing that was kept of the old ones counts. */
const LAYOUT = `${WORDS}+${SENTENCES}`
const FETCHED_AT = 'audio_manifest_fetched_at'

const MAX_AGE_MS = 3_600_000
const FETCH_TIMEOUT_MS = 30_000
const ROWS_PER_PAGE = 5000
const ROWS_PER_TRANSACTION = 2000

const present = { word: new Map<string, boolean>(), example: new Map<string, boolean>() }
const loaded = new Map<RecordingType, boolean>()
/** While the first rows of a list arrive, it can't tell yet what is missing. */
const filling = new Set<RecordingType>()
/** Counts how often everything was thrown away, so that a refresh notices it. */
let clearings = 0

let refreshing: Promise<void> = Promise.resolve()

/** Fetches the lists when they are older than an hour, or at once with `force`. */
export function initAudioManifest(force = false): Promise<void> {
  const refreshed = refreshing.then(() => refresh(force))
  refreshing = refreshed.catch(() => {})
  return refreshed
}

/**
 * Drops what was kept when recordings had other places or makers. To be done before anything new is kept: a phone
 * without a note of its layout may hold old ones.
 */
export async function checkAudioLayout(): Promise<void> {
  const layout = getMeta('audio_layout') ?? 'legacy'
  if (layout === LAYOUT) return
  devLog(`Audio layout change (${layout} → ${LAYOUT}): purging audio cache`)
  forgetEverything(openManifest())
  setMeta('audio_layout', LAYOUT)
}

async function refresh(force: boolean): Promise<void> {
  if (!CDN_URL) return
  await checkAudioLayout()
  const db = openManifest()
  const hadRows = { word: hasRows(db, 'word'), example: hasRows(db, 'example') }
  const age = Date.now() - Date.parse(getMeta(FETCHED_AT) ?? '')
  if (!force && age <= MAX_AGE_MS && hadRows.word && hadRows.example)
    return devLog('Audio manifest fresh (cache)')

  const before = clearings
  const changed = await Promise.all([
    refreshList(db, 'word', hadRows.word),
    refreshList(db, 'example', hadRows.example),
  ])
  if (clearings !== before) return
  setMeta(FETCHED_AT, new Date().toISOString())
  if (changed.includes(true)) {
    forgetAnswers()
    bumpAudioPrefs()
  }
  devLog('Audio manifest ready')
}

/** Tells whether there was a new list. */
async function refreshList(db: Database, type: RecordingType, hadRows: boolean): Promise<boolean> {
  const { path, member, etagKey } = LISTS[type]
  const before = clearings
  try {
    const etag = hadRows && getMeta(etagKey)
    const headers: Record<string, string> = etag ? { 'If-None-Match': etag } : {}
    const answer = await send(recordingUrl(path), { headers, redirect: 'follow' }, FETCH_TIMEOUT_MS)
    if (answer.status === 304) {
      devLog(`Audio manifest (${type}) unchanged (304)`)
      return false
    }
    if (!answer.ok) throw new Error(`status ${answer.status}`)
    const keys = ((await answer.json()) as Record<string, unknown> | null)?.[member]
    if (!Array.isArray(keys)) throw new Error(`manifest has no ${type} list`)
    if (clearings !== before) return false

    if (!hadRows) filling.add(type)
    // A refresh that is cut short has to get the whole list again
    deleteMeta(FETCHED_AT, db)
    deleteMeta(etagKey, db)
    await mirror(db, type, keys, () => clearings === before)
    const newEtag = answer.headers.get('ETag')
    if (clearings === before && newEtag) setMeta(etagKey, newEtag)
    return true
  } catch (error) {
    devWarn(`Audio manifest (${type}) fetch failed`, error)
    return false
  } finally {
    filling.delete(type)
  }
}

/** Writes the difference only, in pieces between which the screen can answer. */
async function mirror(db: Database, type: RecordingType, keys: string[], goOn: () => boolean): Promise<void> {
  const old = readKeys(db, type)
  const current = new Set(keys)
  const added = [...current].filter((key) => !old.has(key))
  const removed = [...old].filter((key) => !current.has(key))
  const write = async (sql: string, changes: string[]) => {
    for (let from = 0; from < changes.length && goOn(); from += ROWS_PER_TRANSACTION) {
      transaction(db, () => {
        const statement = db.prepare(sql)
        try {
          for (const key of changes.slice(from, from + ROWS_PER_TRANSACTION)) statement.run([key, type])
        } finally {
          statement.finalize()
        }
      })
      await nextTick()
    }
  }
  await write('INSERT OR REPLACE INTO audio_manifest (hex, type) VALUES (?, ?)', added)
  await write('DELETE FROM audio_manifest WHERE hex = ? AND type = ?', removed)
  if (added.length + removed.length)
    devLog(`Audio manifest (${type}) diff: +${added.length} -${removed.length}`)
}

function readKeys(db: Database, type: RecordingType): Set<string> {
  const keys = new Set<string>()
  let page: { id: number; hex: string }[]
  let last = 0
  do {
    page = db.all(
      'SELECT rowid AS id, hex FROM audio_manifest WHERE type = ? AND rowid > ? ORDER BY rowid LIMIT ?',
      [type, last, ROWS_PER_PAGE],
    )
    for (const { hex } of page) keys.add(hex)
    last = page.at(-1)?.id ?? last
  } while (page.length === ROWS_PER_PAGE)
  return keys
}

function openManifest(): Database {
  const db = getDb()
  db.exec('CREATE TABLE IF NOT EXISTS audio_manifest (hex TEXT PRIMARY KEY, type TEXT NOT NULL)')
  return db
}

const hasRows = (db: Database, type: RecordingType): boolean =>
  db.first('SELECT 1 AS x FROM audio_manifest WHERE type = ? LIMIT 1', [type]) !== null

/** Whether the list of these recordings can be relied on. Until then each of them may exist. */
export function isAudioManifestLoaded(type: RecordingType): boolean {
  if (filling.has(type)) return false
  return remembered(loaded, type, () => hasRows(openManifest(), type))
}

export const hasWordAudio = (ref: WordRef): boolean => {
  const key = wordAudioKey(ref)
  return key !== null && hasRecording('word', key)
}

export const hasExampleAudio = (text: string): boolean => hasRecording('example', textToHex(text))

function hasRecording(type: RecordingType, key: string): boolean {
  if (!CDN_URL) return false
  if (!isAudioManifestLoaded(type)) return true
  return remembered(
    present[type],
    key,
    () => getDb().first('SELECT 1 AS x FROM audio_manifest WHERE hex = ? AND type = ?', [key, type]) !== null,
  )
}

function remembered<Key>(answers: Map<Key, boolean>, key: Key, ask: () => boolean): boolean {
  let answer = answers.get(key)
  if (answer === undefined) {
    try {
      answer = ask()
      answers.set(key, answer)
    } catch (error) {
      devWarn('audio manifest lookup failed', error)
      return false
    }
  }
  return answer
}

export const countRecordings = (type: RecordingType): number =>
  openManifest().first<{ n: number }>('SELECT COUNT(*) AS n FROM audio_manifest WHERE type = ?', [type])!.n

export const manifestFetchedAt = (): string | null => getMeta(FETCHED_AT)

/** What the server calls the versions of the two lists that the phone has. */
export const manifestEtags = (): string[] =>
  [LISTS.word.etagKey, LISTS.example.etagKey].flatMap((key) => getMeta(key) ?? [])

/** For the screens that show what the app keeps. */
export function getManifestInfo() {
  try {
    return {
      manifestWords: countRecordings('word'),
      manifestExamples: countRecordings('example'),
      manifestFetchedAt: manifestFetchedAt(),
    }
  } catch (error) {
    devWarn('Manifest count query failed', error)
    return { manifestWords: 0, manifestExamples: 0, manifestFetchedAt: null }
  }
}

function forgetAnswers(): void {
  loaded.clear()
  present.word.clear()
  present.example.clear()
}

/** Deletes all recordings and what is known of them. */
export function clearAudioCache(): void {
  const db = openManifest()
  forgetEverything(db)
  bumpAudioPrefs()
  devLog('Audio cache cleared')
}

function forgetEverything(db: Database): void {
  clearings++
  try {
    deleteAudioFiles()
  } catch (error) {
    devWarn('Failed to delete audio cache dir', error)
  }
  db.run('DELETE FROM audio_manifest')
  for (const key of [FETCHED_AT, LISTS.word.etagKey, LISTS.example.etagKey, 'audio_manifest_etag'])
    deleteMeta(key, db)
  forgetAnswers()
  forgetTimings()
}
