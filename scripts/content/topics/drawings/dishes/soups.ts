import * as food from '../foods'
import { circle, line, place, scatter, type Svg } from '../kit'
import { bowl } from '../vessels'

/** Soups, hot pots and stews. */
export const SOUPS = {
  'hot-pot': [
    circle(62, '#84898f'),
    circle(55, '#c5311b'),
    '<path d="M0-55a27.5 27.5 0 0 1 0 55a27.5 27.5 0 0 0 0 55a55 55 0 0 1 0-110Z" fill="#f6e8c6"/>',
    line('M0-55a27.5 27.5 0 0 1 0 55a27.5 27.5 0 0 0 0 55', '#b5babf', 5),
    place('36 -16 20, 40 8 100, 22 34 60, 14 14 160', food.driedChilli),
    place('-34 -18 10, -14 -32 30, -38 10 0, -17 34 20', food.greens, food.cube('#fff', '#ddd0ae')),
  ],
  'spicy-hot-soup': [
    bowl('#d2552a'),
    `<svg x="-52" y="-4" width="60" height="50" viewBox="-48 -4 60 50">${food.noodles()}</svg>`,
    place('-30 -22 0, -12 -34 60, -14 -16 20', food.greens),
    place(
      '18 -30 0, 34 -14 0, 16 -9 0',
      '<circle r="11" fill="#fdf7ec" stroke="#d8c6a0" stroke-width="1.6"/>' +
        line('M-5-4q3-3 7-2', '#fff', 2.4),
    ),
    place('28 10 20, 14 26 -20, 33 28 10', food.cube('#f3c86b', '#b98530', 8)),
    scatter(5, { within: 40, apart: 30 }, food.driedChilli),
  ],
} satisfies Record<string, Svg[]>
