import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { buildLevelMaps } from '@/lib/hsk/levels'
import type { CompactEntry } from '../dictionary/compact-entry'
import { addExamples } from './examples'
import { readYaml } from './files'
import { buildGrammar } from './grammar'
import { createLexicon } from './lexicon'
import { collectProblems } from './problems'
import { buildScenes } from './scenes'
import { checkLevels, listCharacters, listRepeatedWords } from './syllabus'
import { addTips } from './tips'

/** The contents of the HSK data files by their names. */
export type HskFiles = Record<'hsk-rows' | 'hsk-scenes' | 'hsk-grammar', object>

/** Brings our own texts into the app's data: examples and tips into their entries, the rest into files of its own. */
export function addTexts(entries: CompactEntry[]): HskFiles {
  const { whole, apart } = readYaml<Record<'whole' | 'apart', string>>('words.yaml')
  const lexicon = createLexicon(entries, {
    whole: new Set(whole.split(' ')),
    apart: new Set(apart.split(' ')),
  })
  const problems = collectProblems()
  const characters = listCharacters(lexicon)
  const levels = buildLevelMaps(
    entries.map(({ simplified, hsk = 0 }) => [simplified, hsk]),
    characters.chars,
  )
  addExamples(lexicon, levels, problems)
  addTips(lexicon, problems)
  const rows = listRepeatedWords(lexicon, problems)
  checkLevels(entries, rows, problems)
  const { tasks, scenes } = buildScenes(lexicon, problems)
  const grammar = buildGrammar(lexicon, problems)
  problems.throwIfAny()
  return { 'hsk-rows': { rows, ...characters, tasks }, 'hsk-scenes': { scenes }, 'hsk-grammar': { grammar } }
}

/** Writes the files beside the dictionary that they were made with. */
export function writeHskFiles(folder: string, files: HskFiles, dictVersion: string): void {
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(folder, `${name}.json`), JSON.stringify({ formatVersion: 1, dictVersion, ...content }))
  }
}
