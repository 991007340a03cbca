import * as food from '../foods'
import { at, circle, line, place, ring, rows, scaled, scatter, shape, type Svg } from '../kit'
import { SHADOW, board, bowl, plate, saucer, steamer } from '../vessels'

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
  'chongqing-noodles': [
    bowl('#a81f0c'),
    scaled(0.82, food.noodles('#f6d58a', '#d9a64b')),
    scatter(26, { within: 50, apart: 9 }, food.crumb('#e8601c', 3), food.crumb('#6b1208', 2.2)),
    place('-30 14 30, -14 33 70, 31 -18 -120', food.greens),
    scatter(7, { x: 14, y: 10, within: 17, apart: 9 }, food.peanut),
    scatter(9, { within: 34, apart: 15 }, food.scallion),
  ],
  'hot-and-sour-noodles': [
    bowl('#dd6a24'),
    at(0, 0, 30, food.noodles('#cfc3ad', '#9d8e76', 6)),
    at(0, 0, 30, scaled(0.9, food.noodles('#efe8da', '#c2b59c', 2.4))),
    scatter(16, { x: -14, y: -12, within: 17, apart: 7 }, food.peanut),
    scatter(8, { x: 20, y: 16, within: 17, apart: 9 }, food.coriander),
    scatter(14, { within: 47, apart: 15 }, food.crumb('#b81d0d', 3.4)),
  ],
  'fried-rice-noodles-with-beef': [
    plate('#a8702f'),
    at(0, 0, 30, food.noodles('#f3d3a0', '#c9924f', 9)),
    at(0, 0, -40, scaled(0.62, food.noodles('#f9e0b5', '#d9a566', 12))),
    place('-22 -18 -20, 20 -22 30, 26 14 70, -14 22 10, 2 -2 -30', scaled(0.85, food.beefSlice)),
    scatter(12, { within: 38, apart: 14 }, food.shred('#fffdf4', 22, 3), food.shred('#4c9a3a', 24, 4.4)),
  ],
  'wonton-noodles': [
    bowl('#e9c073'),
    place('0 14 0', scaled(0.9, food.nest(33, '#ffd95c', '#d9a01f', 2.6))),
    place('-27 -20 -20, 0 -31 0, 28 -19 20', food.wonton),
    place('-12 32 30, 10 36 -20, 28 26 60', food.shred('#f0e48a', 24, 3.6), food.shred('#b9cf5c', 24, 3.6)),
    scatter(5, { y: 10, within: 20, apart: 15 }, food.scallion),
  ],
  'crossing-the-bridge-noodles': [
    at(
      0,
      20,
      0,
      scaled(0.72, bowl('#f0b93c') + scatter(14, { within: 46, apart: 15 }, food.crumb('#fbe08a', 5))),
    ),
    place('-50 -12 0', saucer('#fff', 19) + scaled(0.4, food.nest(38, '#fffdf6', '#d8d0bb', 6))),
    place(
      '-20 -42 0',
      saucer('#fff', 19) + scaled(0.45, place('-12 -5 20, 12 -5 -20, 0 14 0', food.fishSlice)),
    ),
    place('20 -42 0', saucer('#fff', 19) + scaled(0.45, place('-12 -5 20, 12 -5 -20, 0 14 0', rawMeat()))),
    place('50 -12 0', saucer('#fff', 19) + scaled(0.45, place('-6 -12 0, 6 10 150', food.greens))),
    at(0, 20, 0, scaled(0.7, food.friedEgg)),
  ],
  'flatbread-in-lamb-soup': [
    bowl('#eadfc6'),
    scatter(
      60,
      { within: 46, apart: 9 },
      food.cube('#fbf0d2', '#cbb486', 4.6),
      food.cube('#f3e0b4', '#cbb486', 4.6),
    ),
    place('-20 -14 -20, 6 -20 10, 28 -6 40', food.beefSlice),
    scatter(7, { x: -4, y: 16, within: 20, apart: 11 }, food.coriander),
    place('26 26 10', food.woodEar),
  ],
  'cold-skin-noodles': [
    bowl('#d9492a'),
    at(0, 0, -20, food.noodles('#fffaea', '#ecd3a4', 8.6)),
    scatter(26, { within: 47, apart: 10 }, food.crumb('#c22a12', 3.2)),
    place(
      '-16 -22 20, -12 -16 30, -20 -13 10, -10 -26 35, -22 -20 0',
      food.shred('#58a23c', 34, 4.6),
      food.shred('#bfe39a', 34, 4.6),
    ),
    place('20 10 0, 30 -6 20, 10 26 40', food.friedTofu),
  ],
  'hot-dry-noodles': [
    bowl('#c98d4a'),
    food.noodles('#e3b068', '#b97c38', 6),
    '<path d="M-26-6Q-28-24-8-24Q14-30 24-12Q32 8 12 18Q-18 22-26-6Z" fill="#8f5a2a"/>' +
      line('M-16-6Q0-18 14-6M-12 6Q2-4 16 4', '#b98149', 3),
    scatter(14, { x: 4, y: 2, within: 22, apart: 8 }, food.cube('#f08a2c', '#b5570f', 3.6)),
    scatter(12, { within: 38, apart: 14 }, food.scallion),
  ],
  'knife-cut-noodles': [
    bowl('#b8703a'),
    scatter(20, { within: 37, apart: 14 }, shavedNoodle()),
    scatter(12, { x: -8, y: -8, within: 18, apart: 8 }, food.cube('#7d3a1a', '#4f200b', 5)),
    place('26 20 20, 12 32 -20', food.tomato),
    place('-28 24 30', food.bokChoy),
  ],
  'river-snail-noodles': [
    bowl('#d8541f'),
    scaled(0.95, food.noodles('#fffdf4', '#e0d6bd', 4.4)),
    place('-26 -24 -30, -8 -34 10, -34 -4 70', tofuStick()),
    place(
      '24 -28 40, 32 -20 50, 22 -18 30, 35 -10 60',
      food.shred('#f2dc8f', 26, 5, 3),
      food.shred('#d8b850', 26, 5, 3),
    ),
    place('-16 26 20', food.greens),
    place('16 22 10, 33 12 -40', snail()),
    scatter(6, { within: 16, apart: 9 }, food.peanut),
  ],
  'guilin-rice-noodles': [
    bowl('#b27a44'),
    food.noodles('#fffefa', '#ded3bd', 5.6),
    place('-26 -20 -30, -6 -29 0, 15 -26 20', food.beefSlice),
    scatter(12, { x: 16, y: 12, within: 18, apart: 8 }, food.peanut),
    scatter(22, { x: -18, y: 16, within: 15, apart: 5 }, food.cube('#7fae3a', '#55801f', 2.8)),
    place('2 -6 0', food.crumb('#8c4a1f', 7)),
  ],
  'beef-noodle-soup': [
    bowl('#5c2410'),
    at(0, 8, 0, scaled(0.85, food.noodles('#f5dc9c', '#d0a558', 6))),
    place('-24 -20 10, 4 -30 -8, 26 -14 14, -2 -6 0', food.beefChunk),
    place('-22 24 -20', food.bokChoy),
    scatter(26, { x: 20, y: 20, within: 12, apart: 4 }, food.crumb('#8fa02c', 3), food.crumb('#5f7a1e', 3)),
  ],
  'longevity-noodles': [
    bowl('#f2d489', '#c8342a'),
    food.nest(45, '#fff3cf', '#d9b368', 5),
    food.friedEgg,
    place('-32 20 -60, 32 20 60', food.bokChoy),
  ],
  noodles: [bowl('#f0d9a0'), food.noodles('#fbe9bb', '#deba70', 6), at(0, -4, -28, food.chopsticks())],
  'hand-pulled-noodles': [board(), pulledNoodles()],
  'fried-noodles': [
    plate('#d99a4f'),
    scatter(
      16,
      { within: 37, apart: 13 },
      food.shred('#4c9a3a', 24, 5),
      food.shred('#f07c1e', 22, 4),
      food.shred('#b5624a', 22, 6),
    ),
    at(0, 0, 20, scaled(0.92, food.noodles('#f3c260', '#b5721f', 4.4))),
    at(0, 0, -50, scaled(0.62, food.noodles('#fbd57f', '#c98730', 6))),
    scatter(
      15,
      { within: 34, apart: 14 },
      food.shred('#fffbe9', 20, 3.2),
      food.shred('#4c9a3a', 20, 4),
      food.shred('#f07c1e', 18, 3.6),
      food.shred('#a54f38', 18, 5),
    ),
  ],
  'cold-noodles': [
    plate('#f4e2bd'),
    food.nest(42, '#ffe27a', '#d9aa35', 4.4),
    '<path d="M-24 4Q-26-16-4-18Q20-22 24-2Q22 20 2 22Q-20 22-24 4Z" fill="#c99255"/>',
    place(
      '-12 -2 60, -6 -2 70, 0 0 80, 6 0 95, 12 0 105, 18 2 115',
      food.shred('#4c9a3a', 34, 4, 2),
      food.shred('#c9e8a4', 34, 4, 2),
    ),
    scatter(20, { within: 38, apart: 9 }, food.crumb('#fffaf0', 1.8)),
  ],
  'plain-noodle-soup': [
    bowl('#a8612a'),
    at(0, 0, 90, scaled(0.92, food.noodles('#fdf0cc', '#e0c48a', 3.4))),
    scatter(26, { within: 44, apart: 10 }, food.scallion),
  ],
  'instant-noodles': [
    paperCup('#d8342a', '#e9963a'),
    curls(),
    place('-22 20 -20', food.halfEgg),
    scatter(
      22,
      { within: 40, apart: 11 },
      food.cube('#4fa03a', '#357a28', 2.4),
      food.cube('#f07c1e', '#b5570f', 2.4),
    ),
    at(26, -16, -50, fork()),
  ],
  'noodles-with-thick-sauce': [
    bowl('#f3dca6'),
    food.noodles('#fdedc2', '#e3c27c', 5.4),
    '<path d="M-40 2Q-42-30-12-36Q24-42 40-12Q46 20 16 32Q-32 38-40 2Z" fill="#a05a24"/>' +
      line('M-28-8Q-20-24-4-24', '#c98a4f', 4),
    place('-18 -10 20, 16 12 80', food.woodEar),
    place('14 -16 0, -10 12 0', food.mushroom),
    scatter(7, { within: 24, apart: 15 }, wisp('#fbd24a')),
  ],
  'noodles-with-diced-meat': [
    bowl('#c9401c'),
    scaled(0.86, food.noodles('#fbedc9', '#e3cc94', 3)),
    scatter(
      44,
      { within: 36, apart: 8 },
      food.cube('#f58220', '#b5570f', 3.8),
      food.cube('#fffaf0', '#d3c5a0', 3.8),
      food.cube('#ffd23f', '#d09a14', 3.8),
      food.cube('#2f211d', '#140c0a', 3.8),
      food.cube('#4fa03a', '#357a28', 3.8),
    ),
  ],
  'noodles-with-hot-oil': [
    bowl('#e2c48c'),
    [-30, -15, 0, 15, 30].map((y) => at(0, y, 4, belt(Math.sqrt(44 ** 2 - y ** 2)))).join(''),
    place('-30 18 -40, -16 32 -20', food.bokChoy),
    '<path d="M-16-4Q-16-20 4-20Q24-20 24-2Q22 14 4 14Q-14 12-16-4Z" fill="#c2230f"/>',
    scatter(
      30,
      { x: 4, y: -3, within: 17, apart: 5 },
      food.crumb('#8c1408', 2.6),
      food.crumb('#ef5a2a', 2.6),
    ),
    scatter(6, { x: 4, y: -3, within: 13, apart: 9 }, food.scallion, food.crumb('#fff6dc', 3)),
  ],
  'braised-wide-noodles': [
    bowl('#f6efe0'),
    [-26, -9, 8, 25].map((y) => at(0, y, -6, belt(Math.sqrt(42 ** 2 - y ** 2)))).join(''),
    place('-18 -18 -10, 10 -24 15', food.beefSlice),
    place('26 6 30', food.woodEar),
    place('-26 14 10, -20 20 0, -28 22 20', food.shred('#e9c273', 30, 5)),
    scatter(7, { within: 40, apart: 17 }, food.crumb('#d8342a', 3.6)),
    scatter(5, { x: 6, y: 22, within: 14, apart: 10 }, food.coriander),
  ],
  'scallion-oil-noodles': [
    plate('#b5763a'),
    food.nest(44, '#c98741', '#7d4416', 4),
    place(
      '-14 -10 10, 4 -16 40, 16 0 80, -6 6 -30, 8 14 10, -18 14 60, 20 18 -20, 0 -2 120',
      food.shred('#3f3a16', 38, 4.6, 8),
      food.shred('#5a6b1f', 34, 4.6, 6),
    ),
  ],
  'noodles-with-lamb-and-peppers': [
    plate('#e9c894'),
    food.noodles('#fff3d3', '#dfc082', 7.4),
    scatter(
      15,
      { within: 27, apart: 13 },
      food.pepperPiece('#4fa03a', '#357a28'),
      food.tomato,
      scaled(0.75, food.beefSlice),
      food.pepperPiece('#d8342a', '#9c1c15'),
    ),
  ],
  'satay-noodle-soup': [
    bowl('#d28a3c'),
    at(0, 6, 0, scaled(0.9, food.noodles('#ffe07a', '#d9a838', 4.6))),
    scatter(16, { within: 50, apart: 14 }, food.crumb('#b0561a', 3)),
    place('-22 -24 0, 0 -34 15', food.friedTofu),
    place('-30 10 0, -16 26 0', food.fishBall),
    place('24 -18 10, 32 4 60, 18 20 110', scaled(1.25, food.shrimp)),
  ],
  udon: [
    bowl('#d9a24e', '#1f1d1f'),
    food.noodles('#fffefa', '#e0d9c8', 9),
    place('-22 -20 0, 2 -28 20', fishCake()),
    scatter(12, { x: 18, y: 14, within: 16, apart: 8 }, food.scallion),
  ],
  'cold-buckwheat-noodles': [
    steelBowl('#e0b27e'),
    food.nest(37, '#a78a74', '#6e5442', 2.8),
    place('0 -6 0', food.halfEgg),
    place(
      '-26 -14 40, -22 -20 40, -30 -8 40, -18 -25 40',
      food.shred('#58a23c', 28, 4, 2),
      food.shred('#cfeaae', 28, 4, 2),
    ),
    place('26 -14 -30', food.beefSlice),
    place('-24 22 10, -18 27 0, -28 17 20', food.shred('#e0402a', 24, 6)),
    place('24 24 15, 38 10 40, 8 38 0', food.iceCube),
  ],
  'mixed-rice-noodles': [
    bowl('#e9dcc0'),
    scaled(0.98, food.noodles('#fffefa', '#ddd2b8', 5)),
    '<path d="M-26 0Q-24-20-2-20Q22-22 26-2Q22 18 2 20Q-22 20-26 0Z" fill="#d8401c"/>',
    scatter(14, { within: 20, apart: 9 }, food.peanut, food.cube('#f6c42e', '#c48a12', 3.6)),
    scatter(12, { within: 34, apart: 14 }, food.scallion),
  ],
  'old-friend-noodles': [
    bowl('#d9762c'),
    at(0, 4, 0, food.noodles('#fffdf6', '#e3d6bc', 8)),
    place('-26 -22 20, -18 -28 30, -30 -14 10, -10 -30 40', food.shred('#f2dc8f', 28, 6, 3)),
    place('18 -20 0, 30 -6 40, 8 -8 -20', scaled(0.8, food.porkSlice)),
    scatter(
      16,
      { within: 34, apart: 12 },
      food.crumb('#1f1410', 3.8),
      food.chilliRing(),
      food.crumb('#fff3d0', 3.6),
    ),
  ],
  'oat-noodle-rolls': [steamer(), rows([3, 4, 5, 4, 3], 19, 17, oatRoll())],
  'noodles-with-pickled-greens': [
    bowl('#e6c88a'),
    food.noodles('#fff1c9', '#dfc386', 4.6),
    scatter(
      46,
      { x: -10, y: -8, within: 22, apart: 5 },
      food.crumb('#4f7a24', 3.4),
      food.crumb('#365a18', 3),
    ),
    place('18 -22 20, 28 -8 60, 20 8 20, 30 18 70', bambooSlice()),
    place('-18 22 10, -2 26 -20, 12 24 30', food.shred('#d99a80', 24, 7)),
  ],
  'noodles-with-peanut-sauce': [
    at(
      -10,
      -8,
      0,
      scaled(
        0.82,
        plate('#e3b678') +
          at(0, 0, 15, food.noodles('#ffedc0', '#dcae62', 5.4)) +
          '<path d="M-28 0Q-26-22-2-22Q24-22 28 0Q22 20 0 20Q-24 20-28 0Z" fill="#b5772f"/>' +
          line('M-16-8Q-4-16 10-11', '#e6b878', 4) +
          scatter(12, { within: 24, apart: 11 }, food.scallion),
      ),
    ),
    at(36, 34, 0, saucer('#eedaa0', 25) + scatter(6, { within: 15, apart: 10 }, food.scallion)),
  ],
} satisfies Record<string, Svg[]>

/** As wide as a belt. */
function belt(half: number): Svg {
  const path = `M${-half} 2Q${-half / 2}-7 0 0T${half}-2`
  return line(path, '#c9a463', 15) + line(path, '#fbeac2', 12.6) + line(path, '#f0d9a4', 1.6)
}

function shavedNoodle(): Svg {
  return (
    shape('M-24 0Q-8-9 24-1Q4 9-24 0Z', '#fdf1d0', '#c9a463', 1.5) + line('M-16-.5Q0-4 15-1', '#e6cd96', 1.6)
  )
}

function rawMeat(): Svg {
  return (
    shape('M-17 4Q-15-9 0-9Q15-9 17 1Q12 9 0 7Q-10 10-17 4Z', '#e4696a', '#b8474a') +
    line('M-9 1q9-6 19-2', '#fbd3cf', 2)
  )
}

function tofuStick(): Svg {
  return (
    line('M-13 0H13', '#a8701c', 14) +
    line('M-13-1H13', '#f0bd4a', 11) +
    line('M-11-3q5-3 10 0t11 0', '#fbe3a0', 2)
  )
}

function snail(): Svg {
  return (
    shape('M-12 5Q-13-9 1-10Q13-8 12 3Q9 11-1 10Q-9 11-12 5Z', '#5f4a26', '#33260f', 1.6) +
    line('M-6 3Q-6-5 1-5Q7-3 5 2Q1 6-1 1', '#c2a66a', 2.2)
  )
}

/** Between two hands, doubled again and again until the dough has become noodles. */
function pulledNoodles(): Svg {
  const strands = Array.from(
    { length: 9 },
    (_, index) => `M-40-20Q-30 ${index * 13 - 18} 0 ${index * 8.4 - 22}T40-20`,
  )
  return (
    scatter(40, { within: 54, apart: 10 }, food.crumb('#f7e9d0', 1.8)) +
    strands.map((path) => line(path, '#a97a38', 6.4)).join('') +
    strands.map((path) => line(path, '#fff2cf', 4.4)).join('') +
    at(-42, -22, -20, fist()) +
    at(42, -22, 20, `<g transform="scale(-1 1)">${fist()}</g>`)
  )
}

function fist(): Svg {
  return (
    line('M-6-8L-16-34', '#f3f6f8', 24) +
    shape('M-15-12Q-4-20 10-13Q17-4 13 8Q4 18-9 13Q-18 4-15-12Z', '#f0b98d', '#b87a4c', 1.8) +
    line('M12-4H3M13 2H3M11 8H2', '#b87a4c', 1.8)
  )
}

function paperCup(color: string, broth: string): Svg {
  return (
    SHADOW +
    circle(62, color) +
    ring(16, 58, '<rect x="-5" y="-2" width="10" height="4" fill="#ffd23f"/>') +
    circle(53, '#fff') +
    circle(49, broth)
  )
}

/** Curly, as they come out of the packet. */
function curls(): Svg {
  return [-36, -27, -18, -9, 0, 9, 18, 27, 36]
    .map((y, index) => {
      const waves = Math.floor(Math.sqrt(46 ** 2 - y ** 2) / 6)
      return line(`M${-waves * 6} ${y}${'q3-8 6 0t6 0'.repeat(waves)}`, index % 2 ? '#ffe08a' : '#f2c14e', 4)
    })
    .join('')
}

function fork(): Svg {
  return (
    line('M-12 0H56', '#c9ced3', 7) + line('M-12 0H56M-12-8V8M-12-8H-30M-12 0H-30M-12 8H-30', '#fff', 4.4)
  )
}

/** A thread of egg. */
function wisp(color: string): Svg {
  return shape('M-11 1Q-6-6 0-3Q7-8 12-2Q7 3 2 2Q-4 7-11 1Z', color)
}

function fishCake(): Svg {
  return (
    ring(10, 11.5, circle(4, '#fffdf8')) +
    circle(12.5, '#fffdf8') +
    line('M-5 3Q-8-6 1-7Q8-6 7 1Q5 6 0 4Q-3 0 1-1', '#ef6f93', 3)
  )
}

function steelBowl(broth: string): Svg {
  return circle(62, '#8d949a') + circle(60, '#d9dee2') + circle(55, '#aeb5bb') + circle(52, broth)
}

/** Standing upright, like a cell of a honeycomb. */
function oatRoll(): Svg {
  return (
    circle(9.6, '#8f6a3c') +
    circle(8.6, '#dcb988') +
    circle(5.2, '#8f6a3c') +
    circle(4.2, '#5c3f1f') +
    line('M-6-4A7 7 0 0 1-1-7', '#f3ddb8', 1.8)
  )
}

function bambooSlice(): Svg {
  return (
    shape('M-12 5L-8-7Q0-11 8-7L12 5Q0 9-12 5Z', '#f9eab0', '#c9aa55', 1.4) +
    line('M-7 1Q0 4 7 1M-6-4Q0-1 6-4', '#dfc677', 1.6)
  )
}
