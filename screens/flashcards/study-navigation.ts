import { pushOnce, type Path } from '@/lib/navigation/push-once'
import {
  AUTOSTART_PARAM,
  toRouteParams,
  type PracticeSource,
  type StudyFeature,
} from '@/lib/study/practice-sources'

/** A page that the Learn and Review pages lead to. */
export type StudyPageTarget =
  | { page: 'words'; params: Record<string, string> }
  | { page: 'history'; feature: StudyFeature }
  | { page: 'lists' | 'about' }

const query = (params: Record<string, string>): string =>
  Object.entries(params)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')

/** Opens a round; `autostart` tells that a button asked for it to begin at once. */
export const startPractice = (source: PracticeSource, { autostart = false } = {}): void =>
  pushOnce(`/practice?${query({ ...toRouteParams(source), ...(autostart && { [AUTOSTART_PARAM]: '1' }) })}`)

export const openDeckDetail = (deckId: string): void => pushOnce(`/deck?${query({ deckId })}`)

export const openDeckSettings = (deckId: string): void => pushOnce(`/deck-settings?${query({ deckId })}`)

/** Shows one of these pages: a screen of its own unless it stands beside the home. */
export type OpenStudyPage = (target: StudyPageTarget) => void

export const openStudyPage: OpenStudyPage = (target) => pushOnce(routeForStudyPage(target))

export const wordsOfList = (list: string): StudyPageTarget => ({
  page: 'words',
  params: { list, feature: 'learn' },
})

function routeForStudyPage(target: StudyPageTarget): Path {
  switch (target.page) {
    case 'words':
      return `/review-words?${query(target.params)}`
    case 'history':
      return `/study-history?${query({ feature: target.feature })}`
    case 'lists':
      return '/learn-lists'
    case 'about':
      return '/review-about'
  }
}
