import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { orderSentence, type DishOrder } from './dish-order'

beforeAll(() => openTestDatabase())

const order: DishOrder = {
  name: '宫保鸡丁',
  py: 'gōngbǎo jīdīng',
  en: 'kung pao chicken',
  price: '38',
  measure: { name: '盘', py: 'pán' },
  versions: [],
}

test('一 is read by the tone of the measure word', () => {
  const read = (py: string) => orderSentence({ ...order, measure: { name: '', py } }).py.split(' ')[2]
  expect(['pán', 'wǎn', 'zhī', 'fèn', 'ge'].map(read)).toEqual(['yì', 'yì', 'yì', 'yí', 'yí'])
})

test('an order names the version that was chosen, which has no English', () => {
  expect(orderSentence(order)).toEqual({
    zh: '我要一盘宫保鸡丁。',
    py: 'Wǒ yào yì pán gōngbǎo jīdīng.',
    en: 'I want one kung pao chicken.',
  })
  const large = { name: '宫保鸡丁（大）', py: '' }
  expect(orderSentence(order, large)).toEqual({
    zh: '我要一盘宫保鸡丁（大）。',
    py: 'Wǒ yào yì pán.',
    en: null,
  })
})
