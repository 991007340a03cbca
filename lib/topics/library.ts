import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { Token } from '@/lib/dictionary/tokens'
import { readTopicFile, type TopicLibraryName } from './topic-files'

/** What the items of all topic libraries have. Each belongs to one dictionary entry. */
export interface TopicItem {
  entry: string
  aka: AkaEntry[]
  /** In English, with Chinese words in it. */
  desc: string
  descTokens: Token[]
  /** The first one stands for the item. */
  photos: LibraryPhoto[]
}

/** Another name of an item. */
export interface AkaEntry {
  text: string
  pinyin: string
  /** The kind of name, such as "nickname". */
  note?: string
}

export interface LibraryPhoto {
  /** Its name among the photos of its library. */
  file: string
  /** As its source calls it. */
  title: string
  /** Credits may be empty. */
  author: string
  licence: string
  licenceUrl: string
  /** The photo's page in its archive. */
  source: string
  /** What was changed from the source. */
  changes?: string
  /** In pixels. */
  width?: number
  height?: number
  /** The point to keep in view, in per cent of the width and the height. */
  focus?: [x: number, y: number]
  caption?: string
  /** Which part of a photo that is too high for its box is seen: 0 is the top, 1 the bottom. */
  band?: number
}

export type TopicWord = Pick<SearchResult, 'id' | 'simplified'>

/** One library of topics, read at the first question for it. */
export function topicLibrary<Item extends TopicItem>(name: TopicLibraryName) {
  const items = new Map<string, Item>()
  const others = new Map<string, string>()
  let all: readonly Item[] | undefined
  const load = (): readonly Item[] => {
    if (all) return all
    try {
      const file = readTopicFile(name)
      for (const item of (file[name] ?? []) as (Item | null)[]) if (item?.entry) items.set(item.entry, item)
      for (const [entry, main] of Object.entries(file.others ?? {}))
        if (typeof main === 'string') others.set(entry, main)
    } catch (error) {
      devWarn(`${name}.json unreadable`, error)
    }
    return (all = [...items.values()])
  }
  const itemAt = (entry: string | undefined): Item | null => {
    if (!entry) return null
    load()
    return items.get(entry) ?? null
  }
  return {
    /** In the order of the file. */
    all: load,
    byEntry: itemAt,
    ofWord: (word: TopicWord | null): Item | null => itemAt(word?.id),
    /** The item that the word is another name of. */
    ofOtherName(word: TopicWord | null): Item | null {
      if (!word) return null
      load()
      return itemAt(others.get(word.id))
    },
  }
}
