import { expect, test } from 'vitest'
import type { MapIndex } from './map-index'
import { searchMap } from './search'

const index: MapIndex = {
  relief: { dark: { opacity: 1 }, paper: { opacity: 1 } },
  areas: [],
  rivers: [],
  where: {
    北京西站: { k: 'm', in: '中国', n: ['北京西站', 'Běijīng Xī Zhàn', 'Beijing West Station'] },
    北京: { k: 't', in: '中国', n: ['北京', 'Běijīng', 'Beijing'] },
    中国: { k: 'c', in: '中国', n: ['中国', 'Zhōngguó', 'China'] },
    纽约: { k: 't', in: '美国', n: ['纽约', 'Niǔyuē', 'New York'] },
    几内亚比绍: { k: 'c', n: ['几内亚比绍', 'Jǐnèiyà Bǐshào', 'Guinea-Bissau'] },
    吕梁山: { k: 'e', n: ['吕梁山', 'Lǚliáng Shān', 'Lüliang Mountains'] },
    无名: { k: 't' },
  },
}

test.each([
  ['北京', ['北京', '北京西站']],
  ['bei jing', ['北京', '北京西站']],
  ['Běijīng', ['北京', '北京西站']],
  ['beijing', ['北京', '北京西站']],
  ['york', ['纽约']],
  ['bissau', ['几内亚比绍']],
  ['lvliang', ['吕梁山']],
  ['北京 Beijing', []],
  [' ·· ', []],
  ['', []],
])('%s finds %j', (query, found) => expect(searchMap(index, query).map(({ entry }) => entry)).toEqual(found))

test('a hit says what it is and where', () => {
  expect(searchMap(index, '北京')[0]!.line).toBe('City · China')
  expect(searchMap(index, '纽约')[0]!.line).toBe('City')
})
