import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { shelvesFor } from './shelves'
import { allTopics, homeTiles } from './topics'

const photos = [{ file: 'x.webp' }]
const person = (entry: string, group: string, cn: boolean) => ({
  entry,
  group,
  cn,
  shelf: true,
  field: '',
  photos,
})
const files: Record<string, object> = {
  people: {
    people: [person('水', 'film', true), person('海', 'history', true), person('河', 'history', false)],
  },
  animals: {
    animals: [
      ...['猫', '狗', '蛇', '没有的动物'].map((entry) => ({ entry, group: 'pets', photos })),
      { entry: '鱼', group: 'sea', photos: [] },
    ],
  },
  places: { places: [{ entry: '北京', kind: 'city', photos: [] }] },
}
vi.mock('./topic-files', () => ({ readTopicFile: (name: string) => files[name] ?? {} }))

beforeAll(openTestDatabase)

const words = (day: number) => {
  const { people, animals, places } = shelvesFor(day)
  return [people, animals, places].map(({ picks }) => picks.map(({ word }) => word.id))
}

test('somebody from Chinese history leads on five days of seven', () => {
  const leaders = Array.from({ length: 70 }, (_, day) => words(day)[0]![0])
  expect(leaders.filter((leader, day) => day % 7 < 5 && leader !== '海')).toEqual([])
  expect(new Set(leaders).size).toBeGreaterThan(1)
  expect(words(0)[0]!.sort()).toEqual(['水', '河', '海'])
})

test('what frightens or has no entry is not shown, nor what has no photo among others that do', () => {
  const [, animals, places] = words(3)
  expect(animals!.sort()).toEqual(['狗', '猫'])
  expect(places).toEqual(['北京'])
})

test('the home shows topics with an item of the day, which their page begins with', () => {
  const tiles = allTopics(1)
  expect(tiles.map(({ key, total }) => [key, total])).toEqual([
    ['animals', 5],
    ['people', 3],
    ['places', 1],
  ])
  expect(homeTiles(tiles).map(({ path }) => path)).toEqual([
    expect.stringMatching(/^\/animals\?pick=/),
    '/people?pick=%E6%B5%B7',
    '/places?pick=%E5%8C%97%E4%BA%AC',
  ])
})
