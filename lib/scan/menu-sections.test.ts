import { expect, test } from 'vitest'
import type { PhotoBox, MenuBoard, MenuDish, ScanMenu } from './menu'
import { lineFixes, withFixes } from './menu-fixes'
import { menuSections } from './menu-sections'
import { signBanner } from './sign-banner'

const dish = (name: string, box: PhotoBox | null, more: Partial<MenuDish> = {}): MenuDish => ({
  name,
  price: '',
  plain: name,
  en: '',
  py: 'old',
  versions: [],
  addon: false,
  box,
  ...more,
})
const board = (name: string, box: PhotoBox): MenuBoard => ({ name, en: '', box, signBox: null })
const menu = (boards: MenuBoard[], dishes: MenuDish[]): ScanMenu => ({
  version: '',
  kind: 'menu',
  boards,
  dishes,
  state: 'done',
})

const LEFT: PhotoBox = [0, 0, 450, 900]
const RIGHT: PhotoBox = [500, 0, 1000, 900]
const onLeft = (y: number): PhotoBox => [50, y, 400, y + 40]
const onRight = (y: number): PhotoBox => [550, y, 900, y + 40]

test('the board with most dishes comes first, dishes on none last, and extras follow their board', () => {
  const sections = menuSections(
    menu(
      [board('热菜', LEFT), board('面', RIGHT)],
      [
        dish('鱼', onLeft(100)),
        dish('牛肉面', onRight(100)),
        dish('鸡蛋面', onRight(200)),
        dish('加面', onRight(300), { addon: true }),
        dish('茶', [100, 950, 300, 990]),
      ],
    ),
  )
  expect(
    sections.map(({ key, kind, dishes }) => [key, kind, dishes.map(({ name }) => name).join(' ')]),
  ).toEqual([
    ['b1', 'board', '牛肉面 鸡蛋面'],
    ['b1x', 'extras', '加面'],
    ['b0', 'board', '鱼'],
    ['none', 'other', '茶'],
  ])
  expect(sections[0]!.area, 'with a margin, but within the photo').toEqual([470, 0, 1000, 930])
})

test('a dish belongs to the smallest board around it; all of a menu’s only board, wherever they stand', () => {
  const inner = board('小吃', [100, 80, 420, 300])
  const [first] = menuSections(menu([board('菜单', LEFT), inner], [dish('春卷', onLeft(100))]))
  expect(first).toMatchObject({ key: 'b1', area: null })
  const [only, ...others] = menuSections(menu([board('菜单', LEFT)], [dish('茶', onRight(100))]))
  expect([only!.key, only!.kind, others.length]).toEqual(['b0', 'board', 0])
  expect(menuSections(menu([], [dish('茶', null)]))[0]).toMatchObject({ key: 'none', kind: 'board' })
})

test('dishes get the characters that the AI corrected, where they stand between the same ones', () => {
  const line = (text: string) => ({ text, score: 1, box: [] as never, chars: [] })
  const ocr = { w: 1, h: 1, lines: [line('宫保鸣丁$&'), line('鸣')] }
  const corrected = (text: string) => ({ keep: true, text, fixes: 1, words: [] })
  const ai = { title: '', version: '', lines: [corrected('宫保鸡丁$&'), corrected('鸡')] }
  const fixes = lineFixes(ocr, ai)
  const read = menu([], [dish('宫保鸣丁', null), dish('一鸣面', null)])
  const [fixed, other] = withFixes(read, fixes).dishes
  expect(fixed).toMatchObject({ name: '宫保鸡丁', plain: '宫保鸡丁', py: '' })
  expect(other).toBe(read.dishes[1])
  expect(withFixes(read, [])).toBe(read)
})

test('a banner shows its board without a gap at an edge, and lights nothing beside it', () => {
  const photo = { width: 1800, height: 1350 }
  const boards = [board('热菜', LEFT), board('面', RIGHT)]
  for (const section of menuSections(menu(boards, [dish('鱼', onLeft(1)), dish('面', onRight(1))]))) {
    const { height, photo: place, light } = signBanner(section, photo, 350)!
    expect(height).toBe(220)
    expect(place.left).toBeLessThanOrEqual(0)
    expect(place.left + place.width).toBeGreaterThanOrEqual(350)
    expect(place.top + place.height).toBeGreaterThanOrEqual(height)
    expect(light!.left + light!.width).toBeLessThanOrEqual(350)
    expect(light!.width).toBeGreaterThan(100)
  }
})
