import type { SearchResult } from '@/lib/dictionary/entry'
import {
  lookupEntriesLightCached,
  lookupEntryLightCached,
  lookupTraditionalLightCached,
} from '@/lib/dictionary/lookup'
import type { HandwritingModel } from './recognize'

/** More than are needed, since a few characters have no entry. */
const SPARE = 4

/** A character as it was drawn, and its entry in the dictionary. */
export interface CandidateTile {
  ch: string
  word: SearchResult
}

/** The first `max` characters that the dictionary knows. */
export function tilesFor(chars: string[], model: HandwritingModel | null, max: number): CandidateTile[] {
  const tiles: CandidateTile[] = []
  for (let i = 0; i < chars.length && tiles.length < max;) {
    const batch = chars.slice(i, i + max - tiles.length + SPARE)
    i += batch.length
    for (const [j, entry] of lookupEntriesLightCached(batch).entries()) {
      const word = entry ?? lookupOtherForm(batch[j]!, model)
      if (word) tiles.push({ ch: batch[j]!, word })
    }
  }
  return tiles.slice(0, max)
}

function lookupOtherForm(ch: string, model: HandwritingModel | null): SearchResult | null {
  const simplified = model?.simplifiedOf.get(ch)
  return lookupTraditionalLightCached(ch) ?? (simplified ? lookupEntryLightCached(simplified) : null)
}
