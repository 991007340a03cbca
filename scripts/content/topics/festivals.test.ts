import { expect, test } from 'vitest'
import { festivalDates } from './festivals'

test.each([
  ['农历 正月 初一', '2027-02-06', '2030-02-03'],
  ['农历 腊月 最后一天', '2027-02-05', '2030-02-02'],
  ['清明 前一日', '2026-04-04', '2027-04-04'],
  ['last Monday of May', '2026-05-25', '2027-05-31'],
  ['2nd Sunday of May', '2026-05-10', '2027-05-09'],
  ['Easter', '2026-04-05', '2038-04-25'],
  ['伊斯兰历 十月 一日', '2024-04-10', '2026-03-20'],
  ['藏历 新年', '2026-02-18', '2050-02-22'],
])('%s falls on %s and %s', (date, ...days) =>
  expect(festivalDates(date)).toEqual(expect.arrayContaining(days)),
)

test.each(['农历 正月 三十一', '6th Sunday of May', '02-30', '闰四月初一'])('%s is no date', (date) =>
  expect(() => festivalDates(date)).toThrow(),
)
