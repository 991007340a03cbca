import { ANIMAL_GROUPS } from '../texts/animals'
import { allAnimals, type Animal } from '../animals'
import { byFrequency, byPinyin, type TopicPage } from '../topic-page'

export const ANIMALS_PAGE: TopicPage<Animal> = {
  name: 'animals',
  title: 'Animals',
  nouns: ['animal', 'animals'],
  about:
    'Pets, farm animals, wild animals, birds and more, with what each one means in China and the sayings about it.',
  all: allAnimals,
  lineOf: ({ word }) => word.definitions[0] ?? '',
  groups: ANIMAL_GROUPS,
  groupsOf: ({ group }) => [group],
  sorts: [
    { common: { label: 'Most common', compare: byFrequency } },
    { pinyin: { label: 'Pinyin A–Z', compare: byPinyin } },
  ],
}
