import { readdirSync } from 'node:fs'
import { packageFile, readLines, readContent } from './files'

export interface StrokePaths {
  strokes: string[]
  medians: [number, number][][]
  /** Which strokes draw the radical; absent where the source doesn't know. */
  radStrokes?: number[]
}

/** How characters are written, stroke by stroke, in the order of their code points. */
export function readStrokes(): Map<string, StrokePaths> {
  const folder = packageFile('hanzi-writer-data/')
  const characters = readdirSync(folder)
    .filter((name) => /^.\.json$/u.test(name))
    .map((name) => [...name][0]!)
    .sort()
  const drawings = new Map(
    characters.map((char) => [char, JSON.parse(readContent(new URL(`${char}.json`, folder))) as StrokePaths]),
  )
  for (const line of readLines('dictionary/radical-strokes.txt')) {
    const [char, first, last] = line.split(' ')
    const strokes = drawings.get(char!)!.strokes.map((_, i) => i)
    drawings.get(char!)!.radStrokes = strokes.slice(Number(first) - 1, Number(last))
  }
  return drawings
}
