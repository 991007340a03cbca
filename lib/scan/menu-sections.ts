import type { PhotoBox, MenuBoard, MenuDish, ScanMenu } from './menu'

/** Dishes under one heading. */
export interface MenuSection {
  key: string
  /** "other": the dishes on no board, when there are boards. */
  kind: 'board' | 'other' | 'extras'
  board: MenuBoard | null
  /** Where the photo shows it, when there are several places. */
  area: PhotoBox | null
  dishes: MenuDish[]
}

/** Whether dishes can be shown, or soon will be. */
export const hasDishes = (menu: ScanMenu | null): boolean =>
  menu?.kind === 'menu' && (menu.state === 'run' || menu.dishes.length > 0)

/** A dish may stand a little beside its board. */
const NEAR_BOARD = 10
const AREA_MARGIN = 30

const sizeOf = ([x0, y0, x1, y1]: PhotoBox) => (x1 - x0) * (y1 - y0)

/** The smallest board that the dish stands on; -1 for none. */
function boardOf({ box }: MenuDish, boards: MenuBoard[]): number {
  if (!box) return boards.length === 1 ? 0 : -1
  const [x, y] = [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2]
  return boards.reduce((best, board, i) => {
    const [x0, y0, x1, y1] = board.box
    const isOn = x >= x0 - NEAR_BOARD && x <= x1 + NEAR_BOARD && y >= y0 - NEAR_BOARD && y <= y1 + NEAR_BOARD
    return isOn && (best < 0 || sizeOf(board.box) < sizeOf(boards[best]!.box)) ? i : best
  }, -1)
}

function areaAround(boxes: (PhotoBox | null)[]): PhotoBox | null {
  const found = boxes.filter((box) => box !== null)
  if (found.length === 0) return null
  const edge = (side: 0 | 1 | 2 | 3, pick: (...values: number[]) => number, margin: number) =>
    Math.min(1000, Math.max(0, pick(...found.map((box) => box[side])) + margin))
  return [
    edge(0, Math.min, -AREA_MARGIN),
    edge(1, Math.min, -AREA_MARGIN),
    edge(2, Math.max, AREA_MARGIN),
    edge(3, Math.max, AREA_MARGIN),
  ]
}

/** The dishes by the board they stand on: the board with most dishes first, those on none last, extras apart. */
export function menuSections({ boards, dishes }: ScanMenu): MenuSection[] {
  const groups = new Map<number, MenuDish[]>()
  for (const dish of dishes) {
    const board = boardOf(dish, boards)
    groups.set(board, [...(groups.get(board) ?? []), dish])
  }
  const [first, ...others] = groups.keys()
  if (first === -1 && others.length === 0 && boards.length === 1) {
    groups.set(0, groups.get(-1)!)
    groups.delete(-1)
  }

  const mains = (board: number) => groups.get(board)!.filter(({ addon }) => !addon)
  const onBoards = [...groups.keys()].filter((board) => board >= 0)
  const largest = onBoards.reduce(
    (best, board) => (mains(board).length > mains(best).length ? board : best),
    onBoards[0] ?? -1,
  )
  const rest = onBoards.filter((board) => board !== largest).sort((a, b) => a - b)
  const order = [...new Set([largest, ...rest, -1])].filter((board) => groups.has(board))

  return order.flatMap((index, place): MenuSection[] => {
    const board = boards[index] ?? null
    const all = groups.get(index)!
    const key = board ? `b${index}` : 'none'
    const boxes = board ? [board.box, board.signBox] : all.map(({ box }) => box)
    const extras = all.filter(({ addon }) => addon)
    return [
      {
        key,
        kind: board || place === 0 ? 'board' : 'other',
        board,
        area: order.length > 1 ? areaAround(boxes) : null,
        dishes: mains(index),
      },
      ...(extras.length > 0
        ? [{ key: `${key}x`, kind: 'extras' as const, board, area: null, dishes: extras }]
        : []),
    ]
  })
}
