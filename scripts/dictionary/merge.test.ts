import { expect, test } from 'vitest'
import { mergeRows } from './merge'
import { parseRow } from './sources/cedict'

const merge = (...lines: string[]) =>
  mergeRows(lines.map(parseRow), () => 1).map(({ simplified, traditional, syllables, senses }) =>
    [simplified, traditional, syllables.join(' '), senses.join(' / ')].join(' | '),
  )

test('rows with the same characters and reading become one, the surname last', () => {
  expect(merge('王 王 [Wang2] /surname Wang/', '王 王 [wang2] /king/', '王 王 [wang4] /to rule/')).toEqual([
    '王 | 王 | wáng | king / surname Wang',
    '王 | 王 | wàng | to rule',
  ])
})

test('the traditional form of more words comes first', () => {
  const rows = [
    '后 后 [hou4] /empress/',
    '後 后 [hou4] /behind/',
    '以後 以后 [yi3 hou4] /later/',
    '後來 后来 [hou4 lai2] /then/',
  ]
  expect(merge(...rows)[0]).toBe('后 | 後 | hòu | behind / empress')
})

test('a row that only points elsewhere adds nothing to its own word and borrows the sense of another', () => {
  expect(
    merge(
      '雞 鸡 [ji1] /chicken/',
      '鷄 鸡 [ji1] /variant of 雞|鸡[ji1]/',
      '女孩 女孩 [nu:3 hai2] /girl/',
      '女孩兒 女孩儿 [nu:3 hai2 r5] /erhua form of 女孩[nu : 3 hai2]/',
      '甲 甲 [jia3] /see 乙[yi3]/',
    ),
  ).toEqual(['鸡 | 雞 | jī | chicken', '女孩 | 女孩 | nǚ hái | girl', '女孩儿 | 女孩兒 | nǚ hái r | girl'])
})
