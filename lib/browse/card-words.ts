import { devWarn } from '@/lib/dev-log'
import { getCommonWords } from '@/lib/dictionary/lists'
import { getKangxiRadicals } from '@/lib/dictionary/radicals'
import { CARD_SHAPES, pickCardRows } from '@/lib/hsk/card-rows'

/** Sample words on the card of a word list, drawn anew at every call. */
export interface CardWords {
  rows: string[][]
}

type Shape = readonly number[]

/** How many of its most common words each category draws from. */
const CATEGORY_SAMPLES = new Map<string, [limit: number, shape: Shape]>([
  ['chengyu', [100, CARD_SHAPES.idiom]],
  ['proper-nouns', [300, CARD_SHAPES.mixed]],
  ['measure-words', [150, CARD_SHAPES.singles]],
  ['phrases', [300, CARD_SHAPES.mixed]],
  ['polyphones', [150, CARD_SHAPES.singles]],
])
const BAND_SAMPLE = 600

export function categoryCardWords(key: string): CardWords {
  const problem = `category card words failed for ${key}`
  if (key === 'radicals') return drawRows(radicalsByUse, CARD_SHAPES.singles, problem)
  const sample = CATEGORY_SAMPLES.get(key)
  if (!sample) return { rows: [] }
  const [limit, shape] = sample
  return drawRows(() => getCommonWords({ kind: 'category', key }, limit), shape, problem)
}

export function frequencyCardWords(from: number, to: number): CardWords {
  const words = () => getCommonWords({ kind: 'freq', from, to }, BAND_SAMPLE)
  return drawRows(words, CARD_SHAPES.words, `frequency card words failed for ${from}-${to}`)
}

const radicalsByUse = () =>
  [...getKangxiRadicals()].sort((a, b) => b.charCount - a.charCount).map(({ simplified }) => simplified)

function drawRows(words: () => string[], shape: Shape, problem: string): CardWords {
  try {
    return { rows: pickCardRows(words(), shape) }
  } catch (error) {
    devWarn(problem, error)
    return { rows: [] }
  }
}
