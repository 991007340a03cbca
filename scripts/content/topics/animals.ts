import { animalKind } from '@/lib/topics/animal-kinds'
import type { Lexicon } from '../lexicon'
import { entryIds } from './item'

interface WrittenAnimal {
  group: string
  /** The best known first. */
  sayings?: string
}

export function animalFields({ group, sayings }: WrittenAnimal, lexicon: Lexicon) {
  if (!animalKind(group)) throw new Error(`no group of animals: ${group}`)
  return { group, sayings: sayings ? entryIds(sayings, lexicon) : [] }
}
