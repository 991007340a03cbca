import type { Word } from '@/lib/dictionary/entry'
import { lookupRadicalInfo } from '@/lib/dictionary/lookup'
import { countRadicalChars } from '@/lib/dictionary/radicals'
import { radicalForms, type RadicalForm } from '@/lib/word/radical-cards'

/** What can be chosen on the page of a radical: all its characters, or those with one of its forms. */
export interface RadicalChoice {
  /** Missing for all. */
  form?: string
  position?: string
  count: number
  description: string
}

export interface RadicalPage {
  title: string
  number?: number
  /** All characters come first. */
  choices: RadicalChoice[]
}

export function radicalPage(char: string): RadicalPage {
  const radical = lookupRadicalInfo(char)
  const count = countRadicalChars(char)
  const { kangxi: info } = radical ?? {}
  if (!radical || !info) return { title: char, choices: [{ count, description: '' }] }
  const { name, number } = info
  const all = `${characters(count)} using the ${name} radical (${char}, ${radical.pinyin}). Kangxi #${number}.`
  return {
    title: name ? `${char} ${name}` : char,
    number,
    choices: [
      { count, description: all },
      ...radicalForms(radical).map((form) => ({
        form: form.char,
        position: form.position,
        count: form.count,
        description: describeForm(char, radical, form),
      })),
    ],
  }
}

const characters = (count: number) => `${count.toLocaleString()} characters`

function describeForm(char: string, { pinyin, kangxi }: Word, form: RadicalForm): string {
  const { name, number } = kangxi!
  return form.position === 'default'
    ? `${characters(form.count)} written with the default form ${char}, the ${name} radical (Kangxi #${number}, ${pinyin}).`
    : `${characters(form.count)} using ${form.char}, the ${form.position.toLowerCase()} form of the ${name} radical ` +
        `(Kangxi #${number}, canonical ${char}, ${pinyin}).`
}
