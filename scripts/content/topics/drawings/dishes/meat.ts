import * as food from '../foods'
import { at, line, place, ring, row, scatter, type Svg } from '../kit'
import { clayPot, plate, saucer, tray } from '../vessels'

/** Meat and poultry. */
export const MEAT = {
  'peking-duck': [
    plate(),
    row(
      Array.from({ length: 9 }, (_, index) => {
        const angle = -1.28 + index * 0.32
        return [31 * Math.sin(angle), 14 - 31 * Math.cos(angle), (angle * 180) / Math.PI]
      }),
      '<path d="M-7-15q7-5 14 0l1 28q-8 5-16 0Z" fill="#f6dcb8" stroke="#b9824f"/>' +
        '<path d="M-7-15q7-5 14 0l.6 17q-7 4-15 0Z" fill="#a6420f"/>' +
        line('M-3-12v9', '#eda05e', 2.4),
    ),
    at(-17, 27, 0, saucer('#3b1a10', 12)),
    row(
      [0, 1, 2, 3].map((index) => [17, 20 + index * 5, 4]),
      food.shred('#8dc05a', 26, 4, 0),
      food.shred('#d9ecb5', 26, 4, 0),
    ),
  ],
  'kung-pao-chicken': [
    plate('#e2b58a'),
    scatter(16, { within: 37, apart: 16 }, food.cube('#d98f42', '#9a5a1f', 7.5)),
    scatter(11, { within: 39, apart: 16 }, food.peanut),
    scatter(8, { within: 35, apart: 21 }, food.driedChilli),
    scatter(7, { within: 38, apart: 20 }, food.scallion),
  ],
  'red-braised-pork': [
    clayPot('#5a1a0a'),
    place('-17 -30 -8, 15 -31 6, -32 -3 4, -1 -3 -5, 31 -4 8, -17 25 7, 14 25 -6', food.pork),
    scatter(6, { within: 42, apart: 24 }, food.scallion),
  ],
  'sweet-and-sour-tenderloin': [
    plate('#f6c79a'),
    ring(7, 40, food.greens),
    scatter(
      14,
      { within: 30, apart: 13 },
      line('M-13 3q13-6 26 0', '#a8400f', 13) +
        line('M-13 0q13-6 26 0', '#ee7a22', 12) +
        line('M-9-2q9-4 16-1', '#fcc07a', 2.6),
    ),
    scatter(26, { within: 33, apart: 8 }, food.crumb('#fff3d0', 1.8)),
  ],
  'fish-fragrant-pork': [
    plate('#c96a3a'),
    scatter(
      60,
      { within: 35, apart: 6 },
      food.shred('#e3a07c', 28, 5),
      food.shred('#35241f', 24, 5),
      food.shred('#f58220', 26, 4.4),
      food.shred('#5da43c', 26, 4.4),
    ),
    scatter(6, { within: 34, apart: 20 }, food.crumb('#b3201b', 3)),
  ],
  'twice-cooked-pork': [
    plate('#d98a55'),
    scatter(
      17,
      { within: 36, apart: 16 },
      food.porkSlice,
      food.garlicLeaf,
      food.porkSlice,
      food.pepperPiece('#d8342a', '#9c1c15'),
      food.porkSlice,
      food.garlicLeaf,
    ),
  ],
  'lamb-skewers': [
    tray('#dfe3e6'),
    place('0 -34 3, 0 -12 -2, 0 11 2, 0 34 -3', food.skewer),
    scatter(40, { x: -15, within: 46, apart: 7 }, food.crumb('#c2281b', 1.7), food.crumb('#f0d9a0', 1.7)),
  ],
  'white-cut-chicken': [
    plate('#a9c4d2'),
    row(
      [-32, -16, 0, 16, 32].map((x) => [x, -14 + x ** 2 / 130, x / 2]),
      food.chickenPiece,
    ),
    at(-20, 25, -12, food.drumstick),
    at(23, 27, 0, saucer('#a8c95a', 15)),
    scatter(8, { x: 23, y: 27, within: 9, apart: 5 }, food.crumb('#4f9a3d', 2.2), food.crumb('#f7edb5', 2.2)),
  ],
  'char-siu': [
    plate(),
    place('-32 22 -50, -8 32 -10, 18 30 20', food.greens),
    row(
      [-36, -24, -12, 0, 12, 24, 36].map((x) => [x, -6 + Math.abs(x) / 8, x / 4]),
      food.roastPork,
    ),
  ],
  'sweet-and-sour-ribs': [
    plate('#cf7b4b'),
    scatter(10, { within: 33, apart: 22 }, food.rib),
    scatter(30, { within: 38, apart: 7 }, food.crumb('#fff3d0', 1.9)),
  ],
  'sweet-and-sour-pork': [
    plate('#f39a5c'),
    scatter(
      17,
      { within: 37, apart: 17 },
      food.nugget('#ef6a2c', '#b03d0e'),
      food.pineapple,
      food.nugget('#ef6a2c', '#b03d0e'),
      food.pepperPiece('#4fa03a', '#357a28'),
      food.nugget('#ef6a2c', '#b03d0e'),
      food.pepperPiece('#d8342a', '#9c1c15'),
    ),
  ],
  'crispy-pork-slices': [
    plate('#f0c98a'),
    place('-23 -23 10, 12 -28 -12, 32 -2 30, -30 9 -20, -4 2 5, 14 25 -8, -16 31 12', crispySlice()),
    scatter(9, { within: 26, apart: 11 }, food.shred('#f58220', 24, 3), food.shred('#f7f3e0', 24, 3)),
    scatter(6, { within: 26, apart: 17 }, food.coriander),
  ],
} satisfies Record<string, Svg[]>

function crispySlice(): Svg {
  return (
    '<path d="M-19 4Q-22-10-9-12Q2-17 13-12Q23-8 19 4Q16 14 3 13Q-14 16-19 4Z" fill="#e79a2d" stroke="#a8610f" stroke-width="1.8"/>' +
    '<path d="M-13 2Q-14-6-5-7Q4-10 10-7Q16-4 13 3Q9 8 0 8Q-10 9-13 2Z" fill="#f7c15a"/>'
  )
}
