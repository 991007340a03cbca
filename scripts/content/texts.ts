import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { buildLevelMaps } from '@/lib/hsk/levels'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import type { BuiltEntry } from '../dictionary/compact-entry'
import { readPhrases } from '../dictionary/own-entries'
import { addExamples } from './examples'
import { readYaml } from './files'
import { buildGrammar } from './grammar'
import { createLexicon } from './lexicon'
import { addNotes } from './notes'
import { collectProblems } from './problems'
import { buildScenes } from './scenes'
import { checkLevels, listCharacters, listRepeatedWords } from './syllabus'
import { addTips } from './tips'
import { buildTopicLibraries } from './topics/libraries'
import { buildWordLists } from './word-lists'

/** The contents of the data files beside the dictionary, by their names. */
export type TextFiles = Record<
  'hsk-rows' | 'hsk-scenes' | 'hsk-grammar' | 'word-lists' | TopicLibraryName,
  object
>

/** Brings our own texts into the app's data: examples and tips into their entries, the rest into files of its own. */
export function addTexts(entries: BuiltEntry[]): TextFiles {
  const { whole, apart } = readYaml<Record<'whole' | 'apart', string>>('words.yaml')
  const phrases = readPhrases().filter(({ type }) => type === 'phrase')
  const lexicon = createLexicon(entries, {
    whole: new Set(whole.split(' ')),
    apart: new Set([...apart.split(' '), ...phrases.map(({ simplified }) => simplified)]),
  })
  const problems = collectProblems()
  const characters = listCharacters(lexicon)
  const levels = buildLevelMaps(
    entries.map(({ simplified, hsk = 0 }) => [simplified, hsk]),
    characters.chars,
  )
  addExamples(lexicon, levels, problems)
  addTips(lexicon, problems)
  addNotes(lexicon, problems)
  const rows = listRepeatedWords(lexicon, problems)
  checkLevels(entries, rows, problems)
  const { tasks, scenes } = buildScenes(lexicon, problems)
  const grammar = buildGrammar(lexicon, problems)
  const lists = buildWordLists(readYaml('word-lists.yaml'), lexicon, problems)
  const topicLibraries = buildTopicLibraries(lexicon, problems)
  problems.throwIfAny()
  return {
    'hsk-rows': { rows, ...characters, tasks },
    'hsk-scenes': { scenes },
    'hsk-grammar': { grammar },
    'word-lists': { lists },
    ...topicLibraries,
  }
}

/** Writes the files beside the dictionary that they were made with. */
export function writeTextFiles(folder: string, files: TextFiles, dictVersion: string): void {
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(folder, `${name}.json`), JSON.stringify({ formatVersion: 1, dictVersion, ...content }))
  }
}
