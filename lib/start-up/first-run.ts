import { deleteSetting, getDb, getSetting, setSetting } from '@/lib/database/connection'
import type { SettingKey } from '@/lib/database/setting-list'
import { devWarn } from '@/lib/dev-log'
import { on, type AppEvent } from '@/lib/events'
import { createStore, useStore } from '@/lib/store'
import {
  firstRunActive,
  firstRunStart,
  firstRunUpdates,
  firstRunView,
  NO_TIPS,
  NO_USAGE,
  retiredByOlderData,
  TIPS,
  type FirstRunState,
  type FirstRunView,
  type UsageFacts,
} from './first-run-rules'

// Which tips a new user still sees. The answer follows from what the user has done so far.

const SINCE = 'first_run_since'
const FORCED = 'first_run_forced'

const CHANGES: AppEvent[] = [
  'history-changed',
  'srs-changed',
  'decks-changed',
  'translate-history-changed',
  'data-cleared',
]
const SETTLE_MS = 50

/** Everything that somebody leaves behind who uses the app. */
const USAGE_BEFORE = [
  'word_history WHERE viewed_at < ?',
  'decks WHERE is_deleted = 0 AND created_at < ?',
  'word_srs WHERE last_review_at < ?',
  'deck_sessions WHERE finished_at < ?',
  'translate_history WHERE deleted = 0 AND created_at < ?',
  'scans WHERE created_at < ?',
]

const view = createStore(NO_TIPS)
let loaded = false
let pending: ReturnType<typeof setTimeout> | undefined

for (const event of CHANGES) on(event, refreshSoon)

export const useFirstRun = (): FirstRunView => useStore({ get: currentView, subscribe: view.subscribe })

/** Shows all tips again, also to somebody who has used the app for long. */
export function resetFirstRun(): void {
  try {
    setSetting(SINCE, String(Date.now()))
    setSetting(FORCED, '1')
    for (const tip of TIPS) deleteSetting(`first_run_${tip}`)
  } catch (error) {
    devWarn('first-run tips: reset failed', error)
  }
  loaded = true
  refresh()
}

export function currentView(): FirstRunView {
  load()
  return view.get()
}

function load(): void {
  if (loaded) return
  loaded = true
  refresh()
}

function refreshSoon(): void {
  if (!loaded || pending) return
  pending = setTimeout(() => {
    pending = undefined
    try {
      const state = readState()
      if (state.since !== null && !firstRunActive(state)) return
    } catch (error) {
      devWarn('first-run tips: reading the flags failed', error)
      return
    }
    refresh()
  }, SETTLE_MS)
}

function refresh(): void {
  let next = NO_TIPS
  try {
    next = deriveView()
  } catch (error) {
    devWarn('first-run tips: reading the state failed', error)
  }
  const { intro, starters, studyLine } = view.get()
  if (next.intro !== intro || next.starters !== starters || next.studyLine !== studyLine) view.set(next)
}

/** Also notes what it finds out: when the user started, and the tips that are outgrown. */
function deriveView(): FirstRunView {
  const state = readState()
  if (state.since === null) {
    state.since = firstRunStart(hasUsage(Number.MAX_SAFE_INTEGER), Date.now())
    setSetting(SINCE, String(state.since))
  } else if (state.since > 0 && retiredByOlderData(state, hasUsage(state.since))) {
    state.since = 0
    setSetting(SINCE, '0')
  }
  if (!firstRunActive(state)) return firstRunView(state, NO_USAGE)
  const facts = readFacts(state.since)
  for (const tip of firstRunUpdates(state, facts)) setSetting(`first_run_${tip}`, '1')
  return firstRunView(state, facts)
}

function readState(): FirstRunState {
  const since = getSetting(SINCE)
  const isSet = (key: SettingKey) => getSetting(key) === '1'
  return {
    since: since === null ? null : parseInt(since, 10) || 0,
    forced: isSet(FORCED),
    done: {
      intro: isSet('first_run_intro'),
      starters: isSet('first_run_starters'),
      study: isSet('first_run_study'),
    },
  }
}

const finds = (rows: string, values: (string | number)[]): boolean =>
  getDb().first(`SELECT 1 AS x FROM ${rows} LIMIT 1`, values) !== null

const hasUsage = (before: number): boolean => USAGE_BEFORE.some((rows) => finds(rows, [before]))

function readFacts(since: number): UsageFacts {
  const finished = (round: string) =>
    finds('deck_sessions WHERE source_type = ? AND finished_at >= ?', [round, since])
  const viewed = getDb().first<{ n: number }>('SELECT COUNT(*) AS n FROM word_history WHERE viewed_at >= ?', [
    since,
  ])
  return { lookups: viewed?.n ?? 0, reviewed: finished('review'), learned: finished('learn') }
}
