import type { Reading } from './merge'
import { markTone } from './pinyin'
import { pointerOf } from './references'
import { cleanSenses } from './senses'
import type { CedictRow } from './sources/cedict'
import type { UnihanCharacter } from './sources/unihan'

/**
 * An entry holds one traditional form, so some characters lose theirs where rows are merged: 面 is 面 "face" and
 * 麵 "noodles". Those get entries of their own, for who looks them up.
 */
export function lostTraditionalForms(
  rows: CedictRow[],
  readings: Reading[],
  unihan: Map<string, UnihanCharacter>,
): Reading[] {
  const held = new Set(readings.flatMap(({ simplified, traditional }) => [simplified, traditional]))
  const isLost = ({ simplified, traditional }: CedictRow) =>
    !held.has(traditional) && unihan.get(simplified)?.traditional.includes(traditional)
  const characters = new Map(
    readings
      .filter((reading) => reading.syllables.length === 1)
      .map((reading) => [reading.simplified + reading.syllables[0], reading]),
  )
  return rows.filter(isLost).flatMap(({ simplified, traditional, syllables, senses }) => {
    const merged = characters.get(simplified + markTone(syllables[0]!))
    if (!merged) return []
    const own = cleanSenses(senses.filter((sense) => !pointerOf(sense)))
    return {
      ...merged,
      simplified: traditional,
      traditional,
      senses: [...(own.length > 0 ? own : merged.senses), `traditional form of ${simplified}`],
      pinyin: undefined,
      ownPlace: undefined,
      // 檯 "desk" is no measure word, as 台 is
      ...(own.length > 0 && { type: undefined, measureWord: undefined }),
    }
  })
}
