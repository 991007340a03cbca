import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { getSetting, setSetting } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { createSearchSession, type SearchSession, type SearchState } from '@/lib/search/session'

const SETTING = 'dict_search_query'
const SAVE_DELAY_MS = 500

/** The search of this screen. It begins with the text that was in the box last time. */
export function useSearch(): { session: SearchSession; search: SearchState } {
  const [session] = useState(() => createSearchSession(getSetting(SETTING) ?? ''))
  const search = useSyncExternalStore(session.subscribe, session.getState, session.getState)
  useEffect(() => session.start(), [session])
  useEffect(() => session.screenUpdated())
  return { session, search }
}

/** Keeps the text for the next start. */
export function useSavedQuery(query: string): void {
  const saved = useRef(query)
  useEffect(() => {
    if (query === saved.current) return
    const timer = setTimeout(() => {
      saved.current = query
      try {
        setSetting(SETTING, query)
      } catch (error) {
        devWarn('search query not saved', error)
      }
    }, SAVE_DELAY_MS)
    return () => clearTimeout(timer)
  }, [query])
}
