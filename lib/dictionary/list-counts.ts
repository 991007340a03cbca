import {
  loadPersistedBrowseCounts,
  persistBrowseCounts,
  type BrowseCounts,
} from '@/lib/database/browse-counts'
import { getDb } from '@/lib/database/connection'
import { getMeta } from '@/lib/database/meta'

let counted: { version: string; counts: BrowseCounts } | undefined

/** One record for all callers, made anew when the dictionary has changed. */
function browseCounts(): BrowseCounts {
  const db = getDb()
  const version = getMeta('dict_version', db) ?? ''
  if (counted?.version !== version)
    counted = { version, counts: loadPersistedBrowseCounts(db, version) ?? persistBrowseCounts(db, version) }
  return counted.counts
}

/** By level. */
export const getHskLevelCounts = () => browseCounts().hsk

/** By "<from>-<to>". */
export const getFrequencyBandCounts = () => browseCounts().freqBands

export const getCategoryBrowseCounts = () => browseCounts().special
