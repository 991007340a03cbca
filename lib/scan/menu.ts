import { isRecord } from '@/lib/is-record'

/** [x0, y0, x1, y1], in thousandths of the photo. */
export type PhotoBox = [number, number, number, number]

export interface MenuBoard {
  name: string
  en: string
  box: PhotoBox
  /** Of the line that names the board. */
  signBox: PhotoBox | null
}

export interface MenuDish {
  name: string
  price: string
  /** The name without what a menu adds to it. */
  plain: string
  en: string
  py: string
  /** What it comes in; none or at least two. */
  versions: { name: string; py: string }[]
  /** Something that is added to a dish. */
  addon: boolean
  box: PhotoBox | null
}

export interface ScanMenu {
  version: string
  kind: 'menu' | 'products' | 'other'
  boards: MenuBoard[]
  dishes: MenuDish[]
  state: 'run' | 'done' | 'failed'
}

/** What the server says of a menu, as it says it. */
export interface MenuAnswer {
  version: string
  kind: string
  boards: unknown
  dishes: unknown
}

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

export const menuKind = (kind: unknown): ScanMenu['kind'] =>
  kind === 'menu' || kind === 'products' ? kind : 'other'

function isBox(box: unknown): box is PhotoBox {
  if (!Array.isArray(box) || box.length !== 4) return false
  const isInside = box.every((value) => typeof value === 'number' && value >= 0 && value <= 1000)
  return isInside && box[0] < box[2] && box[1] < box[3]
}

/** Around the lines of these indexes. */
function boxOf(lines: unknown, lineBoxes: PhotoBox[]): PhotoBox | null {
  const boxes = Array.isArray(lines) ? lines.map((line) => lineBoxes[line as number]).filter(isBox) : []
  if (boxes.length === 0) return null
  return [
    Math.min(...boxes.map(([x0]) => x0)),
    Math.min(...boxes.map(([, y0]) => y0)),
    Math.max(...boxes.map(([, , x1]) => x1)),
    Math.max(...boxes.map(([, , , y1]) => y1)),
  ]
}

export function dishFrom(dish: unknown, lineBoxes: PhotoBox[]): MenuDish | null {
  if (!isRecord(dish)) return null
  const name = textOf(dish.name)
  if (!name) return null
  const versions = (Array.isArray(dish.versions) ? dish.versions.filter(isRecord) : [])
    .map((version) => ({ name: textOf(version.name), py: textOf(version.py) }))
    .filter((version, i, all) => {
      const isFirst = all.findIndex((other) => other.name === version.name) === i
      return version.name && version.name !== name && isFirst
    })
  return {
    name,
    price: textOf(dish.price),
    plain: textOf(dish.plain) || name,
    en: textOf(dish.en),
    py: textOf(dish.py),
    versions: versions.length >= 2 ? versions : [],
    addon: dish.addon === true,
    box: boxOf(dish.lines, lineBoxes),
  }
}

export const boardsFrom = (boards: unknown, lineBoxes: PhotoBox[]): MenuBoard[] =>
  (Array.isArray(boards) ? boards.filter(isRecord) : []).flatMap(({ name, en, box, sign }) =>
    isBox(box) ? [{ name: textOf(name), en: textOf(en), box, signBox: boxOf([sign], lineBoxes) }] : [],
  )

export function menuFrom(answer: MenuAnswer, lineBoxes: PhotoBox[]): ScanMenu {
  const kind = menuKind(answer.kind)
  const isMenu = kind === 'menu'
  const dishes = isMenu && Array.isArray(answer.dishes) ? answer.dishes : []
  return {
    version: answer.version,
    kind,
    boards: isMenu ? boardsFrom(answer.boards, lineBoxes) : [],
    dishes: dishes.flatMap((dish) => dishFrom(dish, lineBoxes) ?? []),
    state: 'done',
  }
}
