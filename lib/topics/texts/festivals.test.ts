import { afterEach, expect, test } from 'vitest'
import { localDay } from '@/lib/local-day'
import type { Festival } from '../festivals'
import { dateMeaning } from './calendar-phrase'
import {
  byComingDate,
  dateLine,
  firstSentences,
  isoFromLocalDay,
  monthLines,
  rowDate,
  rowEnd,
} from './festivals'

const zone = process.env.TZ
afterEach(() => void (process.env.TZ = zone))

const festival = { dates: ['2026-02-17', '2027-02-06'], when: [] } as unknown as Festival

test.each([
  'America/Los_Angeles',
  'Europe/Berlin',
  'Asia/Shanghai',
  'Pacific/Kiritimati',
  'America/St_Johns',
])('a festival keeps its date and its days to go in %s, also when the clocks change', (name) => {
  process.env.TZ = name
  const at = (month: number, day: number, hour: number) =>
    isoFromLocalDay(localDay(new Date(2026, month - 1, day, hour, 30)))
  for (const hour of [0, 12, 23]) {
    expect(dateLine(festival, at(2, 17, hour))).toEqual(['Today, 17 Feb 2026 · ', 'Next 6 Feb 2027'])
    expect(rowEnd(rowDate(festival, at(2, 16, hour)))).toBe('1 day')
    // from the last day of winter time to the next winter
    expect(rowEnd(rowDate(festival, at(3, 7, hour)))).toBe('336 days')
    expect(rowEnd(rowDate(festival, at(11, 2, hour)))).toBe('96 days')
  }
})

test('before, between and after its dates', () => {
  expect(dateLine(festival, '2025-01-01')).toEqual(['Next 17 Feb 2026'])
  expect(dateLine(festival, '2026-02-18')).toEqual(['Last 17 Feb 2026 · ', 'Next 6 Feb 2027'])
  expect(dateLine(festival, '2027-02-06')).toEqual(['Today, 6 Feb 2027'])
  expect(dateLine(festival, '2028-01-01')).toEqual(['Last 6 Feb 2027'])
})

test.each([
  ['农历正月十五', '15th day of the 1st month in the Chinese calendar'],
  ['农历腊月最后一天', 'Last day of the 12th month in the Chinese calendar'],
  ['农历闰四月廿三', '23rd day of the leap 4th month in the Chinese calendar'],
  ['农历十一月', '11th month in the Chinese calendar'],
  ['藏历新年', 'New Year in the Tibetan calendar'],
  ['伊斯兰历十月一日', '1st day of the 10th month in the Islamic calendar'],
  ['清明前一日', 'The day before Qingming'],
  ['农历十月十', null],
])('%s is %s', (phrase, meaning) => expect(dateMeaning(phrase)).toBe(meaning))

test('the list runs from today on, by month, with those without a date at the end', () => {
  const item = (pinyin: string, ...dates: string[]) => ({ pinyin, festival: { ...festival, dates } })
  const sorted = byComingDate(
    [item('past', '2020-01-01'), item('b', '2026-03-01'), item('a', '2026-03-01'), item('now', '2026-02-17')],
    '2026-02-17',
  )
  const lines = monthLines(sorted).map((line) => (line.kind === 'month' ? line.title : line.row.pinyin))
  expect(lines).toEqual(['February 2026', 'now', 'March 2026', 'a', 'b', 'past'])
})

test('a description is cut after its first sentences, but not inside a word', () => {
  const tokens = [{ text: 'One. Two ' }, { text: '饺子', pinyin: 'jiǎozi' }, { text: '. Three.' }]
  expect(firstSentences(tokens, 2).map(({ text }) => text)).toEqual(['One. Two ', '饺子', '.'])
})
