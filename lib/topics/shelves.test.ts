import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { animalsOfDay, peopleOfDay, placesOfDay } from './shelves'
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

const words = (day: number) =>
  [peopleOfDay, animalsOfDay, placesOfDay].map((ofDay) => ofDay(day).map(({ entry }) => entry))

test('somebody from Chinese history leads on five days of seven', () => {
  const leaders = Array.from({ length: 70 }, (_, day) => words(day)[0]![0])
  expect(leaders.filter((leader, day) => day % 7 < 5 && leader !== '海')).toEqual([])
  expect(new Set(leaders).size).toBeGreaterThan(1)
  expect(words(0)[0]!.sort()).toEqual(['水', '河', '海'])
})

test('what frightens is not shown, nor what has no photo among others that do', () => {
  const [, animals, places] = words(3)
  expect(animals!.sort()).toEqual(['没有的动物', '狗', '猫'])
  expect(places).toEqual(['北京'])
})

test('the home shows topics with an item of the day, which their page begins with', () => {
  const animals = Array.from({ length: 9 }, (_, day) => allTopics(day)[0]!.pick!.word.id)
  expect([...new Set(animals)].sort()).toEqual(['狗', '猫'])
  const tiles = allTopics(1)
  expect(tiles.map(({ key, total }) => [key, total])).toEqual([
    ['animal', 5],
    ['person', 3],
    ['place', 1],
  ])
  expect(homeTiles(tiles).map(({ path }) => path)).toEqual([
    expect.stringMatching(/^\/animals\?pick=/),
    '/people?pick=%E6%B5%B7',
    '/places?pick=%E5%8C%97%E4%BA%AC',
  ])
})
