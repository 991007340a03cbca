import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { dishItems, foodOfPlace, labelDishes, peopleOfPlace, type RelatedItem } from './related-items'

const item = { aka: [], photos: [] }
const dish = { ...item, cuisine: '川菜', spice: 3, spiceVaries: false }
const libraries: Record<string, object[]> = {
  dishes: [
    { ...dish, entry: '水', rank: 3 },
    { ...dish, entry: '没有的菜', rank: 2 },
    { ...dish, entry: '海', rank: 1 },
  ],
  ingredients: [{ ...item, entry: '猫', group: '肉类' }],
  people: [{ ...item, entry: '朋友', name: 'A Friend', field: '诗人', born: 701, died: 762 }],
}
vi.mock('./topic-files', () => ({ readTopicFile: (name: string) => ({ [name]: libraries[name] }) }))

beforeAll(openTestDatabase)

const shown = (items: RelatedItem[]) =>
  items.map(({ word, line, tileLine }) => [word.simplified, line, tileLine].filter(Boolean).join(' | '))

test('dishes come with how hot they are, without those that the dictionary lacks', () => {
  expect(shown(labelDishes('川菜'))).toEqual(['海 | Sichuan · Very hot', '水 | Sichuan · Very hot'])
  expect(shown(dishItems(['猫', '没有的菜', '水']))).toEqual(['水 | Sichuan · Very hot'])
})

test('a place has its dishes before its ingredients, and people with what they did there', () => {
  const links = {
    dishes: ['水'],
    ingredients: ['猫'],
    people: [{ entry: '朋友' }, { entry: '朋友', note: 'lived here' }, { entry: '狗' }],
  }
  expect(shown(foodOfPlace(links))).toEqual(['水 | Sichuan · Very hot', '猫 | Meat'])
  expect(shown(peopleOfPlace(links))).toEqual([
    '朋友 | A Friend · poet, 701–762 | Poet',
    '朋友 | lived here | lived here',
  ])
})
