import * as food from './foods'
import { at, circle, line, ring, row, scaled, scatter, type Svg } from './kit'
import { bowl, clayPot, ovalPlate, plate, saucer, steamer, tray } from './vessels'

/** Dishes seen from above, so drawn that each is known by its colours and shapes even when it is tiny. */
export const DISHES = {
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
  dumplings: [
    plate('#a9c4d2'),
    row(
      [
        [-18, -29, -12],
        [20, -27, 12],
        [-27, -2, -6],
        [11, -1, 4],
        [-14, 25, -8],
      ],
      food.dumpling,
    ),
    at(25, 25, 0, saucer('#4b2516', 14) + food.chilliRing()),
  ],
  'hot-pot': [
    circle(62, '#84898f'),
    circle(55, '#c5311b'),
    '<path d="M0-55a27.5 27.5 0 0 1 0 55a27.5 27.5 0 0 0 0 55a55 55 0 0 1 0-110Z" fill="#f6e8c6"/>',
    line('M0-55a27.5 27.5 0 0 1 0 55a27.5 27.5 0 0 0 0 55', '#b5babf', 5),
    row(
      [
        [36, -16, 20],
        [40, 8, 100],
        [22, 34, 60],
        [14, 14, 160],
      ],
      food.driedChilli,
    ),
    row(
      [
        [-34, -18, 10],
        [-14, -32, 30],
        [-38, 10, 0],
        [-17, 34, 20],
      ],
      food.greens,
      food.cube('#fff', '#ddd0ae'),
    ),
  ],
  'mapo-tofu': [
    bowl('#b8331a'),
    scatter(17, { within: 42, apart: 18 }, food.cube('#fdf6e4', '#d9b98a')),
    scatter(26, { within: 46, apart: 9 }, food.crumb('#5d2211', 2.6)),
    scatter(11, { within: 42, apart: 17 }, food.scallion),
  ],
  'kung-pao-chicken': [
    plate('#e2b58a'),
    scatter(16, { within: 37, apart: 16 }, food.cube('#d98f42', '#9a5a1f', 7.5)),
    scatter(11, { within: 39, apart: 16 }, food.peanut),
    scatter(8, { within: 35, apart: 21 }, food.driedChilli),
    scatter(7, { within: 38, apart: 20 }, food.scallion),
  ],
  'soup-dumplings': [steamer(), food.bun(15), ring(6, 35, food.bun(15))],
  'tomato-and-eggs': [
    plate(),
    scatter(9, { within: 33, apart: 21 }, food.egg),
    scatter(8, { within: 33, apart: 21 }, food.tomato),
    scatter(8, { within: 38, apart: 18 }, food.scallion),
  ],
  'red-braised-pork': [
    clayPot('#5a1a0a'),
    row(
      [
        [-17, -30, -8],
        [15, -31, 6],
        [-32, -3, 4],
        [-1, -3, -5],
        [31, -4, 8],
        [-17, 25, 7],
        [14, 25, -6],
      ],
      food.pork,
    ),
    scatter(6, { within: 42, apart: 24 }, food.scallion),
  ],
  'steamed-buns': [
    plate('#a9c4d2'),
    row(
      [
        [-21, -17, 0],
        [22, -15, 40],
      ],
      food.bun(22),
    ),
    at(
      0,
      23,
      0,
      food.bun(22) +
        '<path d="M-21 3Q0-10 21 3A21 21 0 0 1-21 3Z" fill="#fffdf6"/><path d="M-16 5Q0-4 16 5Q10 17 0 17T-16 5Z" fill="#8a4a28"/>' +
        scatter(9, { y: 9, within: 7, apart: 4 }, food.crumb('#b97547'), food.crumb('#7fae4a')),
    ),
  ],
  'lanzhou-noodles': [
    bowl('#d9a55e'),
    food.noodles(),
    scatter(9, { within: 42, apart: 20 }, food.crumb('#cf2f1c', 5)),
    row(
      [
        [-22, -18, -20],
        [2, -26, 5],
        [25, -16, 30],
      ],
      food.beefSlice,
    ),
    row(
      [
        [-24, 20, 0],
        [-10, 30, 0],
      ],
      '<circle r="11" fill="#fbfaf3" stroke="#d8d5c4" stroke-width="1.5"/>',
    ),
    scatter(8, { x: 19, y: 19, within: 16, apart: 9 }, food.coriander),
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
  'fried-rice': [
    plate(),
    circle(46, '#e8cb83'),
    scatter(170, { within: 44, apart: 5.4 }, food.crumb('#fffaea', 3.4), food.crumb('#f8e7b4', 3.4)),
    scatter(13, { within: 38, apart: 15 }, circle(3.8, '#5ea63b')),
    scatter(9, { within: 37, apart: 17 }, food.cube('#ee8577', '#c4594b', 3.8)),
    scatter(9, { within: 36, apart: 18 }, '<path d="M-8 1q6-9 16-1q-5 7-16 1Z" fill="#f6c22e"/>'),
    scatter(4, { within: 29, apart: 28 }, food.shrimp),
  ],
  wontons: [
    bowl('#dcae5c'),
    ring(5, 34, food.wonton),
    food.wonton,
    scatter(10, { within: 46, apart: 20 }, food.scallion),
  ],
  'rice-dumplings': [
    plate(),
    row(
      [
        [-20, -20, -30],
        [22, -18, 30],
      ],
      riceDumpling(),
    ),
    at(0, 24, 0, openRiceDumpling()),
  ],
  mooncakes: [
    plate(),
    row(
      [
        [-22, -20, 0],
        [23, -18, 20],
      ],
      mooncake(),
    ),
    at(0, 30, 0, cutMooncake()),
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
  crayfish: [
    plate('#f6d9c4'),
    row(
      [
        [-27, 3, -6],
        [0, 0, 180],
        [27, 3, 6],
      ],
      scaled(0.88, food.crayfish),
    ),
  ],
  'spicy-hot-soup': [
    bowl('#d2552a'),
    `<svg x="-52" y="-4" width="60" height="50" viewBox="-48 -4 60 50">${food.noodles()}</svg>`,
    row(
      [
        [-30, -22, 0],
        [-12, -34, 60],
        [-14, -16, 20],
      ],
      food.greens,
    ),
    row(
      [
        [18, -30, 0],
        [34, -14, 0],
        [16, -9, 0],
      ],
      '<circle r="11" fill="#fdf7ec" stroke="#d8c6a0" stroke-width="1.6"/>' +
        line('M-5-4q3-3 7-2', '#fff', 2.4),
    ),
    row(
      [
        [28, 10, 20],
        [14, 26, -20],
        [33, 28, 10],
      ],
      food.cube('#f3c86b', '#b98530', 8),
    ),
    scatter(5, { within: 40, apart: 30 }, food.driedChilli),
  ],
  'lamb-skewers': [
    tray('#dfe3e6'),
    row(
      [
        [0, -34, 3],
        [0, -12, -2],
        [0, 11, 2],
        [0, 34, -3],
      ],
      food.skewer,
    ),
    scatter(40, { x: -15, within: 46, apart: 7 }, food.crumb('#c2281b', 1.7), food.crumb('#f0d9a0', 1.7)),
  ],
  'jianbing-pancake': [plate('#b8cdd8'), at(0, 0, -35, jianbing())],
  'meat-in-flatbread': [plate('#b8cdd8'), at(0, -2, 0, meatInFlatbread())],
  'fried-dough-sticks': [
    plate('#b8cdd8'),
    row(
      [
        [-29, 0, -8],
        [-9, 1, 3],
      ],
      doughStick(),
    ),
    at(23, 3, 0, saucer('#fdf6e0', 24)),
  ],
  'noodles-with-soybean-paste': [
    bowl('#efd9a3'),
    food.noodles('#fdedc2', '#e3c27c'),
    row(
      [
        [-26, -26, -45],
        [-22, -22, -45],
        [-30, -18, -45],
      ],
      food.shred('#68a83e', 26, 4, 3),
      food.shred('#b5db83', 26, 4, 3),
    ),
    row(
      [
        [26, -26, 45],
        [22, -21, 45],
        [30, -18, 45],
      ],
      food.shred('#ee5b85', 26, 4, 3),
      food.shred('#fbd3de', 26, 4, 3),
    ),
    row(
      [
        [-5, 36, 0],
        [5, 32, 5],
        [3, 40, -4],
      ],
      food.shred('#f58220', 26, 4, 3),
    ),
    '<path d="M-22 2Q-24-16-6-18Q14-23 21-7Q27 12 9 18Q-16 22-22 2Z" fill="#4a2312"/>',
    scatter(16, { within: 17, apart: 6 }, food.crumb('#8b5230', 3.4)),
  ],
  'dandan-noodles': [
    bowl('#c43a17'),
    at(0, 0, 90, food.noodles('#f8df9f', '#dfb765')),
    scatter(34, { y: -4, within: 23, apart: 6 }, food.crumb('#5f2a12', 4), food.crumb('#84431f', 4)),
    scatter(9, { within: 26, apart: 13 }, food.peanut),
    row(
      [
        [-30, 24, 40],
        [30, 26, -40],
      ],
      food.greens,
    ),
    scatter(7, { within: 28, apart: 14 }, food.scallion),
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
    row(
      [
        [-32, 22, -50],
        [-8, 32, -10],
        [18, 30, 20],
      ],
      food.greens,
    ),
    row(
      [-36, -24, -12, 0, 12, 24, 36].map((x) => [x, -6 + Math.abs(x) / 8, x / 4]),
      food.roastPork,
    ),
  ],
  'shrimp-dumplings': [
    steamer(),
    row(
      [
        [-22, -20, 0],
        [22, -20, 0],
        [-22, 20, 0],
        [22, 20, 0],
      ],
      food.crystalDumpling,
    ),
  ],
  'sweet-and-sour-ribs': [
    plate('#cf7b4b'),
    scatter(10, { within: 33, apart: 22 }, food.rib),
    scatter(30, { within: 38, apart: 7 }, food.crumb('#fff3d0', 1.9)),
  ],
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
  'milk-tea': [
    plate('#e4ddce'),
    '<rect x="32" y="-7" width="25" height="14" rx="7" fill="#fdfcf9" stroke="#b9b0a0" stroke-width="2"/>',
    circle(42, '#b9b0a0'),
    circle(40.5, '#fdfcf9'),
    circle(36, '#d59c68'),
    scatter(9, { x: -12, y: -12, within: 16, apart: 6 }, circle(3, '#efd0aa')),
    line('M6 10Q14 34 10 48', '#fff', 2),
    '<rect x="0" y="44" width="20" height="18" rx="2" fill="#d8342a"/>',
    at(10, 53, -40, '<path d="M-7 0Q0-7 7 0Q0 7-7 0Z" fill="#fff"/>'),
  ],
  'bubble-tea': [
    '<ellipse cx="1" cy="4" rx="54" ry="53" fill="#000" opacity=".14"/>',
    circle(54, '#fff'),
    circle(48, '#d6a274'),
    scatter(17, { within: 40, apart: 14 }, circle(6.5, '#2f1a12') + line('M-3-2q1-2 3-2', '#a98672', 1.8)),
    line('M8-6L46-50', '#e8487a', 13),
    line('M5-9L41-51', '#f58bab', 3),
    at(8, -6, 0, circle(6.5, '#a82450')),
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
  'crispy-pork-slices': [
    plate('#f0c98a'),
    row(
      [
        [-23, -23, 10],
        [12, -28, -12],
        [32, -2, 30],
        [-30, 9, -20],
        [-4, 2, 5],
        [14, 25, -8],
        [-16, 31, 12],
      ],
      crispySlice(),
    ),
    scatter(9, { within: 26, apart: 11 }, food.shred('#f58220', 24, 3), food.shred('#f7f3e0', 24, 3)),
    scatter(6, { within: 26, apart: 17 }, food.coriander),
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
  'glutinous-rice-balls': [
    bowl('#f0dcb0'),
    ring(6, 32, riceBall()),
    '<path d="M-15 0a15 15 0 0 0 30 0Q8-7 0-2T-15 0Z" fill="#241a18"/>' +
      '<path d="M-15 0a15 15 0 0 1 30 0Q8-7 0-2T-15 0Z" fill="#fffdf7" stroke="#cdbb92" stroke-width="1.5"/>',
  ],
  'spring-rolls': [
    plate(),
    row(
      [
        [-27, 4, -6],
        [-9, 0, 2],
        [9, 1, -3],
      ],
      springRoll(),
    ),
    at(32, 14, 0, saucer('#d8342a', 15)),
  ],
  shaomai: [steamer(), ring(5, 32, shaomai()), shaomai()],
  'egg-tarts': [
    plate('#a9c4d2'),
    row(
      [
        [-22, -17, 0],
        [23, -16, 20],
        [0, 23, 40],
      ],
      eggTart(),
    ),
  ],
  'pineapple-buns': [
    plate('#a9c4d2'),
    row(
      [
        [-20, -16, 10],
        [20, 16, 30],
      ],
      pineappleBun(),
    ),
  ],
  'candied-hawthorns': [
    tray('#f7efe0'),
    row(
      [
        [0, -27, 4],
        [0, 2, -3],
        [0, 30, 3],
      ],
      hawthornStick(),
    ),
  ],
  sushi: [
    tray('#2f2a2c'),
    row(
      [-52, -26, 0].map((x) => [x, -22, 0]),
      sushi('#f58a5c', '#fcc4a8'),
      sushi('#e2474b', '#f59a9a'),
      sushi('#f8cb3c', '#fdeaa0'),
    ),
    row(
      [-52, -26, 0].map((x) => [x, 25, 0]),
      circle(12, '#1f2f26') + circle(9.5, '#fffdf6') + circle(4, '#f58a5c'),
      circle(12, '#1f2f26') + circle(9.5, '#fffdf6') + circle(4, '#7cbb4b'),
    ),
    at(44, -18, 0, saucer('#3b1a10', 17)),
    at(36, 25, 0, circle(8, '#9ccb63')),
    row(
      [
        [54, 22, 0],
        [59, 27, 30],
      ],
      '<ellipse rx="8" ry="5" fill="#f9c9c0" stroke="#e39a90"/>',
    ),
  ],
  'tea-eggs': [
    clayPot('#6b3a1c'),
    row(
      [
        [-21, -19, -20],
        [21, -20, 30],
        [-22, 20, 40],
        [20, 21, -10],
      ],
      teaEgg(),
    ),
    at(0, 0, 0, ring(8, 6, '<ellipse rx="2.4" ry="5" fill="#3a1c0c"/>')),
  ],
  'pan-fried-buns': [
    circle(62, '#2f2d30'),
    circle(56, '#4a464a'),
    ring(6, 35, circle(16.5, '#c9822f') + food.bun(14)),
    circle(16.5, '#c9822f') + food.bun(14),
    scatter(30, { within: 50, apart: 9 }, food.crumb('#2a2420', 1.8), food.crumb('#5ea63b', 2.4)),
  ],
} satisfies Record<string, Svg[]>

function riceBall(): Svg {
  return circle(15, '#cdbb92') + circle(13.8, '#fffdf7') + line('M-7-4a8 8 0 0 1 6-5', '#fff', 2.6)
}

function springRoll(): Svg {
  return (
    '<rect x="-8.5" y="-31" width="17" height="62" rx="7" fill="#e5a13a" stroke="#a8641c" stroke-width="1.8"/>' +
    line('M-7-12L7 4M-7 6L7 22', '#bd7a24', 2) +
    line('M-4-24v12', '#fbdc9a', 2.8)
  )
}

function shaomai(): Svg {
  return (
    ring(10, 12, circle(4.6, '#d9ac3a')) +
    ring(10, 11.5, circle(4, '#f9df8a')) +
    circle(11, '#e8a58c') +
    scatter(6, { within: 7, apart: 4 }, food.crumb('#fbd3c2', 2)) +
    circle(4, '#f2671f')
  )
}

function eggTart(): Svg {
  return (
    ring(16, 18, circle(4.5, '#c98a34')) +
    circle(19.5, '#e9b45c') +
    circle(15.5, '#c98a34') +
    circle(14.5, '#ffd02e') +
    line('M-8-4a9 9 0 0 1 7-6', '#fff2b0', 3)
  )
}

function pineappleBun(): Svg {
  return (
    circle(25, '#a8641c') +
    circle(23.5, '#eda93c') +
    line('M-17-13L13 17M-9-19L19 9M-21-3L3 21M17-13L-13 17M9-19L-19 9M21-3L-3 21', '#b8721f', 2.2)
  )
}

function hawthornStick(): Svg {
  return (
    line('M-66 0H70', '#d9b06c', 3) +
    [-50, -30, -10, 10, 30]
      .map((x) =>
        at(
          x,
          0,
          0,
          circle(11.5, '#8c120c') + circle(10.5, '#d8241a') + line('M-5-4q3-3 7-2', '#ffc0b5', 2.6),
        ),
      )
      .join('')
  )
}

function sushi(fish: string, light: string): Svg {
  return (
    '<rect x="-10" y="-19" width="20" height="40" rx="8" fill="#fffdf6"/>' +
    `<rect x="-10.5" y="-19" width="21" height="34" rx="8" fill="${fish}"/>` +
    line('M-6-10L6-4M-6-1L6 5', light, 2.6)
  )
}

function teaEgg(): Svg {
  return (
    '<ellipse rx="16" ry="20" fill="#c99262" stroke="#5a2f16" stroke-width="1.8"/>' +
    line('M-14-4L-5-7L0-18M-5-7L2 2L14-3M2 2L-3 11L-12 10M-3 11L3 18', '#6b3a1c', 2)
  )
}

function meatInFlatbread(): Svg {
  return (
    at(0, 13, 0, circle(36, '#96622a') + circle(34, '#d9a55c')) +
    '<path d="M-37 6Q-41 20-31 26Q-27 38-15 37Q-6 46 4 41Q16 44 22 34Q34 32 33 22Q41 16 37 4Z" fill="#7d3818"/>' +
    scatter(40, { y: 10, within: 30, apart: 6 }, food.crumb('#56220d', 4), food.crumb('#c77a4d', 4)) +
    row(
      [
        [-29, 20, 20],
        [-12, 35, 100],
        [10, 35, 10],
        [28, 22, 70],
      ],
      food.coriander,
    ) +
    at(
      0,
      -9,
      0,
      circle(38, '#96622a') +
        circle(36, '#f5d9a4') +
        '<circle r="27" fill="none" stroke="#c48a3f" stroke-width="4" stroke-dasharray="30 8"/>' +
        '<circle r="14" fill="none" stroke="#c48a3f" stroke-width="4" stroke-dasharray="18 6"/>' +
        circle(4, '#c48a3f'),
    )
  )
}

/** Folded into a packet, its lower half in a paper bag. */
function jianbing(): Svg {
  return (
    '<path d="M-46-20L-54-12L-47-4L-55 4L-48 12L-53 19L-30 20V-20Z" fill="#7cbb4b" stroke="#4d8a2f" stroke-width="1.5"/>' +
    '<rect x="-50" y="-12" width="20" height="10" rx="3" fill="#e39a35"/><rect x="-50" y="3" width="20" height="10" rx="3" fill="#e39a35"/>' +
    '<rect x="-43" y="-23" width="80" height="46" rx="9" fill="#f3cf80" stroke="#b17c2f" stroke-width="2"/>' +
    line('M-40-4Q-20 4 4-2', '#c98f3c', 2.6) +
    scatter(5, { x: -20, y: -12, within: 13, apart: 9 }, food.crumb('#ffab1a', 5)) +
    scatter(7, { x: -20, within: 19, apart: 10 }, food.scallion, food.crumb('#3b2a1c', 1.8)) +
    '<path d="M0-27L6-21L12-27L52-25V25L12 27L6 21L0 27Z" fill="#fff" stroke="#c9c1b0" stroke-width="1.6"/>' +
    line('M24-25V25M31-25V25', '#d8342a', 3)
  )
}

function doughStick(): Svg {
  return (
    line('M0-36V36', '#a8641c', 20) +
    line('M-4-36V36M4-36V36', '#e3a042', 9) +
    line('M0-38V38', '#a8641c', 2) +
    line('M-5-30v12M5-20v14M-5-4v14M5 8v14M-5 22v8', '#f7d08a', 2.6)
  )
}

function crispySlice(): Svg {
  return (
    '<path d="M-19 4Q-22-10-9-12Q2-17 13-12Q23-8 19 4Q16 14 3 13Q-14 16-19 4Z" fill="#e79a2d" stroke="#a8610f" stroke-width="1.8"/>' +
    '<path d="M-13 2Q-14-6-5-7Q4-10 10-7Q16-4 13 3Q9 8 0 8Q-10 9-13 2Z" fill="#f7c15a"/>'
  )
}

function riceDumpling(): Svg {
  return (
    '<path d="M0-26Q4-26 6-22L26 12Q28 17 22 18L-22 18Q-28 17-26 12L-6-22Q-4-26 0-26Z" fill="#4c7f35" stroke="#345c22" stroke-width="1.5"/>' +
    '<path d="M0-24L8 17M-4-18L-14 17M4-18L21 15" stroke="#7fae57" stroke-width="1.6"/>' +
    line('M-17-1Q0 6 17-1M-10-13Q0-8 10-13M-5 18Q4 0 0-24', '#e9d6a4', 2.6)
  )
}

function openRiceDumpling(): Svg {
  return (
    '<path d="M-40 14Q-24-4 0-2Q24-4 40 14Q20 24 0 20Q-20 24-40 14Z" fill="#6b9c48" stroke="#345c22" stroke-width="1.5"/>' +
    line('M-34 13Q0 2 34 13M-28 17Q0 9 28 17', '#8dba63', 1.6) +
    '<path d="M0-20Q4-20 6-16L21 10Q22 15 17 15H-17Q-22 15-21 10L-6-16Q-4-20 0-20Z" fill="#fff8e6" stroke="#d8c595" stroke-width="1.5"/>' +
    scatter(20, { y: 4, within: 12, apart: 4 }, food.crumb('#eadbb2', 1.6)) +
    '<ellipse cy="2" rx="6" ry="4.5" fill="#7b2113"/>'
  )
}

function mooncake(): Svg {
  return (
    ring(12, 19, circle(6.4, '#a8601c')) +
    at(0, -2, 0, ring(12, 18, circle(6, '#dd9a43')) + circle(19, '#dd9a43')) +
    at(0, -2, 0, line('M0-16.5a16.5 16.5 0 1 1-.01 0', '#a8601c', 2)) +
    at(0, -2, 0, ring(8, 9, '<path d="M0-6Q5 0 0 5Q-5 0 0-6Z" fill="#a8601c"/>') + circle(2.6, '#a8601c'))
  )
}

/** Half of one, its cut side to the viewer. */
function cutMooncake(): Svg {
  return (
    `<svg x="-26" y="-28" width="52" height="28" viewBox="-26 -26 52 28">${mooncake()}</svg>` +
    '<path d="M-24-2h48v14q0 5-5 5h-38q-5 0-5-5Z" fill="#c07a2c"/>' +
    '<path d="M-20 1h40v10q0 3-3 3h-34q-3 0-3-3Z" fill="#6d3d1a"/>' +
    '<circle cy="7.5" r="6.5" fill="#ffa726"/>'
  )
}
