import { joinSyllables, markTone } from './pinyin'

/** A pointer to another row: "隻|只[zhi1]". */
const REFERENCE = /(?:([^\s[\]|(),;"]+)\|)?([^\s[\]|(),;"]+)\[([^\]]+)\]/u
export const REFERENCES = new RegExp(REFERENCE, 'gu')

/** The numbered syllables between brackets, which the source sometimes writes together. */
const splitSyllables = (text: string) => text.replace(/ ?: ?/g, ':').match(/[a-z:]+\d|[^\s\d]+/gi) ?? []

/** Syllables as one word, or as several where capitals begin them. */
export const readReference = (text: string) =>
  joinSyllables(splitSyllables(text).map(markTone)).replace(/(\p{Ll})'?(?=\p{Lu})/gu, '$1 ')

/** What is left of a sense without its references when it only points elsewhere, as "old variant of 乾|干[gan1]" does. */
const POINTING =
  /^(?:\([^()]*\) ?)*(?:[a-z]+ ){0,3}(?:variant of|form of|see|see also|same as|also written|also written as|equivalent of|equivalent to|another name for|alternative (?:name|term) for|corruption of)(?:[\s,]|\band\b|\bor\b|\([^()]*\))*$/i

export interface Pointer {
  traditional: string
  simplified: string
  syllables: string[]
}

/** The row that a sense points to when it says nothing else. */
export function pointerOf(sense: string): Pointer | null {
  if (!sense.includes('[') || !POINTING.test(sense.replace(REFERENCES, ''))) return null
  const [, traditional, simplified, syllables] = REFERENCE.exec(sense) ?? []
  return simplified
    ? { traditional: traditional ?? simplified, simplified, syllables: splitSyllables(syllables!) }
    : null
}

/** The measure words that senses name: "CL:個|个[ge4],位[wei4]" as a sense of its own or within one. */
export function classifiersOf(senses: string[]): string[] {
  return senses.flatMap((sense) => {
    const list = /\bCL:(.*)$/.exec(sense)?.[1] ?? ''
    return [...list.matchAll(REFERENCES)].map(([, , simplified]) => simplified!)
  })
}
