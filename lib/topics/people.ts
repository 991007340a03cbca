import { topicLibrary, type TopicItem } from './library'

export interface Person extends TopicItem {
  /** In English. */
  name?: string | null
  /** What they are known for, in Chinese. */
  field: string
  group?: string | null
  /** They may be shown on the home. */
  shelf: boolean
  /** They are Chinese. */
  cn: boolean
}

const library = topicLibrary<Person>('people')

export const getPerson = library.ofWord
export const getMainPerson = library.ofOtherName
export const allPeople = library.all
