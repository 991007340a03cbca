import type { SceneToken } from './scenes'

// What the syllabus has beside the levels of the dictionary's words. The content of a level stands under its
// number as text, see `levelKey` and `writeListKey`.

export interface HskRowsFile {
  rows: HskRow[]
  /** The new characters of each level, as one text. */
  chars: Record<string, string>
  /** The characters to write by hand. */
  write: Record<string, string>
  tasks: Record<string, HskTask[]>
}

/**
 * One of the words that the syllabus lists twice: the dictionary has the level of the first listing, this is the
 * second one.
 */
export interface HskRow {
  entry: string
  level: number
  /** Parts of speech as the syllabus writes them: 名, 动 … */
  pos: string[]
  defs: string[]
  baseLevel: number
  basePos: string[]
  /** Given when both listings are in one level. */
  baseDefs?: string[]
}

/** Something that a learner of the level can do. */
export interface HskTask {
  icon: string
  title: string
  examples: string
}

/** Shows the task with the same index: a dialogue, and often something to read. */
export interface HskScene {
  setting: string
  cando: { skill: 'understand' | 'ask' | 'talk' | 'read' | 'write'; can: string }[]
  lines: { you: boolean; tk: SceneToken[]; en: string }[]
  read?: { label: string; tk: SceneToken[]; en: string }
}

export interface HskGrammarItem {
  title: string
  syl?: string
  pattern: string
  explain: string
  examples: { tk: SceneToken[]; en: string; note?: string }[]
}

// The bundle holds each file as a module of its own, which is evaluated when it is first required
export const readRowsFile = (): Partial<HskRowsFile> => require('@/assets/data/hsk-rows.json')
export const readScenesFile = (): { scenes?: Record<string, HskScene[]> } =>
  require('@/assets/data/hsk-scenes.json')
export const readGrammarFile = (): { grammar?: Record<string, HskGrammarItem[]> } =>
  require('@/assets/data/hsk-grammar.json')
