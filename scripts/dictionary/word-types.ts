import type { Reading } from './merge'

/** What the syllabus calls the parts of speech. */
const SYLLABUS_TYPES: Record<string, string> = {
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

/** What the tags of the written corpus stand for; its nouns are not reliable and are left out. */
const CORPUS_TYPES: [RegExp, string][] = [
  [/^a/, 'adjective'],
  [/^d/, 'adverb'],
  [/^r/, 'pronoun'],
  [/^c/, 'conjunction'],
  [/^p/, 'preposition'],
  [/^e/, 'interjection'],
  [/^o/, 'sound word'],
  [/^v/, 'verb'],
]

const FIXED_PHRASE = /\((?:idiom|saying|proverb|set phrase|expr\.|set expression)/i
const QUOTATION = /\bquotation\b|\(line from|\bquote from\b/i
const CLASSIFIER = /\b(?:classifier|measure word)\b/i

export function wordType(reading: Reading, partsOfSpeech: string[], corpusTag = ''): string {
  const { simplified, senses, sourceSenses, isName } = reading
  const length = [...simplified].length
  if (partsOfSpeech.length > 0) return syllabusType(partsOfSpeech)
  if (isName) return 'proper noun'
  if (sourceSenses.some((sense) => QUOTATION.test(sense))) return 'quotation'
  if (length >= 4 && sourceSenses.some((sense) => FIXED_PHRASE.test(sense)))
    return length === 4 ? 'idiom' : 'phrase'
  if (length === 4 && /^[il]/.test(corpusTag) && !/^n/.test(corpusTag)) return 'idiom'
  if (length >= 6 && /[，,]/.test(simplified)) return 'phrase'
  if (CLASSIFIER.test(senses[0]!)) return 'measure word'
  if (/^to (?!be\b)/.test(senses[0]!)) return 'verb'
  if (/^to be\b/.test(senses[0]!)) return /^a/.test(corpusTag) ? 'adjective' : 'verb'
  return CORPUS_TYPES.find(([tag]) => tag.test(corpusTag))?.[1] ?? 'noun'
}

/** The first two kinds, the main one first: "verb/noun". A measure word is nothing else, so that lists find it. */
function syllabusType(partsOfSpeech: string[]): string {
  const types = [...new Set(partsOfSpeech.map((part) => SYLLABUS_TYPES[part]!))]
  return types[0] === 'measure word' ? types[0] : types.slice(0, 2).join('/')
}
