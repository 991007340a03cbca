import type { BuiltEntry, CompactToken } from '../dictionary/compact-entry'
import { cutText, setWordApart, type Headword } from './cut'
import type { Lexicon } from './lexicon'
import { readMarks, type Piece } from './marks'
import { capitalised, readingInContext } from './readings'

/** A Chinese sentence as words with their readings; each headword stands as a word of its own. */
export function annotateSentence(text: string, lexicon: Lexicon, headwords: Headword[] = []): CompactToken[] {
  const pieces = readMarks(text)
  for (const headword of [...headwords].sort((a, b) => b.text.length - a.text.length)) {
    setWordApart(headword, pieces, lexicon)
  }
  return capitalise(addReadings(pieces.flatMap(splitSigns), lexicon))
}

/**
 * An English text with Chinese words in it. What the dictionary has as a word stays whole there, even where a
 * sentence would be cut (热干面). Where the text names its headword, that is read as the entry says.
 */
export function annotateNote(
  text: string,
  lexicon: Lexicon,
  { simplified, pinyin }: BuiltEntry,
): CompactToken[] {
  const isWord = (chinese: string) => {
    const [entry] = lexicon.entries(chinese)
    return entry !== undefined && entry.type !== 'phrase'
  }
  const pieces = readMarks(text).map((piece): Piece => {
    if (piece.text === simplified) return { kind: 'word', text: simplified, reading: piece.reading ?? pinyin }
    return piece.kind === 'chinese' && isWord(piece.text) ? { kind: 'word', text: piece.text } : piece
  })
  return addReadings(pieces, lexicon)
}

/** Numbers and Latin text, repeated signs, other signs. */
const SIGNS = /[\p{Script=Latin}\d]+(?:[ .:%'-]+[\p{Script=Latin}\d]+)*%?|([^])\1*/gu

/** Sets punctuation marks apart: the pinyin line has its own for each. */
const splitSigns = (piece: Piece): Piece[] =>
  piece.kind === 'other' ? piece.text.match(SIGNS)!.map((text) => ({ kind: 'other', text })) : [piece]

function addReadings(pieces: Piece[], lexicon: Lexicon): CompactToken[] {
  const words = pieces.flatMap((piece) =>
    piece.kind === 'chinese'
      ? cutText(piece.text, lexicon).words.map((text): Piece => ({ kind: 'word', text }))
      : [piece],
  )
  const tokens: CompactToken[] = []
  let clause = ''
  for (const [index, { kind, text, reading }] of words.entries()) {
    if (kind === 'other') {
      tokens.push([text])
      clause = ''
      continue
    }
    const [before = '', beforePinyin = ''] = clause ? tokens.at(-1)! : []
    const after = words[index + 1]?.kind === 'word' ? words[index + 1]!.text : ''
    const pinyin = reading ?? readingInContext({ before, beforePinyin, word: text, after, clause }, lexicon)
    if (!pinyin) throw new Error(`no reading for ${text}`)
    if (reading && !mayBeRead(text, reading, lexicon)) throw new Error(`${text} isn't read ${reading}`)
    tokens.push([text, pinyin])
    clause += text
  }
  return tokens
}

/** A reading that an author gives must be one of the dictionary's, but for names and words that it lacks. */
function mayBeRead(text: string, reading: string, lexicon: Lexicon): boolean {
  const entries = lexicon.entries(text)
  return entries.length === 0 || /^\p{Lu}/u.test(reading) || entries.some(({ pinyin }) => pinyin === reading)
}

/** Begins each sentence and each title with a capital, as pinyin does. */
function capitalise(tokens: CompactToken[]): CompactToken[] {
  let isStart = true
  return tokens.map(([text, pinyin], index) => {
    if (!pinyin) {
      const opensSpeech = text === '“' && tokens[index - 1]?.[0] === '：'
      isStart = opensSpeech || /^[。！？…《]/.test(text) || (isStart && /^[“”‘’（]/.test(text))
      return [text]
    }
    const written = isStart ? capitalised(pinyin) : pinyin
    isStart = false
    return [text, written]
  })
}
