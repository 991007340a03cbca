import * as food from '../foods'
import { at, circle, line, place, ring, row, rows, scaled, scatter, shape, type Svg } from '../kit'
import { SHADOW, board, bowl, clayPot, plate, saucer, spoon, steamer, stoneBowl, tray } from '../vessels'

/** Rice, porridge and what is wrapped in rice. */
export const RICE = {
  'yangzhou-fried-rice': [
    plate(),
    circle(46, '#e8cb83'),
    scatter(170, { within: 44, apart: 5.4 }, food.crumb('#fffaea', 3.4), food.crumb('#f8e7b4', 3.4)),
    scatter(13, { within: 38, apart: 15 }, circle(3.8, '#5ea63b')),
    scatter(9, { within: 37, apart: 17 }, food.cube('#ee8577', '#c4594b', 3.8)),
    scatter(9, { within: 36, apart: 18 }, '<path d="M-8 1q6-9 16-1q-5 7-16 1Z" fill="#f6c22e"/>'),
    scatter(4, { within: 29, apart: 28 }, food.shrimp),
  ],
  'fried-rice-in-a-wok': [
    wok(),
    scaled(0.94, food.rice(46, '#fff6d2', '#f2d584', '#d9a94c')),
    scatter(14, { within: 38, apart: 14 }, food.cube('#f08a2c', '#b5570f', 3.6), circle(3.6, '#5ea63b')),
    scatter(8, { within: 34, apart: 20 }, food.crumb('#f6bb1e', 6)),
    at(16, -16, -45, spatula()),
  ],
  'egg-fried-rice': [
    plate(),
    food.rice(46, '#ffeb9a', '#fbd75a', '#e0ab32'),
    scatter(12, { within: 36, apart: 17 }, scaled(0.62, food.egg)),
    scatter(16, { within: 42, apart: 14 }, food.scallion),
  ],
  'cooked-rice': [bowl('#c8d8e0', '#1f4e80'), food.rice(49), at(0, 6, -25, food.chopsticks('#2c2a2e'))],
  'clay-pot-rice': [
    clayPot('#c08a4a'),
    food.rice(47),
    place('-30 -14 20, -18 -26 10, -4 -32 0, 12 -32 -10, 26 -24 -20', scaled(1.25, food.sausageSlice)),
    place('28 4 -60, 24 22 -30', food.bokChoy),
    at(-14, 14, 0, scaled(0.85, food.friedEgg)),
    line('M-40 22Q-26 40-4 43', '#7a3c14', 3.4),
  ],
  'congee-with-century-egg': [
    bowl('#faf5e6'),
    scatter(26, { within: 48, apart: 12 }, food.crumb('#ece3cb', 4)),
    place('-20 -18 -30, 22 -14 30, -2 22 90', centuryEgg()),
    scatter(12, { within: 34, apart: 12 }, food.shred('#d99a80', 16, 4.6)),
    scatter(9, { within: 42, apart: 17 }, food.scallion),
  ],
  'lamb-pilaf': [
    plate('#f3e7d0', '#a8432a'),
    food.rice(47, '#ffe3a6', '#f4c264', '#d0903a'),
    scatter(
      26,
      { within: 42, apart: 10 },
      food.shred('#f07c1e', 22, 4.6, 3),
      food.shred('#ffab3d', 22, 4.6, 3),
    ),
    place('-16 -10 -20, 16 -8 25, -2 16 0', lambOnTheBone()),
    scatter(9, { within: 42, apart: 18 }, food.crumb('#5a2416', 3.6)),
  ],
  'hainan-chicken-rice': [
    plate('#e8f0e4'),
    at(-22, -14, 0, food.rice(24, '#fffbe4', '#f6e7b2', '#dcc684')),
    at(22, -8, 0, place('-10 -14 -10, 2 -12 0, 14 -8 10', scaled(0.9, food.chickenPiece))),
    place('-4 20 0, 6 18 10, 16 18 20, 26 16 30', food.cucumberSlice),
    place('-34 24 0', saucer('#e8442c', 10)),
    place('-14 36 0', saucer('#efe08a', 10)),
    place('8 40 0', saucer('#2c1510', 10)),
  ],
  'braised-pork-rice': [
    bowl('#efe7d4', '#c8342a'),
    food.rice(49),
    '<path d="M-36 0Q-40-30-8-38Q28-40 38-10Q38 14 8 18Q-26 22-36 0Z" fill="#5a240e"/>',
    scatter(
      40,
      { x: 0, y: -10, within: 27, apart: 7 },
      food.cube('#8f4420', '#431707', 4),
      food.cube('#c78352', '#6b2f12', 4),
    ),
    at(-18, 26, 60, braisedEgg()),
    place(
      '16 30 0, 24 26 20, 30 20 40',
      '<path d="M-9-6A9 9 0 0 1 9-6L7 4H-7Z" fill="#ffd21f" stroke="#d39c0c" stroke-width="1.4"/>',
    ),
  ],
  congee: [
    bowl('#fffdf5'),
    scatter(60, { within: 48, apart: 9 }, food.crumb('#ece5d2', 3.6)),
    at(14, 12, -40, spoon('#fffdf5')),
  ],
  'eight-treasure-congee': [
    can('#7c2a2a'),
    scatter(
      44,
      { within: 43, apart: 9 },
      food.bean('#4a1014', 5),
      food.bean('#c9a24a', 4.6),
      food.bean('#f6ead0', 5),
      food.peanut,
      food.bean('#a8201c', 6),
    ),
  ],
  'laba-congee': [
    bowl('#b97a52'),
    scatter(40, { within: 46, apart: 10 }, food.bean('#7d2418', 4), food.bean('#f3e2c0', 4)),
    ring(6, 30, food.jujube),
    ring(6, 15, at(0, 0, 90, walnut())),
    walnut(),
  ],
  'millet-congee': [
    at(
      -10,
      -6,
      0,
      scaled(
        0.82,
        bowl('#f8c92f') +
          scatter(120, { within: 49, apart: 6 }, food.crumb('#ffe27a', 2.4), food.crumb('#e2a913', 2.4)),
      ),
    ),
    at(
      38,
      36,
      0,
      saucer('#fff', 21) +
        scatter(
          12,
          { within: 12, apart: 5 },
          food.shred('#7f8f1f', 14, 3.6, 2),
          food.shred('#c9562a', 14, 3.6, 2),
        ),
    ),
  ],
  'rice-with-topping': [
    plate(),
    at(-8, 0, 0, food.rice(40)),
    '<path d="M2-42Q40-40 46-4Q44 36 6 44Q-10 26-2 4Q-8-22 2-42Z" fill="#a5562a"/>',
    scatter(
      14,
      { x: 20, y: 0, within: 18, apart: 9 },
      food.pepperPiece('#4fa03a', '#357a28'),
      food.shred('#7d3a1a', 24, 7),
      food.shred('#c98760', 24, 7),
      food.pepperPiece('#d8342a', '#9c1c15'),
    ),
  ],
  'curry-rice': [
    plate(),
    at(-12, 0, 0, food.rice(36)),
    '<path d="M-2-46Q42-44 48-2Q44 42-2 46Q-14 30-4 10Q4-4-6-20Q-12-34-2-46Z" fill="#b5701a"/>',
    place('18 -24 10, 32 4 40, 14 26 -20', food.potato),
    place('10 4 0, 34 -16 30, 30 26 60', circle(8, '#f07c1e') + circle(3.4, '#ffab5a')),
    place('4 -28 20, 22 12 -10', food.cube('#7d3a1a', '#4f200b', 7)),
  ],
  'rice-in-a-stone-bowl': [
    stoneBowl('#fffaf0'),
    ring(
      6,
      31,
      food.tuft('#f07c1e', '#ffab5a'),
      food.tuft('#2f7a30', '#58a23c'),
      food.tuft('#f6efd8', '#d9c98f'),
      food.tuft('#6b3115', '#a5694a'),
      food.tuft('#8fc25a', '#d3ecae'),
      food.tuft('#5a3a24', '#8a6244'),
    ),
    food.friedEgg,
    at(0, 19, 0, circle(6, '#c2230f')),
  ],
  'seaweed-rice-rolls': [board(), rows([3, 4, 3], 29, 27, riceRoll())],
  'eight-treasure-rice': [
    plate('#efdcb8', '#c8342a'),
    circle(42, '#c9954f'),
    food.rice(40, '#ffeec4', '#f6d692', '#d6a050'),
    ring(8, 31, food.jujube),
    ring(8, 18, at(0, 0, 90, food.bean('#4f9a3d', 6)), food.bean('#ffb12a', 6)),
    circle(9, '#5a1a1c'),
  ],
  'rice-in-lotus-leaf': [
    steamer(),
    '<path d="M-46-20L-20-48L4-40L30-48L48-18L40 4L47 24L20 48L0 42L-26 47L-47 20L-40 0Z" fill="#5f7d35" stroke="#3d5520" stroke-width="2"/>' +
      line(
        'M0 0L-42-18M0 0L-18-44M0 0L28-44M0 0L45-16M0 0L44 22M0 0L18 45M0 0L-24 43M0 0L-44 18',
        '#8aa65a',
        2,
      ),
    food.rice(29, '#e2b26a', '#c98f45', '#96602a'),
    place('-12 -8 0, 12 12 30', food.mushroom),
    place('12 -11 10, -10 13 40', food.nugget('#f3d3a0', '#b98e3c')),
    food.sausageSlice,
  ],
  'rice-dumplings': [
    plate(),
    place('-20 -20 -30, 22 -18 30', riceDumpling()),
    at(0, 24, 0, openRiceDumpling()),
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
    place('54 22 0, 59 27 30', '<ellipse rx="8" ry="5" fill="#f9c9c0" stroke="#e39a90"/>'),
  ],
  'congee-with-seafood': [
    clayPot('#fbf4df'),
    scatter(50, { within: 46, apart: 10 }, food.crumb('#ece0c0', 3.4)),
    place('-20 -16 -20, 12 -24 20', halfCrab()),
    place('26 8 20, -8 16 -40, 14 26 100', scaled(1.5, food.shrimp)),
    scatter(10, { within: 44, apart: 17 }, food.coriander, food.scallion),
  ],
} satisfies Record<string, Svg[]>

function sushi(fish: string, light: string): Svg {
  return (
    '<rect x="-10" y="-19" width="20" height="40" rx="8" fill="#fffdf6"/>' +
    `<rect x="-10.5" y="-19" width="21" height="34" rx="8" fill="${fish}"/>` +
    line('M-6-10L6-4M-6-1L6 5', light, 2.6)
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

function wok(): Svg {
  return line('M40 40L86 86', '#7a4a24', 13) + SHADOW + circle(62, '#2f2e32') + circle(58, '#4b4a50')
}

function spatula(): Svg {
  return line('M12 0H74', '#8f959b', 5) + shape('M-22-13H8Q15-8 15 0Q15 8 8 13H-22Z', '#d3d8dc', '#8f959b', 2)
}

function centuryEgg(): Svg {
  return (
    '<ellipse rx="13" ry="16.5" fill="#5c3416" stroke="#3c220c" stroke-width="1.6"/>' +
    '<ellipse cy="1" rx="8.4" ry="9.6" fill="#6f8768" stroke="#34492f" stroke-width="1.6"/>' +
    '<ellipse cy="2" rx="4" ry="4.6" fill="#46603f"/>' +
    line('M-9-6Q-7-12-1-13', '#c99a5a', 2.4)
  )
}

function lambOnTheBone(): Svg {
  return (
    line('M6 0H21', '#fffaf0', 6) +
    shape('M-16 2Q-16-12-2-12Q13-10 12 2Q10 13-4 12Q-15 12-16 2Z', '#9a5a35', '#5f2f16', 1.6) +
    line('M-9-3Q-2-8 6-4M-9 4Q-2 0 6 3', '#cf9468', 2)
  )
}

function braisedEgg(): Svg {
  return '<ellipse rx="13" ry="17" fill="#7a3f1c"/><ellipse rx="11" ry="15" fill="#f6e3c4"/><circle cy="1" r="8" fill="#f0952a"/>'
}

function walnut(): Svg {
  return (
    shape('M-8 0Q-10-7-3-8Q0-6 3-8Q10-7 8 0Q10 7 3 8Q0 6-3 8Q-10 7-8 0Z', '#d9a662', '#8f5a24', 1.4) +
    line('M0-6V6M-5-3q3 3 0 6M5-3q-3 3 0 6', '#8f5a24', 1.4)
  )
}

/** Opened, with its lid bent back. */
function can(inside: string): Svg {
  return (
    at(
      0,
      -52,
      0,
      '<ellipse rx="34" ry="12" fill="#9aa1a7"/><ellipse rx="30" ry="9" fill="#dfe4e8"/>' +
        line('M-8 2H8', '#9aa1a7', 4),
    ) +
    '<ellipse cx="1" cy="6" rx="56" ry="55" fill="#000" opacity=".14"/>' +
    circle(56, '#c8342a') +
    circle(53, '#e4e8eb') +
    circle(49, '#a9b0b6') +
    circle(47, inside)
  )
}

function riceRoll(): Svg {
  return (
    circle(13.4, '#1c2b22') +
    circle(11.2, '#fffdf6') +
    place('-3 -3 0', circle(3.4, '#f07c1e')) +
    place('3.6 -2.6 0', circle(3.2, '#58a23c')) +
    place('0 3.6 0', circle(3.4, '#ffcf2e'))
  )
}

function halfCrab(): Svg {
  return (
    line('M-12 4L-24 12M-10-4L-24-2M-6-9L-18-14', '#c8401a', 4) +
    shape('M-13 8Q-16-12 2-13Q17-12 15 8Z', '#f06a24', '#8c2408', 2) +
    shape('M-13 8H15L12 14H-10Z', '#fff6dc', '#8c2408', 1.6) +
    line('M-6-5Q0-9 7-6', '#ffc08a', 3)
  )
}
