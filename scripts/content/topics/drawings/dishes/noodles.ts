import * as food from '../foods'
import { at, place, scatter, type Svg } from '../kit'
import { bowl } from '../vessels'

/** Noodles, dry and in soup. */
export const NOODLES = {
  'lanzhou-noodles': [
    bowl('#d9a55e'),
    food.noodles(),
    scatter(9, { within: 42, apart: 20 }, food.crumb('#cf2f1c', 5)),
    place('-22 -18 -20, 2 -26 5, 25 -16 30', food.beefSlice),
    place('-24 20 0, -10 30 0', '<circle r="11" fill="#fbfaf3" stroke="#d8d5c4" stroke-width="1.5"/>'),
    scatter(8, { x: 19, y: 19, within: 16, apart: 9 }, food.coriander),
  ],
  'noodles-with-soybean-paste': [
    bowl('#efd9a3'),
    food.noodles('#fdedc2', '#e3c27c'),
    place(
      '-26 -26 -45, -22 -22 -45, -30 -18 -45',
      food.shred('#68a83e', 26, 4, 3),
      food.shred('#b5db83', 26, 4, 3),
    ),
    place(
      '26 -26 45, 22 -21 45, 30 -18 45',
      food.shred('#ee5b85', 26, 4, 3),
      food.shred('#fbd3de', 26, 4, 3),
    ),
    place('-5 36 0, 5 32 5, 3 40 -4', food.shred('#f58220', 26, 4, 3)),
    '<path d="M-22 2Q-24-16-6-18Q14-23 21-7Q27 12 9 18Q-16 22-22 2Z" fill="#4a2312"/>',
    scatter(16, { within: 17, apart: 6 }, food.crumb('#8b5230', 3.4)),
  ],
  'dandan-noodles': [
    bowl('#c43a17'),
    at(0, 0, 90, food.noodles('#f8df9f', '#dfb765')),
    scatter(34, { y: -4, within: 23, apart: 6 }, food.crumb('#5f2a12', 4), food.crumb('#84431f', 4)),
    scatter(9, { within: 26, apart: 13 }, food.peanut),
    place('-30 24 40, 30 26 -40', food.greens),
    scatter(7, { within: 28, apart: 14 }, food.scallion),
  ],
} satisfies Record<string, Svg[]>
