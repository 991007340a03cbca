import type { Position } from 'geojson'
import { entryId, type BuiltEntry } from '../dictionary/compact-entry'
import { insideOf } from './geometry'
import type { MapData } from './sources'

/** What meanings call countries beside their names on the map. */
const ALSO_CALLED: Record<string, string[]> = {
  GBR: ['UK', 'England', 'English', 'Scotland', 'Wales', 'Northern Ireland'],
  USA: ['USA', 'US', 'America'],
  RUS: ['Russian'],
  AUS: ['Australian'],
  COD: ['Democratic Republic of the Congo'],
  MMR: ['Burma'],
}

/** A text as words in small letters, with a blank before and behind each. */
export const plainWords = (text: string) =>
  ` ${text
    .normalize('NFD')
    .replace(/[\u0300-\u036f'’]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()} `

/** The senses that may tell of a place: without those of names and of people, who have their years behind them. */
export const placeSenses = ({ definitions }: BuiltEntry) =>
  definitions.filter(
    (sense) =>
      !/\d{4}\)|\bsurname\b|(?<!place |town )\bname\b(?! of)/.test(sense) || /place name/.test(sense),
  )

/** How well a meaning fits a place, the least being the best: how early it names the place's region, or else these. */
const DOES_NOT_SAY = 10_000
export const OTHER_PROVINCE = 20_000

/**
 * Tells places that share a name apart by what a meaning says of where they are: "Salem, capital of Oregon; Salem,
 * city in India". The answer for a place is how well a meaning fits it, the least being the best; nothing when the
 * meaning is about another country first.
 */
export function locateMeanings(entries: BuiltEntry[], data: MapData) {
  const byId = new Map(entries.map((entry) => [entryId(entry), entry]))
  const countries = data.countries.items.map(({ properties: { a3, en } }) => ({
    a3,
    names: [en, ...(ALSO_CALLED[a3] ?? [])].map(plainWords),
  }))
  const provinces = data.provinces.items
    .filter(({ properties }) => properties.zh)
    .map(({ properties: { a3, en }, geometry }) => ({
      a3,
      names: [plainWords(en)],
      holds: insideOf(geometry),
    }))

  return (word: string, en: string, a3: string, at: Position): number | undefined => {
    const text = placeSenses(byId.get(word)!).map(plainWords).join('').replace(plainWords(en), ' - ')
    const firstOf = (regions: { names: string[] }[]) =>
      Math.min(
        ...regions.flatMap(({ names }) =>
          names.map((name) => text.indexOf(name)).filter((found) => found >= 0),
        ),
      )
    const isHere = (region: { a3: string }) => region.a3 === a3
    const [country, others] = [countries.filter(isHere), provinces.filter(isHere)]
    const around = others.filter(({ holds }) => holds(at))
    // a city that is a province, too
    if (around.some(({ names }) => names.includes(plainWords(en)))) return 0

    const here = firstOf([...country, ...(around.length ? around : others)])
    const inCountry = Math.min(here, firstOf(others))
    if (firstOf([...countries, ...provinces].filter((region) => !isHere(region))) < inCountry)
      return undefined
    if (here < Infinity) return here
    return inCountry < Infinity ? OTHER_PROVINCE : DOES_NOT_SAY
  }
}

export type LocateMeaning = ReturnType<typeof locateMeanings>
