import { existingEntries } from '@/lib/dictionary/lookup'
import { dayName } from './day-names'
import { getListWords, learnListDef, listFullName } from './learn-lists'
import { getLearnDays, pickLearnRound } from './learn-rounds'
import type { PracticeSource, StudyFeature } from './practice-sources'
import { getFreshReviewPile, getReviewDays, pickRound } from './review-rounds'
import { findSessionDay, getRoundWords } from './study-days'
import { getAllSrsEntryIds } from './word-srs'

/** The address of a page of words; the first of `list`, `round`, `missed`, `day` and `scope` that is given counts. */
export type WordsParams = Partial<
  Record<'list' | 'round' | 'missed' | 'day' | 'scope' | 'feature', string | string[]>
>

export interface WordsView {
  title: string
  entryIds: string[]
  /** What practises these words. */
  source: PracticeSource | null
}

/** The words that a study page leads to. */
export function readWordsView(params: WordsParams): WordsView {
  const { title, entryIds, source } = findWords(params)
  if (!source) return { title, entryIds, source }
  // what was practised once may have left the dictionary since
  const known = existingEntries(entryIds)
  return { title, entryIds: known, source: known.length > 0 ? source : null }
}

function findWords(params: WordsParams): WordsView {
  const text = (name: keyof WordsParams) => (typeof params[name] === 'string' ? params[name] : '')
  const feature: StudyFeature = text('feature') === 'learn' ? 'learn' : 'review'
  const [missed, day] = [parseInt(text('missed'), 10), parseInt(text('day'), 10)]

  if (text('list')) {
    const list = learnListDef(text('list'))
    const entryIds = getListWords(text('list')).map(({ id }) => id)
    return { title: list ? listFullName(list) : 'Words', entryIds, source: null }
  }
  if (text('round')) return roundView(text('round'), feature)
  if (missed)
    return {
      title: `Missed · ${dayName(missed)}`,
      entryIds: findSessionDay('review', missed)?.missedIds ?? [],
      source: { kind: 'missed', day: missed },
    }
  if (day)
    return {
      title: `All rounds · ${dayName(day)}`,
      entryIds: findSessionDay(feature, day)?.entryIds ?? [],
      source: { kind: `${feature}-day`, day },
    }
  if (text('scope') === 'round') return nextRoundView(feature)
  return { title: 'Your words', entryIds: getAllSrsEntryIds(), source: null }
}

function roundView(id: string, feature: StudyFeature): WordsView {
  const days = feature === 'learn' ? getLearnDays() : getReviewDays()
  const day = days.find(({ rounds }) => rounds.some((round) => round.id === id))
  const number = day && day.rounds.findIndex((round) => round.id === id) + 1
  return {
    title: day ? `Round ${number} · ${dayName(day.dayStartMs)}` : 'Round',
    entryIds: getRoundWords(id),
    source: { kind: 'round', sessionId: id, feature },
  }
}

function nextRoundView(feature: StudyFeature): WordsView {
  const paused = feature === 'review' ? getFreshReviewPile() : null
  return {
    title: paused ? 'This round' : 'Next round',
    entryIds: paused ?? (feature === 'learn' ? pickLearnRound() : pickRound()),
    source: { kind: feature },
  }
}
