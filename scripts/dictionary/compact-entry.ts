import type { CompactEntry as StoredEntry, KangxiInfo, WordComponent } from '@/lib/dictionary/entry'

/** A dictionary entry as the app reads it from the data files. This build always gives the first four. */
export type BuiltEntry = StoredEntry & {
  simplified: string
  traditional: string
  pinyin: string
  definitions: string[]
}

export type Component = WordComponent
export type KangxiRadical = KangxiInfo

/** [text, pinyin], or [text] for what has no reading. */
export type CompactToken = [text: string] | [text: string, pinyin: string]

export { entryId } from '@/lib/dictionary/entry'
