import { readSetting } from '@/lib/database/settings'
import { existingEntries } from '@/lib/dictionary/lookup'
import {
  getBrowseListKeys,
  getChengyu,
  getMeasureWords,
  getPhrases,
  getPolyphones,
  getProperNouns,
  getQuotations,
  type BrowseListSpec,
  type ListItem,
} from '@/lib/dictionary/lists'
import { deckRoundCards } from './deck-round-size'
import { getDecksSnapshot } from './decks'
import { pickLearnRound } from './learn-rounds'
import { weightedSelect } from './mastery'
import { QUICK_ROUND_SIZE, type PracticeCategory, type PracticeSource } from './practice-sources'
import { pickRound } from './review-rounds'
import { findSessionDay, getRoundWords } from './study-days'

/**
 * The words of the next round, as entry ids; none when there is nothing to practise. `dealt` are those that came up
 * before, which stay out as long as there are others.
 */
export const dealWords = (source: PracticeSource, dealt: string[] = []): string[] =>
  existingEntries(pick(source, dealt))

function pick(source: PracticeSource, dealt: string[]): string[] {
  const now = Date.now()
  switch (source.kind) {
    case 'review':
      return orAgain((excluded) => pickRound(now, excluded), dealt)
    case 'learn':
      return orAgain((excluded) => pickLearnRound(now, excluded), dealt)
    case 'review-day':
      return findSessionDay('review', source.day)?.entryIds ?? []
    case 'learn-day':
      return findSessionDay('learn', source.day)?.entryIds ?? []
    case 'missed':
      return findSessionDay('review', source.day)?.missedIds ?? []
    case 'round':
      return getRoundWords(source.sessionId)
    case 'deck':
      return dealDeck(getDecksSnapshot().find(({ id }) => id === source.deckId)?.words ?? [])
    case 'hsk':
    case 'freq':
      return quickRound(listWords(source), dealt)
    case 'category':
      return quickRound(getCategoryWords(source.cat), dealt)
  }
}

/** A user who restarts a round, or plays on, may have met all the words that are still to be learned. */
function orAgain(pick: (excluded: string[]) => string[], dealt: string[]): string[] {
  const fresh = pick(dealt)
  return fresh.length > 0 ? fresh : pick([])
}

/** In the order of the deck. */
function dealDeck(words: string[]): string[] {
  const picked = new Set(weightedSelect(words, deckRoundCards(readSetting('fc_deck_round'), words.length)))
  return words.filter((id) => picked.has(id))
}

function quickRound(words: string[], dealt: string[]): string[] {
  const known = new Set(dealt)
  const fresh = words.filter((id) => !known.has(id))
  return weightedSelect(fresh.length >= QUICK_ROUND_SIZE ? fresh : words, QUICK_ROUND_SIZE)
}

const listWords = (spec: BrowseListSpec): string[] => getBrowseListKeys(spec, 'frequency').map(({ id }) => id)

const CATEGORY_LISTS: Record<PracticeCategory, () => ListItem[]> = {
  chengyu: getChengyu,
  'proper-nouns': getProperNouns,
  'measure-words': getMeasureWords,
  phrases: getPhrases,
  quotations: getQuotations,
  polyphones: getPolyphones,
}

const getCategoryWords = (category: PracticeCategory): string[] =>
  CATEGORY_LISTS[category]().map(({ id }) => id)
