import type { BuiltEntry } from './compact-entry'
import { partsOfWord, type Part } from './part-meanings'
import { withoutToneMarks } from './pinyin'

/** The shortest useful form of an entry's meaning, for a card beside its character. */
export function cardMeaning({ definitions }: BuiltEntry): string {
  const isUseful = (sense: string, i: number) =>
    !/^classifier|measure word/.test(sense) && (i === 0 || !/^surname /.test(sense))
  const sense = definitions.find(isUseful) ?? definitions[0]!
  return sense
    .replace(/^\(([^()]*)\)$/, '$1')
    .replace(/ \([^()]*\)/g, '')
    .replace(/,? \p{Script=Han}.*$/u, '')
    .split(/[;,] /)[0]!
}

/** The characters of a word, each as it is read in this word; in rare words the app shows them bare. */
export function explainCharacters(
  entry: BuiltEntry,
  words: Map<string, BuiltEntry[]>,
  explain: (part: Part, word: string) => string | undefined,
): BuiltEntry['breakdown'] {
  const parts = partsOfWord(entry, words)
  if (parts.length < 2 || !entry.frequency) return undefined
  const isName = /^\p{Lu}/u.test(entry.pinyin)
  const characters = parts.flatMap((part) => {
    const reading = findReading(words.get(part.simplified) ?? [], part.pinyin)
    const meaning =
      (part === parts[0] && surnameOf(entry, part.pinyin)) ||
      (explain(part, entry.simplified) ?? (reading && meaningWithin(entry, reading)))
    const isInName = isName && reading?.pinyin.toLowerCase() === part.pinyin
    return meaning ? [{ zh: part.simplified, pinyin: isInName ? reading.pinyin : part.pinyin, meaning }] : []
  })
  return characters.length === parts.length ? { characters } : undefined
}

/** The surname in a person's full name, which has the years of a life: 毛 in 毛泽东 isn't "hair". 后汉 is a dynasty. */
function surnameOf({ simplified, pinyin, definitions }: BuiltEntry, syllable: string): string | undefined {
  const [surname, ...given] = withoutToneMarks(pinyin).split(' ')
  const isPerson =
    /^(?![前后东西南北]).{1,2}[^宗帝祖世王皇]$/u.test(simplified) &&
    /\([^()]*\d{3}[^()]*\)$/.test(definitions[1] ?? '')
  const isFullName = given.length === 1 && surname!.toLowerCase() === withoutToneMarks(syllable).toLowerCase()
  return isPerson && isFullName ? `surname ${surname}` : undefined
}

/** A character that means nothing alone, as 馄 in 馄饨, stands for the whole word. */
const meaningWithin = (word: BuiltEntry, part: BuiltEntry) =>
  cardMeaning(part.definitions[0]!.startsWith('used in') ? word : part)

/** The reading with this sound, else one that differs in its tone only, as neutral tones do. */
const findReading = (readings: BuiltEntry[], syllable: string) =>
  readings.find(({ pinyin }) => pinyin.toLowerCase() === syllable) ??
  readings.find(({ pinyin }) => withoutToneMarks(pinyin).toLowerCase() === withoutToneMarks(syllable))
