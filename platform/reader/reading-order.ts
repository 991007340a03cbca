import type { TurnedBox } from './geometry'

/**
 * Rows from the top to the bottom, each from its start; what is written downwards from right to left. The longest line
 * tells how the text runs, whichever way the picture is turned.
 */
export function inReadingOrder<Line>(lines: Line[], boxOf: (line: Line) => TurnedBox): Line[] {
  const boxes = lines.map((line) => ({ line, ...boxOf(line) }))
  if (boxes.length === 0) return []
  const [ux, uy] = boxes.reduce((best, box) => (box.length > best.length ? box : best)).along
  const placed = boxes.map(({ line, centre: [x, y], height }) => ({
    line,
    along: x * ux + y * uy,
    down: y * ux - x * uy,
    height,
  }))
  placed.sort((a, b) => a.down - b.down)

  const rows: (typeof placed)[] = []
  for (const item of placed) {
    const row = rows.at(-1)
    if (row && item.down - row[0]!.down <= Math.max(item.height, row[0]!.height) / 2) row.push(item)
    else rows.push([item])
  }
  return rows.flatMap((row) => row.sort((a, b) => a.along - b.along).map(({ line }) => line))
}
