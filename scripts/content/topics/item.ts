import { entryId, type CompactEntry, type CompactToken } from '../../dictionary/compact-entry'
import { annotateNote } from '../annotate'
import type { Lexicon } from '../lexicon'

/** What we write about every item, whatever its library. */
export interface WrittenItem {
  entry: string
  /** Other names. A bar parts a name from its kind: "孙文 | real name". */
  aka?: string[]
  /** In English with Chinese words in it, marked like tips. */
  desc: string
}

/** Makes what the items of one library have beside that, checked. */
export type OwnFields<Written = object> = (written: Written, lexicon: Lexicon) => object

export function buildItem(
  { entry: id, aka = [], desc, ...own }: WrittenItem,
  lexicon: Lexicon,
  more: OwnFields,
) {
  const entry = existingEntry(id, lexicon)
  const descTokens = annotateNote(desc, lexicon, entry).map(asRecord)
  return {
    entry: entryId(entry),
    ...more(own, lexicon),
    aka: aka.map((name) => buildName(name, lexicon)),
    desc: descTokens.map(({ text }) => text).join(''),
    descTokens,
    photos: [],
  }
}

export function existingEntry(id: string, lexicon: Lexicon): CompactEntry {
  const entry = lexicon.entry(id)
  if (!entry) throw new Error(`the dictionary has no ${id}`)
  return entry
}

/** The ids of words in one text, each there once. */
export function entryIds(words: string, lexicon: Lexicon): string[] {
  const ids = words.split(/\s+/).map((word) => entryId(existingEntry(word, lexicon)))
  const twice = ids.find((id, i) => ids.indexOf(id) !== i)
  if (twice) throw new Error(`${twice} stands there twice`)
  return ids
}

function buildName(written: string, lexicon: Lexicon) {
  const [name = '', note] = written.split(' | ')
  const entry = lexicon.entry(name)
  const tokens: CompactToken[] = entry
    ? [[entry.simplified, entry.pinyin]]
    : annotateNote(name, lexicon, { simplified: '', pinyin: '' } as CompactEntry)
  return {
    text: tokens.map(([text]) => text).join(''),
    pinyin: tokens.flatMap(([, pinyin]) => pinyin ?? []).join(' '),
    ...(note && { note }),
  }
}

export const asRecord = ([text, pinyin]: CompactToken) => (pinyin ? { text, pinyin } : { text })
