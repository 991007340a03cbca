import { getActiveSessionSummaries, type ActiveSessionSummary } from '@/lib/active-session'
import { getDecksSnapshot, type Deck } from './decks'
import { getLastStudiedMap } from './finished-rounds'
import { getFollowedListIds, getLearnListId, getListProgress } from './following'
import { getListWords, learnListDef, listFullName, type LearnListDef } from './learn-lists'
import { getFreshLearnActive, getFreshLearnPile, pickLearnRound } from './learn-rounds'
import { buildSourceKey, type StudyFeature } from './practice-sources'
import { getFreshReviewActive, getFreshReviewPile, getReviewCounts, pickRound } from './review-rounds'
import { getReviewScopeLabel } from './review-settings'
import { learnView, pickStartMode, reviewCountLabel, reviewView, type StartCardView } from './start-card'
import { enrolledSet } from './word-srs'

/** The lists that a new user can begin with. */
const STARTER_LIST_IDS = ['pick:first-phrases', 'hsk:1', 'freq:1-500']

/** Everything that the first page of the Flashcards tab shows. */
export interface FlashcardsHomeModel {
  /** For a user who hasn't begun: lists to choose from, in place of the start card. */
  firstRun: boolean
  picks: StarterListRow[]
  /** The side of the start card for a user who hasn't chosen one. */
  auto: StudyFeature
  /** How many words are due. */
  reviewCount: string | null
  learn: NextRound
  review: NextRound
  decks: DeckSummary[]
}

export interface StarterListRow {
  def: LearnListDef
  words: number
}

/** The words of the round that a side would start, and what the side says about it. */
export interface NextRound {
  ids: string[]
  view: StartCardView
}

export interface DeckSummary {
  deck: Deck
  lastStudied?: number
  /** Its paused round. */
  active?: ActiveSessionSummary
}

export function readFlashcardsHome(): FlashcardsHomeModel {
  const now = Date.now()
  const enrolled = enrolledSet()
  const followed = getFollowedListIds()
  const counts = getReviewCounts(now)
  const learnPaused = getFreshLearnActive(now)
  const reviewPaused = getFreshReviewActive(now)
  const firstRun = followed.length === 0 && counts.reviewed === 0 && !learnPaused && !reviewPaused

  const learnIds = getFreshLearnPile(now) ?? pickLearnRound(now, [], enrolled)
  const headList = learnListDef(getLearnListId(enrolled))
  const head = headList && { name: listFullName(headList), ...getListProgress(headList.id, enrolled) }
  const reviewIds = getFreshReviewPile(now) ?? (counts.scopedWaiting > 0 ? pickRound(now) : [])

  return {
    firstRun,
    picks: firstRun ? starterLists() : [],
    auto: pickStartMode({ reviewPaused, learnPaused, reviewWaiting: counts.scopedWaiting }),
    reviewCount: reviewCountLabel(counts.scopedWaiting),
    learn: {
      ids: learnIds,
      view: learnView({
        paused: learnPaused,
        followed: followed.length,
        roundLength: learnPaused ? 0 : learnIds.length,
        head,
        allFinished: head?.learned === head?.total,
      }),
    },
    review: {
      ids: reviewIds,
      view: reviewView({
        paused: reviewPaused,
        waiting: counts.scopedWaiting,
        roundSize: counts.roundSize,
        scope: getReviewScopeLabel(),
        tomorrow: counts.tomorrow,
        total: counts.reviewed,
      }),
    },
    decks: deckSummaries(),
  }
}

const starterLists = (): StarterListRow[] =>
  STARTER_LIST_IDS.flatMap((id) => {
    const def = learnListDef(id)
    return def ? { def, words: getListWords(id).length } : []
  })

function deckSummaries(): DeckSummary[] {
  const paused = getActiveSessionSummaries()
  const lastStudied = getLastStudiedMap()
  return getDecksSnapshot().map((deck) => ({
    deck,
    lastStudied: lastStudied.get(deck.id),
    active: paused.get(buildSourceKey({ kind: 'deck', deckId: deck.id })),
  }))
}
