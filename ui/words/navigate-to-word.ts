import { useCallback } from 'react'
import { devWarn, perfMark } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import {
  closeDictionaryPages,
  crossTabNavigate,
  showTab,
  useTabsNavigation,
} from '@/lib/navigation/cross-tab'
import { pushOnce } from '@/lib/navigation/push-once'
import type { WordSide } from '@/lib/topics/side'
import { openWordPane } from '@/lib/word/word-pane'
import { useLayoutMode } from '@/ui/layout'

/** Opens the page of a word on top of the current screen. */
export function pushWordDetail(id: string, side?: WordSide): void {
  perfMark('tap-word')
  pushOnce(`/word?id=${encodeURIComponent(id)}${side ? `&side=${side}` : ''}`)
}

/** The same for a word that was chosen from a card. */
export const pushWord = ({ id }: Pick<SearchResult, 'id'>, side?: WordSide) => pushWordDetail(id, side)

/** Opens a word of a list: beside the list where it fits. */
export function useOpenFromList() {
  const { isTwoPane } = useLayoutMode()
  return useCallback(
    ({ id }: Pick<SearchResult, 'id'>, side?: WordSide) =>
      isTwoPane ? openWordPane(id, side) : pushWordDetail(id, side),
    [isTwoPane],
  )
}

/** Opens the page of a word from any tab: in the dictionary tab, and there beside the list where it fits. */
export function useNavigateToWord() {
  const tabs = useTabsNavigation()
  const { isTwoPane } = useLayoutMode()

  return ({ id }: Pick<SearchResult, 'id'>, side?: WordSide) => {
    if (!isTwoPane) {
      return crossTabNavigate(tabs, {
        tabName: '(dictionary)',
        screen: 'word',
        params: side ? { id, side } : { id },
        readyDelayMs: 150,
      })
    }
    openWordPane(id, side)
    try {
      closeDictionaryPages(tabs)
    } catch (error) {
      devWarn('two-pane word nav: dictionary stack reset failed', error)
    }
    showTab(tabs, '(dictionary)')
  }
}
