import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { aboutLevel, aboutLevelWords } from '@/lib/hsk/about'
import { hskRows } from '@/lib/hsk/data'
import { getHskBrowseCounts } from '@/lib/hsk/word-lists'
import { cite, citeTokens } from '../cite'
import type { AboutLine } from './content'

/** What there is to know about a level, with the words that it names. */
export function hskAboutLines(level: number): AboutLine[] {
  const rows = hskRows()
  const words = aboutLevelWords(level, rows).flatMap((id) => lookupEntryLightCached(id) ?? [])
  const nameOf = (id: string) => words.find((word) => word.id === id)?.simplified ?? null
  return aboutLevel(level, getHskBrowseCounts(), rows, nameOf).map((line) =>
    citeTokens(line, words.map(cite)),
  )
}
