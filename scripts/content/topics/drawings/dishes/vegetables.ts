import * as food from '../foods'
import { at, line, place, ring, scatter, type Svg } from '../kit'
import { bowl, clayPot, plate } from '../vessels'

/** Vegetables, tofu and eggs. */
export const VEGETABLES = {
  'mapo-tofu': [
    bowl('#b8331a'),
    scatter(17, { within: 42, apart: 18 }, food.cube('#fdf6e4', '#d9b98a')),
    scatter(26, { within: 46, apart: 9 }, food.crumb('#5d2211', 2.6)),
    scatter(11, { within: 42, apart: 17 }, food.scallion),
  ],
  'tomato-and-eggs': [
    plate(),
    scatter(9, { within: 33, apart: 21 }, food.egg),
    scatter(8, { within: 33, apart: 21 }, food.tomato),
    scatter(8, { within: 38, apart: 18 }, food.scallion),
  ],
  'three-treasures': [
    plate('#b9763c'),
    scatter(
      16,
      { within: 37, apart: 18 },
      food.eggplant,
      food.potato,
      food.eggplant,
      food.pepperPiece('#4fa03a', '#2f7424'),
      food.potato,
    ),
  ],
  'shredded-potatoes': [
    plate(),
    scatter(90, { within: 33, apart: 4 }, food.shred('#fbe38a', 34, 3.6), food.shred('#e9c452', 34, 3.6)),
    scatter(9, { within: 32, apart: 14 }, food.shred('#d8342a', 24, 3.6), food.shred('#4fa03a', 24, 3.6)),
  ],
  'smashed-cucumber': [
    plate(),
    scatter(13, { within: 35, apart: 18 }, food.cucumberChunk),
    scatter(20, { within: 36, apart: 10 }, food.crumb('#fffdf2', 3)),
    scatter(7, { within: 36, apart: 20 }, food.chilliRing()),
  ],
  'tea-eggs': [
    clayPot('#6b3a1c'),
    place('-21 -19 -20, 21 -20 30, -22 20 40, 20 21 -10', teaEgg()),
    at(0, 0, 0, ring(8, 6, '<ellipse rx="2.4" ry="5" fill="#3a1c0c"/>')),
  ],
} satisfies Record<string, Svg[]>

function teaEgg(): Svg {
  return (
    '<ellipse rx="16" ry="20" fill="#c99262" stroke="#5a2f16" stroke-width="1.8"/>' +
    line('M-14-4L-5-7L0-18M-5-7L2 2L14-3M2 2L-3 11L-12 10M-3 11L3 18', '#6b3a1c', 2)
  )
}
