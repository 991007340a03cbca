import type { SearchMatch } from '@/lib/search/match'
import type { SearchSession } from '@/lib/search/session'
import { createStore } from '@/lib/store'
import { preloadHandwritingModel } from './load-model'

const MOST_SUGGESTIONS = 8
const HAN = /[\u4E00-\u9FFF]/

/** A character that goes on from the search, and the word in which it does. */
export interface NextSuggestion {
  ch: string
  word: string
}

/** The search without the candidate that the pad has put at its end. */
export const committedOf = (text: string, pending: string): string =>
  pending && text.endsWith(pending) ? text.slice(0, -pending.length) : text

/**
 * Types what is drawn into the search box. The best candidate of an unfinished drawing stands there on trial, and is
 * replaced when another one gets better.
 */
export function createHandwritingSearch({ getState, request }: Pick<SearchSession, 'getState' | 'request'>) {
  const store = createStore({ open: false, pending: '', resets: 0 })
  const change = (next: Partial<ReturnType<typeof store.get>>) => store.set({ ...store.get(), ...next })
  const committed = () => committedOf(getState().query, store.get().pending)

  function put(text: string, pending = '') {
    change({ pending })
    request(text + pending, true)
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    openPad() {
      change({ open: true })
      preloadHandwritingModel()
    },
    /** What is on trial stays in the box. */
    closePad() {
      change({ open: false, pending: '' })
    },
    /** The best candidate, or nothing. */
    onPending(ch: string) {
      const { open, pending } = store.get()
      const base = committed()
      if (open && (ch !== pending || getState().query !== base + ch)) put(base, ch)
    },
    onPick: (ch: string) => put(committed() + ch),
    onDelete() {
      if (getState().query) put([...committed()].slice(0, -1).join(''))
    },
    /** The drawing goes as well. */
    clearQuery() {
      put('')
      change({ resets: store.get().resets + 1 })
    },
  }
}

/** The characters that follow the search in the words that it has found. */
export function nextCharacters(committed: string, results: SearchMatch[]): NextSuggestion[] {
  const next = new Map<string, NextSuggestion>()
  const length = [...committed].length
  for (const { entry } of results) {
    const word = [entry.simplified, entry.traditional].find((form) => form.startsWith(committed))
    const ch = word && [...word][length]
    if (ch && HAN.test(ch) && !next.has(ch)) next.set(ch, { ch, word })
    if (next.size === MOST_SUGGESTIONS) break
  }
  return [...next.values()]
}
