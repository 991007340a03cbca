import type { Animal } from '@/lib/topics/animals'
import { ANIMAL_GROUPS } from '@/lib/topics/texts/animals'
import { entryIds, oneOf, type WrittenLibrary } from './item'

export const animals: WrittenLibrary<{ group: string; sayings?: string }, Animal> = {
  labels: [ANIMAL_GROUPS],
  fields: { group: 'required', sayings: 'optional' },
  own: ({ group, sayings }, lexicon) => ({
    group: oneOf(ANIMAL_GROUPS, 'group of animals', group),
    sayings: entryIds(sayings, lexicon),
  }),
}
