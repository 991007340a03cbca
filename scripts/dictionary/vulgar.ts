import type { Reading } from './merge'
import { readLines } from './sources/files'

export const readVulgarWords = () =>
  new Set(readLines('dictionary/vulgar.txt').flatMap((line) => line.split(' ')))

const OFFENSIVE =
  /\((?:[^()]*\b(?:vulgar|taboo|obscene|highly offensive)\b[^()]*)\)|\b(?:fuck|fucking|cunt|motherfucker)\b/i

/** An entry is vulgar when its first meaning is; an everyday word may have a vulgar meaning among others. */
export const isVulgar = (id: string, { sourceSenses }: Reading, vulgarWords: Set<string>) =>
  vulgarWords.has(id) || OFFENSIVE.test(sourceSenses[0]!)
