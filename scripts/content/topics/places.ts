import { PLACE_KINDS } from '@/lib/topics/texts/place-kinds'
import { PLACE_NAME_NOTES } from '@/lib/topics/texts/places'
import type { Place, PlaceFacts, PlaceLinks } from '@/lib/topics/places'
import type { Lexicon } from '../lexicon'
import { capitalised } from '../readings'
import {
  checkFields,
  entryIds,
  existingId,
  noteTokens,
  oneOf,
  wordRef,
  wordRefs,
  type WrittenLibrary,
} from './item'

type Names =
  'river' | 'range' | 'capital' | 'currency' | 'rises' | 'mouth' | 'territoryOf' | 'capitalOf' | 'built'

interface WrittenFacts extends Partial<Record<Names, string>> {
  /** "24870895 in 2020" */
  population?: string
  area?: number
  length?: number
  height?: number
  listed?: number
  speech?: string
  /** Each with words that use it. */
  short?: Record<string, string | null>
}

interface WrittenLinks {
  dishes?: string
  ingredients?: string
  /** Each with a note, or with none. */
  people?: Record<string, string | null>
  cities?: Record<string, number>
}

interface WrittenPlace {
  name: string
  kind: string
  parent?: string
  facts?: WrittenFacts
  links?: WrittenLinks
  nameNote?: string
}

export const places: WrittenLibrary<WrittenPlace, Place> = {
  labels: [PLACE_KINDS],
  fields: {
    name: 'required',
    kind: 'required',
    parent: 'optional',
    facts: 'optional',
    links: 'optional',
    nameNote: 'optional',
  },
  nameNotes: PLACE_NAME_NOTES,
  own: ({ name, kind, parent, facts, links, nameNote }, lexicon, index) => ({
    name,
    kind: oneOf(PLACE_KINDS, 'kind of places', kind),
    parent: parent && existingId(parent, lexicon),
    facts: buildFacts(facts ?? {}, lexicon),
    links: buildLinks(links ?? {}, lexicon),
    rank: index + 1,
    nameTokens: nameNote ? noteTokens(nameNote, lexicon) : undefined,
  }),
}

/** How each fact is made from what is written. */
const FACTS: {
  [Name in keyof Required<PlaceFacts>]: (written: never, lexicon: Lexicon) => PlaceFacts[Name]
} = {
  population: readPopulation,
  area: aNumber,
  length: aNumber,
  height: aNumber,
  listed: aNumber,
  built: String,
  territoryOf: existingId,
  capitalOf: existingId,
  river: wordRef,
  range: wordRef,
  capital: wordRef,
  currency: wordRef,
  rises: wordRef,
  mouth: wordRef,
  speech: wordRefs,
  short: (names: Record<string, string | null>, lexicon) =>
    Object.entries(names).map(([name, words]) => {
      // the character is often a common word, too: 京 jīng
      const { text, pinyin } = wordRef(name, lexicon)
      return { text, pinyin: capitalised(pinyin), words: wordRefs(words ?? undefined, lexicon) }
    }),
}

const allOptional = (table: object) =>
  Object.fromEntries(Object.keys(table).map((name) => [name, 'optional' as const]))

function buildFacts(written: WrittenFacts, lexicon: Lexicon): PlaceFacts {
  checkFields(written, allOptional(FACTS))
  return Object.fromEntries(
    Object.entries(written).map(([name, value]) => [
      name,
      FACTS[name as keyof PlaceFacts](value as never, lexicon),
    ]),
  )
}

function aNumber(written: number): number {
  if (typeof written !== 'number') throw new Error(`no number: ${written}`)
  return written
}

function readPopulation(written: string) {
  const [, count, year] = /^(\d+) in (\d{4})$/.exec(written) ?? []
  if (!count) throw new Error(`no population: ${written}`)
  return { count: Number(count), year: Number(year) }
}

const LINKS: {
  [Name in keyof Required<PlaceLinks>]: (written: never, lexicon: Lexicon) => PlaceLinks[Name]
} = {
  dishes: entryIds,
  ingredients: entryIds,
  people: (people: Record<string, string | null>, lexicon) =>
    Object.entries(people).map(([entry, note]) => ({
      entry: existingId(entry, lexicon),
      ...(note && { note }),
    })),
  cities: (cities: Record<string, number>, lexicon) =>
    Object.entries(cities).map(([city, count]) => ({ ...wordRef(city, lexicon), count: aNumber(count) })),
}

function buildLinks(written: WrittenLinks, lexicon: Lexicon): PlaceLinks {
  checkFields(written, allOptional(LINKS))
  return Object.fromEntries(
    Object.entries(written).map(([name, value]) => [
      name,
      LINKS[name as keyof PlaceLinks](value as never, lexicon),
    ]),
  )
}
