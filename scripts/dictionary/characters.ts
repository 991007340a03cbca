import type { CompactEntry, Component } from './compact-entry'
import { stripTones } from './pinyin'
import type { Radical } from './radicals'
import type { Part } from './sources/decomposition'
import type { StrokeDrawing } from './sources/strokes'
import type { UnihanCharacter } from './sources/unihan'

export interface CharacterSources {
  unihan: Map<string, UnihanCharacter>
  drawings: Map<string, StrokeDrawing>
  partsOf: (char: string) => Part[]
  radicals: Radical[]
  /** How a part is read and what it means; as the character's radical it may be another thing than as a word. */
  explain: (char: string, radical?: Radical) => { pinyin: string; meaning: string } | undefined
}

type CharacterFacts = Pick<
  CompactEntry,
  'strokes' | 'radical' | 'radicalForm' | 'radicalSource' | 'components' | 'noSvg'
>

interface PlacedPart {
  char: string
  strokes?: number[]
}

/** Radicals that look the same in a character. */
const LOOKALIKES: Record<string, string> = { 匚: '匸', 夂: '夊' }

/** How a character is written: its strokes, its radical and the parts that it is made of. */
export function describeCharacter(char: string, sources: CharacterSources): CharacterFacts {
  const { unihan, drawings, radicals } = sources
  const drawing = drawings.get(char)
  const facts = unihan.get(char)
  const strokes = drawing?.strokes.length ?? facts?.strokes
  const radical = facts && radicals[facts.radical - 1]
  const isRadical = radicals.some((each) => formsOf(each).includes(char))
  const parts = radical && !isRadical ? placeParts(char, radical, sources) : []
  const radicalForm =
    radical &&
    (char === radical.char ? char : parts.find((part) => formsOf(radical).includes(part.char))?.char)
  return {
    ...(strokes && { strokes }),
    ...(radical && { radical: radical.char, radicalSource: 'unihan' }),
    ...(radicalForm && { radicalForm }),
    ...(parts.length > 0 && { components: describeParts(parts, radical!, char, sources) }),
    ...(!drawing && { noSvg: true as const }),
  }
}

const formsOf = (radical: Radical) => [radical.char, ...radical.forms.map((form) => form.char)]

/** The parts of a character with their strokes, as far as the drawings prove which strokes are whose. */
function placeParts(char: string, radical: Radical, { drawings, partsOf }: CharacterSources): PlacedPart[] {
  const drawing = drawings.get(char)
  const forms = formsOf(radical)
  const count = (part: string) => drawings.get(part)?.strokes.length ?? NaN
  const parts = partsOf(char).map((part) => ({
    ...part,
    char: forms.includes(LOOKALIKES[part.char] ?? '') ? LOOKALIKES[part.char]! : part.char,
  }))
  const total = parts.reduce((sum, part) => sum + count(part.char), 0)
  const placed: PlacedPart[] = parts.map(({ char }) => ({ char }))
  const known = drawing?.radStrokes
  const own = placed.findIndex(
    (part) => forms.includes(part.char) && (!known || count(part.char) === known.length),
  )

  if (drawing && total === drawing.strokes.length) {
    if (parts.every((part) => part.inOrder)) {
      let next = 0
      for (const part of placed) part.strokes = range(next, (next += count(part.char)))
    } else if (placed.length === 2 && own >= 0 && known) {
      placed[own]!.strokes = known
      placed[1 - own]!.strokes = range(0, total).filter((stroke) => !known.includes(stroke))
    }
  }
  if (!known) return placed
  if (own >= 0) {
    // the drawings know the radical's strokes for certain: where the count went another way, it was wrong
    if (String(placed[own]!.strokes) !== String(known)) for (const part of placed) delete part.strokes
    placed[own]!.strokes = known
    return placed
  }
  const hidden = forms.find((form) => form !== char && count(form) === known.length)
  if (!hidden || known.length === drawing.strokes.length) return placed
  const others = placed.filter(
    (part) => part.strokes && !part.strokes.some((stroke) => known.includes(stroke)),
  )
  return [{ char: hidden, strokes: known }, ...others]
}

const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i)

function describeParts(
  parts: PlacedPart[],
  radical: Radical,
  char: string,
  { explain }: CharacterSources,
): Component[] {
  const sound = syllable(explain(char)?.pinyin)
  let radicalSeen = false
  return parts.map(({ char: zh, strokes }) => {
    const isRadical = !radicalSeen && formsOf(radical).includes(zh)
    const { pinyin, meaning } = explain(zh, isRadical ? radical : undefined) ?? { pinyin: '', meaning: '' }
    radicalSeen ||= isRadical
    const role = isRadical ? 'radical' : sound && syllable(pinyin) === sound ? 'phonetic' : undefined
    return { zh, pinyin, meaning, ...(role && { role }), ...(strokes && { strokes }) }
  })
}

const syllable = (pinyin = '') => stripTones(pinyin).toLowerCase()
