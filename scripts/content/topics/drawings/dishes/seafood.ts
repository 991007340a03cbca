import * as food from '../foods'
import { at, circle, line, place, ring, row, rows, scaled, scatter, shape, type Svg } from '../kit'
import { bowl, clayPot, glassBowl, ironPan, ovalPlate, plate, saucer, tray } from '../vessels'

/** Fish, shrimp, crab and shells. */
export const SEAFOOD = {
  'fish-with-pickled-greens': [
    bowl('#e9c64e'),
    scatter(8, { within: 40, apart: 22 }, food.greens),
    scatter(9, { within: 36, apart: 23 }, food.fishSlice),
    scatter(8, { within: 44, apart: 20 }, food.chilliRing()),
    scatter(5, { within: 40, apart: 24 }, food.scallion),
  ],
  'boiled-fish-in-chili-oil': [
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
  'fish-head-with-chopped-chilies': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#e8a04a"/>',
    fishHead(),
    place(
      '22 -12 0, 24 14 0, 4 22 0, -2 -26 0, 44 0 0, -22 26 0',
      scatter(
        26,
        { within: 15, apart: 5.6 },
        food.cube('#e0281a', '#a81408', 3.4),
        food.cube('#f0532a', '#b8280f', 3.4),
      ),
    ),
    scatter(9, { x: 18, within: 24, apart: 14 }, food.scallion, food.crumb('#fff6dc', 3)),
  ],
  'boiled-shrimp': [
    plate('#eef3f2'),
    ring(9, 34, at(0, 0, 20, scaled(0.85, prawn('#f79a72', '#c9582c', '#ffd9c4')))),
    saucer('#4b2516', 16),
  ],
  'squirrel-fish': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#f2803a"/>',
    pineConeFish(),
    scatter(12, { within: 36, apart: 15 }, food.bean('#fff0c9', 4), circle(3.6, '#4fa03a')),
  ],
  'fish-in-vinegar-sauce': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#a8602c"/>',
    at(0, -13, 0, scaled(0.9, halfFish())),
    at(0, 14, 0, '<g transform="scale(.9 -.9)">' + halfFish() + '</g>'),
    '<path d="M-26-14Q0-30 34-14Q44 6 28 18Q-2 28-28 14Q-36 0-26-14Z" fill="#5c240c" opacity=".82"/>',
    line('M-18-12Q0-20 20-13', '#d98f54', 4),
    scatter(16, { x: 2, within: 20, apart: 8 }, food.crumb('#f7e3a0', 2.6)),
  ],
  'shrimps-with-tea-leaves': [
    plate('#f3f4e6'),
    scatter(16, { within: 36, apart: 16 }, paleShrimp()),
    scatter(
      11,
      { within: 38, apart: 17 },
      shape('M-11 0Q0-7 11 0Q0 7-11 0Z', '#4f8a2c', '#356a1a', 1.2) + line('M-8 0H8', '#a3c97a', 1.2),
    ),
  ],
  'sea-cucumber-with-scallions': [
    plate('#8a4a1c'),
    place('-24 -20 -20, 14 -26 15, 28 0 80, -26 10 60, 0 0 -10, 8 28 10', spinySeaCucumber()),
    place('-6 -38 10, -40 -4 70, 12 -10 -40, -10 20 30, 34 24 -40, -14 38 10', braisedScallion()),
  ],
  'sweet-and-sour-carp': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#c8401a"/>',
    jumpingCarp(),
    scatter(16, { within: 34, apart: 12 }, food.shred('#6fb23f', 12, 2.6, 1), food.crumb('#fff3d0', 2.4)),
  ],
  'hairy-crab': [plate('#eef0ea'), at(0, -2, 0, crab()), at(0, 48, 0, saucer('#4b2516', 12))],
  'fermented-mandarin-fish': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#8a5a24"/>',
    food.wholeFish('#77704a', '#3f3a22', '#b5ad80'),
    place('-30 -8 0, -14 8 0, 2 -10 0, 18 6 0, 30 -4 0, -26 10 0, 8 10 0, -8 -2 0', circle(3.4, '#33301c')),
    scatter(
      14,
      { within: 38, apart: 13 },
      food.crumb('#fff6dc', 4),
      food.chilliRing(),
      food.crumb('#fff6dc', 4),
    ),
  ],
  'oyster-omelet': [
    plate('#efe7d4'),
    shape(
      'M-45 4Q-48-22-26-32Q-6-48 18-38Q46-32 45-4Q50 22 26 34Q4 48-20 38Q-44 30-45 4Z',
      '#ffcf45',
      '#d18c14',
      2.4,
    ),
    scatter(9, { within: 32, apart: 20 }, oyster()),
    scatter(10, { within: 36, apart: 16 }, scaled(0.62, food.greens)),
    line('M-30-14Q-10-28 4-12T34-8M-28 14Q-8 2 6 16T32 16', '#d8401c', 6),
  ],
  'red-braised-fish': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#5c2410"/>',
    food.wholeFish('#a5521f', '#5c2410', '#dc9a5c'),
    scatter(
      12,
      { within: 36, apart: 13 },
      food.shred('#6fb23f', 18, 4),
      food.shred('#6fb23f', 18, 4),
      food.crumb('#f3dc8f', 4),
    ),
  ],
  'curry-fish-balls': [paperBowl('#e2a21c'), place('-22 -18 -40, 12 -14 -40, -6 16 -40', ballsOnStick())],
  sashimi: [
    slate(),
    place('-36 -16 8, -20 -18 8, -4 -20 8, 12 -22 8', salmonSlice('#f8824c', '#ffc9a8')),
    place('-28 22 8, -12 20 8, 4 18 8', salmonSlice('#d8343c', '#f08a8a')),
    place('40 -16 20', leafOfShiso()),
    place('34 22 0', circle(9, '#8fbf45') + line('M-4-3q3-2 6 0', '#c9e58f', 2)),
  ],
  tempura: [
    plate('#efe0c4'),
    '<path d="M-44-30L34-44L46 24L-30 42Z" fill="#fffdf7" stroke="#e0d6c0" stroke-width="1.6"/>',
    place('-24 0 -14, -4 -4 -4, 16 -8 8', battered()),
    at(36, 28, 0, saucer('#6b3a1c', 15)),
  ],
  'octopus-balls': [
    boat(),
    rows([3, 3], 30, 31, octopusBall()),
    rows([3, 3], 30, 31, line('M-9-5L-5 3L-1-6L3 3L8-6', '#fffbe6', 2.4)),
    scatter(
      16,
      { within: 30, apart: 12 },
      food.crumb('#3f8a2c', 2.2),
      shape('M-8 2Q-2-6 8-2Q2 5-8 2Z', '#e9b896'),
    ),
  ],
  'grilled-squid': [
    tray('#3b3a3d'),
    place('0 -24 0, 0 20 0', squidOnStick()),
    scatter(30, { within: 44, apart: 9 }, food.crumb('#f0d9a0', 1.9), food.crumb('#d8281a', 2.2)),
  ],
  'braised-prawns': [
    plate('#e8702a'),
    place('-30 0 -14, -10 -3 -5, 10 -3 5, 30 0 14', longPrawn()),
    scatter(9, { within: 40, apart: 18 }, food.scallion),
  ],
  'wuchang-fish': [
    ovalPlate(),
    '<ellipse rx="70" ry="42" fill="#c99a5a"/>',
    bream(),
    row(
      Array.from({ length: 11 }, (_, index) => [index * 5 - 26, (index % 3) * 5 - 6, 60 + (index % 4) * 20]),
      food.shred('#6fb23f', 26, 3.4),
      food.shred('#f6e3a4', 26, 3.4),
      food.shred('#d8342a', 22, 3.4),
    ),
  ],
  'river-shrimps': [plate('#a9c4d2'), scatter(26, { within: 36, apart: 13 }, paleShrimp())],
  'eel-in-hot-oil': [
    plate('#8a4a1c'),
    scatter(40, { within: 36, apart: 8 }, food.shred('#2c1c14', 28, 6.4, 6), food.shred('#5a3a24', 26, 6, 6)),
    circle(14, '#e0a83c') +
      circle(12, '#ffd98a') +
      scatter(14, { within: 10, apart: 4.6 }, food.crumb('#fffbe6', 2.6)),
    ring(10, 20, food.scallion),
  ],
  'oil-fried-shrimps': [
    plate('#d9702c'),
    scatter(15, { within: 33, apart: 17 }, scaled(0.78, prawn('#e8501c', '#8c2408', '#ffb48a'))),
    scatter(12, { within: 38, apart: 15 }, food.scallion, food.crumb('#fff3d0', 2.4)),
  ],
  'drunken-crab': [
    glassBowl('#c9822c'),
    at(0, 2, 0, scaled(0.86, crab('#7d8a5c', '#5c6a3f', '#2f3a1c'))),
    place('-34 -26 20, 34 24 50, -30 32 0', food.crumb('#f6dc8a', 6)),
  ],
  'crayfish-in-chili-sauce': [
    ironPan('#9c4a24'),
    scatter(9, { within: 46, apart: 22 }, food.driedChilli),
    place('-27 -2 -16, 0 -8 4, 27 -2 18', scaled(0.8, food.crayfish)),
    scatter(
      6,
      { y: 36, within: 24, apart: 15 },
      shape('M-11 0Q0-10 11 0Q0 10-11 0Z', '#7d4a80', '#45204a', 1.4) + line('M-7 0H7', '#c9a0cc', 1.4),
    ),
  ],
  'fish-in-sour-soup': [
    clayPot('#e0421c'),
    place(
      '-26 -20 0, 26 22 60, -28 24 0',
      circle(12, '#a8200f') +
        circle(10.6, '#f0563a') +
        ring(5, 5.4, '<ellipse rx="2" ry="3" fill="#ffc98a"/>'),
    ),
    scaled(0.72, food.wholeFish('#b9b3a0', '#6b6450', '#ece6d3')),
    scatter(12, { within: 46, apart: 15 }, food.shred('#fffbe9', 18, 3.2), food.scallion),
  ],
} satisfies Record<string, Svg[]>

/** Only the head, cut off behind the gills. */
function fishHead(): Svg {
  return (
    shape(
      'M-58 8Q-50-30-4-36Q30-38 44-30Q36-14 46 0Q36 16 44 32Q20 38-8 36Q-40 32-52 18L-40 12Z',
      '#a79a86',
      '#5c5040',
      2.4,
    ) +
    line('M6-35Q30-2 8 36', '#5c5040', 3) +
    line('M-52 16Q-42 12-34 14', '#5c5040', 2.4) +
    '<circle cx="-24" cy="-10" r="8.4" fill="#fff" stroke="#5c5040" stroke-width="2"/><circle cx="-24" cy="-10" r="4.4" fill="#222"/>'
  )
}

function prawn(color: string, dark: string, light: string): Svg {
  return (
    line('M-8-11Q-20-18-18-30M-6-13Q-12-22-6-30', dark, 1.4) +
    line('M-4-9Q16-12 14 4Q11 15-3 13', dark, 14) +
    line('M-4-9Q16-12 14 4Q11 15-3 13', color, 11) +
    shape('M4-16Q-8-19-16-10Q-8-2 3-3Z', color, dark, 1.6) +
    shape('M-2 9L-14 7L-11 14L-14 20L-2 17Z', color, dark, 1.4) +
    line('M8-14L6-4M18-4L9-1M18 8L9 5M8 17L6 9', light, 2) +
    at(-8, -11, 0, circle(1.8, '#222'))
  )
}

function longPrawn(): Svg {
  return (
    line('M-3-26Q-12-40-4-46M3-26Q12-40 6-46', '#a8280c', 1.6) +
    shape('M0-38Q10-28 9-12Q10 14 4 26H-4Q-10 14-9-12Q-10-28 0-38Z', '#e8431a', '#9c2208', 2) +
    shape('M0 22L-9 38Q0 33 9 38Z', '#d8340f', '#9c2208', 1.6) +
    line('M-8-12Q0-8 8-12M-8-3Q0 1 8-3M-7 6Q0 10 7 6M-5 15Q0 18 5 15', '#9c2208', 1.8) +
    line('M-3-26V-16M-4-7V0', '#ffb08a', 2.6)
  )
}

function paleShrimp(): Svg {
  return (
    line('M-7 6a9 9 0 1 1 14 2', '#d99a86', 9) +
    line('M-7 6a9 9 0 1 1 14 2', '#fde6da', 7) +
    line('M-7.5 1l4 1M-4-5l2 4M3-6l-1 4M9 0l-4 1', '#f5b5a0', 1.6)
  )
}

/** Scored and fried until it bristles like a pine cone. */
function pineConeFish(): Svg {
  const bristles = [-30, -18, -6, 6, 18, 30].flatMap((x, column) =>
    [-16, -5, 6, 17].map((y): [number, number, number] => [
      x + (column % 2) * 2,
      y + (column % 2) * 4 - 2,
      0,
    ]),
  )
  return (
    shape('M38-4Q50-26 64-30Q57-2 66 20Q50 18 38 6Z', '#b5451a', '#7d2408', 2) +
    shape('M-36-20Q0-34 42-18V18Q0 36-36 22Z', '#b5390f') +
    bristles
      .map(([x, y]) => at(x, y, 0, shape('M-6-7Q2-9 9 0Q2 9-6 7Z', '#f58a26', '#b5390f', 1.6)))
      .join('') +
    shape('M-66 2Q-58-22-34-24Q-26 0-34 24Q-58 22-66 2Z', '#c9602a', '#7d2408', 2) +
    '<circle cx="-51" cy="-5" r="4.6" fill="#fff"/><circle cx="-51" cy="-5" r="2.4" fill="#222"/>' +
    line('M-28-22Q0-32 30-20', '#ffd08a', 3)
  )
}

function halfFish(): Svg {
  return (
    shape('M44-8L66-20Q62-4 66 8L46 6Z', '#3f1c0c') +
    shape('M-66 10Q-56-14-16-14Q24-14 48-4V10Z', '#8a4a24', '#3f1c0c', 2) +
    line('M-40-9Q-34 0-36 9', '#3f1c0c', 2) +
    line('M-22-8L-14 6M-4-9L4 6M14-7L22 7', '#dca070', 3.4) +
    '<circle cx="-50" cy="1" r="3.8" fill="#fff"/><circle cx="-50" cy="1" r="2" fill="#222"/>'
  )
}

function spinySeaCucumber(): Svg {
  return (
    line('M-17 3Q0-8 17 2', '#140f0d', 17) +
    line('M-17 2Q0-9 17 1', '#3b2f2a', 13) +
    place(
      '-18 -6 0, -9 -11 0, 0 -12 0, 10 -10 0, 18 -6 0, -13 3 0, -4 -3 0, 5 -3 0, 14 3 0',
      circle(2.6, '#140f0d') + circle(1.2, '#6b5950'),
    )
  )
}

function braisedScallion(): Svg {
  return line('M-10 0H10', '#8a5a1c', 9.6) + line('M-10-.6H10', '#f6e3a4', 7) + line('M-8-2H6', '#fffbe0', 2)
}

/** Bent in the hot oil, so that head and tail point up. */
function jumpingCarp(): Svg {
  return (
    shape('M50-14Q50-36 68-42Q66-24 74-10Q62-4 52-6Z', '#a8341a', '#6b1608', 2) +
    shape(
      'M-66-24Q-62-40-46-38Q-36-20 0-16Q36-16 50-20L56-4Q44 26 2 30Q-44 28-66-24Z',
      '#d8541f',
      '#6b1608',
      2,
    ) +
    line('M-44-34Q-34-18-46 0', '#6b1608', 2.4) +
    line('M-24-12L-28 16M-8-9L-10 22M10-8L12 22M28-10L34 14', '#ffc27a', 4.4) +
    '<circle cx="-53" cy="-24" r="4.6" fill="#fff"/><circle cx="-53" cy="-24" r="2.4" fill="#222"/>'
  )
}

function crab(color = '#f06a24', limbs = '#c8401a', dark = '#8c2408'): Svg {
  const side =
    line('M18-2L36-10L46-4M20 5L38 4L47 14M18 12L34 18L40 30M14 18L24 30L24 42', limbs, 5) +
    line('M14-14Q28-18 30-30', limbs, 7) +
    shape('M22-30Q18-44 28-52Q30-44 33-42Q37-48 38-51Q46-40 38-28Q30-22 22-30Z', color, dark, 2) +
    scatter(8, { x: 30, y: -28, within: 8, apart: 4 }, circle(1.8, '#5c3a1c'))
  return (
    side +
    `<g transform="scale(-1 1)">${side}</g>` +
    shape('M0-22Q18-24 25-8Q28 12 12 22Q0 26-12 22Q-28 12-25-8Q-18-24 0-22Z', color, dark, 2.2) +
    line('M-9 17Q0 21 9 17M-20 0Q-18 9-12 14M20 0Q18 9 12 14', dark, 2.2) +
    place('-7 -22 0, 7 -22 0', circle(2.8, '#222')) +
    line('M-16-12Q-12-18-5-18', '#ffc08a', 3)
  )
}

function oyster(): Svg {
  return (
    shape('M-11 2Q-13-8-2-9Q11-9 11 1Q10 9-1 9Q-9 9-11 2Z', '#c9c2ae', '#7d745c', 1.6) +
    shape('M-5 2Q-5-4 1-4Q6-3 5 2Q1 6-5 2Z', '#8f8874') +
    line('M-7-3Q-3-7 2-6', '#fff', 1.8)
  )
}

function paperBowl(sauce: string): Svg {
  return (
    '<ellipse cx="1" cy="4" rx="58" ry="57" fill="#000" opacity=".14"/>' +
    circle(58, '#d8cdb8') +
    circle(56, '#fff') +
    circle(50, '#efe7d8') +
    circle(48, sauce)
  )
}

function ballsOnStick(): Svg {
  return (
    line('M-30 0H62', '#c9a05a', 3.4) +
    place(
      '-20 0 0, 0 0 0, 20 0 0',
      circle(11, '#b5780c') + circle(9.8, '#ffc93c') + line('M-5-4q3-3 7-2', '#fff0b8', 2.6),
    )
  )
}

function slate(): Svg {
  return (
    '<rect x="-61" y="-44" width="124" height="94" rx="7" fill="#000" opacity=".14"/><rect x="-62" y="-48" width="124" height="94" rx="7" fill="#2f3338"/>' +
    line('M-54-40H40', '#4b5157', 2)
  )
}

function salmonSlice(color: string, light: string): Svg {
  return (
    shape('M-9-16Q0-20 9-16L11 15Q0 20-11 15Z', color, '#00000044', 1.4) +
    line('M-7-9L7-3M-8 0L8 6M-8 9L6 14', light, 2.4)
  )
}

function leafOfShiso(): Svg {
  return (
    shape(
      'M0-18L6-13L9-8L13-2L11 4L10 10L4 14L0 20L-4 14L-10 10L-11 4L-13-2L-9-8L-6-13Z',
      '#3f8f3a',
      '#2b6f2d',
      1.4,
    ) + line('M0-12V16M0-2L7-6M0-2L-7-6M0 6L7 2M0 6L-7 2', '#a9d58f', 1.4)
  )
}

function battered(): Svg {
  return (
    shape('M0 24L-10 40Q0 35 10 40Z', '#e8431a', '#9c2208', 1.6) +
    shape(
      'M-8-30Q0-38 8-30Q13-24 10-14Q14-4 10 6Q12 18 6 27H-6Q-12 18-10 6Q-14-4-10-14Q-13-24-8-30Z',
      '#f6cc74',
      '#c48a2c',
      2,
    ) +
    place('-4 -20 0, 4 -10 0, -4 0 0, 4 10 0, -2 18 0', food.crumb('#fdeab8', 4))
  )
}

function boat(): Svg {
  return (
    '<path d="M-60-34Q0-46 60-34L70-2L60 34Q0 48-60 34L-70-2Z" fill="#000" opacity=".14" transform="translate(1 4)"/>' +
    shape('M-60-34Q0-46 60-34L70 0L60 34Q0 46-60 34L-70 0Z', '#e3bf85', '#a87c3f', 2.2) +
    shape('M-52-27Q0-37 52-27L60 0L52 27Q0 37-52 27L-60 0Z', '#f6dfb4')
  )
}

function octopusBall(): Svg {
  return (
    circle(14.4, '#8a4a14') +
    circle(13, '#dc9437') +
    '<path d="M-10-3Q-8-11 1-11Q11-10 10-1Q6 5 0 3Q-6 6-10-3Z" fill="#5c2410"/>'
  )
}

/** Pressed flat: the body first, the arms behind it. */
function squidOnStick(): Svg {
  return (
    line('M-66 0H74', '#d9b06c', 3.4) +
    line('M18-8Q32-16 44-12M20-3Q36-6 50-4M20 3Q36 6 50 4M18 8Q32 16 44 12', '#9c3f20', 6.4) +
    line('M18-8Q32-16 44-12M20-3Q36-6 50-4M20 3Q36 6 50 4M18 8Q32 16 44 12', '#e08a5a', 4) +
    shape('M-56 0Q-46-20-34-13Q-10-18 20-12V12Q-10 18-34 13Q-46 20-56 0Z', '#e9976a', '#9c3f20', 2) +
    line(
      'M-32-9L-20 9M-20-10L-8 10M-8-10L4 10M4-9L14 8M-20-10L-32 9M-8-10L-20 10M4-10L-8 10M14-8L4 9',
      '#b5542f',
      2,
    )
  )
}

/** Flat, and nearly as high as it is long. */
function bream(): Svg {
  return (
    shape('M40-4Q52-20 66-24Q60 0 66 24Q52 20 40 4Z', '#6b747a', '#454d52', 1.6) +
    shape(
      'M-64 4Q-46-12-30-26Q-10-42 14-28Q32-16 46-5V5Q30 20 12 32Q-12 44-32 28Q-48 18-64 4Z',
      '#a8b2b8',
      '#5c666c',
      2.2,
    ) +
    line('M-40-16Q-30 2-40 20', '#5c666c', 2.4) +
    line('M-22-26L-14 30M-4-30L4 32M14-24L20 26', '#dfe6ea', 3.4) +
    '<circle cx="-50" cy="0" r="4.4" fill="#fff"/><circle cx="-50" cy="0" r="2.3" fill="#222"/>'
  )
}
