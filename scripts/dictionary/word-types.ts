import type { Reading } from './merge'
import { readLines } from './sources/files'
import type { SyllabusWord } from './sources/syllabus'

/** What the syllabus calls the parts of speech. */
export const SYLLABUS_TYPES: Record<string, string> = {
  名: 'noun',
  动: 'verb',
  形: 'adjective',
  副: 'adverb',
  量: 'measure word',
  代: 'pronoun',
  数: 'number',
  数量: 'number',
  介: 'preposition',
  连: 'conjunction',
  助: 'particle',
  叹: 'interjection',
  拟声: 'sound word',
  前缀: 'prefix',
  后缀: 'suffix',
}

/** What the tags of the corpus stand for; it calls too much a noun to be believed there. */
const CORPUS_TYPES: [RegExp, string][] = [
  [/^a/, 'adjective'],
  [/^d/, 'adverb'],
  [/^r/, 'pronoun'],
  [/^c/, 'conjunction'],
  [/^p/, 'preposition'],
  [/^e/, 'interjection'],
  [/^o/, 'sound word'],
]

/** Words that the corpus knows as no nouns, whatever their English looks like. */
const UNCLEAR = /^[vzilm]/

const NUMBER = /^[一二三四五六七八九十百千万亿]{2,}$/
const FIXED_PHRASE = /\((?:idiom|saying|proverb|set phrase|set expression)/i
/** Not the words for quoting, nor those for the price of something. */
const QUOTATION = /\((?:quotation|quote|line) from\b/i
const LANGUAGE = /[语文字]$/

/** The type of each word in our own list, for those that neither their English nor the corpus places. */
export function readWordTypes(): Map<string, string> {
  return new Map(
    readLines('dictionary/word-types.txt').flatMap((line) => {
      const [type, words] = line.split(': ')
      return words!.split(' ').map((word): [string, string] => [word, type!])
    }),
  )
}

export type SenseTypes = Map<string, string>

/** Learns which English senses are adjectives and the like: from the corpus first, then the syllabus corrects it. */
export function learnSenseTypes(
  readings: Reading[],
  listed: Map<Reading, SyllabusWord[]>,
  tagOf: (word: string) => string,
): SenseTypes {
  const adjectives = new Map<string, number>()
  for (const { simplified, senses } of readings) {
    const vote = { a: 1, n: -1 }[tagOf(simplified)[0]!]
    if (vote)
      for (const sense of splitSense(senses[0]!)) adjectives.set(sense, (adjectives.get(sense) ?? 0) + vote)
  }
  const types: SenseTypes = new Map()
  for (const [sense, votes] of adjectives) if (votes > 0) types.set(sense, 'adjective')
  for (const [{ senses }, listings] of listed) {
    const partsOfSpeech = listings.flatMap((listing) => listing.partsOfSpeech)
    if (partsOfSpeech.length !== 1 || !/[名动形副]/.test(partsOfSpeech[0]!)) continue
    for (const sense of splitSense(senses[0]!)) types.set(sense, SYLLABUS_TYPES[partsOfSpeech[0]!]!)
  }
  return types
}

const splitSense = (sense: string) => sense.replace(/ \([^()]*\)/g, '').split(/[;,] /)

export function wordType(
  reading: Reading,
  listings: SyllabusWord[],
  corpusTag: string,
  senseTypes: SenseTypes,
): string | undefined {
  const { simplified, senses, sourceSenses, isName } = reading
  const length = [...simplified].length
  const partsOfSpeech = listings.flatMap((listing) => listing.partsOfSpeech)
  const isPrintedAsName = !listings[0] || /^\p{Lu}/u.test(listings[0].pinyin)
  const isSaying = length >= 4 && sourceSenses.some((sense) => FIXED_PHRASE.test(sense))
  if (isName && isPrintedAsName && !isSaying && !LANGUAGE.test(simplified)) return 'proper noun'
  if (partsOfSpeech.length > 0) return syllabusType(partsOfSpeech)
  // the syllabus gives idioms no part of speech and writes them without a blank
  if (listings[0] && length === 4 && !listings[0].pinyin.includes(' ') && !/^n/.test(corpusTag))
    return 'idiom'
  if (senses[0]!.startsWith('used in')) return undefined
  if (sourceSenses.some((sense) => QUOTATION.test(sense))) return 'quotation'
  if (isSaying) return length === 4 ? 'idiom' : 'phrase'
  if (length >= 5 && sourceSenses.some((sense) => sense.startsWith('lit. '))) return 'phrase'
  if (length >= 6 && /[，,]/.test(simplified)) return 'phrase'
  if (corpusTag === 'i' && length === 4) return 'idiom'
  const type = typeOfSense(senses[0]!, senseTypes) ?? CORPUS_TYPES.find(([tag]) => tag.test(corpusTag))?.[1]
  if (type) return type
  if (NUMBER.test(simplified)) return 'number'
  if (listings.length > 0 && !corpusTag.startsWith('n')) return undefined
  const likely = UNCLEAR.test(corpusTag) ? typeOfUnclear(corpusTag, senses[0]!, length) : 'noun'
  const isAdverb = likely === 'noun' && ADVERBIALS.some((adverbial) => adverbial.test(senses[0]!))
  return isAdverb ? 'adverb' : likely
}

/** "generally speaking", "as easy as blowing off dust" */
const SPEAKS = /^(?:as|cannot|can't|generally|if|in|it|no|not|one|that|there|to|unable|why|without|won't) /i

/** Most words that the corpus calls verbs or phrases and whose English doesn't say "to" are nouns nevertheless. */
function typeOfUnclear(corpusTag: string, sense: string, length: number): string | undefined {
  // the corpus gives this tag to all characters that it doesn't know
  if (corpusTag === 'zg' && length === 1) return undefined
  if (/^zg?$/.test(corpusTag)) return 'adjective'
  if (length > 2 && SPEAKS.test(sense)) return 'phrase'
  return corpusTag.startsWith('v') && /^\w+ing\b/.test(sense) ? 'verb' : 'noun'
}

/** English for adverbs; "at home" and "in ancient times" are nouns in Chinese. */
const ADVERBIALS = [
  /^at (?:all times|present|one go|first (?:glance|sight))\b/,
  /^in (?:an? (?:flash|instant|split second|short while|low voice)|batches|other words|simple terms)\b/,
  /^(?:from (?:now on|\w+ to \w+)|for (?:years|generations|a long time)|one after (?:the other|another))\b/,
  /^(?:according to|as usual|day and night|not at all)\b/,
  /^\w{2,}(?:ous|ab|ib|ant|ent|ing|ed|ate|ite|ial|nal|ual|ive|ful|less)ly(?=$|;| \()/,
]

/** What an English sense shows of the word that it explains. */
function typeOfSense(sense: string, senseTypes: SenseTypes): string | undefined {
  if (/^(?:classifier|measure word)\b/.test(sense)) return 'measure word'
  if (/^(?:\([^()]*\) )?to (?!the |death)\w/.test(sense)) return 'verb'
  if (/^(?:a|an|the) /.test(sense)) return 'noun'
  const known = splitSense(sense)
    .map((part) => senseTypes.get(part))
    .find((type) => type !== undefined)
  return known ?? (/^\S+(?:ous|ful|less|able|ible)$/.test(splitSense(sense)[0]!) ? 'adjective' : undefined)
}

/** The first two kinds, the main one first: "verb/noun". A measure word always says so, for the list of them. */
const syllabusType = (partsOfSpeech: string[]) =>
  [...new Set(partsOfSpeech.map((part) => SYLLABUS_TYPES[part]!))]
    .filter((type, index) => index < 2 || type === 'measure word')
    .join('/')
