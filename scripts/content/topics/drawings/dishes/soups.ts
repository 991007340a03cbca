import * as food from '../foods'
import { at, circle, fan, line, place, ring, scaled, scatter, shape, type Svg } from '../kit'
import { SHADOW, bowl, clayPot, coconutShell, ironPan, saucer, spoon } from '../vessels'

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
  'spicy-dry-pot': [
    ironPan('#8c2412'),
    scatter(
      20,
      { within: 40, apart: 17 },
      food.lotusSlice,
      food.luncheonMeat,
      food.potato,
      scaled(1.2, food.shrimp),
      food.lotusSlice,
      food.greens,
    ),
    scatter(14, { within: 46, apart: 16 }, food.driedChilli),
    scatter(30, { within: 46, apart: 10 }, food.crumb('#fff3d0', 2)),
  ],
  'skewers-in-a-pot': [
    ring(22, 62, line('M0 14V-22', '#d9b06c', 4)),
    circle(56, '#84898f') + circle(50, '#c02412'),
    scatter(12, { within: 44, apart: 16 }, food.crumb('#ef6a2c', 5)),
    ring(
      14,
      33,
      skewered('#a5562a'),
      skewered('#f2c04d'),
      skewered('#5fae3f'),
      skewered('#f7e6cc'),
      skewered('#d9715a'),
    ),
    scatter(7, { within: 18, apart: 12 }, food.driedChilli),
  ],
  'hot-pot-for-one': [
    bowl('#c8321a'),
    place('-24 -18 0, -4 -30 30', food.lotusSlice),
    place('22 -20 0, 33 -4 20', food.potato),
    place('-30 8 20, -14 20 -20', food.beefSlice),
    place('12 26 0, 28 16 30', food.cube('#fffaf0', '#d3c5a0', 8)),
    place('2 -4 20', food.woodEar),
    scatter(8, { within: 20, apart: 10 }, food.coriander),
    scatter(26, { within: 46, apart: 10 }, food.crumb('#fff3d0', 2), food.crumb('#6b1208', 2.4)),
  ],
  'buddha-jumps-over-the-wall': [
    clayPot('#d98f1f'),
    place('-23 -20 -20, 24 -20 20', abalone()),
    place('-22 18 30, 4 -2 -40', seaCucumber()),
    place('24 12 0, 2 -32 0', scaled(1.15, food.mushroom)),
    place(
      '4 30 0',
      circle(11, '#e6c78c') + circle(9.6, '#fff3d6') + line('M-5-4V4M0-6V6M5-4V4', '#e6cf9c', 1.6),
    ),
    place('28 32 0', food.fishBall),
  ],
  'duck-blood-soup': [
    bowl('#ecd9ac'),
    scaled(0.95, food.noodles('#fdfaf0', '#cdc2a4', 3)),
    place('-24 -18 10, -4 -28 -8, -12 -6 20, -32 2 0', food.cube('#6b1f1a', '#3c0e0b', 8.5)),
    place('20 -16 0, 32 2 20, 14 4 -10', food.friedTofu),
    scatter(9, { x: -4, y: 24, within: 20, apart: 11 }, food.coriander),
    scatter(12, { within: 46, apart: 17 }, food.crumb('#d8541f', 2.6)),
  ],
  'lamb-in-a-copper-pot': [
    potWithHandles('#f2e4c0'),
    ring(6, 36, curlOfMeat(), scaled(0.7, food.greens)),
    scatter(9, { within: 48, apart: 20 }, food.scallion, food.crumb('#c8281e', 3.6)),
    chimney('#d98a4a', '#8c4a1c', circle(6, '#c8401c') + circle(3, '#ffae3c')),
  ],
  'peppery-soup': [
    bowl('#8a5224'),
    scatter(12, { within: 44, apart: 12 }, food.shred('#e9d3a6', 30, 3.4)),
    scatter(
      9,
      { within: 40, apart: 20 },
      scaled(0.75, food.woodEar),
      scaled(0.8, food.friedTofu),
      scaled(0.6, food.beefSlice),
    ),
    scatter(60, { within: 48, apart: 7 }, food.crumb('#33190a', 1.6)),
    at(14, 14, -40, spoon('#8a5224')),
  ],
  'lamb-soup': [
    bowl('#fbf7ec'),
    place('-22 -16 -30, 2 -24 0, 25 -14 30, -8 2 -10, 16 4 20', food.beefSlice),
    scatter(12, { x: 0, y: 22, within: 20, apart: 10 }, food.coriander),
    scatter(12, { within: 47, apart: 17 }, food.crumb('#e8b23c', 3)),
  ],
  'beef-hot-pot': [
    circle(62, '#84898f') + circle(57, '#c5cacf') + circle(53, '#f3d98c'),
    scatter(10, { within: 48, apart: 20 }, food.scallion, food.crumb('#c8281e', 4)),
    place('-30 -6 0, 0 -32 0', cornPiece()),
    place('-24 28 0, 32 -20 0', '<circle r="11" fill="#fffdf7" stroke="#d8d5c4" stroke-width="1.5"/>'),
    at(17, 17, 0, saucer('#fff', 35) + ring(7, 18, rawBeef()) + rawBeef()),
  ],
  'lotus-root-soup': [
    clayPot('#e2b08c'),
    place('-22 -22 0, 10 -30 30, -32 8 0, 30 -8 0, -2 2 20', scaled(1.25, food.lotusSlice)),
    place('-14 26 -20, 18 22 15', food.rib),
    scatter(7, { within: 44, apart: 22 }, food.scallion),
  ],
  'iron-pot-stew': [
    ironPan('#8f4a1e'),
    ring(10, 44, cornBread()),
    scaled(0.5, food.wholeFish('#a8672f', '#5c2e10', '#f0c58c')),
    place('-16 -19 10, 8 -23 -10, 18 19 10', food.cube('#fffaf0', '#d3c5a0', 6.5)),
    place('-12 21 0', scaled(0.8, cornPiece())),
    scatter(6, { within: 28, apart: 16 }, food.scallion),
  ],
  'steam-pot-chicken': [
    potWithHandles('#eccb74', '#9c4a2c', '#5f2412'),
    ring(7, 35, scaled(0.85, food.chickenPiece)),
    scatter(12, { within: 48, apart: 17 }, food.crumb('#d8281e', 3.6)),
    chimney('#a3502f', '#5f2412'),
  ],
  'tomato-and-egg-soup': [
    bowl('#ee8a4a'),
    place('-24 -16 0, 18 -26 40, 28 12 100, -12 26 200', food.tomato),
    scatter(16, { within: 40, apart: 14 }, eggFlower()),
    scatter(9, { within: 44, apart: 18 }, food.scallion),
  ],
  'seaweed-and-egg-soup': [
    bowl('#e9dca8'),
    scatter(9, { within: 36, apart: 21 }, seaweed()),
    scatter(14, { within: 42, apart: 15 }, eggFlower()),
    scatter(8, { within: 44, apart: 20 }, scaled(0.45, food.shrimp)),
  ],
  'hot-and-sour-soup': [
    bowl('#9c4a16'),
    scatter(
      46,
      { within: 42, apart: 8 },
      food.shred('#fffaf0', 22, 4.4, 2),
      food.shred('#2f211d', 20, 4, 3),
      food.shred('#f58220', 20, 3.6, 2),
      food.shred('#ffd765', 22, 4, 5),
    ),
    scatter(12, { within: 46, apart: 15 }, food.crumb('#e0361f', 4)),
    scatter(6, { within: 22, apart: 14 }, food.coriander),
  ],
  'corn-and-rib-soup': [
    bowl('#f3dc9c'),
    place('-22 -20 0, 20 -24 0, 30 10 0, -30 12 0', cornPiece()),
    place('0 -4 20, 0 30 -10', food.rib),
    place(
      '-4 -34 0, 18 26 0, -22 32 0',
      circle(9, '#d9610c') + circle(7.8, '#f58a26') + circle(3.4, '#ffb45e'),
    ),
    scatter(6, { within: 46, apart: 26 }, food.scallion),
  ],
  'chicken-soup': [
    clayPot('#f0bf45'),
    food.wholeChicken('#f8dc94', '#b98a2c', '#fff3cc'),
    scatter(9, { within: 48, apart: 20 }, food.crumb('#d8281e', 4)),
    place('-36 22 0, 34 -24 0', food.mushroom),
  ],
  'miso-soup': [
    circle(62, '#1f1618') + circle(59, '#8c1c1c') + circle(53, '#6b1014') + circle(51, '#dba868'),
    scatter(9, { within: 45, apart: 17 }, circle(8, '#e9c08a')),
    scatter(9, { within: 34, apart: 20 }, food.cube('#fffdf5', '#d9ccae', 7.5)),
    scatter(7, { within: 38, apart: 22 }, seaweed('#2f5a34', '#4f8a4a')),
    scatter(9, { within: 38, apart: 16 }, food.scallion),
  ],
  'chicken-in-coconut-water': [
    coconutShell(),
    circle(45, '#f6f0d9'),
    scatter(7, { within: 32, apart: 22 }, scaled(0.8, food.chickenPiece)),
    scatter(8, { within: 40, apart: 20 }, shape('M-13 4Q0-10 13 4Q0 0-13 4Z', '#fffefa', '#cfc4a6', 1.6)),
    scatter(6, { within: 42, apart: 22 }, food.crumb('#e0361f', 3.4)),
  ],
  'soup-from-a-big-jar': [
    SHADOW,
    circle(62, '#6b3a1c') + circle(58, '#a8622f') + circle(51, '#3a1c0c'),
    ring(6, 32, smallJar()),
    smallJar(),
  ],
  'bread-and-offal-stew': [
    bowl('#6b3818'),
    place('-24 -20 0, 14 -28 40, -30 10 80', food.cube('#f0d9a6', '#a8803c', 10)),
    place(
      '30 -6 0, 18 20 0, -8 28 0, -4 -4 0',
      circle(11, '#7d4f38') + circle(9.6, '#c99a80') + circle(4.6, '#7d4f38'),
    ),
    place('2 -14 20, -16 8 -20, 34 16 10', food.friedTofu),
    scatter(7, { within: 28, apart: 15 }, food.coriander),
    scatter(9, { within: 46, apart: 19 }, food.crumb('#d8281a', 3)),
  ],
  'pork-with-pickled-cabbage': [
    clayPot('#f0e3b0'),
    scatter(
      60,
      { within: 42, apart: 7 },
      food.shred('#e6d06a', 24, 5, 4),
      food.shred('#f3e59a', 24, 5, 4),
      food.shred('#c9b548', 22, 4, 4),
    ),
    fan(7, 46, 110, whitePork()),
  ],
  'pork-and-bamboo-soup': [
    clayPot('#faf3df'),
    place(
      '-24 -18 -20, 10 -28 15, 30 -2 70',
      shape('M-15 7L-11-8Q4-11 16-1Q4 10-15 7Z', '#fbeeb0', '#bfa04a', 1.8) +
        line('M-7-6L-9 6M0-7L-1 6M7-5L6 4', '#dcc475', 1.8),
    ),
    place('-32 10 0, -6 -2 20, 14 18 -10', food.cube('#e8806f', '#a84a3c', 8)),
    place(
      '-14 26 20, 30 26 -20, 2 38 0',
      shape('M-11-4Q0-10 11-4Q4 0 11 5Q0 10-11 5Q-4 0-11-4Z', '#f6dfa0', '#b99a4a', 1.6),
    ),
    scatter(6, { within: 42, apart: 24 }, food.scallion),
  ],
  'cabbage-in-clear-broth': [
    bowl('#fbf0c9'),
    ring(8, 24, heartLeaf(20)),
    ring(6, 12, heartLeaf(13)),
    circle(5, '#f3e27a'),
    scatter(4, { within: 46, apart: 40 }, food.crumb('#e0361f', 3.4)),
  ],
} satisfies Record<string, Svg[]>

/** What hangs on a stick, its end over the rim. */
function skewered(color: string): Svg {
  return (
    line('M0-30V6', '#d9b06c', 2.6) +
    '<rect x="-6" y="-8" width="12" height="17" rx="4" fill="' +
    color +
    '" stroke="#00000055" stroke-width="1.4"/>'
  )
}

function abalone(): Svg {
  return (
    shape('M-17 0Q-16-12 0-12Q16-12 17 0Q16 12 0 12Q-16 12-17 0Z', '#f0cf95', '#a8702c', 2) +
    line('M-11-5L-1 6M-4-9L8 5M4-9L12 0M11-5L1 6M4-9L-8 5M-4-9L-12 0', '#c48f45', 1.6)
  )
}

function seaCucumber(): Svg {
  return (
    line('M-15 4Q0-8 15 2', '#1c1614', 14) +
    line('M-15 3Q0-9 15 1', '#40342e', 10) +
    place('-14 -4 0, -6 -9 0, 4 -10 0, 13 -6 0, -10 4 0, 0 -2 0, 10 3 0', circle(2, '#1c1614'))
  )
}

function potWithHandles(broth: string, color = '#dc9650', dark = '#9c5a24'): Svg {
  return (
    `<rect x="-74" y="-9" width="148" height="18" rx="8" fill="${dark}"/>` +
    SHADOW +
    circle(62, dark) +
    circle(60, color) +
    circle(54, dark) +
    circle(52, broth)
  )
}

function chimney(color: string, dark: string, inside = ''): Svg {
  return circle(19, dark) + circle(17.4, color) + circle(11.6, dark) + circle(10, '#2f1610') + inside
}

function curlOfMeat(): Svg {
  return (
    shape('M-13 3Q-15-9-2-10Q13-10 13 1Q10 10-2 9Q-10 10-13 3Z', '#d9756b', '#a8453f', 1.4) +
    line('M-8-3Q0-8 8-3M-6 4Q1 0 8 4', '#fbe3dc', 2.6)
  )
}

function cornPiece(): Svg {
  const kernels = [-7, 0, 7].map((y) =>
    [-11, -4, 3, 10]
      .map((x) => at(x, y, 0, '<rect x="-3.1" y="-3.1" width="6.2" height="6.2" rx="2.4" fill="#ffd93b"/>'))
      .join(''),
  )
  return (
    '<rect x="-16" y="-12" width="32" height="24" rx="7" fill="#c98208"/>' +
    kernels.join('') +
    line('M-10-9H8', '#fff3b8', 1.8)
  )
}

function rawBeef(): Svg {
  return (
    shape('M-11 2Q-11-8 1-8Q11-8 11 1Q8 8-1 7Q-9 8-11 2Z', '#c9302c', '#8c1a1a', 1.4) +
    line('M-6-1Q0-5 6-2M-4 4Q1 1 6 3', '#f6b8ae', 1.6)
  )
}

/** Baked on the wall of the pot. */
function cornBread(): Svg {
  return (
    '<ellipse cy="1" rx="11.6" ry="9.6" fill="#b57a14"/><ellipse rx="11" ry="9" fill="#ffcb3a"/>' +
    line('M-5-4Q0-6 4-4', '#ffeaa3', 2.4)
  )
}

function eggFlower(): Svg {
  return shape('M-12 2Q-9-7-1-4Q6-10 12-3Q9 3 3 2Q-2 8-12 2Z', '#ffe07a', '#eebf3c', 1.2)
}

function seaweed(color = '#33243a', light = '#5f4a68'): Svg {
  return (
    shape('M-14 3Q-15-9-5-7Q0-13 8-8Q16-3 11 5Q4 4 2 10Q-6 5-14 3Z', color) +
    line('M-8-1Q0-5 7-2', light, 1.8)
  )
}

function smallJar(): Svg {
  return (
    circle(14.6, '#1f0f06') +
    circle(13.4, '#8a5028') +
    circle(10, '#5f3014') +
    circle(8.6, '#e0b25a') +
    food.crumb('#8c4a1c', 4) +
    line('M-5-4Q-2-6 2-6', '#ffe6ad', 1.8)
  )
}

function whitePork(): Svg {
  return (
    shape('M-7-22Q0-25 7-22L8 19Q0 23-8 19Z', '#fdf0e2', '#bd9a7c', 1.6) +
    shape('M-7-4L7-4L7.6 8L-7.6 8Z', '#e3b39a') +
    line('M-7-20Q0-23 7-20', '#e0b088', 3)
  )
}

function heartLeaf(length: number): Svg {
  return (
    shape(
      `M0 ${-length}Q11 ${-length + 3} 9 ${-length / 4}Q8 ${length / 2} 0 ${length / 2}Q-8 ${length / 2}-9 ${-length / 4}Q-11 ${-length + 3} 0 ${-length}Z`,
      '#f0f0b0',
      '#b5b95a',
      1.6,
    ) + line(`M0 ${-length + 5}V${length / 2 - 2}`, '#fffff4', 4)
  )
}
