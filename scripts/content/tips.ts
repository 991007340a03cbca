import { annotateNote } from './annotate'
import { readRecords } from './files'
import type { Lexicon } from './lexicon'
import type { Problems } from './problems'

const TYPES = new Set(['usage', 'common_mistakes', 'register', 'grammar', 'memory', 'culture', 'history'])

/** Gives the words in content/tips.txt their tips. */
export function addTips(lexicon: Lexicon, problems: Problems): void {
  for (const { place, fields } of readRecords('tips.txt')) {
    problems.at(place, () => {
      const [headword = '', type = '', text = ''] = fields
      if (!TYPES.has(type) || !text) throw new Error('not a tip: headword | type | text')
      const entry = lexicon.entry(headword)
      if (!entry) throw new Error(`The dictionary has no ${headword}`)
      ;(entry.tips ??= []).push({ type, ctk: annotateNote(text, lexicon, entry) })
    })
  }
}
