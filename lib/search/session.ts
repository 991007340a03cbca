import { devError, devLog, lengthOf } from '@/lib/dev-log'
import type { QuerySegment } from '@/lib/numbers/number-query'
import { createSignal } from '@/lib/store'
import { breakDown } from './breakdown'
import { isTooLong } from './longest-query'
import { searchWithSections, type SearchMatch } from './search'

export const MAX_RESULTS = 50

const SHORTEST_DELAY_MS = 16
const LONGEST_DELAY_MS = 120
const LATEST_IMMEDIATE_MS = 50
const FUZZY_DELAY_MS = 250
const SLOW_MS = 30

export interface SearchState {
  /** The text in the box. */
  query: string
  /** What the results answer: while a search is still to come, the text before. */
  resultQuery: string
  results: SearchMatch[]
  breakdown: QuerySegment[]
  /** Nothing is still to come for the query, so that "no results" can be said. */
  settled: boolean
}

const NOTHING = { resultQuery: '', results: [], breakdown: [] }

export type SearchSession = ReturnType<typeof createSearchSession>

/**
 * Searches while the user types. A search holds up the screen, so it waits for a pause in the typing that is as
 * long as the last searches took. Of everything that waits, only what the latest text asked for ever runs.
 */
export function createSearchSession(query: string) {
  let state: SearchState = { query, ...NOTHING, settled: !query.trim() }
  const changed = createSignal()
  let waiting: ReturnType<typeof setTimeout> | undefined
  let runsAfterUpdate = false
  let cost = SHORTEST_DELAY_MS

  function change(next: Partial<SearchState>) {
    state = { ...state, ...next }
    changed.send()
  }

  /** `immediate` is for text that doesn't come letter by letter: it is searched as soon as the box shows it. */
  function request(text: string, immediate = false) {
    cancel()
    if (!text.trim()) return change({ query: text, ...NOTHING, settled: true })
    if (isTooLong(text)) return change({ query: text, ...NOTHING, resultQuery: text, settled: true })
    runsAfterUpdate = immediate
    const pause = Math.min(Math.max(cost, SHORTEST_DELAY_MS), LONGEST_DELAY_MS)
    waiting = setTimeout(run, immediate ? LATEST_IMMEDIATE_MS : pause)
    change({ query: text, settled: false })
  }

  function cancel() {
    clearTimeout(waiting)
    runsAfterUpdate = false
  }

  function run() {
    cancel()
    const { query } = state
    const start = performance.now()
    const results = orNone(() => searchWithSections(query, MAX_RESULTS, { fuzzy: false }))
    const breakdown = orNone(() => breakDown(query, results[0]))
    const took = performance.now() - start
    cost = Math.max(took, 0.6 * cost)
    if (took > SLOW_MS) devLog(`search of ${lengthOf(query)}: ${Math.round(took)}ms`)

    const found = results.length > 0
    if (!found) waiting = setTimeout(runFuzzy, FUZZY_DELAY_MS)
    change({ resultQuery: query, results, breakdown, settled: found })
  }

  function runFuzzy() {
    const { query } = state
    const results = orNone(() => searchWithSections(query, MAX_RESULTS, { fuzzy: true }))
    change({ results, settled: true })
  }

  return {
    getState: () => state,
    /** Searches for the text that is already there; the returned function ends the session. */
    start() {
      request(state.query)
      return cancel
    },
    subscribe: changed.subscribe,
    request,
    /** The screen shows the text of the last request. */
    screenUpdated() {
      if (runsAfterUpdate) run()
    },
  }
}

/** A search that fails must not take the app with it. */
function orNone<Found>(search: () => Found[]): Found[] {
  try {
    return search()
  } catch (error) {
    devError('search failed', error)
    return []
  }
}
