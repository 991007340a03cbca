import type { KangxiInfo, Word } from '@/lib/dictionary/entry'
import { getCanonicalsForVariant, lookupRadicalInfo } from '@/lib/dictionary/lookup'
import { countRadicalChars, getUsedInEntries, type RadicalChar } from '@/lib/dictionary/radicals'

const SHOWN_CHARACTERS = 6

/** One way in which a radical is written. */
export interface RadicalForm {
  char: string
  pinyin?: string
  /** Where it stands in a character; "default" for the radical itself. */
  position: string
  /** How many characters hold the radical in this form. */
  count: number
  isCurrent: boolean
}

/** A radical, as told on its own page and on the pages of its forms. */
export interface RadicalCard {
  radical: Word
  info: KangxiInfo
  forms: RadicalForm[]
  /** What is written with the form that the page is about. */
  usedIn: { form: string; total: number; characters: RadicalChar[] } | null
}

/** Some forms, such as 阝, belong to two radicals. */
export function radicalCards(word: Word): RadicalCard[] {
  return canonicalsOf(word).flatMap((radical) =>
    radical.kangxi ? radicalCard(word, radical, radical.kangxi) : [],
  )
}

function canonicalsOf(word: Word): Word[] {
  if (word.kangxi) return [word]
  if (!word.parent) return []
  const canonicals = getCanonicalsForVariant(word.simplified)
  if (canonicals.length > 0) return canonicals
  return [lookupRadicalInfo(word.parent)].filter((radical) => radical !== null)
}

function radicalCard(word: Word, radical: Word, info: KangxiInfo): RadicalCard {
  const forms = radicalForms(radical, word.simplified)
  return { radical, info, forms, usedIn: usedIn(word, radical, forms) }
}

/** The radical itself, then the other ways to write it. */
export function radicalForms({ simplified, pinyin, kangxi }: Word, current?: string): RadicalForm[] {
  return [{ char: simplified, pinyin, position: 'default' }, ...(kangxi?.variants ?? [])].map(
    ({ char, pinyin, position = 'form' }) => ({
      char,
      pinyin,
      position,
      count: countRadicalChars(simplified, char),
      isCurrent: char === current,
    }),
  )
}

function usedIn(word: Word, radical: Word, forms: RadicalForm[]): RadicalCard['usedIn'] {
  const total = countRadicalChars(radical.simplified, word.simplified)
  if (total === 0) return null
  const top = getUsedInEntries(radical.simplified, word.simplified, SHOWN_CHARACTERS + 1)
  const isRadical = ({ simplified }: RadicalChar) => simplified === radical.simplified
  // what the radical forms part of comes first; it only fills up the list
  const characters = [...top.filter((entry) => !isRadical(entry)), ...top.filter(isRadical)]
  const position = forms.find(({ isCurrent }) => isCurrent)?.position ?? word.position ?? 'form'
  return {
    form:
      position === 'default'
        ? `default form ${word.simplified}`
        : `${position} form ${word.simplified} of ${radical.simplified}`,
    total,
    characters: characters.slice(0, SHOWN_CHARACTERS),
  }
}
