import { expect, test } from 'vitest'
import { CARD_SHAPES, pickCardRows } from './card-rows'

const first = () => 0

test('rows take the words of each length in turn, each word once', () => {
  const words = ['一', '一一', '一一', '二二', '二', '三三', '三', '四四', '五五', '三三三']
  expect(pickCardRows(words, CARD_SHAPES.words, first)).toEqual([
    ['一一', '二二', '一'],
    ['三三', '四四', '二'],
  ])
  expect(pickCardRows(words, CARD_SHAPES.mixed, first)).toEqual([['三三三', '一一', '二二']])
  expect(pickCardRows(words, CARD_SHAPES.idiom, first)).toEqual([])
})

test('only the best words take part', () => {
  const words = Array.from({ length: 50 }, (_, i) => String.fromCodePoint(0x4e00 + i))
  const last = pickCardRows(words, [1], () => 0.999, 1)
  expect(last).toEqual([[words[39]]])
})
