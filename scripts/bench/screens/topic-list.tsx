import { getDb } from '@/lib/database/connection'
import type { Animal } from '@/lib/topics/animals'
import { ANIMALS_PAGE } from '@/lib/topics/pages/animals'
import { AnimalCard } from '@/screens/topics/cards'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

const ITEMS = 1000

/** A topic with more items than any of ours. */
const page = { ...ANIMALS_PAGE, all: () => (items ??= makeItems()) }
let items: Animal[] | undefined

const makeItems = (): Animal[] =>
  getDb()
    .all<{ entry_id: string }>(
      'SELECT entry_id FROM dictionary WHERE frequency > 0 ORDER BY frequency LIMIT ?',
      [ITEMS],
    )
    .map(({ entry_id: entry }, i) => ({
      entry,
      aka: [],
      desc: 'One of many.',
      descTokens: [{ text: 'One of many.' }],
      photos: i % 2 === 0 ? [photoOf(entry)] : [],
      group: Object.keys(ANIMALS_PAGE.groups)[i % 8]!,
      sayings: [],
    }))

const photoOf = (entry: string) => ({
  file: `${encodeURIComponent(entry)}.webp`,
  title: entry,
  author: 'Somebody',
  licence: 'CC0 1.0',
  licenceUrl: '',
  source: '',
})

export default function TopicList() {
  return <TopicListScreen topic="animal" page={page} Card={AnimalCard} />
}
