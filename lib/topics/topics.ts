import type { Path } from '@/lib/navigation/push-once'
import { allFestivals, nextFestival } from './festivals'
import { shelvesFor, type ShelfPick } from './shelves'

/** A topic with its item of the day. */
export interface TopicTile {
  key: (typeof TOPICS)[number]['key']
  title: string
  /** In the about sheet. */
  about: string
  /** Its page, opened on the item of the day where the page can show it. */
  path: Path
  pick: ShelfPick | null
  /** How many items it has. */
  total: number
}

const TOPICS = [
  {
    key: 'dishes',
    title: 'Dishes',
    about: 'Chinese dishes with photos, what goes into them and how spicy they are.',
  },
  { key: 'animals', title: 'Animals', about: 'What animals mean in China, and the sayings about them.' },
  {
    key: 'ingredients',
    title: 'Ingredients',
    about: 'What Chinese cooking is made with, with photos and the dishes each one goes into.',
  },
  { key: 'people', title: 'People', about: 'Well-known people, with photos.' },
  { key: 'places', title: 'Places', about: 'Cities, regions and countries, with photos.' },
  {
    key: 'festivals',
    title: 'Festivals',
    about: 'Chinese festivals through the year, with their dates.',
  },
] as const

/** The topics that have items, as they are shown on a day (`localDay`). */
export function allTopics(day: number): TopicTile[] {
  const shelves = shelvesFor(day)
  return TOPICS.map((topic) => {
    if (topic.key === 'festivals')
      return { ...topic, path: '/festivals' as const, pick: nextFestival(day), total: allFestivals().length }
    const { picks, total } = shelves[topic.key]
    const pick = picks[0] ?? null
    const path: Path = pick ? `/${topic.key}?pick=${encodeURIComponent(pick.word.id)}` : `/${topic.key}`
    return { ...topic, path, pick, total }
  }).filter(({ total }) => total > 0)
}

/** Those that the home shows. */
export const homeTiles = (tiles: TopicTile[]) => tiles.filter(({ pick }) => pick)
