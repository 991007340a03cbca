import { topicLibrary, type TopicItem, type TopicWord } from './library'

export interface Person extends TopicItem {
  /** In English. */
  name?: string | null
  /** Years; those before the common era are negative. */
  born: number | null
  died: number | null
  /** The years aren't exact. */
  approx: boolean
  /** What they are known for, in Chinese. */
  field: string
  /** Where it isn't the group of their field; null for those who aren't listed. */
  group?: string | null
  /** They may be shown on the home. */
  shelf: boolean
  /** They are Chinese. */
  cn: boolean
}

const library = topicLibrary<Person>('people')

export const getPerson = library.ofWord
export const personByEntry = library.byEntry
export const allPeople = library.all

/** Somebody by another name, with the kind of that name. */
export interface MainPerson {
  person: Person
  note: string | null
}

export function getMainPerson(word: TopicWord | null): MainPerson | null {
  const person = library.ofOtherName(word)
  return person && { person, note: person.aka.find(({ text }) => text === word?.simplified)?.note ?? null }
}
