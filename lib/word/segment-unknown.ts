import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupReadingByPinyinLight, lookupWordLight } from '@/lib/dictionary/lookup'
import { cachedLookup, isHanCharacter, segmentDP } from './segment-dp'
import { allWordsCapped, isMultiWordName, pinyinWords, readingKey, splitSyllables } from './syllables'
import type { FindReading, FindWord } from './tap-target'

/** A piece of a text that the dictionary lacks. */
export interface WordSegment {
  text: string
  entry: SearchResult | null
  pinyinHint?: string
  /** Not Chinese: a name dot, a letter, a digit. */
  separator?: true
  /** Why it stands there, in place of the entry's definitions. */
  meaning?: string
}

// prettier-ignore
const ORG_SUFFIXES = new Set([
  '金融', '主义', '公司', '集团', '银行', '大学', '学院', '医院', '酒店', '航空', '证券', '基金', '协会', '联盟', '乐队', '组合',
  '电视台', '科技', '网络', '传媒', '影业', '唱片', '出版社', '书店', '餐厅', '广场', '公园', '车站', '机场', '铁路', '地铁',
])
const LONGEST_SUFFIX = 4

// prettier-ignore
const COMPOUND_SURNAMES = new Set([
  '司马', '欧阳', '诸葛', '上官', '皇甫', '慕容', '令狐', '公孙', '夏侯', '长孙', '宇文', '尉迟',
  '端木', '西门', '司徒', '司空', '南宫', '独孤', '轩辕', '呼延', '钟离', '万俟', '澹台', '拓跋',
])

/** Below this share of ordinary words, a text whose reading has capitals throughout is a name. */
const MOSTLY_WORDS = 0.6

/**
 * Splits a text that the dictionary lacks into what it has. Capitals in the reading tell names, which are taken
 * apart into surname, characters and an ending such as 公司.
 */
export function segmentUnknown(
  text: string,
  pinyin?: string | null,
  findWord: FindWord = lookupWordLight,
  findReading: FindReading = lookupReadingByPinyinLight,
): { segments: WordSegment[]; nameHint: boolean } {
  const cache = new Map<string, SearchResult | null>()
  const find = cachedLookup(findWord, cache)
  const characters = Array.from(text)
  const hanCount = characters.filter(isHanCharacter).length

  const read = (text: string, syllables: string[]) => {
    const reading = syllables.join('')
    const readings = reading ? new Set([reading, reading.toLowerCase()]) : []
    for (const reading of readings) {
      const entry = findReading(text, reading)
      if (entry) return entry
    }
    return find(text)
  }

  // One syllable for each Chinese character, or none at all
  const syllables = splitSyllables(pinyin) ?? []
  const aligned = syllables.length === hanCount
  const nextSyllables = (text: string) =>
    aligned ? syllables.splice(0, Array.from(text).filter(isHanCharacter).length) : []

  const character = (text: string): WordSegment => {
    if (!isHanCharacter(text)) return { text, entry: null, separator: true }
    const [syllable] = nextSyllables(text)
    const entry = read(text, syllable ? [syllable] : [])
    return { text, entry, ...(!entry && syllable && { pinyinHint: syllable }) }
  }
  const word = (text: string): WordSegment => ({ text, entry: read(text, nextSyllables(text)) })

  // Transcribed foreign names have dots between their parts
  if (/[·・]/.test(text)) {
    const dot: WordSegment = { text: '·', entry: null, separator: true }
    const segments = characters.map((one) => (/[·・]/.test(one) ? dot : character(one)))
    return { segments, nameHint: true }
  }

  const isName = isMultiWordName(pinyin)
  const firstWord = (isName && splitSyllables(pinyinWords(pinyin)[0])) || []
  const compound = characters.slice(0, 2).join('')
  const hasCompound = firstWord.length === 2 && COMPOUND_SURNAMES.has(compound)
  const hasSingle = firstWord.length === 1 && isHanCharacter(characters[0]!)
  const hasSurname =
    (hasCompound && characters.length > 2) ||
    (hasSingle && characters.length > 1 && !!surnameSense(read(characters[0]!, firstWord), firstWord))

  if (!hasSurname) {
    const { words, lowercaseCoverage } = segmentDP(text, findWord, cache)
    if (!allWordsCapped(pinyin) || lowercaseCoverage >= MOSTLY_WORDS) {
      const segments = words.map((text) => (Array.from(text).length === 1 ? character(text) : word(text)))
      return { segments, nameHint: false }
    }
  }

  const ending = orgSuffix(characters, find)
  const head = characters.slice(0, characters.length - ending.length)
  const segments: WordSegment[] = []
  if (aligned && hasSingle && head.length > 1) {
    const surname = character(head.shift()!)
    segments.push(withMeaning(surname, surnameSense(surname.entry, firstWord)))
  } else if (aligned && hasCompound && head.length > 2) {
    const entry = read(compound, firstWord)
    const meaning = surnameSense(entry, firstWord)
    if (meaning) {
      segments.push({ text: compound, entry, meaning })
      nextSyllables(compound)
      head.splice(0, 2)
    }
  }
  segments.push(...head.map(character))
  if (ending) segments.push(word(ending))
  return { segments, nameHint: hasSurname || !!ending || hanCount > 2 }
}

/** The same for a phrase whose parts are known. */
export function segmentPhrase(
  parts: { text: string; pinyin?: string }[],
  findWord: FindWord = lookupWordLight,
  findReading: FindReading = lookupReadingByPinyinLight,
): WordSegment[] {
  return parts.flatMap(({ text, pinyin }) => {
    const entry = pinyin ? findReading(text, pinyin) : findWord(text)
    return entry
      ? [{ text, entry, ...(pinyin && { pinyinHint: pinyin }) }]
      : segmentUnknown(text, pinyin, findWord, findReading).segments
  })
}

/** The definition that makes an entry a surname, when it is read as these syllables. */
export function surnameSense(entry: SearchResult | null, syllables: string[]): string | undefined {
  if (!entry?.pinyin || syllables.length === 0) return undefined
  if (readingKey(entry.pinyin) !== readingKey(syllables.join(''))) return undefined
  return entry.definitions.find((definition) => /surname/i.test(definition))
}

const withMeaning = (segment: WordSegment, meaning: string | undefined): WordSegment =>
  meaning ? { ...segment, meaning } : segment

/** The ending that marks an organisation or a place, or nothing. */
function orgSuffix(characters: string[], find: FindWord): string {
  for (let length = Math.min(LONGEST_SUFFIX, characters.length - 1); length > 1; length--) {
    const ending = characters.slice(-length).join('')
    if (ORG_SUFFIXES.has(ending) && find(ending)) return ending
  }
  return ''
}
