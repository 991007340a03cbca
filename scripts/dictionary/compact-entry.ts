/** A dictionary entry as the data files hold it. Absent fields are left out to keep the files small. */
export interface CompactEntry {
  /** Only for a further reading of the same characters, as in "长-zhǎng". */
  id?: string
  simplified: string
  traditional: string
  pinyin: string
  hsk?: number
  category?: string
  type?: string
  /** Rank in the list of words by how common they are; 1 is the commonest. */
  frequency?: number
  vulgar?: true
  definitions: string[]
  measureWord?: { zh: string; pinyin: string; example?: string; etk?: CompactToken[] }
  breakdown?: {
    characters: { zh: string; pinyin: string; meaning: string }[]
    note?: string
    ntk?: CompactToken[]
  }
  examples?: {
    tk: CompactToken[]
    en: string
    level?: number
    levelWord?: string
    levelPattern?: string
    noAudio?: true
  }[]
  tips?: { type: string; ctk: CompactToken[] }[]
  strokes?: number
  radical?: string
  radicalForm?: string
  radicalSource?: string
  components?: Component[]
  kangxi?: KangxiRadical
  parent?: string
  position?: string
  noSvg?: true
}

/** [text, pinyin], or [text] for what has no reading. */
export type CompactToken = [text: string, pinyin?: string]

export interface Component {
  zh: string
  pinyin: string
  meaning: string
  role?: string
  /** Which strokes of the character draw this part. */
  strokes?: number[]
}

export interface KangxiRadical {
  number: number
  name: string
  strokes: number
  variants: { char: string; pinyin: string; position: string }[]
}

export const entryId = (entry: CompactEntry) => entry.id ?? entry.simplified
