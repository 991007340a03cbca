import { expect, test } from 'vitest'
import { dailyPick } from './daily-pick'

const letters = (count: number) => Array.from({ length: count }, (_, i) => String.fromCharCode(97 + i))
const itself = (text: string) => text

test('a short list is there every day, in another order', () => {
  const days = [1, 2, 3, 4].map((day) =>
    dailyPick(letters(5), day, { count: 8, salt: 'x', key: itself }).join(''),
  )
  expect(new Set(days).size).toBeGreaterThan(1)
  for (const day of days) expect([...day].sort()).toEqual(letters(5))
})

test('everything has its turn before something comes again', () => {
  const pick = (day: number) => dailyPick([...letters(17), 'a'], day, { count: 8, salt: 'x', key: itself })
  const [first, second, third] = [pick(30), pick(31), pick(32)]
  expect([...first!, ...second!, third![0]!].sort()).toEqual(letters(17))
  expect(third!.slice(1)).toEqual(first!.slice(0, 7))
  expect(pick(30)).toEqual(first)
  expect(pick(33)).not.toEqual(first)
})

test('groups take turns by their size, and equals by an order that changes', () => {
  const items = ['a1', 'a2', 'a3', 'a4', 'a5', 'a6', 'b1', 'b2']
  const options = { count: 4, key: itself, group: (item: string) => item[0] }
  const orders = new Set<string>()
  for (let i = 0; i < 20; i++) {
    const groups = [0, 1].map((day) =>
      dailyPick(items, day, { ...options, salt: `${i}` }).map((item) => item[0]),
    )
    orders.add(groups.map((day) => day.join('')).join(' '))
  }
  expect([...orders].sort()).toEqual(['aaba aaba', 'abaa abaa'])
})

test('a day shows as many groups as it is asked to, when it can', () => {
  const items = [...letters(20).map((letter) => `big ${letter}`), 'red', 'blue', 'green']
  const group = (item: string) => item.split(' ')[0]
  const groups = (day: number) =>
    new Set(dailyPick(items, day, { count: 4, salt: 's', key: itself, group, minGroups: 4 }).map(group)).size
  expect(groups(0)).toBe(4)
})
