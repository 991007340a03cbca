import { useState } from 'react'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { pushOnce } from '@/lib/navigation/push-once'
import { consumePendingRestoreFlag } from '@/lib/navigation/saved-state'
import type { DeckSummary } from '@/lib/study/flashcards-home'
import type { StudyFeature } from '@/lib/study/practice-sources'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { openDeckDetail, openDeckSettings, type StudyPageTarget } from '../study-navigation'

/** Where the links of the home lead. */
export interface HomeLinks {
  openLists: () => void
  openStudy: (feature: StudyFeature) => void
  openDeck: (deckId: string) => void
  openDeckSettings: (deckId: string) => void
}

/** To screens of their own, … */
export const screenLinks: HomeLinks = {
  openLists: () => pushOnce('/learn-lists'),
  openStudy: (feature) => pushOnce(`/${feature}`),
  openDeck: openDeckDetail,
  openDeckSettings,
}

const SELECTED_DECK = 'flashcards_selected_deck'

export type HomePane = ReturnType<typeof useHomePane>

/** … or, on wide windows, to pages beside the home. The selected deck is still there after a restart. */
export function useHomePane(decks: DeckSummary[]) {
  const [selected, setSelected] = useState(() =>
    consumePendingRestoreFlag() ? '' : readSetting(SELECTED_DECK),
  )
  const [showsSettings, setShowsSettings] = useState(false)
  const [study, setStudy] = useState<StudyFeature | null>(null)
  const [target, setTarget] = useState<StudyPageTarget | null>(null)
  const deckId = decks.some(({ deck }) => deck.id === selected) ? selected : null

  const select = (deckId: string, showsSettings = false) => {
    dismissKeyboard()
    writeSetting(SELECTED_DECK, deckId)
    setSelected(deckId)
    setShowsSettings(showsSettings)
  }
  const openStudy = (feature: StudyFeature | null, page: StudyPageTarget | null = null) => {
    dismissKeyboard()
    setStudy(feature)
    setTarget(page)
  }
  const links: HomeLinks = {
    openLists: () => openStudy('learn', { page: 'lists' }),
    openStudy,
    openDeck(deckId) {
      select(deckId)
      openStudy(null)
    },
    openDeckSettings: (deckId) => select(deckId, true),
  }

  /** Closes what is seen; false when there is nothing. A study page covers a deck that was chosen meanwhile. */
  const back = (): boolean => {
    if (target) setTarget(null)
    else if (study) setStudy(null)
    else if (deckId && showsSettings) setShowsSettings(false)
    else if (deckId) select('')
    else return false
    return true
  }
  const closeStudy = () => setStudy(null)
  return { deckId, showsSettings, study, target, links, back, openPage: setTarget, closeStudy }
}
