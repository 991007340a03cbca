import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import type { NumberReading } from './reading'

/** The dictionary entry of a single digit: 二 for 2, 两 for the 2 of 2个. */
export const numberEntry = ({ kind, digits, han }: NumberReading): SearchResult | null =>
  kind === 'cardinal' && /^\d$/.test(digits) ? lookupEntryLight(han) : null
