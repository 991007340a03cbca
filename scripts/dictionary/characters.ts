import { placeParts, type PlacedPart } from './character-parts'
import type { BuiltEntry, Component } from './compact-entry'
import { cardMeaning } from './breakdown'
import { partKey, type PartMeaning } from './part-meanings'
import { withoutToneMarks } from './pinyin'
import { formsOf, type Radical } from './radicals'
import type { CharacterPart } from './sources/decomposition'
import { readLines } from './sources/files'
import type { StrokePaths } from './sources/strokes'
import type { UnihanCharacter } from './sources/unihan'

export interface CharacterSources {
  unihan: Map<string, UnihanCharacter>
  drawings: Map<string, StrokePaths>
  partsOf: (char: string) => CharacterPart[]
  radicals: Radical[]
  /** How a part is read and what it means; as the character's radical it may be another thing than as a word. */
  explain: (char: string, radical?: Radical) => { pinyin: string; meaning: string } | undefined
}

type CharacterFacts = Pick<
  BuiltEntry,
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
  const isForm = (shape: string) => !!radical && formsOf(radical).includes(shape)
  const radicalForm = isForm(char) ? char : parts.find((part) => isForm(part.char))?.char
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
  { explain, unihan }: CharacterSources,
): Component[] {
  const sound = explain(char)?.pinyin ?? ''
  const own = parts.find((part) => formsOf(radical).includes(part.char))
  return parts.map((part) => {
    const { pinyin, meaning } = explain(part.char, part === own ? radical : undefined) ?? {
      pinyin: '',
      meaning: '',
    }
    const isAlike =
      withoutToneMarks(pinyin) === withoutToneMarks(sound) ||
      (rhymes(pinyin, sound) && shareSoundGroup(char, part.char, unihan))
    const givesSound = parts.length <= 2 && (isAlike || DRIFTED_APART.has(char)) && !NOT_FOR_SOUND.has(char)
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

/** Explains the parts of characters: by our own list, else by what they bring to words, else by their entries. */
export function explainParts(
  words: Map<string, BuiltEntry[]>,
  radicals: Radical[],
  partMeanings: PartMeaning[],
): CharacterSources['explain'] {
  const own = readComponentMeanings()
  const usual = new Map(partMeanings.map((part) => [partKey(part), part.usual]))
  const names = new Map([
    ...radicals.flatMap((radical) => formsOf(radical).map((form) => [form, radical] as const)),
    ...radicals.map((radical) => [radical.char, radical] as const),
  ])
  return (char, radical) => {
    if (radical) return { pinyin: radical.pinyin, meaning: radical.name }
    const entry = words.get(char)?.[0]
    if (!entry) return undefined
    const written = own.get(char)
    if (written) return written
    // a radical keeps its old reading and meaning within a character: 几 is jī, a table, there, not jǐ, "how many"
    const isRadical = entry.kangxi || entry.type === 'radical_variant'
    const name = isRadical && names.get(char)
    if (name) return { pinyin: name.pinyin, meaning: name.name }
    const pinyin = entry.pinyin.toLowerCase()
    // 台 within 治 is the platform that it always was, not the typhoon that it only stands for since 颱 is written so
    const forms = [char, entry.traditional]
    const taught = forms.map((traditional) => usual.get(partKey({ simplified: char, traditional, pinyin })))
    return { pinyin: entry.pinyin, meaning: taught.find(Boolean) ?? cardMeaning(entry) }
  }
}

/** A line like "采 cǎi to pick". */
const readComponentMeanings = () =>
  new Map(
    readLines('dictionary/components.txt').map((line) => {
      const [, char, pinyin, meaning] = /^(\S+) (\S+) (.+)$/.exec(line)!
      return [char!, { pinyin: pinyin!, meaning: meaning! }]
    }),
  )

/** Whether two characters are known to owe their sound to the same part, in simplified or traditional form. */
function shareSoundGroup(a: string, b: string, unihan: CharacterSources['unihan']): boolean {
  const [first, second] = [a, b].map((char) =>
    [char, ...(unihan.get(char)?.traditional ?? [])].flatMap((form) => unihan.get(form)?.soundGroups ?? []),
  )
  return first!.some((group) => second!.includes(group))
}

/** The part surely gave the sound, though the two have become unlike. */
const DRIFTED_APART = new Set('治始冶怡贻')

/** Made of two meanings whose parts rhyme by accident. */
const NOT_FOR_SOUND = new Set('男鲜岩尖灶班死此计名厌联兰医际')

/** Sounds have drifted since the characters were made: 可 kě still tells how 河 hé is read, 交 jiāo so with 校 xiào. */
function rhymes(a: string, b: string): boolean {
  const [first, second] = [a, b].map(
    (pinyin) => /[aeoiuü][a-zü]*$/.exec(withoutToneMarks(pinyin).toLowerCase())?.[0],
  )
  const core = (final: string) => final.replace(/^[iuü](?=[aeo])/, '')
  return !!first && !!second && core(first) === core(second)
}
