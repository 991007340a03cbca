import type { CompactEntry } from './compact-entry'
import { stripTones } from './pinyin'

/** The shortest useful form of an entry's meaning, for a card beside its character. */
export function shortMeaning({ definitions }: CompactEntry): string {
  const sense = definitions.find((each) => !/^classifier|measure word/.test(each)) ?? definitions[0]!
  return sense
    .replace(/ \([^()]*\)/g, '')
    .replace(/,? \p{Script=Han}.*$/u, '')
    .split(/[;,] /)[0]!
}

/** The characters of a word, each as it is read in this word; in rare words the app shows them bare. */
export function breakDown(
  entry: CompactEntry,
  syllables: string[],
  words: Map<string, CompactEntry[]>,
): CompactEntry['breakdown'] {
  const chars = [...entry.simplified]
  if (chars.length < 2 || chars.length !== syllables.length || !entry.frequency) return undefined
  const characters = chars.flatMap((zh, i) => {
    const reading = findReading(words.get(zh) ?? [], syllables[i]!.toLowerCase())
    return reading ? [{ zh, pinyin: reading.pinyin, meaning: shortMeaning(reading) }] : []
  })
  return characters.length === chars.length ? { characters } : undefined
}

/** The reading with this sound, else one that differs in its tone only, as neutral tones do. */
const findReading = (readings: CompactEntry[], syllable: string) =>
  readings.find(({ pinyin }) => pinyin.toLowerCase() === syllable) ??
  readings.find(({ pinyin }) => stripTones(pinyin).toLowerCase() === stripTones(syllable))
