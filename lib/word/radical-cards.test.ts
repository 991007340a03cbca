import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { lookupEntry } from '@/lib/dictionary/lookup'
import { radicalCards } from './radical-cards'

beforeAll(openTestDatabase)

const cardsOf = (id: string) => radicalCards(lookupEntry(id)!)

test('a form of a radical tells of the radical, its forms and what is written with it', () => {
  const [card, ...others] = cardsOf('氵')
  expect(others).toEqual([])
  expect(card).toMatchObject({
    radical: { simplified: '水' },
    forms: [
      { char: '水', position: 'default', count: 1, isCurrent: false },
      { char: '氵', position: 'left', count: 3, isCurrent: true },
    ],
    usedIn: { form: 'left form 氵 of 水', total: 3 },
  })
  expect(card!.usedIn!.characters.map(({ simplified }) => simplified)).toEqual(['洗', '海', '河'])
  expect(cardsOf('水')[0]!.usedIn).toMatchObject({ form: 'default form 水', total: 1 })
})

test('other characters have no radical cards', () => expect(cardsOf('河')).toEqual([]))

test('a character in which the radical cannot be seen is listed where it is counted', () => {
  getDb().run("UPDATE dictionary SET radical_form = NULL WHERE simplified = '妈'")
  const { total, characters } = cardsOf('女')[0]!.usedIn!
  expect(total).toBe(4)
  expect(new Set(characters.map(({ simplified }) => simplified))).toEqual(new Set('好妈她女'))
})
