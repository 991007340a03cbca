import { readdirSync } from 'node:fs'
import { packageFile, readText } from './files'

export interface StrokeDrawing {
  strokes: string[]
  medians: [number, number][][]
  /** Which strokes draw the radical; absent where the source doesn't know. */
  radStrokes?: number[]
}

/** How characters are written, stroke by stroke, in the order of their code points. */
export function readStrokes(): Map<string, StrokeDrawing> {
  const folder = packageFile('hanzi-writer-data/')
  const characters = readdirSync(folder)
    .filter((name) => /^.\.json$/u.test(name))
    .map((name) => [...name][0]!)
    .sort()
  return new Map(
    characters.map((char) => [char, JSON.parse(readText(new URL(`${char}.json`, folder))) as StrokeDrawing]),
  )
}
