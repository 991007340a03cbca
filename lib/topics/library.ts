import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { Token } from '@/lib/dictionary/tokens'
import { readTopicFile } from './topic-files'

/** What the items of all topic libraries have. Each belongs to one dictionary entry. */
export interface TopicItem {
  entry: string
  /** In English, with Chinese words in it. */
  desc: string
  descTokens: Token[]
  /** The first one stands for the item. */
  photos?: LibraryPhoto[]
}

export interface LibraryPhoto {
  /** Its name among the photos of its library. */
  file: string
}

export type TopicWord = Pick<SearchResult, 'id' | 'simplified'>

/** One library of topics, read at the first question for it. */
export function topicLibrary<Item extends TopicItem>(name: string) {
  let index: { items: Map<string, Item>; others: Map<string, string> } | undefined
  const load = () => {
    if (index) return index
    index = { items: new Map(), others: new Map() }
    try {
      const { [name]: items = [], others = {} } = readTopicFile(name)
      for (const item of items as Item[]) if (item.entry) index.items.set(item.entry, item)
      for (const [entry, main] of Object.entries(others))
        if (typeof main === 'string') index.others.set(entry, main)
    } catch (error) {
      devWarn(`${name}.json unreadable`, error)
    }
    return index
  }
  const itemAt = (entry: string | undefined): Item | null => load().items.get(entry ?? '') ?? null
  return {
    all: (): Item[] => [...load().items.values()],
    ofWord: (word: TopicWord | null): Item | null => itemAt(word?.id),
    /** The item that the word is another name of. */
    ofOtherName: (word: TopicWord | null): Item | null => itemAt(load().others.get(word?.id ?? '')),
  }
}
