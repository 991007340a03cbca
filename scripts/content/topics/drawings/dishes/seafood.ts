import * as food from '../foods'
import { place, ring, row, scaled, scatter, type Svg } from '../kit'
import { bowl, ovalPlate, plate, tray } from '../vessels'

/** Fish, shrimp, crab and shells. */
export const SEAFOOD = {
  'fish-with-pickled-greens': [
    bowl('#e9c64e'),
    scatter(8, { within: 40, apart: 22 }, food.greens),
    scatter(9, { within: 36, apart: 23 }, food.fishSlice),
    scatter(8, { within: 44, apart: 20 }, food.chilliRing()),
    scatter(5, { within: 40, apart: 24 }, food.scallion),
  ],
  'boiled-fish-in-chilli-oil': [
    bowl('#b5200f'),
    ring(8, 36, food.fishSlice),
    scatter(15, { within: 28, apart: 12 }, food.driedChilli),
    scatter(24, { within: 48, apart: 11 }, food.crumb('#4d140b', 2.4)),
    scatter(5, { within: 22, apart: 18 }, food.coriander),
  ],
  'grilled-fish': [
    tray('#a8331a'),
    scatter(8, { x: -38, within: 31, apart: 20 }, food.potato, food.garlicLeaf),
    scatter(8, { x: 38, within: 31, apart: 20 }, food.garlicLeaf, food.potato),
    food.wholeFish('#a8672f', '#5c2e10', '#f0c58c'),
    scatter(7, { x: -2, within: 32, apart: 15 }, food.driedChilli),
    scatter(9, { x: 4, within: 40, apart: 14 }, food.scallion),
  ],
  crayfish: [plate('#f6d9c4'), place('-27 3 -6, 0 0 180, 27 3 6', scaled(0.88, food.crayfish))],
  'steamed-fish': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#a9703a"/>',
    food.wholeFish('#c3ccd1', '#7b878e', '#eef2f4'),
    row(
      Array.from({ length: 12 }, (_, index) => [index * 5 - 29, (index % 3) * 4 - 4, 50 + (index % 4) * 22]),
      food.shred('#6fb23f', 32, 3.6),
      food.shred('#e2f1c4', 32, 3.6),
      food.shred('#d8342a', 28, 3.6),
    ),
  ],
} satisfies Record<string, Svg[]>
