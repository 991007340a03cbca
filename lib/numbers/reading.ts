import type { Spoken } from './spoken'

/** How a number in a text is said. */
export interface NumberReading {
  /** As written, in plain digits and signs: "12:30" for "１２：３０". */
  digits: string
  han: string
  pinyin: string
  en: string
  kind:
    | 'cardinal'
    | 'year'
    | 'digits'
    | 'time'
    | 'fraction'
    | 'percent'
    | 'range'
    | 'money'
    | 'temperature'
    | 'unit'
  /** How it is used, one note a line. */
  note?: string
}

/** Where a number stands in a text. Places count characters (code points), not UTF-16 units. */
export interface NumberRun {
  s: number
  /** The place after its last character. */
  e: number
  text: string
}

/** What the reader of numbers may ask the dictionary. */
export interface NumberLookup {
  /** The pinyin of a character as a measure word. */
  measure?: (char: string) => string | null
}

/** A reading without what it has in common with all others. */
export type SpokenNumber = Spoken & Pick<NumberReading, 'en' | 'kind'>
