import { contentFile, readLines, readTable } from './files'

/** One listing of a word in the HSK syllabus; a word may be listed more than once. */
export interface SyllabusWord {
  number: number
  level: number
  word: string
  /** As printed, but for misprints: syllables joined, with the tone changes of 不 and 一. */
  pinyin: string
  /** Chinese names of the parts of speech, the main ones first: "动", "名". */
  partsOfSpeech: string[]
  /** Further parts of speech that the syllabus teaches at a higher level. */
  later: { level: number; partsOfSpeech: string[] }[]
}

export interface SyllabusCharacter {
  character: string
  readLevel: number
  /** 1 stands for levels 1 and 2, which share one list, and 7 for levels 7 to 9. */
  writeLevel?: number
}

/** Readings that a dictionary gives otherwise, by word and printed pinyin. */
const readCorrections = () =>
  new Map(
    readLines('hsk/corrected-readings.txt').map((line): [string, string] => {
      const [word, printed, corrected] = line.split(' | ')
      return [`${word} ${printed}`, corrected!]
    }),
  )

export function readSyllabusWords(): SyllabusWord[] {
  const corrections = readCorrections()
  return readTable(contentFile('hsk/words.tsv')).map(([number, level, word, pinyin, parts, laterLevels]) => ({
    number: Number(number),
    level: Number(level),
    word: word!,
    pinyin: corrections.get(`${word} ${pinyin}`) ?? pinyin!,
    partsOfSpeech: parts!
      .replace(/（.+?）/g, '')
      .split('、')
      .filter(Boolean),
    later: [...parts!.matchAll(/（(.+?)）/g)].map(([, bracketed], index) => ({
      level: Number(laterLevels!.split(',')[index]),
      partsOfSpeech: bracketed!.split('、'),
    })),
  }))
}

export function readSyllabusCharacters(): SyllabusCharacter[] {
  return readTable(contentFile('hsk/characters.tsv')).map(([character, readLevel, writeLevel]) => ({
    character: character!,
    readLevel: Number(readLevel),
    writeLevel: Number(writeLevel) || undefined,
  }))
}
