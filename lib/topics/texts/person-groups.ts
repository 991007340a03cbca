import type { Person } from '../people'

/** The groups of people in the order of their chips. */
export const PERSON_GROUPS: Readonly<Record<string, string>> = {
  writers: 'Writers & poets',
  history: 'History',
  thinkers: 'Thinkers',
  film: 'Film & TV',
  music: 'Music',
  athletes: 'Athletes',
  science: 'Science',
  art: 'Art',
  business: 'Business',
  characters: 'Characters',
  myths: 'Myths',
  politics: 'Politics',
}

/** What people are known for, with their role in English and the group that they belong to. */
export const PERSON_FIELDS: Readonly<
  Record<string, { role: string; group?: keyof typeof PERSON_GROUPS | 'by date' }>
> = {
  君主: { role: 'monarch', group: 'by date' },
  政治家: { role: 'politician', group: 'by date' },
  军事家: { role: 'military leader', group: 'by date' },
  革命家: { role: 'revolutionary', group: 'by date' },
  外交家: { role: 'diplomat', group: 'by date' },
  历史人物: { role: 'historical figure', group: 'by date' },
  思想家: { role: 'thinker', group: 'thinkers' },
  学者: { role: 'scholar', group: 'thinkers' },
  教育家: { role: 'educator', group: 'thinkers' },
  科学家: { role: 'scientist', group: 'science' },
  发明家: { role: 'inventor', group: 'science' },
  医学家: { role: 'physician', group: 'science' },
  探险家: { role: 'explorer', group: 'science' },
  宇航员: { role: 'astronaut', group: 'science' },
  企业家: { role: 'entrepreneur', group: 'business' },
  作家: { role: 'writer', group: 'writers' },
  诗人: { role: 'poet', group: 'writers' },
  画家: { role: 'painter', group: 'art' },
  书法家: { role: 'calligrapher', group: 'art' },
  艺术家: { role: 'artist', group: 'art' },
  建筑师: { role: 'architect', group: 'art' },
  音乐家: { role: 'musician', group: 'music' },
  歌手: { role: 'singer', group: 'music' },
  演员: { role: 'actor', group: 'film' },
  导演: { role: 'director', group: 'film' },
  主持人: { role: 'TV host', group: 'film' },
  网红: { role: 'internet celebrity', group: 'film' },
  运动员: { role: 'athlete', group: 'athletes' },
  文学人物: { role: 'fictional character', group: 'characters' },
  神话人物: { role: 'mythical figure', group: 'myths' },
  宗教人物: { role: 'religious figure' },
}

const fieldOf = (field: string) => (Object.hasOwn(PERSON_FIELDS, field) ? PERSON_FIELDS[field] : undefined)

/** In English; null for a field that isn't known. */
export const personRole = (field: string): string | null => fieldOf(field)?.role ?? null

/** Those who ruled and fought are history until the republic, and politics from then on. */
const FIRST_POLITICAL_YEAR = 1912
/** How old somebody became of whom only one year is known. */
const USUAL_AGE = 60

/** The group that lists a person; null for those whom none does. */
export function personGroup({ group, field, born, died }: Person): string | null {
  if (group !== undefined) return group !== null && Object.hasOwn(PERSON_GROUPS, group) ? group : null
  const ofField = fieldOf(field)?.group
  if (ofField !== 'by date') return ofField ?? null
  const year = died ?? (born === null ? null : born + USUAL_AGE)
  return year !== null && year >= FIRST_POLITICAL_YEAR ? 'politics' : 'history'
}

/** The year by which people stand in a row: that of their birth. */
export const sortYear = ({ born, died }: Person): number | null =>
  born ?? (died === null ? null : died - USUAL_AGE)
