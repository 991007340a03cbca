import { entryId } from '../dictionary/compact-entry'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { annotateNote, annotateSentence } from './annotate'
import { readRecords } from './files'
import type { Lexicon } from './lexicon'
import type { Problems } from './problems'

type AddText = (entry: BuiltEntry, texts: string[], lexicon: Lexicon) => void

/** What each file of notes brings to the entry that its lines begin with. */
const FILES: Record<string, { texts: number; add: AddText }> = {
  // what a radical pictures and what its characters have in common
  'notes/radicals.txt': {
    texts: 1,
    add: ({ kangxi }, [description]) => {
      if (!kangxi) throw new Error('not a radical')
      kangxi.description = once(kangxi.description, description!)
    },
  },
  // why a part stands in a character: character | part | note
  'notes/components.txt': {
    texts: 2,
    add: (entry, [part, note], lexicon) => {
      const component = entry.components?.find(({ zh }) => zh === part) as { ntk?: unknown } | undefined
      if (!component) throw new Error(`${part} is no part of it`)
      component.ntk = once(component.ntk, annotateNote(note!, lexicon, entry))
    },
  },
  // how the characters of a word make its meaning
  'notes/words.txt': {
    texts: 1,
    add: (entry, [note], lexicon) => {
      if (!entry.breakdown) throw new Error('its characters are not explained')
      entry.breakdown.ntk = once(entry.breakdown.ntk, annotateNote(note!, lexicon, entry))
    },
  },
  // where everybody knows a word from: word | the line | in English | where it comes from
  'notes/pop-culture.txt': {
    texts: 3,
    add: (entry, [line, en, source], lexicon) => {
      const tk = annotateSentence(line!, lexicon)
      ;(entry.popCulture ??= []).push({ tk, en, wtk: annotateNote(source!, lexicon, entry) })
    },
  },
}

/** Gives words, characters and radicals the notes in content/notes. */
export function addNotes(lexicon: Lexicon, problems: Problems): void {
  for (const [file, { texts, add }] of Object.entries(FILES)) {
    for (const { place, fields } of readRecords(file)) {
      problems.at(place, () => {
        const [headword = '', ...rest] = fields
        const entry = lexicon.entry(headword)
        if (!entry) throw new Error(`The dictionary has no ${headword}`)
        if (rest.length !== texts) throw new Error(`${texts} texts after the headword, not ${rest.length}`)
        try {
          add(entry, rest, lexicon)
        } catch (error) {
          throw new Error(`${entryId(entry)}: ${(error as Error).message}`)
        }
      })
    }
  }
}

function once<Text>(existing: Text | undefined, text: Text): Text {
  if (existing !== undefined) throw new Error('has its note already')
  return text
}
