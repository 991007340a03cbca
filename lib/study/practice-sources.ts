import { hskLabel } from '@/lib/hsk/labels'

/** The two ways to study, each with a history of its own. */
export type StudyFeature = 'learn' | 'review'

/** The kinds of words that can be practised, as their rounds are titled. */
export const categoryPracticeLabels = {
  chengyu: 'Chengyu',
  'proper-nouns': 'Proper Nouns',
  'measure-words': 'Measure Word',
  phrases: 'Phrase',
  quotations: 'Quotation',
  polyphones: 'Polyphone',
}
export type PracticeCategory = keyof typeof categoryPracticeLabels

/** Where the words of a round come from. `day` is the start of a study day. */
export type PracticeSource =
  | { kind: StudyFeature }
  | { kind: 'review-day' | 'learn-day' | 'missed'; day: number }
  | { kind: 'round'; sessionId: string; feature: StudyFeature }
  | { kind: 'hsk'; level: number }
  | { kind: 'freq'; from: number; to: number }
  | { kind: 'deck'; deckId: string }
  | { kind: 'category'; cat: PracticeCategory }

export interface SourceMeta {
  /** Names the source's paused round. */
  key: string
  /** What a finished round is recorded as. Only "review" and "learn" enter the two histories. */
  type: string
  label: string
}

/** In the address of a round that a button started; a restored one goes without. */
export const AUTOSTART_PARAM = 'autostart'
/** Cards in a round from a list that isn't the user's own. */
export const QUICK_ROUND_SIZE = 10
/** The largest round that can be chosen. */
export const ROUND_MAX = 999

export function buildSourceKey(source: PracticeSource): string {
  switch (source.kind) {
    case 'review':
    case 'learn':
      return source.kind
    case 'review-day':
    case 'learn-day':
    case 'missed':
      return `${source.kind}:${source.day}`
    case 'round':
      return `round:${source.sessionId}`
    case 'hsk':
      return `hsk:${source.level}`
    case 'freq':
      return `freq:${source.from}-${source.to}`
    case 'deck':
      return `deck:${source.deckId}`
    case 'category':
      return `category:${source.cat}`
  }
}

/** A range of frequency ranks: "1,001–2,000". */
export const freqLabel = (from: number, to: number): string =>
  `${from.toLocaleString('en-US')}–${to.toLocaleString('en-US')}`

export function sourceMeta(source: PracticeSource, deckName?: string): SourceMeta {
  const [type, label] = typeAndLabel(source, deckName)
  return { key: buildSourceKey(source), type, label }
}

function typeAndLabel(source: PracticeSource, deckName: string | undefined): [type: string, label: string] {
  switch (source.kind) {
    case 'review':
      return ['review', 'Review']
    case 'learn':
      return ['learn', 'Learn']
    case 'review-day':
      return ['review-day', 'Past review']
    case 'learn-day':
      return ['learn-day', 'Past words']
    case 'missed':
      return ['review-drill', 'Missed words']
    case 'round':
      return [`${source.feature}-drill`, 'Past round']
    case 'hsk':
      return ['hsk', hskLabel(source.level)]
    case 'freq':
      return ['frequency', freqLabel(source.from, source.to)]
    case 'deck':
      return ['deck', deckName?.trim() || 'Deck']
    case 'category':
      return ['category', categoryPracticeLabels[source.cat]]
  }
}

/** What the address of a round says about its source. */
export function toRouteParams(source: PracticeSource): Record<string, string> {
  const { kind, ...fields } = source
  if (source.kind === 'freq')
    return { source: kind, freqFrom: String(source.from), freqTo: String(source.to) }
  const texts = Object.entries(fields).map(([name, value]) => [name, String(value)])
  return { source: kind, ...Object.fromEntries(texts) }
}

/** The source that an address names; null when it names none. */
export function fromRouteParams(params: Record<string, unknown> | null | undefined): PracticeSource | null {
  const text = (name: string): string => {
    const value = params?.[name]
    return typeof value === 'string' || Number.isFinite(value) ? String(value).trim() : ''
  }
  /** NaN, which no limit lets through, where there is no whole number. */
  const whole = (name: string): number => {
    const number = Number(text(name) || NaN)
    return Number.isInteger(number) ? number : NaN
  }

  const kind = text('source')
  switch (kind) {
    case 'review':
    case 'learn':
      return { kind }
    case 'review-day':
    case 'learn-day':
    case 'missed': {
      const day = whole('day')
      return day > 0 ? { kind, day } : null
    }
    case 'round': {
      const sessionId = text('sessionId')
      const feature = text('feature') === 'learn' ? 'learn' : 'review'
      return sessionId ? { kind, sessionId, feature } : null
    }
    case 'hsk': {
      const level = whole('level')
      return level >= 1 && level <= 9 ? { kind, level } : null
    }
    case 'freq': {
      const [from, to] = [whole('freqFrom'), whole('freqTo')]
      return from >= 1 && to >= from ? { kind, from, to } : null
    }
    case 'deck': {
      const deckId = text('deckId')
      return deckId ? { kind, deckId } : null
    }
    case 'category': {
      const cat = (Object.keys(categoryPracticeLabels) as PracticeCategory[]).find(
        (key) => key === text('cat'),
      )
      return cat ? { kind, cat } : null
    }
    default:
      return null
  }
}
