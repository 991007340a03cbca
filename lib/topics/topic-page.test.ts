import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { ANIMALS_PAGE } from './pages/animals'
import { countGroups, listedItems, shownItems } from './topic-page'

const animals = [
  { entry: '没有的动物', group: '宠物' },
  { entry: '海', group: '海洋生物' },
  { entry: '猫', group: '宠物' },
  { entry: '狗', group: '宠物' },
  { entry: '水', group: 'no group' },
]
vi.mock('./topic-files', () => ({ readTopicFile: () => ({ animals }) }))

beforeAll(openTestDatabase)

test('a topic is listed by group and order, without words that the dictionary lacks', () => {
  const listed = listedItems(ANIMALS_PAGE)
  const entries = (group: string | null, sort: string) =>
    shownItems(ANIMALS_PAGE, listed, group, sort).map(({ item }) => item.entry)
  expect(entries(null, 'pinyin')).toEqual(['狗', '海', '猫', '水'])
  expect(entries('宠物', 'common')).toEqual(['狗', '猫'])
  expect(countGroups(ANIMALS_PAGE, listed).map(({ name, count }) => `${name} ${count}`)).toEqual([
    'Pets 2',
    'Fish and sea 1',
  ])
})
