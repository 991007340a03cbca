import { entryId, type BuiltEntry, type CompactToken } from '../../dictionary/compact-entry'
import type { LibraryPhoto, TopicItem } from '@/lib/topics/library'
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

/** How the records of one library are checked and made. */
export interface AnyLibrary {
  /** The names of its own fields, those that every record must have marked so. */
  fields: Record<string, 'required' | 'optional'>
  /** Tables of kinds and groups. Pages show them in Chinese, where a tap looks them up. */
  labels: Readonly<Record<string, unknown>>[]
  /** The kinds of names that its items may have. */
  nameNotes?: ReadonlySet<string>
  /** Makes its own fields, checked. `index` tells how many records stand before it. */
  own: (written: never, lexicon: Lexicon, index: number) => object
}

type EveryField<Fields> = { [Name in keyof Required<Fields>]: Fields[Name] }

/** One that is written with the fields of `Written`, and read by the app as `Item`. */
export interface WrittenLibrary<Written, Item extends TopicItem> extends AnyLibrary {
  fields: { [Name in keyof Written]-?: undefined extends Written[Name] ? 'optional' : 'required' }
  /** Names every field, also one that few items have: it could be forgotten otherwise. */
  own: (written: Written, lexicon: Lexicon, index: number) => EveryField<Omit<Item, keyof TopicItem>>
}

export type BuiltItem = ReturnType<typeof buildItem>

const SHARED_FIELDS = { entry: 'required', aka: 'optional', desc: 'required' } as const

export function buildItem(written: WrittenItem, library: AnyLibrary, lexicon: Lexicon, index: number) {
  checkFields(written, { ...SHARED_FIELDS, ...library.fields })
  const { entry: id, aka = [], desc } = written
  const entry = existingEntry(id, lexicon)
  const descTokens = noteTokens(desc, lexicon, entry)
  return {
    entry: entryId(entry),
    ...library.own(written as never, lexicon, index),
    aka: aka.map((name) => buildName(name, library.nameNotes, lexicon)),
    desc: descTokens.map(({ text }) => text).join(''),
    descTokens,
    photos: [] as LibraryPhoto[],
  }
}

export function checkFields(written: object, fields: Record<string, 'required' | 'optional'>) {
  const unknown = Object.keys(written).find((name) => !Object.hasOwn(fields, name))
  if (unknown) throw new Error(`no field is called ${unknown}`)
  const missing = Object.keys(fields).find((name) => fields[name] === 'required' && !(name in written))
  if (missing) throw new Error(`${missing} is missing`)
}

/** One of the keys of a table. */
export function oneOf(
  table: Iterable<string> | Readonly<Record<string, unknown>>,
  what: string,
  value: string,
): string {
  const keys = Symbol.iterator in table ? [...(table as Iterable<string>)] : Object.keys(table)
  if (!keys.includes(value)) throw new Error(`no ${what}: ${value}`)
  return value
}

const NOBODY = { simplified: '', pinyin: '' } as BuiltEntry

export const noteTokens = (text: string, lexicon: Lexicon, entry: BuiltEntry = NOBODY) =>
  annotateNote(text, lexicon, entry).map(asRecord)

export function existingEntry(id: string, lexicon: Lexicon): BuiltEntry {
  const entry = lexicon.entry(id)
  if (!entry) throw new Error(`the dictionary has no ${id}`)
  return entry
}

/** The id of a word that the dictionary has. */
export const existingId = (id: string, lexicon: Lexicon) => entryId(existingEntry(id, lexicon))

/** The ids of words in one text, each there once. */
export const entryIds = (words: string | undefined, lexicon: Lexicon): string[] =>
  once(
    words
      ?.trim()
      .split(/\s+/)
      .map((word) => existingId(word, lexicon)) ?? [],
  )

/** The parts of a list with commas, each there once. */
export const commaList = (text: string | undefined): string[] => once(text?.split(/\s*,\s*/) ?? [])

function once(items: string[]): string[] {
  const twice = items.find((item, i) => items.indexOf(item) !== i)
  if (twice) throw new Error(`${twice} stands there twice`)
  return items
}

/** Chinese words with their readings, which may be marked: "上海话 [沪语 Hùyǔ]". */
export const wordRefs = (text: string | undefined, lexicon: Lexicon) =>
  (text?.match(/\[[^\]]+\]|\S+/g) ?? []).map((each) => wordRef(each, lexicon))

/** One word, whole, however a sentence would be cut there. */
export function wordRef(written: string, lexicon: Lexicon): { text: string; pinyin: string } {
  const entry = lexicon.entry(written)
  if (entry) return { text: entry.simplified, pinyin: entry.pinyin }
  const tokens = noteTokens(written, lexicon)
  return {
    text: tokens.map(({ text }) => text).join(''),
    pinyin: tokens.flatMap(({ pinyin }) => pinyin ?? []).join(' '),
  }
}

function buildName(written: string, notes: ReadonlySet<string> | undefined, lexicon: Lexicon) {
  const [name = '', note] = written.split(' | ')
  if (note) oneOf(notes ?? [], 'kind of name', note)
  return { ...wordRef(name, lexicon), ...(note && { note }) }
}

const asRecord = ([text, pinyin]: CompactToken): { text: string; pinyin?: string } =>
  pinyin ? { text, pinyin } : { text }
