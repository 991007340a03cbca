import type { Person } from '@/lib/topics/people'
import { PERSON_FIELDS, PERSON_GROUPS, personRole } from '@/lib/topics/texts/person-groups'
import { PERSON_NAME_NOTES } from '@/lib/topics/texts/people'
import { oneOf, type WrittenLibrary } from './item'

interface WrittenPerson {
  name: string
  born?: number
  died?: number
  approx?: boolean
  field: string
  group?: string | null
  cn?: boolean
  shelf?: boolean
}

export const people: WrittenLibrary<WrittenPerson, Person> = {
  labels: [PERSON_FIELDS],
  fields: {
    name: 'required',
    born: 'optional',
    died: 'optional',
    approx: 'optional',
    field: 'required',
    group: 'optional',
    cn: 'optional',
    shelf: 'optional',
  },
  nameNotes: PERSON_NAME_NOTES,
  own({ name, born = null, died = null, approx = false, field, group, cn = true, shelf = true }) {
    if (!personRole(field)) throw new Error(`no field of people: ${field}`)
    if (group) oneOf(PERSON_GROUPS, 'group of people', group)
    if (born !== null && died !== null && died < born) throw new Error('they died before they were born')
    return { name, born, died, approx, field, group, shelf, cn }
  },
}
