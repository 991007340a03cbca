import { devWarn } from '@/lib/dev-log'

/** A list of words that we chose for a theme. */
export interface CuratedList {
  id: string
  title: string
  description: string
  icon: string
  /** Entry ids, in learning order. */
  entries: string[]
}

export function readCuratedLists(): CuratedList[] {
  try {
    return require('@/assets/data/word-lists.json').lists
  } catch (error) {
    devWarn('word-lists.json unreadable', error)
    return []
  }
}
