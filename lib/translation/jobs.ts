import { showAlert } from '@/lib/alerts'
import { devLog, devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { createTurns } from '@/lib/in-turn'
import { checkNetwork, subscribeNetworkStatus } from '@/lib/server/network'
import { createSignal, useStore } from '@/lib/store'
import {
  completeEntry,
  createPendingEntry,
  failEntry,
  findEntryByInput,
  getEntryById,
  getPendingEntries,
  isAsTypedVersion,
  isCurrentResult,
  PROMPT_VERSION,
  PROMPT_VERSION_AS_TYPED,
  restoreEntry,
  retryEntry,
  snapshotEntry,
  softDeleteAllEntries,
  softDeleteEntry,
  type EntrySnapshot,
  type TranslateEntry,
} from '@/lib/translate-history'
import { cancelTranslationOnServer, CANCELLED, type TranslateReply } from './client'
import type { TranslateErrorCode } from './errors'
import { clearPartial, getPartial, setPartial } from './partials'
import { partialCovers } from './result'
import { streamTranslation } from './stream'

// Translations go on while their screens come and go. Screens follow the entry in the history, its partial result and
// its attempt; nothing here throws.

const BUSY_PAUSE_MS = 2_000
const BUSY_PATIENCE_MS = 60_000
const PARTIAL_STAYS_MS = 1_500
/** How long a resumed translation rests that has failed although the phone is online. */
const RESUME_PAUSE_MS = 30_000

/** A request that is on its way. */
export interface Attempt {
  startedAt: number
  /** The answer was slow to come, so it was asked for a second way. */
  isRescued: boolean
}

interface Job {
  stop: AbortController
  /** Null while nobody needs to wait for it. */
  attempt: Attempt | null
  /** What the entry was before it was asked for again. */
  before?: EntrySnapshot
}

/** By the id of their entry. A job that isn't here any more has been stopped or replaced and changes nothing. */
const jobs = new Map<string, Job>()
const changed = createSignal()

export const getAttempt = (id: string): Attempt | null => jobs.get(id)?.attempt ?? null
export const isInFlight = (id: string): boolean => getAttempt(id) !== null

export const useAttempt = (id: string | null): Attempt | null =>
  useStore({ get: () => (id ? getAttempt(id) : null), subscribe: changed.subscribe })

function setAttempt(job: Job, attempt: Attempt | null): void {
  job.attempt = attempt
  changed.send()
}

const newAttempt = (): Attempt => ({ startedAt: Date.now(), isRescued: false })

function begin(id: string, before?: EntrySnapshot): Job {
  const job: Job = { stop: new AbortController(), attempt: null, before }
  jobs.set(id, job)
  setAttempt(job, newAttempt())
  return job
}

/** Stops the job of an entry, if it has one, and gives it back. Its request ends and is worth nothing any more. */
function end(id: string): Job | undefined {
  const job = jobs.get(id)
  if (!job) return undefined
  jobs.delete(id)
  setAttempt(job, null)
  job.stop.abort()
  return job
}

on('data-cleared', () => {
  for (const id of [...jobs.keys()]) stopShowing(id)
})

// Nobody else's name is used for it, and the history of whoever leaves is complete
on('user-leaving', () => {
  for (const entry of getPendingEntries()) {
    const before = stopShowing(entry.id)?.before ?? finishedState(entry)
    endWithout(entry.id, before, null)
  }
})

function stopShowing(id: string): Job | undefined {
  clearPartial(id)
  return end(id)
}

/**
 * Translates a text, unless it has been translated before. Gives the id of its entry; null for an empty text, and when
 * there is no room for the entry, which the user is told.
 */
export function startTranslation(text: string): string | null {
  const input = text.trim()
  if (!input) return null
  const known = findEntryByInput(input)
  if (!known) {
    const id = createPendingEntry(input)?.id
    if (!id) {
      showAlert(
        'Not translated',
        "Your text couldn't be saved on this device, so it wasn't sent. Make some room, then try again.",
      )
      return null
    }
    void carryOut(begin(id), id, input, false)
    return id
  }
  if (!isCurrentResult(known) && !isInFlight(known.id)) translateAgain(known, false)
  return known.id
}

/** Asks again for a translation that failed, or for another one in place of what there is. */
export function retryTranslation(entry: TranslateEntry): void {
  if (!isInFlight(entry.id)) translateAgain(entry, isAsTypedVersion(entry.promptVersion))
}

function translateAgain(entry: TranslateEntry, asTyped: boolean): void {
  const { id, input, result } = entry
  const before = finishedState(entry)
  // what is left of the last answer would keep the new one from showing until it is longer
  if (before) clearPartial(id)
  retryEntry(id, result === null ? versionOf(asTyped) : undefined)
  void carryOut(begin(id, before), id, input, asTyped)
}

const versionOf = (asTyped: boolean) => (asTyped ? PROMPT_VERSION_AS_TYPED : PROMPT_VERSION)

/** A pending entry that has a result was finished before it was asked for again. */
function finishedState(entry: TranslateEntry): EntrySnapshot | undefined {
  if (entry.status !== 'pending') return snapshotEntry(entry)
  if (entry.result === null) return undefined
  const finishedAt = entry.finishedAt ?? entry.updatedAt
  return { ...snapshotEntry(entry), status: 'completed', error: null, finishedAt }
}

const inTurn = createTurns()

/** Goes on with a translation that a restart or a lost connection has left unfinished, after others like it. */
export function resumeTranslation({ id }: Pick<TranslateEntry, 'id'>): void {
  const entry = getEntryById(id)
  if (!entry || entry.deleted || entry.status !== 'pending' || isInFlight(id)) return
  const before = finishedState(entry)
  if (before) return restoreEntry(id, before)
  const job = begin(id)
  void inTurn(() => carryOut(job, id, entry.input, isAsTypedVersion(entry.promptVersion), true))
}

let isResuming = false

/** Resumes whatever is unfinished, now and whenever the connection comes back. */
export function keepResuming(): void {
  if (isResuming) return
  isResuming = true
  const resumeAll = () => getPendingEntries().forEach(resumeTranslation)
  subscribeNetworkStatus((status) => status === 'online' && resumeAll())
  resumeAll()
}

async function carryOut(job: Job, id: string, input: string, asTyped: boolean, isResumed = false) {
  const owns = () => jobs.get(id) === job
  try {
    if (!owns()) return
    setAttempt(job, newAttempt())
    const reply = await ask(job, id, input, asTyped)
    if (!owns() || 'cancelled' in reply) return
    if (reply.ok) {
      end(id)
      setPartial(id, reply.result)
      completeEntry(id, reply.data, versionOf(asTyped))
      setTimeout(() => getPartial(id) === reply.result && clearPartial(id), PARTIAL_STAYS_MS)
      return
    }
    const { error } = reply
    const isLost = error === 'network' || (isResumed && error === 'timeout')
    if (isLost && !job.before) {
      setAttempt(job, null)
      const status = await checkNetwork()
      if (!owns()) return
      if (status !== 'online') {
        devLog(`translation ${id}: ${status}, waiting for the connection`)
        return
      }
    }
    if (isResumed && (isLost || error === 'busy')) {
      devLog(`translation ${id}: ${error}, trying again later`)
      setTimeout(() => resumeTranslation({ id }), RESUME_PAUSE_MS)
      return
    }
    stopShowing(id)
    endWithout(id, job.before, error)
    if (job.before && isLost) void checkNetwork()
  } catch (error) {
    devWarn(`translation ${id} crashed`, error)
  } finally {
    if (owns()) end(id)
  }
}

/** There is no new answer: an earlier one counts again. */
function endWithout(id: string, before: EntrySnapshot | undefined, error: TranslateErrorCode | null): void {
  if (before?.status === 'completed') restoreEntry(id, before)
  else failEntry(id, error)
}

/** While the server still works on an earlier request for the same translation, it is asked again. */
async function ask(job: Job, id: string, input: string, asTyped: boolean): Promise<TranslateReply> {
  const owns = () => jobs.get(id) === job
  const request = () =>
    streamTranslation(input, id, {
      signal: job.stop.signal,
      asTyped,
      onPartial: (result) => {
        if (owns() && partialCovers(result, getPartial(id))) setPartial(id, result)
      },
      onRescue: () => {
        if (owns() && job.attempt) setAttempt(job, { ...job.attempt, isRescued: true })
      },
    })
  let reply = await request()
  const patience = Date.now() + BUSY_PATIENCE_MS
  while ('error' in reply && reply.error === 'busy' && Date.now() < patience) {
    devLog(`translation ${id}: the server is finishing an earlier one; trying again shortly`)
    await new Promise((resolve) => setTimeout(resolve, BUSY_PAUSE_MS))
    if (!owns()) return CANCELLED
    reply = await request()
  }
  return reply
}

/** Stops a translation. What was there before it is back ("restored"), or the entry is gone. */
export function cancelTranslation(id: string): 'restored' | 'deleted' {
  const entry = getEntryById(id)
  const before = stopEverywhere(id, entry)?.before ?? (entry?.result ? finishedState(entry) : undefined)
  if (before) {
    restoreEntry(id, before)
    return 'restored'
  }
  failEntry(id, 'cancelled')
  softDeleteEntry(id)
  return 'deleted'
}

export function deleteTranslation(id: string): void {
  const entry = getEntryById(id)
  stopEverywhere(id, entry)
  if (entry?.status === 'pending') failEntry(id, 'cancelled')
  softDeleteEntry(id)
}

export function deleteAllTranslations(): void {
  const unfinished = new Set([...jobs.keys(), ...getPendingEntries().map(({ id }) => id)])
  for (const id of unfinished) {
    void cancelTranslationOnServer(id)
    stopShowing(id)
  }
  softDeleteAllEntries()
}

function stopEverywhere(id: string, entry: TranslateEntry | null): Job | undefined {
  if (jobs.has(id) || entry?.status === 'pending') void cancelTranslationOnServer(id)
  return stopShowing(id)
}

/** "42s" or "1m 05s". */
export function formatElapsed(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000))
  return seconds < 60
    ? `${seconds}s`
    : `${Math.floor(seconds / 60)}m ${String(seconds % 60).padStart(2, '0')}s`
}
