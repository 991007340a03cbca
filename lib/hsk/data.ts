import { devWarn } from '@/lib/dev-log'
import {
  readGrammarFile,
  readRowsFile,
  readScenesFile,
  type HskGrammarItem,
  type HskRow,
  type HskRowsFile,
  type HskScene,
  type HskTask,
} from './data-files'
import { levelKey, writeListKey } from './levels'

/** Reads a data file when it is first needed. One that can't be read counts as empty from then on. */
function readOnce<Content>(name: string, read: () => Content, empty: Content): () => Content {
  let content: Content | undefined
  return () => {
    if (content) return content
    try {
      content = read()
    } catch (error) {
      devWarn(`${name} unreadable`, error)
      content = empty
    }
    return content
  }
}

const syllabus = readOnce<HskRowsFile>(
  'hsk-rows.json',
  () => {
    const { rows = [], chars = {}, write = {}, tasks = {} } = readRowsFile()
    return { rows: rows.filter((row) => row?.entry && row.level && row.baseLevel), chars, write, tasks }
  },
  { rows: [], chars: {}, write: {}, tasks: {} },
)
const scenes = readOnce('hsk-scenes.json', () => readScenesFile().scenes ?? {}, {})
const grammar = readOnce('hsk-grammar.json', () => readGrammarFile().grammar ?? {}, {})

/** The words that the syllabus lists twice. */
export const hskRows = (): readonly HskRow[] => syllabus().rows

/** The new characters of each level, by its key. */
export const hskNewCharacters = () => syllabus().chars

export const hskReadCharacters = (level: number): string[] => [...(syllabus().chars[levelKey(level)] ?? '')]

export const hskWriteCharacters = (level: number): string[] => [
  ...(syllabus().write[writeListKey(level)] ?? ''),
]

export const hskTasks = (level: number): HskTask[] => syllabus().tasks[levelKey(level)] ?? []

/** The scene of the task with this index. */
export const hskScene = (level: number, index: number): HskScene | null =>
  scenes()[levelKey(level)]?.[index] ?? null

export const hskGrammar = (level: number): HskGrammarItem[] => grammar()[levelKey(level)] ?? []

let secondListings: Map<string, HskRow> | undefined

/** The listing of a word in a second, higher level. */
export function hskSecondLevel(entryId: string): HskRow | null {
  secondListings ??= new Map(
    hskRows()
      .filter((row) => row.level !== row.baseLevel)
      .map((row) => [row.entry, row]),
  )
  return secondListings.get(entryId) ?? null
}
