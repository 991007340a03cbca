import { expect, test } from 'vitest'
import { readFileAsText } from '@/tests/fixtures/reader'
import type { Quad } from './geometry'

const read = async (name: string) => {
  const { lines } = await readFileAsText(`tests/fixtures/pictures/${name}.jpg`)
  for (const { text, chars } of lines) expect(chars).toHaveLength([...text].length)
  return lines
}

test('lines come in reading order, each character with its place', async () => {
  const lines = await read('notice')
  expect(lines.map(({ text }) => text).slice(0, 5)).toEqual([
    '各位游客：欢迎来到人民公',
    '园。请您爱护花草树木，保',
    '持环境卫生，不要在草地上',
    '野餐。公园每天早上六点开',
    '门，晚上十点关门。',
  ])
  const upright = await read('turned')
  expect(upright.map(({ text }) => text)).toEqual(['小心台阶', '出口在右边', '请排队上车'])
})

// Where the pictures were drawn to have them: the middles of the first and the last character of a line
test.each([
  { name: 'vertical', text: '茶叶专卖', height: 100, first: [750, 150], last: [750, 474] },
  { name: 'from-the-side', text: '地址：朝阳区建国路88号', height: 49, first: [215, 394], last: [802, 459] },
])('characters of a $name text lie where they are', async ({ name, text, height, first, last }) => {
  const line = (await read(name)).find((found) => found.text === text)!
  const middle = ([a, , c]: Quad) => [(a[0] + c[0]) / 2, (a[1] + c[1]) / 2]
  const off = (quad: Quad, [x, y]: number[]) =>
    Math.hypot(middle(quad)[0]! - x!, middle(quad)[1]! - y!) / height
  expect(off(line.chars[0]!, first)).toBeLessThan(0.25)
  expect(off(line.chars.at(-1)!, last)).toBeLessThan(0.25)
  const [start, end] = line.chars[0]!
  expect(Math.atan2(end[1] - start[1], end[0] - start[0])).toBeCloseTo(
    Math.atan2(last[1]! - first[1]!, last[0]! - first[0]!),
    1,
  )
})
