import { useIsFocused, useNavigation } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { deleteSetting } from '@/lib/database/connection'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import {
  handBoxToPage,
  markOpenedFromBox,
  takeTranslateNow,
  takeTranslatePageHandoff,
} from '@/lib/navigation/handoffs'
import { pushOnce } from '@/lib/navigation/push-once'
import { consumePendingRestoreFlag } from '@/lib/navigation/saved-state'
import { keepScansGoing } from '@/lib/scan/pipeline'
import { getCachedNetworkStatus } from '@/lib/server/network'
import { pruneTranslateHistory } from '@/lib/translate-history'
import { translateEntryPath } from '@/lib/translation/dictionary-link'
import {
  afterCancel,
  closed,
  EMPTY_HOME,
  showsSomething,
  withBox,
  withChosen,
  withPage,
  withStarted,
  withTextFromElsewhere,
  type Home,
} from '@/lib/translation/home'
import {
  cancelTranslation,
  isInFlight,
  keepResuming,
  retryTranslation,
  startTranslation,
} from '@/lib/translation/jobs'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { useLayoutMode, useTwoPaneChange } from '@/ui/layout'
import { useBackButton } from '@/ui/use-back-button'
import { undeletedEntry, useExistingEntry } from './undeleted-entry'

const DRAFT = 'translate_draft'
const SHOWN = 'translate_current_entry'
const SAVE_DELAY_MS = 400

/** The first screen of the translate tab: what it holds, and what can be done there. */
export function useHome() {
  const { isTwoPane } = useLayoutMode()
  const isFocused = useIsFocused()
  const [home, setHome] = useState(() => firstHome(isTwoPane))
  const { box, shownId, words } = home
  const shown = useExistingEntry(isTwoPane ? shownId : null)

  const start = (text: string) => {
    if (shown?.input === text.trim()) return null
    const id = startTranslation(text)
    if (id) dismissKeyboard()
    return id
  }
  const translate = (text: string) => {
    const id = start(text)
    if (!id) return
    if (isTwoPane) return setHome((home) => withStarted(home, id))
    setHome((home) => withBox(home, ''))
    markOpenedFromBox(id)
    pushOnce(`/translation/${id}`)
  }
  const translateFromElsewhere = (text: string) => {
    const id = start(text)
    if (!id) return
    if (isTwoPane) return setHome((home) => withTextFromElsewhere(home, id))
    // cancelled, it comes back into the box if there is room
    if (!box.trim()) markOpenedFromBox(id)
    pushOnce(`/translation/${id}`)
  }

  useEffect(() => {
    forgetOlderDraft()
    pruneTranslateHistory()
    keepResuming()
    keepScansGoing()
    return on('data-cleared', () => setHome(EMPTY_HOME))
  }, [])

  const takeHandoffs = useEffectEvent(() => {
    const { text, pane, paneText } = takeTranslatePageHandoff()
    const page = isTwoPane && undeletedEntry(pane)
    setHome((home) => {
      const filled = text === undefined ? home : withBox(home, text)
      return page ? withPage(filled, page, paneText) : filled
    })
    const now = takeTranslateNow()
    if (now !== undefined) translateFromElsewhere(now)
  })
  const navigation = useNavigation()
  useEffect(() => navigation.addListener('focus', () => takeHandoffs()), [navigation])

  useSavedDraft(box, !isTwoPane)
  useEffect(() => {
    if (isTwoPane) writeSetting(SHOWN, shownId ?? '')
  }, [isTwoPane, shownId])

  useTwoPaneChange((isTwoPane) => {
    if (isTwoPane || !showsSomething(home)) return
    setHome(closed(home))
    if (!isFocused) return
    const page = undeletedEntry(shownId)
    if (page) {
      handBoxToPage(page.id, box)
      pushOnce(`/translation/${page.id}`)
    } else if (words.length > 0) {
      pushOnce(translateEntryPath(words.at(-1)!))
    }
  })

  // The list is drawn anew when one of these changes
  const open = useCallback(
    (id: string) => {
      const chosen = undeletedEntry(id)
      if (!chosen) return
      dismissKeyboard()
      const isWaiting = chosen.status === 'pending' && !isInFlight(id)
      if (isWaiting && getCachedNetworkStatus() === 'online') retryTranslation(chosen)
      if (isTwoPane) setHome((home) => withChosen(home, chosen))
      else pushOnce(`/translation/${id}`)
    },
    [isTwoPane],
  )
  /** For a translation that was deleted; without an id, for all. */
  const forget = useCallback(
    (id?: string) =>
      setHome((home) => (home.shownId && (id ?? home.shownId) === home.shownId ? closed(home) : home)),
    [],
  )

  const closeWord = () => setHome((home) => ({ ...home, words: home.words.slice(0, -1) }))
  useBackButton(() => (words.length > 0 ? closeWord() : setHome(closed)), isTwoPane && showsSomething(home))

  return {
    box,
    isTwoPane,
    shown,
    word: isTwoPane ? words.at(-1) : undefined,
    /** What the list of recent translations is searched for. */
    search: (isTwoPane && showsSomething(home) ? home.savedBox : box).trim().toLowerCase(),
    type: (text: string) => setHome((home) => ({ ...home, box: text, isTyped: true })),
    clear: () => setHome(EMPTY_HOME),
    translate,
    open,
    retry() {
      if (!shown) return
      setHome((home) => ({ ...(home.isTyped ? home : withBox(home, shown.input)), returnTo: null }))
      retryTranslation(shown)
    },
    cancel() {
      if (!shown) return
      const before = undeletedEntry(home.returnTo)
      cancelTranslation(shown.id)
      const left = undeletedEntry(shown.id)
      setHome((home) => afterCancel(home, left, before))
    },
    suggest(text: string) {
      setHome((home) => withBox(home, text))
      translate(text)
    },
    forget,
    openWord: (id: string) => setHome((home) => ({ ...home, words: [...home.words, id] })),
    closeWord,
    closeWords: () => setHome((home) => ({ ...home, words: [] })),
  }
}

/** What was there when the app was closed. */
function firstHome(isTwoPane: boolean): Home {
  if (!isTwoPane) return withBox(EMPTY_HOME, readSetting(DRAFT))
  // what made the last run crash isn't opened again
  const last = consumePendingRestoreFlag() ? null : undeletedEntry(readSetting(SHOWN))
  return last ? withChosen(EMPTY_HOME, last) : EMPTY_HOME
}

function useSavedDraft(text: string, active: boolean): void {
  useEffect(() => {
    if (!active || text === readSetting(DRAFT)) return
    const timer = setTimeout(() => writeSetting(DRAFT, text), SAVE_DELAY_MS)
    return () => clearTimeout(timer)
  }, [text, active])
}

/** Earlier versions kept an unfinished translation here. */
function forgetOlderDraft(): void {
  try {
    deleteSetting('translate_pending')
  } catch (error) {
    devWarn('clear legacy translate_pending failed', error)
  }
}
