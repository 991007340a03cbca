import { createRequire } from 'node:module'
import { readLines } from './files'

export interface CharacterPart {
  char: string
  /** Whether the parts follow one another in writing: side by side or one above the other. */
  inOrder: boolean
}

/** Ways to put parts together that leave each of them whole; others merge or cross strokes. */
const SIDE_BY_SIDE = /^(?:a|d|ra|rd|r3a|r3d)(?:\/[st])?$/
const AROUND = /^(?:s|st|sb|sl|sr|stl|str|sbl|sbr|r3tr|r3st)(?:\/[st])?$/
const STROKE = /[\u31c0-\u31ef]/

const REPEATS: Record<string, number> = { ra: 2, rd: 2, r3a: 3, r3d: 3, r3tr: 3, r3st: 3 }

/** Shapes that the analysis writes differently from the characters that they are. */
const SAME: Record<string, string> = {
  '⺮': '竹',
  '⺙': '攵',
  '⻊': '足',
  戶: '户',
  靑: '青',
  '⺀': '冫',
  '⺊': '卜',
  飠: '食',
}

/**
 * Answers with the visible parts of a character, from a graphical analysis of all Chinese characters.
 * What `isKnown` refuses is taken apart further; a character with a part that stays unknown has none.
 */
export function readDecomposition(isKnown: (char: string) => boolean): (char: string) => CharacterPart[] {
  const text = createRequire(import.meta.url)('hanzi/lib/data/cjk-decomp.txt.js') as string
  const structures = new Map<string, { way: string; parts: string[] }>()
  for (const line of [...text.split('\n'), ...readLines('dictionary/shapes.txt')]) {
    const [, name, way, parts] = /^([^:]+):([^(]+)\((.*)\)/.exec(line) ?? []
    if (name) structures.set(name, { way: way!, parts: parts!.split(',').filter(Boolean) })
  }

  const partsOf = (name: string): CharacterPart[] | null => {
    const structure = structures.get(name)
    if (!structure) return null
    const { way, parts } = structure
    const inOrder = SIDE_BY_SIDE.test(way)
    if (!inOrder && !AROUND.test(way)) return null
    const all: CharacterPart[] = []
    for (const [i, part] of parts.entries()) {
      // grass only grows on top; elsewhere the analysis means two hands that hold something
      const char = part === '艹' && i > 0 ? '廾' : (SAME[part] ?? part)
      const nested = isKnown(char) ? [{ char, inOrder: true }] : STROKE.test(char) ? null : partsOf(char)
      if (!nested) return null
      all.push(...nested.map((each) => ({ ...each, inOrder: each.inOrder && inOrder })))
    }
    return Array.from({ length: REPEATS[way.split('/')[0]!] ?? 1 }, () => all).flat()
  }
  return (char) => partsOf(char) ?? []
}
