import type { Token } from '@/lib/dictionary/tokens'
import type { LibraryPhoto } from '../library'
import type { Person } from '../people'
import { personRole } from './person-groups'

/** 701–762, born c. 1985, 300–250 BC; null when no year is known. */
export function personDates({ born, died, approx }: Person): string | null {
  const about = approx ? 'c. ' : ''
  const year = (each: number) => (each < 0 ? `${-each} BC` : `${each}`)
  if (born === null) return died === null ? null : `died ${about}${year(died)}`
  if (died === null) return `born ${about}${year(born)}`
  if (died < 0) return `${about}${-born}–${-died} BC`
  return about + (born < 0 ? `${year(born)} – AD ${died}` : `${born}–${died}`)
}

/** 701–762 · 诗人 poet, with a Chinese word that can be looked up. */
export function personTokens(person: Person): Token[] {
  const dates = personDates(person)
  const role = personRole(person.field)
  if (!role) return dates ? [{ text: dates }] : []
  return [...(dates ? [{ text: `${dates} · ` }] : []), { text: person.field }, { text: ` ${role}` }]
}

/** Li Bai · poet, 701–762 */
export function personCardLine(person: Person): string {
  const about = [personRole(person.field), personDates(person)].filter(Boolean).join(', ')
  return [person.name, about].filter(Boolean).join(' · ')
}

/** A note of its own, or else what they are known for. */
export function personTileLine({ field }: Person, note?: string): string | null {
  if (note) return note
  const role = personRole(field)
  return role && role[0]!.toUpperCase() + role.slice(1)
}

const KINDS_OF_NAMES = new Set([
  'real name',
  'birth name',
  'courtesy name',
  'art name',
  'pen name',
  'stage name',
  'nickname',
  'title',
  'temple name',
  'posthumous name',
  'reign name',
  'religious name',
  'full name',
  'short name',
  'other spelling',
])
const REGIONS = new Set(['Taiwan', 'Hong Kong'])

export const PERSON_NAME_NOTES: ReadonlySet<string> = new Set([...KINDS_OF_NAMES, ...REGIONS])

/** Courtesy name of Li Bai */
export function otherNameLead(note: string | null | undefined, name: string): string {
  const lead = !note
    ? ''
    : REGIONS.has(note)
      ? `${note} name for`
      : KINDS_OF_NAMES.has(note)
        ? `${note[0]!.toUpperCase()}${note.slice(1)} of`
        : ''
  return `${lead || 'Another name of'} ${name}`.trim()
}

export const aboutTitle = ({ name }: Person): string => (name ? `About ${name}` : 'About')

/** Where a scaled photo lies in its box. */
export interface FocusCover {
  left: number
  top: number
  width: number
  height: number
}

/** Where the point to keep in view should stand: a face looks best a little above the middle. */
const FACE_X = 0.5
const FACE_Y = 0.4

/** A photo that fills its box with the face in view; null when a size isn't known. */
export function focusCover(
  { width = 0, height = 0, focus: [x, y] = [50, 50] }: LibraryPhoto,
  boxWidth: number,
  boxHeight: number,
): FocusCover | null {
  if (!(width > 0 && height > 0 && boxWidth > 0 && boxHeight > 0)) return null
  const scale = Math.max(boxWidth / width, boxHeight / height)
  const start = (box: number, photo: number, place: number, focus: number) =>
    Math.min(0, Math.max(box - photo, box * place - (focus / 100) * photo))
  return {
    left: start(boxWidth, width * scale, FACE_X, x),
    top: start(boxHeight, height * scale, FACE_Y, y),
    width: width * scale,
    height: height * scale,
  }
}
