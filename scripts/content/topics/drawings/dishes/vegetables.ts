import * as food from '../foods'
import { at, circle, line, place, ring, rows, scaled, scatter, shape, type Svg } from '../kit'
import { bowl, clayPot, ironPan, plate, saucer } from '../vessels'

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
    ring(8, 6, '<ellipse rx="2.4" ry="5" fill="#3a1c0c"/>'),
  ],
  'stinky-tofu': [
    plate('#e8dcc4'),
    place('-20 -20 6, 20 -22 -5, -21 18 -4, 20 18 5', blackTofu()),
    scatter(7, { within: 42, apart: 24 }, food.coriander),
  ],
  'dry-fried-green-beans': [
    plate(),
    scatter(34, { within: 30, apart: 8 }, greenBean(), greenBean(), greenBean()),
    scatter(26, { within: 32, apart: 9 }, food.crumb('#7d3a1a', 4), food.crumb('#a5562a', 3.4)),
    scatter(6, { within: 32, apart: 22 }, food.driedChilli),
  ],
  'fish-fragrant-eggplant': [
    clayPot('#b5351a'),
    scatter(15, { within: 34, apart: 15 }, eggplantStrip()),
    scatter(30, { within: 44, apart: 9 }, food.crumb('#7d1c0c', 3), food.crumb('#fff0d0', 2.4)),
    scatter(14, { within: 42, apart: 14 }, food.scallion),
  ],
  'ants-climbing-a-tree': [
    plate('#c9763a'),
    at(0, 0, 18, food.noodles('#eed9b5', '#b98a58', 3.2)),
    at(0, 0, -34, scaled(0.8, food.noodles('#f7e8cc', '#c79a68', 3.4))),
    scatter(64, { within: 38, apart: 8 }, food.crumb('#5a2410', 3.6), food.crumb('#7d3a1a', 3)),
    scatter(8, { within: 36, apart: 20 }, food.scallion),
  ],
  'stuffed-tofu': [
    clayPot('#b5742c'),
    rows([2, 3, 2], 30, 27, stuffedTofu()),
    scatter(8, { within: 46, apart: 22 }, food.scallion),
  ],
  'red-braised-eggplant': [
    plate('#6b2f14'),
    place('-30 0 -8, -10 -2 -3, 10 -2 3, 30 0 8', wholeEggplant()),
    scatter(14, { within: 34, apart: 12 }, food.crumb('#fff3d0', 3.6), food.scallion),
  ],
  'lotus-root-with-sticky-rice': [
    plate('#e6a04a'),
    place('-24 -20 0, 8 -27 20, 28 -4 40, -30 12 10, 0 4 0, 16 27 60, -13 32 30', filledLotus()),
    scatter(34, { within: 42, apart: 9 }, food.crumb('#ffc21f', 2.4)),
  ],
  'chives-and-eggs': [
    plate(),
    scatter(9, { within: 33, apart: 20 }, food.egg),
    scatter(40, { within: 36, apart: 7 }, food.shred('#2f7a24', 22, 4.4, 4), food.shred('#4c9a3a', 22, 4, 3)),
    scatter(7, { within: 30, apart: 20 }, scaled(0.7, food.egg)),
  ],
  'broccoli-with-garlic': [
    plate(),
    ring(8, 32, broccoli()),
    place('0 0 0, -14 6 200, 14 -4 60', broccoli()),
    scatter(34, { within: 42, apart: 9 }, food.crumb('#fffbe6', 3)),
  ],
  'fried-greens': [
    plate(),
    place('-24 0 -14, -8 -3 -5, 8 2 4, 24 0 12, 0 6 -2', leafStalk('#4fa03a', '#2f7a24')),
    scatter(12, { within: 36, apart: 15 }, food.crumb('#fffbe6', 3.4)),
  ],
  'lettuce-in-oyster-sauce': [
    plate('#f0e4cc'),
    ring(7, 26, lettuceLeaf()),
    lettuceLeaf(),
    '<path d="M-30-8Q-22-24-2-18Q18-30 28-10Q40 6 22 14Q10 28-4 18Q-28 20-30-8Z" fill="#6b3212" opacity=".9"/>',
    line('M-18-8Q-10-16 2-12', '#c98a54', 3.4),
    scatter(12, { within: 20, apart: 9 }, food.crumb('#fff3d0', 3)),
  ],
  'baby-cabbage-in-broth': [
    bowl('#f6e3a0'),
    place('-24 2 -12, 0 0 0, 24 2 12', babyCabbage()),
    scatter(
      9,
      { y: 12, within: 30, apart: 16 },
      food.cube('#3a2a20', '#1c120c', 4.4),
      food.cube('#f08c7c', '#c4594b', 4),
    ),
    scatter(8, { within: 44, apart: 20 }, food.crumb('#e0361f', 3.4), food.crumb('#fffdf5', 4)),
  ],
  'hand-torn-cabbage': [
    plate('#f3e0b8'),
    scatter(
      17,
      { within: 34, apart: 15 },
      cabbagePiece('#dcedaa', '#8fb84a'),
      cabbagePiece('#c4e08a', '#7fa83a'),
    ),
    scatter(9, { within: 34, apart: 19 }, food.driedChilli),
    scatter(3, { within: 28, apart: 30 }, scaled(0.8, food.porkSlice)),
  ],
  'dry-pot-cauliflower': [
    ironPan('#8c4a20'),
    scatter(13, { within: 38, apart: 20 }, cauliflower()),
    scatter(8, { within: 38, apart: 24 }, scaled(0.8, food.porkSlice), food.garlicLeaf),
    scatter(8, { within: 40, apart: 22 }, food.driedChilli),
  ],
  'tiger-skin-peppers': [plate('#c9a878'), place('-30 0 -8, -10 0 -3, 10 0 3, 30 0 8', blisteredPepper())],
  'home-style-tofu': [
    plate('#b5562a'),
    scatter(
      12,
      { within: 38, apart: 17 },
      food.woodEar,
      food.pepperPiece('#4fa03a', '#2f7424'),
      food.pepperPiece('#d8342a', '#9c1c15'),
    ),
    scatter(9, { within: 32, apart: 23 }, tofuTriangle()),
  ],
  'tofu-with-scallions': [
    plate('#a9c4d2'),
    rows([3, 3, 3], 24, 24, food.cube('#fffefa', '#d8d0bc', 11)),
    scatter(40, { within: 36, apart: 8 }, food.scallion),
  ],
  'tofu-with-century-egg': [
    plate('#6b3216'),
    '<rect x="-31" y="-27" width="62" height="60" rx="6" fill="#d8d0bc"/><rect x="-31" y="-31" width="62" height="58" rx="6" fill="#fffefa"/>' +
      line('M-10-31V27M11-31V27M-31-12H31M-31 8H31', '#e6dfcc', 1.8),
    scatter(9, { within: 22, apart: 13 }, eggCube()),
    scatter(12, { within: 30, apart: 12 }, food.scallion, food.crumb('#d8342a', 3)),
  ],
  'wood-ear-salad': [
    plate(),
    scatter(20, { within: 35, apart: 14 }, scaled(1.15, food.woodEar)),
    scatter(14, { within: 36, apart: 14 }, food.chilliRing(), food.crumb('#fffbe6', 3.6)),
    scatter(6, { within: 34, apart: 22 }, food.coriander),
  ],
  'kelp-salad': [
    plate(),
    scatter(
      70,
      { within: 32, apart: 5 },
      food.shred('#3a5a24', 36, 4.6, 8),
      food.shred('#55803a', 36, 4.6, 8),
      food.shred('#2c441a', 34, 4.6, -8),
    ),
    scatter(20, { within: 36, apart: 11 }, food.crumb('#fffbe6', 3), food.shred('#d8342a', 14, 3)),
  ],
  'peanuts-in-vinegar': [
    bowl('#3f1a10'),
    scatter(48, { within: 43, apart: 11 }, skinnedPeanut()),
    scatter(9, { within: 40, apart: 20 }, food.shred('#b56ab0', 18, 4, 6), food.coriander),
  ],
  'steamed-egg': [
    bowl('#ffdf73'),
    '<circle r="46" fill="#ffe78f"/>',
    '<path d="M-30-6Q-22-26 0-20Q26-28 32-4Q30 20 6 20Q-24 26-30-6Z" fill="#a8602a" opacity=".5"/>',
    line('M-36-16A40 40 0 0 1-14-36', '#fff8d6', 5),
    scatter(16, { within: 26, apart: 10 }, food.scallion),
  ],
  'starch-sheets-salad': [
    plate('#f3efe7'),
    ring(
      8,
      36,
      food.tuft('#f07c1e', '#ffb45e'),
      food.tuft('#58a23c', '#bfe39a'),
      food.tuft('#e9c64e', '#fbe38a'),
      food.tuft('#33241f', '#5f4a40'),
      food.tuft('#d8324f', '#f08aa0'),
      food.tuft('#fffdf4', '#d9d2bb'),
      food.tuft('#b5714c', '#e0a888'),
      food.tuft('#6b4a8f', '#a88ac4'),
    ),
    circle(24, '#c9bfa3') +
      circle(22.6, '#f3efe2') +
      line('M-14-6Q0-14 14-6M-16 3Q0-6 16 3M-12 11Q0 4 12 11', '#d3cbb3', 3),
    '<path d="M-13 0Q-12-12 1-12Q14-11 13 1Q10 12-1 11Q-13 11-13 0Z" fill="#b5773c"/>' +
      line('M-6-4Q0-8 6-4', '#e0b078', 2.6),
  ],
  'tofu-threads-in-broth': [
    bowl('#f0cc6a'),
    scatter(
      90,
      { within: 30, apart: 4 },
      food.shred('#fffaf0', 34, 2.6, 6),
      food.shred('#efe0bd', 34, 2.6, 6),
    ),
    scatter(14, { within: 14, apart: 5 }, food.shred('#d8564a', 18, 3, 3)),
    place('-26 22 0, 0 34 40, 26 22 80', scaled(1.2, food.shrimp)),
    place('-28 -24 -40, 28 -24 40', scaled(0.8, food.greens)),
  ],
  'tofu-with-crab': [
    bowl('#f5a81c'),
    scatter(13, { within: 40, apart: 20 }, food.cube('#fffdf0', '#e0c98a', 8.5)),
    scatter(40, { within: 46, apart: 9 }, food.crumb('#e0601a', 3.4), food.crumb('#ffd765', 3.6)),
    scatter(4, { within: 30, apart: 26 }, food.shred('#fff6ea', 18, 5, 4)),
  ],
  'braised-bamboo-shoots': [
    plate('#a8602c'),
    scatter(14, { within: 33, apart: 19 }, bambooShoot()),
    scatter(6, { within: 34, apart: 24 }, food.scallion),
  ],
  'hairy-tofu': [
    ironPan('#6b5a48'),
    place('-20 -20 4, 20 -20 -4, -20 20 -5, 20 20 5', hairyTofu()),
    saucer('#c8280f', 11),
  ],
} satisfies Record<string, Svg[]>

function teaEgg(): Svg {
  return (
    '<ellipse rx="16" ry="20" fill="#c99262" stroke="#5a2f16" stroke-width="1.8"/>' +
    line('M-14-4L-5-7L0-18M-5-7L2 2L14-3M2 2L-3 11L-12 10M-3 11L3 18', '#6b3a1c', 2)
  )
}

function blackTofu(): Svg {
  return (
    '<rect x="-17" y="-15" width="34" height="33" rx="5" fill="#17120f"/><rect x="-17" y="-18" width="34" height="32" rx="5" fill="#3d342e"/>' +
    line('M-12-13H6', '#7d6f64', 2.6) +
    circle(8.6, '#c2230f') +
    scatter(7, { within: 6, apart: 4 }, food.crumb('#f0602a', 2.2), food.crumb('#fff0c9', 2))
  )
}

function greenBean(): Svg {
  return (
    line('M-19 2Q0-6 19 1', '#2f6f24', 7.4) +
    line('M-19 1Q0-7 19 0', '#5fa53a', 5) +
    line('M-10-2l3 2M2-4l3 2', '#3a7a26', 1.6)
  )
}

function eggplantStrip(): Svg {
  return (
    line('M-15 2Q0-6 15 1', '#3a1a4a', 15) +
    line('M-14 2Q0-5 14 1', '#d99a58', 9) +
    line('M-10-1Q0-6 9-2', '#f6cd92', 2.4)
  )
}

function stuffedTofu(): Svg {
  return (
    food.cube('#f0bf62', '#a8701c', 12) +
    circle(7.6, '#9c4a30') +
    circle(6.4, '#d98f78') +
    scatter(4, { within: 4, apart: 3 }, food.crumb('#7fae3a', 1.8))
  )
}

function wholeEggplant(): Svg {
  return (
    shape('M-4-36Q0-42 4-36Q12-10 10 18Q8 36 0 37Q-8 36-10 18Q-12-10-4-36Z', '#4a1f52', '#260c2c', 2) +
    shape('M-5-35L0-26L5-35L3-42H-3Z', '#5f8a2a', '#3d5c18', 1.4) +
    line('M-4-14L5-8M-6 0L6 7M-5 14L5 21', '#c98a54', 4) +
    line('M-4-20Q-7 0-5 12', '#a878b5', 2.2)
  )
}

/** The holes of the root are full of rice. */
function filledLotus(): Svg {
  return (
    circle(15.6, '#8c3f20') +
    circle(14, '#d98a5a') +
    ring(7, 8.4, circle(3.4, '#fff3da')) +
    circle(3.4, '#fff3da')
  )
}

function broccoli(): Svg {
  return (
    line('M0 4V14', '#b5d98a', 8) +
    place('-7 -1 0, 7 -1 0, 0 3 0, -4 -8 0, 5 -8 0', circle(6.8, '#2a6b28')) +
    place('-7 -2 0, 7 -2 0, 0 1 0, -4 -9 0, 5 -9 0', circle(5.4, '#45943c')) +
    scatter(9, { y: -3, within: 10, apart: 5 }, circle(1.3, '#8fcf70'))
  )
}

function leafStalk(color: string, dark: string): Svg {
  return (
    shape('M0-42Q14-34 11-14Q14 0 6 12L3 38H-3L-6 12Q-14 0-11-14Q-14-34 0-42Z', color, dark, 1.8) +
    line('M0-34V38', '#d3ecae', 3.4) +
    line('M0-20L7-26M0-20L-7-26M0-6L8-12M0-6L-8-12M0 6L6 1M0 6L-6 1', '#9fd07a', 1.6)
  )
}

function lettuceLeaf(): Svg {
  return (
    shape(
      'M0-20Q6-26 11-18Q19-18 17-9Q23-2 16 4Q16 13 8 13L0 18L-8 13Q-16 13-16 4Q-23-2-17-9Q-19-18-11-18Q-6-26 0-20Z',
      '#8fce4a',
      '#4f8f24',
      1.8,
    ) + line('M0-14V16M0-4L9-11M0-4L-9-11M0 5L9 0M0 5L-9 0', '#e3f5c0', 2)
  )
}

function babyCabbage(): Svg {
  return (
    shape('M0-40Q14-38 13-20Q15 10 9 34Q0 42-9 34Q-15 10-13-20Q-14-38 0-40Z', '#fdf6d3', '#c9b865', 2) +
    shape('M0-40Q14-38 13-20Q9-8 0-16Q-9-8-13-20Q-14-38 0-40Z', '#dfe07a', '#b5b54a', 1.4) +
    line('M0-14V34M-6-10Q-7 12-4 32M6-10Q7 12 4 32', '#e3d89a', 2)
  )
}

function cabbagePiece(color: string, dark: string): Svg {
  return (
    shape('M-17 4L-14-9L-4-7L2-15L10-8L18-6L14 5L16 12L3 11L-6 15L-9 8Z', color, dark, 1.6) +
    line('M-10 5Q0-1 10-3M0 2L4 8M0 1L-3-5', '#fbfff0', 2.4)
  )
}

function cauliflower(): Svg {
  return (
    line('M0 4V15', '#e6e0b0', 8) +
    place('-8 -1 0, 8 -1 0, 0 3 0, -4 -9 0, 5 -9 0', circle(7.4, '#c9a05a')) +
    place('-8 -2 0, 8 -2 0, 0 2 0, -4 -10 0, 5 -10 0', circle(6, '#fff6dc')) +
    place('-9 -4 0, 7 -4 0, 4 -12 0', food.crumb('#e0b870', 2))
  )
}

function blisteredPepper(): Svg {
  return (
    line('M0-34V-44', '#6b7a2a', 4) +
    shape('M-7-34Q0-39 7-34Q13-12 8 14Q4 34 0 40Q-4 34-8 14Q-13-12-7-34Z', '#5f9a30', '#2f5a18', 2) +
    line('M-7-22Q0-16 6-22M-8-8Q0-2 8-9M-7 6Q0 12 7 5M-4 20Q0 24 4 19', '#3f3418', 4) +
    line('M-3-29V-24M-3-14V-10', '#c4e596', 2.4)
  )
}

function tofuTriangle(): Svg {
  return (
    shape('M-16 10L0-14L16 10Q0 16-16 10Z', '#8a5214') +
    shape('M-15 7L0-16L15 7Q0 12-15 7Z', '#f0b650', '#a8701c', 1.6) +
    line('M-6 1L1-9', '#ffe3a0', 2.8)
  )
}

function eggCube(): Svg {
  return (
    shape('M-9 4Q-7-9 2-9Q10-7 9 4Q0 9-9 4Z', '#4a2c14', '#20120a', 1.4) +
    shape('M-4 3Q-3-4 1-4Q5-3 5 3Q0 5-4 3Z', '#4f6b52')
  )
}

function skinnedPeanut(): Svg {
  return (
    '<ellipse rx="7" ry="5.2" fill="#7d2a1c"/><ellipse rx="6" ry="4.3" fill="#c8553a"/>' +
    line('M-3-1.5Q0-3 3-1.5', '#f3a58a', 1.6)
  )
}

function bambooShoot(): Svg {
  return (
    shape('M-18 7L-14-8Q4-10 18-1Q4 10-18 7Z', '#d9953f', '#7d4510', 1.8) +
    line('M-9-7L-11 6M-2-7L-3 6M5-5L4 4', '#9c5c1c', 2) +
    line('M-13-4Q0-7 12-2', '#ffdc9a', 2.4)
  )
}

/** White with mould, and golden where it touched the pan. */
function hairyTofu(): Svg {
  const fur = ring(30, 17, line('M0 3Q1-1 0-3', '#fff', 2.6))
  return (
    circle(18, '#e6e0d3') +
    fur +
    '<rect x="-15" y="-15" width="30" height="30" rx="8" fill="#fffefa"/>' +
    scatter(16, { within: 12, apart: 5 }, line('M-2 2Q0-2 3-2', '#d9d3c4', 1.6)) +
    '<path d="M-15 6H15V8Q15 15 8 15H-8Q-15 15-15 8Z" fill="#dc9a3c"/>'
  )
}
