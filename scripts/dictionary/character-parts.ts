import { formsOf, type Radical } from './radicals'
import type { CharacterPart } from './sources/decomposition'
import type { StrokePaths } from './sources/strokes'
import { unlikeness, type StrokeLine } from './stroke-shapes'

export interface PlacedPart {
  char: string
  /** Which strokes of the character draw this part; absent where that can't be proved. */
  strokes?: number[]
}

/** Radicals that look the same in a character. */
const LOOKALIKES: Record<string, string> = { 匚: '匸', 夂: '夊' }

/**
 * The parts of a character with their strokes. The drawings say which strokes are the radical's; the other
 * parts get theirs by counting, which holds when parts are written one after another and the sum agrees.
 */
export function placeParts(
  char: string,
  radical: Radical,
  drawings: Map<string, StrokePaths>,
  partsOf: (char: string) => CharacterPart[],
): PlacedPart[] {
  const forms = formsOf(radical)
  const count = (part: string) => drawings.get(part)?.strokes.length ?? NaN
  const { strokes = [], medians = [], radStrokes } = drawings.get(char) ?? {}
  const parts = showRadical(partsOf(char), forms, partsOf)
  const placed: PlacedPart[] = parts.map((part) => ({ char: part.char }))
  const isWhole = parts.reduce((sum, part) => sum + count(part.char), 0) === strokes.length
  if (isWhole && parts.every((part) => part.inOrder)) {
    let next = 0
    for (const part of placed) part.strokes = range(next, (next += count(part.char)))
  }
  if (!radStrokes) return placed

  const isRadical = (part: PlacedPart) => forms.includes(part.char) && count(part.char) === radStrokes.length
  const own = placed.find((part) => isRadical(part) && String(part.strokes) === String(radStrokes))
  if (own) return placed
  const uncertain = placed.find(isRadical)
  if (uncertain) {
    const [other, ...more] = placed.filter((part) => part !== uncertain)
    for (const part of placed) delete part.strokes
    uncertain.strokes = radStrokes
    if (other && more.length === 0 && isWhole) {
      other.strokes = range(0, strokes.length).filter((stroke) => !radStrokes.includes(stroke))
    }
    return placed
  }
  // the analysis doesn't name the radical: its strokes tell its form
  const form = formDrawn(
    radStrokes.map((stroke) => medians[stroke]!),
    forms.filter((each) => count(each) === radStrokes.length),
    drawings,
  )
  if (!form) return placed
  const rest = placed.filter((part) => part.strokes?.every((stroke) => !radStrokes.includes(stroke)))
  return [{ char: form, strokes: radStrokes }, ...rest]
}

/** In all characters whose analysis names the form, the right one is nearer than this, and nearer than all others. */
const MOST_UNLIKE = 0.3

function formDrawn(
  lines: StrokeLine[],
  forms: string[],
  drawings: Map<string, StrokePaths>,
): string | undefined {
  if (forms.length < 2) return forms[0]
  const [nearest] = forms
    .map((form) => ({ form, distance: unlikeness(lines, drawings.get(form)!.medians) }))
    .sort((a, b) => a.distance - b.distance)
  return nearest!.distance < MOST_UNLIKE ? nearest!.form : undefined
}

/** Takes the part that hides the radical apart: 前 has 刖 below, and there the radical 刂. */
function showRadical(
  parts: CharacterPart[],
  forms: string[],
  partsOf: (char: string) => CharacterPart[],
): CharacterPart[] {
  const named = parts.map((part) => {
    const lookalike = LOOKALIKES[part.char]
    return lookalike && forms.includes(lookalike) ? { ...part, char: lookalike } : part
  })
  const isForm = ({ char }: CharacterPart) => forms.includes(char)
  if (named.some(isForm)) return named
  const hiding = named.findIndex((part) => partsOf(part.char).some(isForm))
  if (hiding < 0) return named
  const inner = partsOf(named[hiding]!.char).map((part) => ({
    ...part,
    inOrder: part.inOrder && named[hiding]!.inOrder,
  }))
  return [...named.slice(0, hiding), ...inner, ...named.slice(hiding + 1)]
}

const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i)
