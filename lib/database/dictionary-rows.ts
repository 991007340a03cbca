import { decodeEntry, type Word } from '@/lib/dictionary/entry'
import { plainPinyin } from '@/lib/dictionary/pinyin-keys'
import type { Insert } from '@/platform/database'
import type { SqlValue } from './connection'
import type { HashedEntry } from './dictionary-source'
import type { Row } from './schema'

const json = (value: unknown) => (value === undefined ? null : JSON.stringify(value))

type Column = Exclude<keyof Row<'dictionary'>, 'id'>

/** What each column of `dictionary` holds for a word whose pinyin without tones is `plain`. */
const COLUMNS: Record<Column, (word: Word, plain: string, hash: string) => SqlValue | undefined> = {
  entry_id: (word) => word.id,
  simplified: (word) => word.simplified,
  traditional: (word) => word.traditional,
  pinyin: (word) => word.pinyin,
  pinyin_plain: (_word, plain) => plain,
  pinyin_nospace: (_word, plain) => plain.replace(/\s/g, ''),
  hsk: (word) => word.hsk,
  category: (word) => word.category,
  type: (word) => word.type,
  definitions: (word) => json(word.definitions),
  measure_word: (word) => json(word.measureWord),
  breakdown: (word) => json(word.breakdown),
  examples: (word) => json(word.examples),
  tips: (word) => json(word.tips),
  pop_culture: (word) => json(word.popCulture),
  frequency: (word) => word.frequency,
  vulgar: (word) => (word.vulgar ? 1 : null),
  stroke_count: (word) => word.strokes,
  radical: (word) => word.radical,
  radical_form: (word) => word.radicalForm,
  radical_source: (word) => word.radicalSource,
  components: (word) => json(word.components),
  kangxi_number: (word) => word.kangxi?.number,
  kangxi: (word) => json(word.kangxi),
  parent: (word) => word.parent,
  position: (word) => word.position,
  no_svg: (word) => (word.noSvg ? 1 : null),
  content_hash: (_word, _plain, hash) => hash,
}

const names = Object.keys(COLUMNS)
const readers = Object.values(COLUMNS)

export function rowValues([hash, entry]: HashedEntry): SqlValue[] {
  const word = decodeEntry(entry)
  const plain = plainPinyin(word.pinyin)
  return readers.map((read) => read(word, plain, hash) ?? null)
}

/** Writes what `rowValues` gives. */
export const dictionaryInsert: Insert = { into: 'INSERT INTO dictionary', columns: names }

/** The same, but an entry that exists keeps its row and gets the new values. */
export const dictionaryUpsert: Insert = {
  ...dictionaryInsert,
  onConflict: `ON CONFLICT(entry_id) DO UPDATE SET ${names
    .slice(1)
    .map((name) => `${name} = excluded.${name}`)
    .join(', ')}`,
}
