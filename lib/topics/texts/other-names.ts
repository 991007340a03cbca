import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { TopicItem } from '../library'

/** What another name of an item means: Other name for 兔子 (rabbit). */
export function otherNameMeaning({ entry }: Pick<TopicItem, 'entry'>): string {
  const word = lookupEntryLightCached(entry)
  const sense = word?.definitions[0]?.split(/[;(]/)[0]!.trim()
  return `Other name for ${word?.simplified ?? entry.split('-')[0]}${sense ? ` (${sense})` : ''}`
}
