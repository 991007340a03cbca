import { tokenLevel, type LevelMaps } from '@/lib/hsk/levels'
import type { BuiltEntry, CompactToken } from '../dictionary/compact-entry'
import { withoutToneMarks } from '../dictionary/pinyin'
import { contentFiles } from '../dictionary/sources/files'
import { annotateSentence } from './annotate'
import type { Headword } from './cut'
import { readRecords } from './files'
import type { Lexicon } from './lexicon'
import type { Problems } from './problems'

/** Gives every headword in content/examples its sentences, in the order of the files. */
export function addExamples(lexicon: Lexicon, levels: LevelMaps, problems: Problems): void {
  for (const file of contentFiles('examples/')) {
    for (const { place, fields } of readRecords(`examples/${file}`)) {
      problems.at(place, () => {
        const [headwords = '', chinese = '', en = ''] = fields
        const ids = headwords.split(' ')
        const tk = annotateSentence(chinese, lexicon, ids.map(readHeadword))
        const example = { tk, en, ...rateSentence(tk, levels, lexicon) }
        for (const id of ids) (findSpoken(id, tk, lexicon).examples ??= []).push(example)
      })
    }
  }
}

/** "长-zhǎng" names a reading of a word. */
function readHeadword(id: string): Headword {
  const [text = '', reading] = id.split('-')
  return { text, reading }
}

/** The entry of a headword as it is read in a sentence. */
function findSpoken(id: string, tokens: CompactToken[], lexicon: Lexicon): BuiltEntry {
  const { text } = readHeadword(id)
  const readings = tokens.filter(([word]) => word === text).map(([, pinyin]) => pinyin!.toLowerCase())
  const entries = lexicon.entries(text)
  const entry =
    entries.find(({ pinyin }) => readings.includes(pinyin.toLowerCase())) ??
    entries.find(({ pinyin }) => readings.includes(withoutToneMarks(pinyin)))
  if (!entry) throw new Error(`the dictionary has no ${text} read ${readings.join(' or ')}`)
  return entry
}

/** The level of a sentence and the word that gives it; nothing when a word but a name is outside the syllabus. */
function rateSentence(tokens: CompactToken[], levels: LevelMaps, lexicon: Lexicon) {
  const isName = (text: string) => lexicon.entries(text).every(({ pinyin }) => /^\p{Lu}/u.test(pinyin))
  const words = tokens
    .map(([text]) => ({ text, level: tokenLevel(text, levels) }))
    .filter(({ text, level }) => level < Infinity || !isName(text))
  const level = Math.max(...words.map((word) => word.level))
  if (level === Infinity) return {}
  return { level, ...(level > 1 && { levelWord: words.find((word) => word.level === level)!.text }) }
}
