import { useFocusEffect } from 'expo-router'
import { useCallback, useMemo, useState } from 'react'
import { preloadHandwritingModel } from '@/lib/handwriting/load-model'
import { committedOf, createHandwritingSearch, nextCharacters } from '@/lib/handwriting/search-text'
import { setSearchPadOpen } from '@/lib/search/pads'
import type { SearchSession, SearchState } from '@/lib/search/session'
import { useStore } from '@/lib/store'

const PRELOAD_DELAY_MS = 1000

export type HandwritingSearch = ReturnType<typeof useHandwritingSearch>

/** The drawing pad's link to the search box. */
export function useHandwritingSearch(session: SearchSession, search: SearchState, drawMode: boolean) {
  const [handwriting] = useState(() => createHandwritingSearch(session))
  const { open, pending, resets } = useStore(handwriting)
  const { query, resultQuery, results } = search
  const committed = committedOf(query, pending)
  const searching = resultQuery !== query

  useFocusEffect(
    useCallback(() => {
      setSearchPadOpen('draw', open)
      const timer = drawMode && !open ? setTimeout(preloadHandwritingModel, PRELOAD_DELAY_MS) : undefined
      return () => {
        clearTimeout(timer)
        setSearchPadOpen('draw', false)
      }
    }, [open, drawMode]),
  )
  const suggests = open && !pending && !!committed && !searching
  const next = useMemo(
    () => (suggests ? nextCharacters(committed, results) : []),
    [suggests, committed, results],
  )
  return { ...handwriting, open, pending, resets, committed, searching, next }
}
