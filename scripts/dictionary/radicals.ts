import type { BuiltEntry } from './compact-entry'
import type { StrokePaths } from './sources/strokes'
import { readLines } from './sources/files'

export interface Radical {
  number: number
  char: string
  pinyin: string
  name: string
  forms: { char: string; position: string }[]
}

/** The radical and the shapes that it takes in other characters. */
export const formsOf = (radical: Radical) => [radical.char, ...radical.forms.map((form) => form.char)]

/** The 214 Kangxi radicals in their order. */
export function readRadicals(): Radical[] {
  return readLines('dictionary/radicals.txt').map((line) => {
    const [description, forms = ''] = line.split(' | ')
    const [number, char, pinyin, ...name] = description!.split(' ')
    return {
      number: Number(number),
      char: char!,
      pinyin: pinyin!,
      name: name.join(' '),
      forms: forms
        .split(', ')
        .filter(Boolean)
        .map((form) => ({ char: [...form][0]!, position: form.slice([...form][0]!.length + 1) })),
    }
  })
}

/** Marks the entries of radicals and their forms as such, and makes those that no dictionary row has. */
export function radicalEntries(
  radicals: Radical[],
  entries: BuiltEntry[],
  drawings: Map<string, StrokePaths>,
  isTaught: (char: string) => boolean,
): BuiltEntry[] {
  const main = new Map(entries.filter(({ id }) => !id).map((entry) => [entry.simplified, entry]))
  const added: BuiltEntry[] = []
  const entryOf = (char: string, pinyin: string) => {
    const found = main.get(char)
    if (found) return found
    const entry: BuiltEntry = { simplified: char, traditional: char, pinyin, definitions: [] }
    added.push(entry)
    main.set(char, entry)
    return entry
  }
  for (const { number, char, pinyin, name, forms } of radicals) {
    const entry = entryOf(char, pinyin)
    if (!isTaught(entry.simplified)) {
      entry.type = 'kangxi_radical'
      const surnames = entry.definitions.filter((sense) => sense.startsWith('surname '))
      entry.definitions = [`“${name}” radical in Chinese characters`, ...surnames]
    }
    entry.kangxi = {
      number,
      name,
      strokes: drawings.get(char)!.strokes.length,
      variants: forms.map((form) => ({ ...form, pinyin })),
    }
  }
  for (const { char, pinyin, name, forms } of radicals) {
    for (const form of forms) {
      const entry = entryOf(form.char, pinyin)
      if (entry.kangxi) continue
      if (!isTaught(entry.simplified)) {
        entry.type = 'radical_variant'
        entry.definitions = [`form of ${char} ${pinyin} (“${name}” radical) in other characters`]
      }
      entry.parent ??= char
      entry.position ??= form.position
    }
  }
  return added
}
