import type { Random } from '@/lib/random'

/** How many characters the words in a row of a home card have. */
export const CARD_SHAPES = {
  words: [2, 2, 1],
  mixed: [3, 2, 2],
  singles: [1, 1, 1, 1, 1],
  idiom: [4, 4],
} as const

/** Of each length, only this many words take part, the best ones. */
export const CARD_POOL = 40

/** Draws rows of sample words that fit a shape, from a list with the best words first. */
export function pickCardRows(
  words: readonly string[],
  shape: readonly number[],
  random: Random = Math.random,
  rowCount = 2,
  poolSize = CARD_POOL,
): string[][] {
  const distinct = [...new Set(words)]
  const picks = new Map<number, string[]>()
  for (const length of new Set(shape)) {
    const pool = distinct.filter((word) => [...word].length === length).slice(0, poolSize)
    const needed = rowCount * shape.filter((slot) => slot === length).length
    picks.set(length, draw(pool, needed, random))
  }

  const rows: string[][] = []
  while (rows.length < rowCount) {
    const row = shape.map((length) => picks.get(length)!.shift())
    if (row.includes(undefined)) break
    rows.push(row as string[])
  }
  return rows
}

function draw(pool: string[], count: number, random: Random): string[] {
  const taken = Math.min(count, pool.length)
  for (let i = 0; i < taken; i++) {
    const j = i + Math.floor(random() * (pool.length - i))
    ;[pool[i], pool[j]] = [pool[j]!, pool[i]!]
  }
  return pool.slice(0, taken)
}
