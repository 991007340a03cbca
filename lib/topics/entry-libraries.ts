import type { Ingredient } from './ingredients'
import { LIBRARIES, TOPIC_KEYS, type TopicItems, type TopicKey } from './libraries'
import type { TopicItem, TopicWord } from './library'
import type { WordSide } from './side'

/** What the topic libraries know of a word: one item, or an animal together with the food that it gives. */
export type EntryLibraries = { [Key in TopicKey]?: TopicItems[Key] } & { food?: Ingredient }

type Lookup = 'ofWord' | 'ofOtherName'

/** The item of one library; an ingredient comes with the animal of the same entry. */
function itemIn(key: TopicKey, lookup: Lookup, word: TopicWord): EntryLibraries | null {
  const item = LIBRARIES[key][lookup](word)
  if (!item) return null
  if (key !== 'ingredient') return { [key]: item }
  const animal = LIBRARIES.animal[lookup](word)
  return animal?.entry === item.entry
    ? { animal, food: item as Ingredient }
    : { ingredient: item as Ingredient }
}

/** Asks one library after the other, up to the first that knows the word. */
function firstItem(keys: Iterable<TopicKey>, lookup: Lookup, word: TopicWord): EntryLibraries | null {
  for (const key of keys) {
    const found = itemIn(key, lookup, word)
    if (found) return found
  }
  return null
}

/** The topic that a word belongs to. */
export const entryLibraries = (word: TopicWord): EntryLibraries => firstItem(TOPIC_KEYS, 'ofWord', word) ?? {}

export const libraryTopic = (libraries: EntryLibraries): TopicKey | null =>
  TOPIC_KEYS.find((key) => libraries[key]) ?? null

/** What a page or a card shows of a word: an animal that is looked at as a food counts as an ingredient. */
export function shownItem(
  libraries: EntryLibraries,
  side: WordSide | undefined,
): { topic: TopicKey; item: TopicItem } | null {
  if (libraries.food && side === 'food') return { topic: 'ingredient', item: libraries.food }
  const topic = libraryTopic(libraries)
  return topic && { topic, item: libraries[topic]! }
}

export const entryTopic = (word: TopicWord): TopicKey | null => libraryTopic(entryLibraries(word))

/** An animal goes before a place or a festival of the same name. */
const MAIN_ORDER = new Set<TopicKey>(['dish', 'person', 'ingredient', 'animal', ...TOPIC_KEYS])

/** The item that a word of no library is another name of. */
export const mainLibraries = (word: TopicWord): EntryLibraries =>
  firstItem(MAIN_ORDER, 'ofOtherName', word) ?? {}

/** These go before whatever else a word is, also when it is only another name of them. */
const FIRST_ON_CARDS: TopicKey[] = ['dish', 'person', 'ingredient']

/** `isOwn` tells an item of the word itself from one that it is another name of. */
export type CardLibraries = EntryLibraries & { isOwn: boolean }

/** What the card of a word shows. */
export function libraryOf(word: TopicWord): CardLibraries {
  const own = entryLibraries(word)
  if (own.dish || own.person || own.ingredient || own.food) return { ...own, isOwn: true }
  const main = firstItem(FIRST_ON_CARDS, 'ofOtherName', word)
  if (main) return { ...main, isOwn: false }
  for (const key of TOPIC_KEYS) {
    if (own[key]) return { ...own, isOwn: true }
    const item = itemIn(key, 'ofOtherName', word)
    if (item) return { ...item, isOwn: false }
  }
  return { isOwn: false }
}
