import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import type { Path } from '@/lib/navigation/push-once'
import { LIBRARIES, TOPIC_KEYS, type TopicKey } from './libraries'
import type { LibraryPhoto } from './library'
import type { TopicLibraryName } from './topic-files'

/** An item that the app shows today. */
export interface TopicPick {
  word: SearchResult
  photo: LibraryPhoto | null
}

/** A topic with its item of the day. */
export interface TopicTile {
  key: TopicKey
  title: string
  /** In the about sheet. */
  about: string
  /** Its page, opened on the item of the day. */
  path: Path
  pick: TopicPick | null
  /** How many items it has. */
  total: number
}

let latest: { day: number; topics: TopicTile[] } | undefined

/** The topics that have items, as they are shown on a day (`localDay`). */
export function allTopics(day: number): TopicTile[] {
  if (latest?.day === day) return latest.topics
  const picks = TOPIC_KEYS.map((key) => pickOfDay(key, day))
  const topics = TOPIC_KEYS.map((key, i): TopicTile => {
    const { page, about } = LIBRARIES[key]
    const pick = picks[i] ?? null
    // the page of the festivals finds the next one by itself
    const path: Path =
      pick && key !== 'festival' ? `/${page.name}?pick=${encodeURIComponent(pick.word.id)}` : `/${page.name}`
    return { key, title: page.title, about, path, pick, total: page.all().length }
  })
    .filter(({ total }) => total > 0)
    .sort((a, b) => LIBRARIES[a.key].position - LIBRARIES[b.key].position)
  if (topics.every(({ pick }) => pick)) latest = { day, topics }
  return topics
}

/** The word that a topic's page has at its head on a day, whichever day it was opened on. */
export const wordOfDay = (page: TopicLibraryName, day: number): string | undefined =>
  allTopics(day).find(({ key }) => LIBRARIES[key].page.name === page)?.pick?.word.id

function pickOfDay(key: TopicKey, day: number): TopicPick | null {
  for (const { entry, photos } of LIBRARIES[key].ofDay(day)) {
    const word = lookupEntryLight(entry)
    if (word) return { word, photo: photos?.[0] ?? null }
    devWarn('featured', `${key} ${entry} has no entry on this phone`)
  }
  return null
}

/** Those that the home shows. */
export const homeTiles = (tiles: TopicTile[]) => tiles.filter(({ pick }) => pick)
