import { topicLibrary, type TopicItem } from './library'
import type { ShelfPick } from './shelves'

export type Festival = TopicItem

const library = topicLibrary<Festival>('festivals')

export const getFestival = library.ofWord
export const getMainFestival = library.ofOtherName
export const allFestivals = library.all

/** The festival that comes next. The app has no calendar of festivals yet. */
export const nextFestival = (_day: number): ShelfPick | null => null
