import { groupBy } from './group-by'
import { markTone } from './pinyin'
import { classifiersOf, pointerOf, type Pointer } from './references'
import { cleanSenses } from './senses'
import type { CedictRow } from './sources/cedict'

/** One reading of one written form, made of all rows of the source that share the two. */
export interface Reading {
  simplified: string
  traditional: string
  /** With tone marks: "Běi", "jīng". */
  syllables: string[]
  senses: string[]
  /** The senses as the source writes them, with the labels that `senses` has lost. */
  sourceSenses: string[]
  /** Measure words in simplified characters, the usual one first. */
  classifiers: string[]
  isName: boolean
  /** Whether it is only another way to write a word, as 饭馆儿 is of 饭馆. */
  isVariant: boolean
  /** Spelling, type and place in our own list where an entry stands there. */
  pinyin?: string
  type?: string
  /** Empty for a noun that takes none. */
  measureWord?: string
  ownPlace?: number
  /** What the source says where our entry stands in its place. */
  replacedSenses?: string[]
}

const readingKey = (simplified: string, syllables: string[]) =>
  `${simplified} ${syllables.join(' ').toLowerCase()}`

const isNameRow = (row: CedictRow) =>
  /^[A-Z]/.test(row.syllables[0]!) && /[\u4e00-\u9fff]/.test(row.simplified[0]!)

/** A name's row is a sense like others, but never the first one when the word has an ordinary meaning. */
const isSurnameRow = (row: CedictRow) => row.senses.every((sense) => /surname/i.test(sense))

/** Merges the rows of the source; `commonness` tells which of several traditional forms is meant first. */
export function mergeRows(rows: CedictRow[], commonness: (word: string) => number): Reading[] {
  const groups = groupBy(rows, (row) => readingKey(row.simplified, row.syllables))
  const weigh = weighTraditionalForms(rows, commonness)
  const pointed = (pointer: Pointer) => groups.get(readingKey(pointer.simplified, pointer.syllables)) ?? []

  return [...groups].flatMap(([key, group]) => {
    const telling = group.filter((row) => !row.senses.every(pointerOf))
    const rowsToMerge = telling.length > 0 ? telling : followPointers(key, group, pointed)
    if (rowsToMerge.length === 0) return []
    const ordered = rowsToMerge
      .map((row) => ({
        row,
        rank: (isNameRow(row) ? 2 : 0) + (isSurnameRow(row) ? 1 : 0),
        weight: weigh(row),
      }))
      .sort((a, b) => a.rank - b.rank || b.weight - a.weight)
      .map(({ row }) => row)
    const first = ordered[0]!
    const sourceSenses = ordered.flatMap((row) => row.senses.filter((sense) => !pointerOf(sense)))
    const senses = [
      ...new Set(ordered.flatMap((row) => cleanSenses(row.senses.filter((sense) => !pointerOf(sense))))),
    ]
    if (senses.length === 0) return []
    return {
      simplified: first.simplified,
      traditional: first.traditional,
      syllables: first.syllables.map(markTone),
      senses,
      sourceSenses,
      classifiers: classifiersOf(ordered.flatMap((row) => row.senses)),
      isName: isNameRow(first),
      isVariant: telling.length === 0 && group.every(soundsLikeItsTarget),
    }
  })
}

const soundsLikeItsTarget = ({ syllables, senses }: CedictRow) => {
  const sound = (spoken: string[]) => spoken.join('').toLowerCase().replace(/r5$/, '')
  return senses.every((sense) => sound(pointerOf(sense)!.syllables) === sound(syllables))
}

/** The rows whose meaning a bare "variant of …" borrows, written the way of the variant. */
function followPointers(
  key: string,
  group: CedictRow[],
  pointed: (pointer: Pointer) => CedictRow[],
): CedictRow[] {
  return group.flatMap((row) =>
    row.senses.flatMap((sense) =>
      pointed(pointerOf(sense)!)
        .filter((target) => readingKey(target.simplified, target.syllables) !== key)
        .filter((target) => !target.senses.every(pointerOf))
        .map((target) => ({
          ...target,
          simplified: row.simplified,
          traditional: row.traditional,
          syllables: row.syllables,
        })),
    ),
  )
}

/** How much a traditional form is used for its simplified one: the words written with it, by how common they are. */
function weighTraditionalForms(rows: CedictRow[], commonness: (word: string) => number) {
  const words = new Map<string, number>()
  for (const { simplified, traditional, syllables } of rows) {
    const [from, to] = [[...simplified], [...traditional]]
    if (from.length < 2 || from.length !== syllables.length) continue
    from.forEach((char, i) => {
      const key = `${char}${to[i]} ${syllables[i]!.toLowerCase()}`
      words.set(key, (words.get(key) ?? 0) + commonness(simplified))
    })
  }
  return ({ simplified, traditional, syllables }: CedictRow) => {
    const [from, to] = [[...simplified], [...traditional]]
    return from.reduce(
      (sum, char, i) => sum + (words.get(`${char}${to[i]} ${syllables[i]?.toLowerCase()}`) ?? 0),
      0,
    )
  }
}
