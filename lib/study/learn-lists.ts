import { devWarn } from '@/lib/dev-log'
import { getCommonWords, getListItemsByIds, type BrowseListSpec, type ListItem } from '@/lib/dictionary/lists'
import { hskLabel } from '@/lib/hsk/labels'
import { readCuratedLists } from './curated-lists'
import { getDecksSnapshot, type Deck } from './decks'
import { freqLabel } from './practice-sources'

type WordType = 'chengyu' | 'phrases' | 'measure-words'

/** A list of words that the user can follow to learn them. */
export type LearnListDef = { id: string; label: string } & (
  | { kind: 'pick'; group: 'picks'; icon: string; description: string; entries: string[] }
  | { kind: 'hsk'; group: 'hsk'; hskLevel: number }
  | { kind: 'freq'; group: 'freq'; freqFrom: number; freqTo: number }
  | {
      kind: 'category'
      group: 'types'
      category: WordType
      badgeZh: string
      rowName: string
      /** Its place in the list of the whole type, counted from 1. */
      slice?: { of: string; from: number; to: number }
    }
  | { kind: 'deck'; group: 'decks'; deckId: string }
)

export interface ListWord {
  /** The entry id. */
  id: string
  zh: string
}

export const LEARN_LIST_GROUPS: { key: LearnListDef['group']; title: string }[] = [
  { key: 'picks', title: 'kavlo picks' },
  { key: 'hsk', title: 'HSK' },
  { key: 'freq', title: 'Most common words' },
  { key: 'types', title: 'Word types' },
  { key: 'decks', title: 'My decks' },
]

const BANDS = [
  [1, 500],
  [501, 1000],
  [1001, 2000],
  [2001, 5000],
  [5001, 10000],
] as const

const SLICES = [
  [1, 100],
  [101, 300],
  [301, 1000],
] as const

/** The lists that everybody has, in the order of the library. */
export const LEARN_LISTS: readonly LearnListDef[] = [
  ...readCuratedLists().map(({ id, title, ...list }): LearnListDef => ({
    id: `pick:${id}`,
    label: title,
    kind: 'pick',
    group: 'picks',
    ...list,
  })),
  ...[1, 2, 3, 4, 5, 6, 7].map((hskLevel): LearnListDef => ({
    id: `hsk:${hskLevel}`,
    label: hskLabel(hskLevel),
    kind: 'hsk',
    group: 'hsk',
    hskLevel,
  })),
  ...BANDS.map(([freqFrom, freqTo]): LearnListDef => ({
    id: `freq:${freqFrom}-${freqTo}`,
    label: freqLabel(freqFrom, freqTo),
    kind: 'freq',
    group: 'freq',
    freqFrom,
    freqTo,
  })),
  ...slicesOf('chengyu', 'Chengyu', '成语'),
  wholeType('chengyu', 'Chengyu', '成语'),
  ...slicesOf('phrases', 'Phrases', '短语'),
  wholeType('phrases', 'Phrases', '短语'),
  wholeType('measure-words', 'Measure words', '量词'),
]

function wholeType(category: WordType, name: string, badgeZh: string): LearnListDef {
  const label = `All ${name.toLowerCase()}`
  return { id: `cat:${category}`, label, kind: 'category', group: 'types', category, badgeZh, rowName: label }
}

function slicesOf(category: WordType, name: string, badgeZh: string): LearnListDef[] {
  const whole = wholeType(category, name, badgeZh)
  return SLICES.map(([from, to], i) => {
    const range = freqLabel(from, to)
    return {
      ...whole,
      id: `${whole.id}:${from}-${to}`,
      label: `${name} ${range}`,
      rowName: i === 0 ? 'Most common 100' : range,
      slice: { of: whole.id, from, to },
    }
  })
}

export const DECK_LIST_PREFIX = 'deck:'
export const isDeckListId = (id: string | null | undefined): boolean => !!id?.startsWith(DECK_LIST_PREFIX)
export const deckListId = (deckId: string): string => DECK_LIST_PREFIX + deckId

export function learnListDef(id: string | null | undefined): LearnListDef | null {
  const lists = isDeckListId(id) ? getDeckLists() : LEARN_LISTS
  return lists.find((list) => list.id === id) ?? null
}

/** The name of a list where no badge or title says what it is. */
export const listFullName = ({ kind, label }: LearnListDef): string =>
  kind === 'freq' ? `Most common ${label}` : label

/** One for each deck that has words, the deck used last first. */
export const getDeckLists = (): LearnListDef[] => deckLists().defs

export const getLibraryLists = (): LearnListDef[] => [...LEARN_LISTS, ...getDeckLists()]

/** They change with the dictionary only, and that happens before the app opens. */
const builtInWords = new Map<string, ListWord[]>()

export function getListWords(id: string): ListWord[] {
  if (isDeckListId(id)) return deckLists().words.get(id) ?? []
  const known = builtInWords.get(id)
  if (known) return known
  const list = learnListDef(id)
  if (!list) return []
  const words = readWords(list)
  builtInWords.set(id, words)
  return words
}

/** The most common words first, except where we chose the order. */
function readWords(list: LearnListDef): ListWord[] {
  switch (list.kind) {
    case 'pick':
      return pickedWords(list.id, list.entries)
    case 'hsk':
      return commonWords({ kind: 'hsk', level: list.hskLevel })
    case 'freq':
      return commonWords({ kind: 'freq', from: list.freqFrom, to: list.freqTo })
    case 'category':
      return list.slice
        ? getListWords(list.slice.of).slice(list.slice.from - 1, list.slice.to)
        : commonWords({ kind: 'category', key: list.category })
    case 'deck':
      return []
  }
}

const commonWords = (spec: BrowseListSpec): ListWord[] => getCommonWords(spec).map((zh) => ({ id: zh, zh }))

function pickedWords(listId: string, entryIds: string[]): ListWord[] {
  const items = getListItemsByIds(entryIds)
  const missing = entryIds.filter((id) => !items.has(id))
  if (missing.length > 0)
    devWarn(
      `learn: ${listId} skips ${missing.length} id(s) missing from the dictionary: ${missing.join(' ')}`,
    )
  return entryIds
    .flatMap((id) => items.get(id) ?? [])
    .filter(({ id, simplified, vulgar }) => id === simplified && !vulgar)
    .map(toListWord)
}

const toListWord = ({ id, simplified }: ListItem): ListWord => ({ id, zh: simplified })

interface DeckLists {
  decks: Deck[]
  defs: LearnListDef[]
  words: Map<string, ListWord[]>
}
let builtDeckLists: DeckLists | undefined

/** Made anew when the decks have changed. */
function deckLists(): DeckLists {
  const decks = getDecksSnapshot()
  if (builtDeckLists?.decks !== decks) builtDeckLists = buildDeckLists(decks)
  return builtDeckLists
}

function buildDeckLists(decks: Deck[]): DeckLists {
  const items = getListItemsByIds([...new Set(decks.flatMap((deck) => deck.words))])
  const defs: LearnListDef[] = []
  const words = new Map<string, ListWord[]>()
  for (const deck of decks) {
    const found = [...new Set(deck.words)].flatMap((id) => items.get(id) ?? [])
    if (found.length === 0) continue
    const id = deckListId(deck.id)
    defs.push({ id, label: deck.name, kind: 'deck', group: 'decks', deckId: deck.id })
    words.set(id, found.map(toListWord))
  }
  return { decks, defs, words }
}
