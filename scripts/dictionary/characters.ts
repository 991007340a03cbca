import { placeParts, type PlacedPart } from './character-parts'
import type { CompactEntry, Component } from './compact-entry'
import { shortMeaning } from './breakdown'
import type { PartMeaning } from './part-meanings'
import { stripTones } from './pinyin'
import { formsOf, type Radical } from './radicals'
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

/** How a character is written: its strokes, its radical and the parts that it is made of. */
export function describeCharacter(char: string, sources: CharacterSources): CharacterFacts {
  const { unihan, drawings, radicals, partsOf } = sources
  const drawing = drawings.get(char)
  const facts = unihan.get(char)
  const strokes = drawing?.strokes.length ?? facts?.strokes
  const radical = facts && radicals[facts.radical - 1]
  const isRadical = radicals.some((each) => formsOf(each).includes(char))
  const parts = radical && !isRadical ? placeParts(char, radical, drawings, partsOf) : []
  const radicalForm =
    char === radical?.char ? char : parts.find((part) => formsOf(radical!).includes(part.char))?.char
  return {
    ...(strokes && { strokes }),
    ...(radical && { radical: radical.char, radicalSource: 'unihan' }),
    ...(radicalForm && { radicalForm }),
    ...(parts.length > 0 && { components: describeParts(parts, radical!, char, sources) }),
    ...(!drawing && { noSvg: true as const }),
  }
}

function describeParts(
  parts: PlacedPart[],
  radical: Radical,
  char: string,
  { explain }: CharacterSources,
): Component[] {
  const sound = explain(char)?.pinyin ?? ''
  const own = parts.find((part) => formsOf(radical).includes(part.char))
  return parts.map((part) => {
    const { pinyin, meaning } = explain(part.char, part === own ? radical : undefined) ?? {
      pinyin: '',
      meaning: '',
    }
    const givesSound = parts.length <= 2 && !NOT_FOR_SOUND.has(char) && rhymes(pinyin, sound)
    const role = part === own ? 'radical' : givesSound ? 'phonetic' : undefined
    return {
      zh: part.char,
      pinyin,
      meaning,
      ...(role && { role }),
      ...(part.strokes && { strokes: part.strokes }),
    }
  })
}

/** Explains the parts of characters by their entries. */
export function explainParts(
  words: Map<string, CompactEntry[]>,
  radicals: Radical[],
  partMeanings: PartMeaning[],
): CharacterSources['explain'] {
  const usual = new Map(partMeanings.map((part) => [`${part.simplified} ${part.pinyin}`, part.usual]))
  const names = new Map([
    ...radicals.flatMap((radical) => formsOf(radical).map((form) => [form, radical] as const)),
    ...radicals.map((radical) => [radical.char, radical] as const),
  ])
  return (char, radical) => {
    if (radical) return { pinyin: radical.pinyin, meaning: radical.name }
    const entry = words.get(char)?.[0]
    if (!entry) return undefined
    // a radical keeps its old meaning within a character: 几 is a table there, not "how many"
    const isRadical = entry.kangxi || entry.type === 'radical_variant'
    const meaning = usual.get(`${char} ${entry.pinyin.toLowerCase()}`) ?? shortMeaning(entry)
    return { pinyin: entry.pinyin, meaning: isRadical ? names.get(char)!.name : meaning }
  }
}

/** Made of two meanings whose parts rhyme by accident. */
const NOT_FOR_SOUND = new Set('男鲜岩尖灶班死此计名')

/** Sounds have drifted since the characters were made: 可 kě still tells how 河 hé is read, 交 jiāo so with 校 xiào. */
function rhymes(a: string, b: string): boolean {
  const [first, second] = [a, b].map(
    (pinyin) => /[aeoiuü][a-zü]*$/.exec(stripTones(pinyin).toLowerCase())?.[0],
  )
  const core = (final: string) => final.replace(/^[iuü](?=[aeo])/, '')
  return !!first && !!second && core(first) === core(second)
}
