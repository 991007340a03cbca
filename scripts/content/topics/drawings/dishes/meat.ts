import * as food from '../foods'
import { at, circle, line, place, ring, row, rows, scaled, scatter, shape, type Svg } from '../kit'
import { bowl, clayPot, ovalPlate, plate, saucer, steamer, tray } from '../vessels'

/** Pork, beef and lamb. */
export const MEAT = {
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
  'dongpo-pork': [plate('#5a1a0a'), ring(6, 42, food.bokChoy), place('0 -1 0', bigPork())],
  'pork-with-green-chilies': [
    plate('#c98a54'),
    scatter(15, { within: 34, apart: 16 }, food.porkSlice),
    scatter(22, { within: 36, apart: 11 }, greenChilli(), greenChilli(), food.chilliRing()),
    scatter(10, { within: 34, apart: 15 }, food.crumb('#1f1512', 3.4), food.crumb('#fff6dc', 3.6)),
  ],
  'beef-and-tripe-in-chili-oil': [
    plate('#c8280f'),
    ring(9, 31, beefSheet(), tripe()),
    ring(5, 13, beefSheet()),
    scatter(12, { within: 30, apart: 12 }, food.crumb('#ecc07a', 3.6)),
    scatter(26, { within: 40, apart: 9 }, food.crumb('#fff6dc', 1.9)),
    scatter(6, { within: 14, apart: 8 }, food.coriander),
  ],
  'pork-in-rice-flour': [
    steamer(),
    ring(8, 42, sweetPotatoPiece()),
    row(
      [-27, -13.5, 0, 13.5, 27].map((x) => [x, Math.abs(x) / 9 - 1, x / 3]),
      flouredPork(),
    ),
    scatter(8, { within: 34, apart: 18 }, food.scallion),
  ],
  'pork-with-garlic': [
    plate('#efe7d4'),
    ring(11, 31, foldedPork()),
    circle(19, '#c8280f') +
      scatter(26, { within: 17, apart: 5 }, food.crumb('#fff3d0', 2.8), food.crumb('#ffe3b0', 2.4)),
    place('-12 -42 20, 0 -44 0, 12 -42 -20', food.shred('#58a23c', 12, 4)),
  ],
  'boiled-beef-in-chili-oil': [
    bowl('#a81c0a'),
    scatter(6, { within: 44, apart: 26 }, food.greens),
    scatter(13, { within: 34, apart: 17 }, food.beefSlice),
    '<path d="M-20-8Q-14-24 4-20Q24-20 22 0Q16 20-4 16Q-24 14-20-8Z" fill="#7d0f06"/>',
    scatter(
      30,
      { within: 17, apart: 5 },
      food.crumb('#d8341a', 3),
      food.crumb('#3a0d06', 2.4),
      food.crumb('#fff3d0', 2.4),
    ),
  ],
  'duck-blood-in-chili-broth': [
    bowl('#d8341a'),
    scatter(16, { within: 44, apart: 13 }, food.shred('#fffbe9', 20, 3.2)),
    place('-34 -18 20, 32 24 -30', tripe()),
    place(
      '-14 -28 10, 14 -26 -10, -30 6 20, -6 -2 -15, 20 2 5, -16 26 -10, 12 30 20',
      food.cube('#7d1f22', '#330808', 11.5),
    ),
    place('36 -14 60, -2 14 -20', food.luncheonMeat),
    scatter(6, { within: 44, apart: 24 }, food.driedChilli),
  ],
  'cantonese-roasts': [
    hangingRail(),
    place('-36 4 0', hangingDuck()),
    place('0 2 0', hangingPork()),
    place('33 2 0', hangingSausages()),
  ],
  'meatball-in-cabbage-leaves': [
    bowl('#ecd08a'),
    ring(9, 36, cabbageLeaf()),
    circle(29, '#7d4a24') + circle(27, '#c98a54'),
    scatter(26, { within: 24, apart: 8 }, food.crumb('#a8683a', 4), food.crumb('#e0b080', 3.6)),
    line('M-16-12A20 20 0 0 1-4-20', '#f3d3ae', 4),
    scatter(4, { within: 14, apart: 12 }, food.crumb('#e0361f', 3)),
  ],
  'pork-with-preserved-greens': [
    plate('#7d3a1a'),
    scatter(80, { within: 42, apart: 6.4 }, food.shred('#2c1a10', 10, 4, 2), food.shred('#4a2e1a', 10, 4, 2)),
    row(
      [-30, -18, -6, 6, 18, 30].map((x) => [x, -2 + x ** 2 / 110, x / 2]),
      darkPorkSlice(),
    ),
  ],
  'whole-roast-lamb': [roastLamb()],
  'beef-balls': [
    bowl('#eeddb0'),
    scatter(9, { within: 33, apart: 24 }, beefBall()),
    scatter(14, { within: 47, apart: 14 }, food.scallion, food.shred('#7fae3a', 12, 4)),
  ],
  'pork-in-sweet-bean-sauce': [
    plate('#f3efe7'),
    place('-34 -16 -12, -30 10 6, -33 30 -4', tofuSkin()),
    at(
      12,
      0,
      0,
      scatter(30, { within: 30, apart: 7 }, food.shred('#fbfff0', 28, 3.4), food.shred('#cfe8a0', 28, 3.4)),
    ),
    at(
      14,
      -2,
      0,
      scatter(36, { within: 20, apart: 5 }, food.shred('#6b2a10', 26, 5), food.shred('#8c3f1c', 26, 5)),
    ),
  ],
  'moo-shu-pork': [
    plate('#efd9ac'),
    scatter(8, { within: 33, apart: 22 }, scaled(0.9, food.egg)),
    scatter(9, { within: 34, apart: 19 }, food.woodEar, food.cucumberSlice),
    scatter(8, { within: 34, apart: 17 }, food.shred('#c98a6a', 24, 6), food.cucumberSlice),
  ],
  'pork-with-glass-noodles': [
    bowl('#b5703a'),
    food.noodles('#e3d3b8', '#ad9878', 6.4),
    scatter(7, { within: 36, apart: 25 }, cabbage()),
    scatter(8, { within: 34, apart: 23 }, scaled(0.85, food.pork)),
  ],
  'four-joy-meatballs': [
    plate('#6b2a10'),
    place('0 -42 0, 42 0 90, 0 42 180, -42 0 270', food.bokChoy),
    place('-17 -17 0, 18 -17 40, -17 18 80, 18 18 120', meatball()),
  ],
  'red-braised-ribs': [
    plate('#7d3212'),
    place('-26 -2 80, -9 -6 86, 9 -6 94, 26 -2 100', longRib()),
    place('-14 38 0, 16 38 30', food.starAnise),
    scatter(8, { within: 36, apart: 20 }, food.scallion),
  ],
  'beef-with-potatoes': [
    clayPot('#8f4a1c'),
    scatter(
      14,
      { within: 38, apart: 18 },
      food.potato,
      food.beefChunk,
      food.potato,
      food.beefChunk,
      food.carrot,
    ),
    place('18 -30 0, -26 26 20', food.starAnise),
    scatter(6, { within: 42, apart: 24 }, food.coriander),
  ],
  'beef-with-tomatoes': [
    bowl('#f08a4a'),
    place('-37 -4 280, -2 -38 0, 38 -12 80, 26 30 130, -22 33 220', food.tomato),
    place('-18 -18 -8, 15 -20 6, 22 6 10, -26 12 -10, -2 4 -4, 3 27 4', food.beefChunk),
    scatter(8, { within: 44, apart: 20 }, food.scallion),
  ],
  'pork-with-green-peppers': [
    plate(),
    scatter(
      60,
      { within: 33, apart: 6 },
      food.shred('#4fa03a', 30, 5),
      food.shred('#d99a78', 28, 5.4),
      food.shred('#3a8a2c', 30, 5),
      food.shred('#b5714c', 28, 5.4),
    ),
  ],
  'sliced-braised-beef': [plate('#f3efe7'), ring(9, 29, shankSlice()), shankSlice(), food.coriander],
  'dongpo-knuckle': [
    ovalPlate(),
    '<ellipse rx="68" ry="41" fill="#a82c10"/>',
    line('M34 0H62', '#c9b083', 13) + line('M34-1H62', '#fffaf0', 10),
    shape('M-46 2Q-48-30-14-34Q26-36 42-14Q50 2 40 16Q24 36-12 34Q-44 32-46 2Z', '#b5401a', '#5f1808', 2.4),
    line('M-34-8Q-28-25-8-26M-34 8Q-10 22 24 14', '#f3a06a', 5),
    scatter(16, { x: -4, within: 28, apart: 11 }, food.scallion, food.crumb('#fff3d0', 3)),
  ],
  'ribs-in-black-bean-sauce': [
    steamer(),
    circle(45, '#fdfcf9') + circle(42, '#e6c9a0'),
    scatter(12, { within: 29, apart: 17 }, paleRib()),
    scatter(
      16,
      { within: 34, apart: 12 },
      food.bean('#1f1410', 4),
      food.bean('#1f1410', 4),
      food.chilliRing(),
    ),
  ],
  'roast-suckling-pig': [ovalPlate(), sucklingPig()],
  'grilled-meat': [
    circle(62, '#5c6268') +
      circle(58, '#2b2a2d') +
      scatter(20, { within: 50, apart: 17 }, circle(5, '#e0461a') + circle(2.4, '#ffb33c')),
    line('M-50-28H50M-56-14H56M-58 0H58M-56 14H56M-50 28H50M-38 42H38M-38-42H38', '#a9b0b6', 3),
    place('-24 -22 10, 6 -28 -8, 28 -8 12, -28 8 -10', grilledStrip()),
    place('6 14 0, 26 22 0', lettuce()),
    place('-8 34 0', food.mushroom),
  ],
  barbecue: [
    tray('#3b3a3d'),
    place('0 -34 0', food.skewer),
    place(
      '0 -12 0',
      line('M-60 0H68', '#b98a45', 2.8) +
        [-44, -28, -12, 4, 20, 36].map((x) => at(x, 0, 0, food.mushroom)).join(''),
    ),
    place(
      '0 11 0',
      line('M-60 0H68', '#b98a45', 2.8) +
        [-38, -8, 22].map((x) => at(x, 0, 80, food.wing('#d98a35', '#7d4410'))).join(''),
    ),
    place(
      '0 34 0',
      line('M-60 0H68', '#b98a45', 2.8) +
        [-44, -30, -16, -2, 12, 26, 40]
          .map((x) => at(x, 0, 90, food.shred('#4c9a3a', 18, 9, 0) + food.shred('#8fce5a', 14, 2, 0)))
          .join(''),
    ),
    scatter(40, { within: 46, apart: 8 }, food.crumb('#e0361f', 1.7), food.crumb('#f0d9a0', 1.7)),
  ],
  'boiled-lamb-on-the-bone': [
    plate('#f3efe7', '#a8432a'),
    place('-8 -30 -12, 6 -8 -4, -8 14 -14', lambRib()),
    at(-34, 32, 0, saucer('#f6f6f2', 12) + scatter(9, { within: 6, apart: 3 }, food.crumb('#cfcfc8', 1.6))),
    at(
      20,
      38,
      -14,
      line('M-4 0H26', '#5f3014', 8) + shape('M-6-5H-34Q-42 0-30 5H-6Z', '#dfe4e8', '#8f959b', 1.6),
    ),
  ],
  'pork-with-garlic-shoots': [
    plate('#c98744'),
    scatter(8, { within: 36, apart: 22 }, food.woodEar),
    scatter(11, { within: 33, apart: 19 }, nakedPork('#eab684', '#8f5424')),
    scatter(9, { within: 36, apart: 18 }, food.shred('#6fb23f', 18, 6, 1)),
  ],
  'quick-boiled-tripe': [
    plate('#f3efe7'),
    scatter(
      44,
      { x: -8, y: -6, within: 28, apart: 7 },
      food.shred('#cfc0a3', 26, 7, 8),
      food.shred('#8f8270', 24, 7, 8),
      food.shred('#e6dcc6', 26, 6, 8),
    ),
    at(30, 26, 0, saucer('#b5773c', 21) + line('M-9-3Q0-9 8-2', '#dca870', 3)),
    scatter(5, { x: -10, y: -8, within: 16, apart: 12 }, food.coriander),
  ],
  'fried-pork-with-green-pepper': [
    plate('#d9964a'),
    scatter(
      9,
      { within: 38, apart: 18 },
      food.pepperPiece('#4fa03a', '#2f7424'),
      food.pepperPiece('#4fa03a', '#2f7424'),
      food.pepperPiece('#f58220', '#b5570f'),
    ),
    scatter(12, { within: 33, apart: 19 }, food.nugget('#dc8a24', '#8a4a0c')),
    scatter(8, { within: 34, apart: 18 }, food.crumb('#fff6dc', 3.4)),
  ],
  'nine-turn-intestines': [
    plate('#f3e2c4'),
    circle(40, '#8c3212'),
    rows([2, 3, 2], 25, 23, intestineRing()),
    scatter(16, { within: 36, apart: 12 }, food.crumb('#4f9a3d', 2.4)),
  ],
  'lychee-pork': [
    plate('#f6c9a0'),
    scatter(13, { within: 34, apart: 20 }, lycheeBall()),
    scatter(7, { within: 36, apart: 24 }, circle(8, '#d9ccae') + circle(6.8, '#fffdf7')),
    scatter(3, { within: 32, apart: 34 }, food.garlicLeaf),
  ],
  'salt-fried-pork': [
    plate('#b5602c'),
    scatter(7, { within: 38, apart: 22 }, food.garlicLeaf),
    scatter(13, { within: 34, apart: 17 }, nakedPork('#d98f58', '#6b3010')),
    scatter(5, { within: 32, apart: 26 }, food.garlicLeaf),
    scatter(16, { within: 36, apart: 13 }, food.crumb('#1c100c', 3.8)),
  ],
  'smoked-pork-with-garlic-greens': [
    plate('#e0b078'),
    scatter(7, { within: 38, apart: 22 }, food.garlicLeaf),
    row(
      [-28, -14, 0, 14, 28].map((x) => [x, -14 + x ** 2 / 130, 90 + x / 2]),
      scaled(1.1, smokedPork()),
    ),
    row(
      [-21, -7, 7, 21].map((x) => [x, 18 + x ** 2 / 130, 90 + x / 2]),
      scaled(1.1, smokedPork()),
    ),
    scatter(5, { within: 36, apart: 28 }, food.driedChilli, food.garlicLeaf),
  ],
  'hunan-pork-with-chilies': [
    bowl('#7d1c08', '#c8342a'),
    place('-18 -28 -8, 14 -30 6, -32 0 4, 0 -2 -5, 31 -2 8, -17 27 7, 16 27 -6', food.pork),
    scatter(9, { within: 42, apart: 21 }, food.driedChilli),
    scatter(7, { within: 42, apart: 24 }, scaled(0.7, food.garlicClove)),
  ],
} satisfies Record<string, Svg[]>

function crispySlice(): Svg {
  return (
    '<path d="M-19 4Q-22-10-9-12Q2-17 13-12Q23-8 19 4Q16 14 3 13Q-14 16-19 4Z" fill="#e79a2d" stroke="#a8610f" stroke-width="1.8"/>' +
    '<path d="M-13 2Q-14-6-5-7Q4-10 10-7Q16-4 13 3Q9 8 0 8Q-10 9-13 2Z" fill="#f7c15a"/>'
  )
}

/** One big square of belly pork, tied with a straw. */
function bigPork(): Svg {
  return (
    '<rect x="-30" y="-26" width="60" height="58" rx="8" fill="#3c0d06"/><rect x="-30" y="-31" width="60" height="56" rx="8" fill="#9c2c10"/>' +
    '<rect x="-30" y="6" width="60" height="7" fill="#f0b583"/><rect x="-30" y="17" width="60" height="4" fill="#e09a68"/>' +
    line('M0-31V25M-30-6H30', '#e6c888', 4) +
    line('M-8-12Q-16-18-10-6Q0-2 0-6Q0-2 10-6Q16-18 8-12L0-6Z', '#e6c888', 3.4) +
    line('M-22-24H-8', '#ffb894', 4)
  )
}

function greenChilli(): Svg {
  return (
    shape('M-13 1Q-6-8 13-3Q4 6-13 1Z', '#4f9a2c', '#2f6a18', 1.4) + line('M-7-1Q0-4 7-2', '#b5dc86', 1.8)
  )
}

function beefSheet(): Svg {
  return (
    shape('M-11-15Q0-21 11-15Q15 0 10 14Q0 19-10 14Q-15 0-11-15Z', '#9c5238', '#5f2818', 1.6) +
    line('M-6-11Q0 0-4 11M2-13Q6 0 2 13', '#d99a7c', 2)
  )
}

function tripe(): Svg {
  return (
    shape('M-10-14Q0-20 10-14L12 12Q0 18-12 12Z', '#f3e3c4', '#b59a6a', 1.6) +
    place('-4 -8 0, 4 -8 0, 0 -2 0, -5 4 0, 5 4 0, 0 10 0', circle(1.9, '#c9b083'))
  )
}

function sweetPotatoPiece(): Svg {
  return shape('M-10 6L-8-8Q0-12 9-7L10 6Q0 11-10 6Z', '#f2902c', '#b5600f', 1.6)
}

function flouredPork(): Svg {
  return (
    shape('M-8-27Q0-31 8-27L9 25Q0 30-9 25Z', '#b5783c', '#7d4a1c', 1.6) +
    shape('M-5-14L6-14L6-8L-5-8Z', '#f3d3a8') +
    scatter(20, { within: 7, apart: 3.4 }, food.crumb('#e6bd84', 1.8)) +
    place('0 -20 0, 0 18 0', scatter(9, { within: 6, apart: 3.4 }, food.crumb('#e6bd84', 1.8)))
  )
}

/** As thin as paper, so that it folds. */
function foldedPork(): Svg {
  return (
    shape('M-11-14Q0-22 11-14Q14 0 8 14Q0 18-8 14Q-14 0-11-14Z', '#fdf0e2', '#c9a083', 1.6) +
    line('M-9-13Q0-19 9-13', '#e8a888', 3.6) +
    line('M-5-4Q0-8 5-4M-4 6Q0 2 4 6', '#f0c4ac', 2.4)
  )
}

function hangingRail(): Svg {
  return (
    line('M-78-48H78', '#7d858c', 5) +
    line('M-78-50H78', '#d3d8dc', 2) +
    place('-36 -42 0, 0 -42 0, 33 -42 0', line('M0-6V8Q0 12-4 11', '#7d858c', 3))
  )
}

function hangingDuck(): Svg {
  return (
    shape(
      'M-3-36H3V-22Q6-16 12-10Q20 10 14 30Q8 44 0 46Q-8 44-14 30Q-20 10-12-10Q-6-16-3-22Z',
      '#a5400f',
      '#5f1f04',
      2,
    ) +
    shape('M-13-6Q-22 4-17 18Q-12 12-11 2ZM13-6Q22 4 17 18Q12 12 11 2Z', '#8a300a', '#5f1f04', 1.4) +
    line('M-7 0Q-10 14-6 28', '#f09a54', 4)
  )
}

function hangingPork(): Svg {
  return (
    shape('M-11-34Q0-38 11-34L12 44Q0 50-12 44Z', '#b5281c', '#6b120c', 2) +
    line('M-5-26V34M5-24V36', '#7d160f', 2.6) +
    line('M0-26V30', '#f08a70', 2.4)
  )
}

function hangingSausages(): Svg {
  return place(
    '-8 6 3, 8 6 -3',
    shape('M-5-38Q0-42 5-38Q9 0 5 34Q0 38-5 34Q-9 0-5-38Z', '#8c1f1a', '#4f0d0a', 1.8) +
      scatter(9, { within: 5, apart: 4 }, food.crumb('#f0b8a8', 1.6)) +
      line('M-2-28V-12', '#e07a6a', 2),
  )
}

function cabbageLeaf(): Svg {
  return (
    shape('M0-16Q12-18 14-8Q18 4 8 14H-8Q-18 4-14-8Q-12-18 0-16Z', '#c9e08f', '#8fae4a', 1.6) +
    line('M0-12V14M0-2L8-8M0-2L-8-8', '#f6fbe6', 2.4)
  )
}

function darkPorkSlice(): Svg {
  return (
    shape('M-7-25Q0-29 7-25L8 23Q0 27-8 23Z', '#a5562a', '#4a1a08', 1.8) +
    '<rect x="-7" y="-25" width="14" height="9" rx="3" fill="#5f1c08"/><rect x="-7" y="-13" width="14" height="7" fill="#f0bd90"/><rect x="-7" y="4" width="14" height="5" fill="#e6a878"/>' +
    line('M-3-22H2', '#d98a5a', 2)
  )
}

/** On the spit, over the embers. */
function roastLamb(): Svg {
  const bones = 'M-30 4L-52 20M36 2L60 18'
  return (
    place(
      '-44 46 0, -22 49 0, 0 47 0, 22 49 0, 44 46 0, -33 54 0, -11 55 0, 11 55 0, 33 54 0',
      circle(9, '#3a2420') + circle(5, '#e0461a') + circle(2.4, '#ffb33c'),
    ) +
    place(
      '-30 35 0, -10 33 0, 10 35 0, 30 33 0',
      shape('M0-17Q10-4 7 4Q4 11 0 11Q-6 11-7 4Q-8-2-3-5Q-2-10 0-17Z', '#f58a1c', '#e0561a', 1.6),
    ) +
    line('M-90-12H90', '#6b737a', 5) +
    line(bones, '#c9b083', 9) +
    line(bones, '#fffaf0', 6) +
    shape('M-34-22Q-50-36-58-36Q-72-32-72-22Q-66-14-54-14Q-46-6-34-4Z', '#a5562a', '#6b2c0a', 2.2) +
    shape('M-56-36Q-50-46-42-38Q-46-30-52-30Z', '#8c4416', '#6b2c0a', 1.6) +
    shape(
      'M-40-14Q-34-32-6-30Q20-34 40-28Q56-20 52-4Q44 10 24 10Q0 18-22 12Q-42 4-40-14Z',
      '#b5622a',
      '#6b2c0a',
      2.2,
    ) +
    shape('M24-24Q52-28 54-8Q56 6 44 12Q30 12 26 0Q18-12 24-24Z', '#c8743a', '#6b2c0a', 2) +
    shape('M-34-18Q-16-22-16-6Q-18 8-32 12Q-42 8-40-4Z', '#c8743a', '#6b2c0a', 2) +
    line('M-8-22Q-4-6-8 10M4-23Q8-6 4 11M14-22Q18-8 15 8', '#7d3610', 2.6) +
    line('M-22-25Q-6-28 12-27M32-18Q42-20 47-12', '#f3b070', 3.4)
  )
}

function beefBall(): Svg {
  return (
    circle(13.6, '#5f4030') +
    circle(12.2, '#a88068') +
    line('M-7-4A8 8 0 0 1-1-9', '#e6cdb8', 3) +
    scatter(6, { within: 8, apart: 5 }, food.crumb('#8f6850', 1.6))
  )
}

function tofuSkin(): Svg {
  return (
    '<rect x="-13" y="-12" width="26" height="24" rx="2" fill="#f6dfa6" stroke="#c29a4f" stroke-width="1.6"/>' +
    line('M-9-7H9M-9 0H9M-9 7H9', '#e3c37c', 1.4)
  )
}

function cabbage(): Svg {
  return (
    shape('M-15 4L-12-10Q0-15 12-10L15 4Q8 12 0 10Q-8 12-15 4Z', '#e3ecb0', '#a9bd62', 1.6) +
    line('M0-9V8M-6-6L-7 6M6-6L7 6', '#fffff0', 2.6)
  )
}

function meatball(): Svg {
  return (
    circle(18.4, '#3f1408') +
    circle(16.8, '#a04a20') +
    scatter(14, { within: 14, apart: 6 }, food.crumb('#7d3212', 3), food.crumb('#c87a48', 2.6)) +
    line('M-10-7A12 12 0 0 1-2-12', '#ffc9a0', 4)
  )
}

function longRib(): Svg {
  return (
    '<rect x="-34" y="-4.5" width="68" height="9" rx="4.5" fill="#f6ecd6" stroke="#c2aa7c" stroke-width="1.4"/>' +
    shape('M-26-8Q0-12 26-8Q30 0 26 9Q0 12-26 9Q-30 0-26-8Z', '#9c3a14', '#4a1404', 1.8) +
    line('M-20-4Q0-8 18-4', '#f0a070', 3)
  )
}

/** Marbled by its sinews. */
function shankSlice(): Svg {
  return (
    shape('M-15-3Q-14-15 0-15Q15-15 15-1Q15 14 1 14Q-14 14-15-3Z', '#7d3f28', '#43190c', 1.8) +
    line('M-9-5Q-2-12 3-5Q10-8 10 0M-9 4Q-3-1 0 5Q6 2 7 8M0-4V4', '#dca67c', 2)
  )
}

function paleRib(): Svg {
  return (
    '<rect x="-12" y="-8" width="24" height="19" rx="6" fill="#a8704c"/><rect x="-12" y="-10" width="24" height="18" rx="6" fill="#dca480"/><ellipse cx="-3" cy="-1" rx="4.4" ry="3.6" fill="#fffaf0" stroke="#b5835c" stroke-width="1.4"/>' +
    line('M4-5Q8-4 8 1', '#f6d3b8', 2.4)
  )
}

/** Flat on its belly, the red skin cut into squares. */
function sucklingPig(): Svg {
  return (
    line('M-18-22L-24-40M-18 22L-24 40M34-20L42-38M34 20L42 38', '#6b1608', 11) +
    line('M-18-22L-24-40M-18 22L-24 40M34-20L42-38M34 20L42 38', '#b5341a', 7) +
    line('M56 0Q68-8 64 4Q70 8 76 0', '#b5341a', 3.6) +
    shape('M-34-16Q-10-30 24-26Q56-22 58 0Q56 22 24 26Q-10 30-34 16Z', '#c8401c', '#6b1608', 2.4) +
    line('M-16-24V24M0-26V26M16-26V26M32-24V24M46-18V18M-30-8H56M-30 8H56', '#8c2410', 2) +
    shape('M-30-18Q-48-22-60-10L-72-8V8L-60 10Q-48 22-30 18Q-22 0-30-18Z', '#d8502a', '#6b1608', 2.4) +
    shape('M-34-16Q-38-30-26-30Q-22-20-28-13ZM-34 16Q-38 30-26 30Q-22 20-28 13Z', '#b5341a', '#6b1608', 1.8) +
    place('-52 -9 0, -52 9 0', circle(3, '#2c0c05')) +
    place('-69 -3 0, -69 3 0', circle(1.5, '#6b1608')) +
    line('M-10-20Q10-24 28-20', '#ffb08a', 3.4)
  )
}

function grilledStrip(): Svg {
  return (
    shape('M-17-7Q0-12 17-7Q20 0 16 8Q0 11-16 8Q-20 0-17-7Z', '#a5562a', '#5a240c', 1.8) +
    '<rect x="-15" y="-1" width="30" height="3.4" rx="1.6" fill="#f0c49a"/>' +
    line('M-10-9L-12 7M-1-10L-3 9M8-10L6 8', '#4a1c0a', 2.2)
  )
}

function lettuce(): Svg {
  return (
    shape(
      'M0-15Q6-19 10-12Q16-10 13-3Q16 4 9 9L0 14L-9 9Q-16 4-13-3Q-16-10-10-12Q-6-19 0-15Z',
      '#8fce4a',
      '#4f8f24',
      1.6,
    ) + line('M0-10V11M0-2L6-7M0-2L-6-7', '#e3f5c0', 2)
  )
}

function lambRib(): Svg {
  return (
    '<rect x="-44" y="-5" width="88" height="10" rx="5" fill="#fbf3e0" stroke="#b9a57c" stroke-width="1.6"/>' +
    shape('M-24-10Q4-17 32-9Q38 0 30 10Q2 15-24 10Q-30 0-24-10Z', '#b58560', '#6b4426', 2) +
    line('M-16-5Q6-10 24-5M-16 4Q4 0 24 4', '#e0bd9a', 2.6)
  )
}

function nakedPork(color: string, dark: string): Svg {
  return (
    shape('M-15-6Q0-12 15-7Q18 2 13 8Q0 12-14 8Q-18 0-15-6Z', color, dark, 1.6) +
    line('M-9-2Q0-6 10-2M-8 4Q0 1 8 4', '#ffffff66', 2)
  )
}

function intestineRing(): Svg {
  return (
    circle(12, '#5a1a06') +
    circle(10.6, '#b5451a') +
    circle(6.4, '#5a1a06') +
    circle(5, '#8c2c0c') +
    line('M-7-4A8 8 0 0 1-2-8', '#ffb888', 2.6)
  )
}

/** Scored, so that it curls up like the fruit. */
function lycheeBall(): Svg {
  return (
    circle(12.4, '#8c120a') +
    circle(11, '#e0361c') +
    line('M-8-5L4 8M-4-9L9 4M8-5L-4 8M4-9L-9 4', '#a8200f', 1.8) +
    line('M-6-5Q-3-8 1-8', '#ffb09a', 2.6)
  )
}

function smokedPork(): Svg {
  return (
    shape('M-16-5Q0-11 16-6L15 7Q0 11-15 7Z', '#f3c98a', '#8f5424', 1.6) +
    shape('M-15 0Q0-4 15 0L15 7Q0 11-15 7Z', '#9c2c1c') +
    line('M-14-4Q0-9 14-5', '#5f2c10', 3)
  )
}
