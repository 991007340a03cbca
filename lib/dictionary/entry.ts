import type { Row } from '@/lib/database/schema'
import {
  decodeTokens,
  tokensToPinyin,
  tokensToPlainText,
  tokensToZh,
  type StoredToken,
  type Token,
} from './tokens'

/** The light form of a dictionary entry, for lists, tiles and popups. */
export interface SearchResult {
  /** The simplified form for the main reading, another id for every further reading of the characters. */
  id: string
  simplified: string
  traditional: string
  /** With tone marks, written by words: "dǎ diànhuà". */
  pinyin: string
  /** 1 to 7; 7 is the list that levels 7, 8 and 9 share. */
  hsk?: number
  category?: string
  type?: string
  /** Rank: 1 is the most frequent word. */
  frequency?: number
  vulgar?: true
  definitions: string[]
}

/** Whether an entry is a further reading of its characters, such as "长-zhǎng" beside "长". */
export const isAltReading = (id: string | undefined, simplified: string | undefined): boolean =>
  !!id && !!simplified && id.length > simplified.length

/** A dictionary entry with everything that its word page shows. */
export interface Word extends SearchResult {
  measureWord?: MeasureWordInfo
  breakdown?: Breakdown
  examples?: WordExample[]
  tips?: WordTip[]
  popCulture?: PopCultureItem[]
  strokes?: number
  radical?: string
  /** How the radical looks in this character. */
  radicalForm?: string
  radicalSource?: string
  components?: WordComponent[]
  kangxi?: KangxiInfo
  /** On a variant form of a radical: the canonical radical, and where the variant stands in a character. */
  parent?: string
  position?: string
  /** No stroke drawing exists for the character. */
  noSvg?: true
}

export interface WordExample {
  zh: string
  pinyin: string
  en: string
  tokens?: Token[]
  /** HSK level of the sentence, with the word and the grammar pattern that put it there. */
  level?: number
  levelWord?: string
  levelPattern?: string
  noAudio?: true
}

export interface WordTip {
  /** "history", "usage", "memory", "culture", "grammar", "common_mistakes" or "register". */
  type: string
  content: string
  tokens?: Token[]
}

export interface PopCultureItem {
  zh: string
  pinyin: string
  en: string
  /** What is being referred to. */
  what: string
  tokens?: Token[]
  whatTokens?: Token[]
}

export interface Breakdown {
  characters: { zh: string; pinyin: string; meaning: string }[]
  note?: string
  noteTokens?: Token[]
}

export interface WordComponent {
  zh: string
  pinyin?: string
  meaning?: string
  /** "radical" marks the character's radical. */
  role?: string
  /** Which of the character's strokes form this component. */
  strokes?: number[]
  note?: string
  noteTokens?: Token[]
}

export interface MeasureWordInfo {
  zh: string
  pinyin: string
  example?: string
  exampleTokens?: Token[]
}

export interface KangxiInfo {
  number: number
  name: string
  /** What it pictures and what its characters have in common. */
  description?: string
  strokes: number
  variants?: { char: string; pinyin?: string; position?: string }[]
}

/** An entry as the dictionary files hold it. Where a token list is given, the text beside it is ignored. */
export interface CompactEntry {
  id?: string
  simplified: string
  traditional?: string
  pinyin?: string
  hsk?: number
  category?: string
  type?: string
  frequency?: number
  vulgar?: boolean | 0 | 1
  definitions?: string[]
  measureWord?: Partial<MeasureWordInfo> & { etk?: StoredToken[] }
  breakdown?: Partial<Breakdown> & { ntk?: StoredToken[] }
  examples?: CompactExample[]
  tips?: { type: string; content?: string; ctk?: StoredToken[] }[]
  popCulture?: (Partial<PopCultureItem> & { tk?: StoredToken[]; wtk?: StoredToken[] })[]
  strokes?: number
  radical?: string
  radicalForm?: string
  radicalSource?: string
  components?: (WordComponent & { ntk?: StoredToken[] })[]
  kangxi?: KangxiInfo
  parent?: string
  position?: string
  noSvg?: boolean | 0 | 1
}

interface CompactExample {
  zh?: string
  pinyin?: string
  en?: string
  tk?: StoredToken[]
  level?: number
  levelWord?: string
  levelPattern?: string
  noAudio?: boolean | 0 | 1
}

/**
 * Raise this when a column that exists already gets another content: every installed dictionary is then built anew.
 * A new column does that by itself.
 */
export const DECODE_VERSION = 3

/** The record without its missing fields, so that "absent" has one form. Every field has to be named. */
function present<Type extends object>(record: {
  [Key in keyof Required<Type>]: Type[Key] | null | undefined
}): Type {
  const kept: Partial<Type> = {}
  for (const key in record) if (record[key] != null) kept[key] = record[key]
  return kept as Type
}

const flag = (value: unknown): true | undefined => (value ? true : undefined)

export const entryId = (entry: CompactEntry) => entry.id || entry.simplified

export function decodeEntry(entry: CompactEntry): Word {
  return present<Word>({
    id: entryId(entry),
    simplified: entry.simplified,
    traditional: entry.traditional ?? '',
    pinyin: entry.pinyin ?? '',
    hsk: entry.hsk,
    category: entry.category,
    type: entry.type,
    frequency: entry.frequency,
    vulgar: flag(entry.vulgar),
    definitions: entry.definitions ?? [],
    measureWord: entry.measureWord && decodeMeasureWord(entry.measureWord),
    breakdown: entry.breakdown && decodeNote(entry.breakdown as Breakdown),
    examples: entry.examples?.map(decodeExample),
    tips: entry.tips?.map(decodeTip),
    popCulture: entry.popCulture?.map(decodePopCulture),
    strokes: entry.strokes,
    radical: entry.radical,
    radicalForm: entry.radicalForm,
    radicalSource: entry.radicalSource,
    components: entry.components?.map(decodeNote),
    kangxi: entry.kangxi,
    parent: entry.parent,
    position: entry.position,
    noSvg: flag(entry.noSvg),
  })
}

/** The Chinese and its pinyin, from the tokens where there are any. */
function decodeChinese({ tk, zh, pinyin }: { tk?: StoredToken[]; zh?: string; pinyin?: string }) {
  const tokens = decodeTokens(tk)
  return tokens ? { zh: tokensToZh(tokens), pinyin: tokensToPinyin(tokens), tokens } : { zh, pinyin }
}

function decodeExample(example: CompactExample): WordExample {
  const { zh, pinyin, tokens } = decodeChinese(example) as WordExample
  const graded = typeof example.level === 'number'
  return present<WordExample>({
    zh,
    pinyin,
    en: example.en,
    tokens,
    level: graded ? example.level : undefined,
    levelWord: graded ? example.levelWord : undefined,
    levelPattern: graded ? example.levelPattern : undefined,
    noAudio: flag(example.noAudio),
  })
}

function decodeTip({ type, content, ctk }: NonNullable<CompactEntry['tips']>[number]): WordTip {
  const tokens = decodeTokens(ctk)
  return present<WordTip>({ type, content: tokensToPlainText(tokens) ?? content, tokens })
}

function decodePopCulture(item: NonNullable<CompactEntry['popCulture']>[number]): PopCultureItem {
  const { zh, pinyin, tokens } = decodeChinese(item) as PopCultureItem
  const whatTokens = decodeTokens(item.wtk)
  const what = tokensToPlainText(whatTokens) ?? item.what
  return present<PopCultureItem>({ zh, pinyin, en: item.en, what, tokens, whatTokens })
}

/** A record with a note: a breakdown or a component. */
function decodeNote<Noted extends { note?: string; noteTokens?: Token[] }>(
  stored: Noted & { ntk?: StoredToken[] },
): Noted {
  const { ntk, ...rest } = stored
  const noteTokens = decodeTokens(ntk)
  return noteTokens
    ? ({ ...rest, note: tokensToPlainText(noteTokens), noteTokens } as unknown as Noted)
    : (rest as unknown as Noted)
}

function decodeMeasureWord(stored: NonNullable<CompactEntry['measureWord']>): MeasureWordInfo {
  const exampleTokens = decodeTokens(stored.etk)
  return present<MeasureWordInfo>({
    zh: stored.zh,
    pinyin: stored.pinyin,
    example: tokensToZh(exampleTokens) ?? stored.example,
    exampleTokens,
  })
}

export type DictionaryRow = Row<'dictionary'>
export type SearchResultRow = Pick<DictionaryRow, (typeof SEARCH_RESULT_COLUMNS)[number]>

/** What lists need of an entry. The other columns hold long texts, which are slow to read and to parse. */
export const SEARCH_RESULT_COLUMNS = [
  'entry_id',
  'simplified',
  'traditional',
  'pinyin',
  'hsk',
  'category',
  'type',
  'frequency',
  'vulgar',
  'definitions',
] as const

export function rowToSearchResult(row: SearchResultRow): SearchResult {
  return present<SearchResult>({
    id: row.entry_id,
    simplified: row.simplified,
    traditional: row.traditional,
    pinyin: row.pinyin,
    hsk: row.hsk,
    category: row.category,
    type: row.type,
    frequency: row.frequency,
    vulgar: flag(row.vulgar),
    definitions: parse(row.definitions) ?? [],
  })
}

export function rowToWord(row: DictionaryRow): Word {
  const details = present<Omit<Word, keyof SearchResult>>({
    measureWord: parse(row.measure_word),
    breakdown: parse(row.breakdown),
    examples: parse(row.examples),
    tips: parse(row.tips),
    popCulture: parse(row.pop_culture),
    strokes: row.stroke_count,
    radical: row.radical,
    radicalForm: row.radical_form,
    radicalSource: row.radical_source,
    components: parse(row.components),
    kangxi: parse(row.kangxi),
    parent: row.parent,
    position: row.position,
    noSvg: flag(row.no_svg),
  })
  return { ...rowToSearchResult(row), ...details }
}

const parse = (json: string | null) => (json ? JSON.parse(json) : undefined)
