import { devWarn } from '@/lib/dev-log'
import { findCategory } from '@/lib/dictionary/categories'
import { getCommonWords } from '@/lib/dictionary/lists'
import { getKangxiRadicals } from '@/lib/dictionary/radicals'
import { CARD_SHAPES, pickCardRows } from '@/lib/hsk/card-rows'

/** Sample words on the card of a word list, drawn anew at every call. */
export interface CardWords {
  rows: string[][]
}

const BAND_SAMPLE = 600

export function categoryCardWords(key: string): CardWords {
  const problem = `category card words failed for ${key}`
  if (key === 'radicals') return drawRows(radicalsByUse, CARD_SHAPES.singles, problem)
  const sample = findCategory(key)?.sample
  if (!sample) return { rows: [] }
  const words = () => getCommonWords({ kind: 'category', key }, sample.limit)
  return drawRows(words, CARD_SHAPES[sample.shape], problem)
}

export function frequencyCardWords(from: number, to: number): CardWords {
  const words = () => getCommonWords({ kind: 'freq', from, to }, BAND_SAMPLE)
  return drawRows(words, CARD_SHAPES.words, `frequency card words failed for ${from}-${to}`)
}

const radicalsByUse = () =>
  [...getKangxiRadicals()].sort((a, b) => b.charCount - a.charCount).map(({ simplified }) => simplified)

function drawRows(words: () => string[], shape: readonly number[], problem: string): CardWords {
  try {
    return { rows: pickCardRows(words(), shape) }
  } catch (error) {
    devWarn(problem, error)
    return { rows: [] }
  }
}
