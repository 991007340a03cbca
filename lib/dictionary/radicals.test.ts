import { beforeAll, expect, test } from 'vitest'
import { setMeta } from '@/lib/database/meta'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { countRadicalChars, getKangxiRadicals, getRadicalChars } from './radicals'

beforeAll(openTestDatabase)

test('the radicals in their order, with what is filed under them', () => {
  const radicals = getKangxiRadicals()
  expect(radicals.map(({ simplified, charCount }) => simplified + charCount)).toEqual(
    '人4 女4 宀0 水4 火2'.split(' '),
  )
  expect(radicals[3]).toMatchObject({
    number: 85,
    name: 'water',
    strokes: 4,
    pinyin: 'shuǐ',
    variants: ['氵'],
  })

  expect(getKangxiRadicals()).toBe(radicals)
  setMeta('dict_version', 'newer')
  expect(getKangxiRadicals()).not.toBe(radicals)
})

test('the characters under a radical, or under one of its forms', () => {
  const chars = (form?: string) => getRadicalChars('水', form).map(({ simplified }) => simplified)
  expect(chars()).toEqual('水 洗 海 河'.split(' '))
  expect(chars('')).toEqual(chars())
  expect(chars('氵')).toEqual('洗 海 河'.split(' '))
  expect([countRadicalChars('水'), countRadicalChars('水', '氵'), countRadicalChars('宀')]).toEqual([4, 3, 0])
  expect(getRadicalChars('水', '氵').at(-1)?.components?.[1]?.zh).toBe('可')
})
