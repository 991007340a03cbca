import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { topicLibrary, type TopicItem } from './library'

export interface Animal extends TopicItem {
  /** In Chinese; see `texts/animals.ts`. */
  group: string
  /** Entry ids of the idioms and proverbs that it stands in. */
  sayings: string[]
}

const library = topicLibrary<Animal>('animals')

export const getAnimal = library.ofWord
export const getMainAnimal = library.ofOtherName
export const allAnimals = library.all

export const sayingWords = ({ sayings }: Animal): SearchResult[] =>
  sayings.flatMap((id) => lookupEntryLightCached(id) ?? [])
