import { readdirSync, readFileSync } from 'node:fs'

export const packageFile = (path: string) => new URL(`../../../node_modules/${path}`, import.meta.url)
export const contentFile = (path: string) => new URL(`../../../content/${path}`, import.meta.url)

/** The names of a folder's files in order, without what a file manager leaves there. */
export const contentFiles = (folder: string): string[] =>
  readdirSync(contentFile(folder))
    .filter((name) => !name.startsWith('.'))
    .sort()

export const readContent = (file: URL) => readFileSync(file, 'utf8')

/** The rows of a tab-separated file without its heading. */
export const readTable = (file: URL) =>
  readContent(file)
    .trimEnd()
    .split('\n')
    .slice(1)
    .map((line) => line.split('\t'))

/** The lines of one of the lists in content/ without its comments. */
export const readLines = (path: string) =>
  readContent(contentFile(path))
    .split('\n')
    .filter((line) => line && !line.startsWith('#'))
