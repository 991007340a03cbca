import * as food from '../foods'
import { at, circle, line, place, ring, rows, scaled, scatter, shape, within, type Svg } from '../kit'
import { board, bowl, ironPan, plate, saucer, steamer, tray } from '../vessels'

/** Dumplings, buns, flatbreads and what else is made of dough. */
export const DOUGH = {
  dumplings: [
    plate('#a9c4d2'),
    place('-18 -29 -12, 20 -27 12, -27 -2 -6, 11 -1 4, -14 25 -8', food.dumpling),
    at(25, 25, 0, saucer('#4b2516', 14) + food.chilliRing()),
  ],
  'soup-dumplings': [steamer(), food.bun(15), ring(6, 35, food.bun(15))],
  'steamed-buns': [
    plate('#a9c4d2'),
    place('-21 -17 0, 22 -15 40', food.bun(22)),
    at(
      0,
      23,
      0,
      food.bun(22) +
        '<path d="M-21 3Q0-10 21 3A21 21 0 0 1-21 3Z" fill="#fffdf6"/><path d="M-16 5Q0-4 16 5Q10 17 0 17T-16 5Z" fill="#8a4a28"/>' +
        scatter(9, { y: 9, within: 7, apart: 4 }, food.crumb('#b97547'), food.crumb('#7fae4a')),
    ),
  ],
  wontons: [
    bowl('#dcae5c'),
    ring(5, 34, food.wonton),
    food.wonton,
    scatter(10, { within: 46, apart: 20 }, food.scallion),
  ],
  'jianbing-pancake': [plate('#b8cdd8'), at(0, 0, -35, jianbing())],
  'meat-in-flatbread': [plate('#b8cdd8'), at(0, -2, 0, meatInFlatbread())],
  'fried-dough-sticks': [
    plate('#b8cdd8'),
    place('-29 0 -8, -9 1 3', doughStick()),
    at(23, 3, 0, saucer('#fdf6e0', 24)),
  ],
  'shrimp-dumplings': [steamer(), place('-22 -20 0, 22 -20 0, -22 20 0, 22 20 0', food.crystalDumpling)],
  'spring-rolls': [
    plate(),
    place('-27 4 -6, -9 0 2, 9 1 -3', springRoll()),
    at(32, 14, 0, saucer('#d8342a', 15)),
  ],
  shaomai: [steamer(), ring(5, 32, shaomai()), shaomai()],
  'pan-fried-buns': [
    circle(62, '#2f2d30'),
    circle(56, '#4a464a'),
    ring(6, 35, circle(16.5, '#c9822f') + food.bun(14)),
    circle(16.5, '#c9822f') + food.bun(14),
    scatter(30, { within: 50, apart: 9 }, food.crumb('#2a2420', 1.8), food.crumb('#5ea63b', 2.4)),
  ],
  'boiled-dumplings': [
    ironPan('#efe9d6'),
    place('-24 -26 -12, 14 -30 10, -32 4 -30, 4 4 6, -16 30 14', food.dumpling),
    scatter(12, { within: 46, apart: 15 }, '<circle r="2.6" fill="none" stroke="#fff" stroke-width="1.4"/>'),
    at(28, 26, 45, skimmer()),
  ],
  'pot-stickers': [plate('#a9c4d2'), place('-32 0 -6, -11 -3 0, 11 -3 0, 32 0 6', potSticker())],
  'flower-rolls': [steamer(), place('-1 -26 0, -25 15 120, 25 15 240', flowerRoll())],
  'plain-steamed-buns': [steamer(), place('-1 -27 0, -25 16 0, 25 16 0', plainBun())],
  'rice-noodle-rolls': [
    plate('#f6ead4'),
    '<path d="M-46 18Q-50-30-10-38Q34-44 47-4Q50 32 14 44Q-32 48-46 18Z" fill="#8a4a1c"/>',
    place('0 -21 -4, 0 1 -4, 0 23 -4', riceNoodleRoll()),
    scatter(9, { within: 30, apart: 14 }, food.scallion),
  ],
  'char-siu-buns': [steamer(), place('-1 -27 0, -25 16 10, 25 16 -10', burstBun('#a8281a', '#d9593f'))],
  'spring-pancakes': [
    plate('#a9c4d2'),
    at(
      -13,
      -8,
      0,
      circle(38, '#c9a463') +
        circle(36.4, '#fbeecb') +
        scatter(12, { within: 28, apart: 12 }, circle(3.4, '#e6c78c')),
    ),
    at(20, 14, -35, scaled(1.3, filledPancake())),
  ],
  'scallion-pancake': [
    plate('#a9c4d2'),
    circle(47, '#96591c') + circle(45, '#efb95a'),
    [38, 30, 22, 14, 7]
      .map((r, index) =>
        at(0, 0, index * 80, line(`M${-r} 0A${r} ${r} 0 1 1 ${r * 0.7} ${r * 0.7}`, '#cf8c33', 3)),
      )
      .join(''),
    scatter(12, { within: 38, apart: 18 }, food.crumb('#fbe0a0', 6)),
    scatter(44, { within: 41, apart: 8.5 }, food.crumb('#3f8a2c', 2.8), food.crumb('#6bab3f', 2.4)),
  ],
  'layered-pancake': [
    plate('#a9c4d2'),
    flakyLayers(),
    '<path d="M-46 6Q-30-6-20 2Q-8-10 2 0Q14-8 22 2Q34-6 46 6Q30 20 0 20T-46 6Z" fill="#6fb23f" stroke="#3f7f25" stroke-width="1.8"/>',
    at(0, 20, 0, friedEggInside()),
  ],
  'chive-pockets': [plate('#a9c4d2'), place('-3 -22 -8', chivePocket()), at(0, 20, 0, openChivePocket())],
  'meat-pie': [plate('#a9c4d2'), place('-18 -18 0', roundPie()), at(16, 18, 0, cutPie())],
  'sesame-flatbread': [plate('#a9c4d2'), at(-14, -15, 0, sesameBread(31)), at(16, 23, -12, layeredHalf())],
  'naan-bread': [
    circle(62, '#8f5a20') + circle(60, '#d99a45') + circle(46, '#b87527') + circle(44.5, '#f3cd84'),
    ring(16, 36, circle(2.6, '#a8661f')),
    ring(12, 26, circle(2.6, '#a8661f')),
    ring(8, 16, circle(2.6, '#a8661f')),
    ring(4, 6, circle(2.6, '#a8661f')),
    scatter(50, { within: 56, apart: 8 }, food.crumb('#fff3d6', 2)),
  ],
  'baked-lamb-buns': [board(), place('-20 -20 4, 21 -19 -5, -20 21 -4, 21 21 6', lambPocket())],
  'goubuli-buns': [
    plate('#efe7d4', '#c8342a'),
    place('-20 -18 0, 21 -16 20, -1 20 40', manyPleats()),
    at(36, 30, 0, saucer('#3b1a10', 11)),
  ],
  'dough-twists': [tray('#f7efe0'), place('0 -26 2, 0 1 -2, 0 28 2', doughTwist())],
  'donkey-meat-in-flatbread': [board(), at(0, 0, -14, donkeyBread())],
  'lava-custard-buns': [steamer(), place('-24 -22 0, 22 -26 0', plainBun(20)), at(2, 17, 0, lavaBun())],
  'grilled-cold-noodles': [
    paperTray(),
    rows([3, 3], 28, 36, noodleSheetRoll()),
    scatter(12, { within: 40, apart: 14 }, food.coriander, food.shred('#fbe9f0', 12, 3)),
    line('M14-10L44-50M-22 20L-52-20', '#e6c78c', 3),
  ],
  'radish-cake': [plate('#a9c4d2'), place('-22 -18 -6, 20 -20 4, -20 19 5, 23 17 -4', radishCake())],
  'rice-cake': [
    plate('#d9a362'),
    scatter(18, { within: 34, apart: 15 }, food.garlicLeaf, food.shred('#a5562a', 26, 7), food.garlicLeaf),
    scatter(14, { within: 36, apart: 19 }, scaled(1.15, riceCakeSlice())),
    scatter(6, { within: 32, apart: 22 }, food.garlicLeaf, food.shred('#a5562a', 20, 6)),
  ],
  'sticky-rice-in-egg-skin': [
    plate('#a9c4d2'),
    place('-20 -22 0, 22 -20 0, -20 21 0, 22 23 0', eggSkinSquare()),
  ],
  'folded-wontons': [
    at(
      -20,
      -18,
      0,
      scaled(
        0.68,
        bowl('#eed9a0') +
          place('-22 -8 -10, 20 -12 12, 0 24 0', scaled(1.3, food.wonton)) +
          scatter(6, { within: 44, apart: 24 }, food.scallion),
      ),
    ),
    at(
      24,
      20,
      0,
      scaled(
        0.68,
        bowl('#c8280f') +
          place('-22 -8 -10, 20 -12 12, 0 24 0', scaled(1.3, food.wonton)) +
          scatter(8, { within: 44, apart: 20 }, food.scallion, food.crumb('#fff3d0', 3)),
      ),
    ),
  ],
  'dumplings-in-sweet-chili-sauce': [
    plate('#b5280c'),
    rows([2, 3, 2], 32, 25, scaled(0.76, food.dumpling)),
    '<path d="M-30-6Q-18-22 0-16Q20-24 30-4Q28 14 8 12Q-8 22-22 12Q-32 6-30-6Z" fill="#8c1a08" opacity=".8"/>',
    scatter(30, { within: 26, apart: 7 }, food.crumb('#fff3d0', 2.2), food.crumb('#ffe0b0', 3)),
  ],
  'vegetables-wrapped-in-pancakes': [
    plate('#f3efe7'),
    place('-27 -2 -12, 0 -8 0, 27 -2 12', scaled(1.6, wrappedBaby())),
    at(0, 38, 0, saucer('#c8401c', 13) + scatter(5, { within: 7, apart: 5 }, food.crumb('#fff3d0', 2))),
  ],
} satisfies Record<string, Svg[]>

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

function meatInFlatbread(): Svg {
  return (
    at(0, 13, 0, circle(36, '#96622a') + circle(34, '#d9a55c')) +
    '<path d="M-37 6Q-41 20-31 26Q-27 38-15 37Q-6 46 4 41Q16 44 22 34Q34 32 33 22Q41 16 37 4Z" fill="#7d3818"/>' +
    scatter(40, { y: 10, within: 30, apart: 6 }, food.crumb('#56220d', 4), food.crumb('#c77a4d', 4)) +
    place('-29 20 20, -12 35 100, 10 35 10, 28 22 70', food.coriander) +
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

function skimmer(): Svg {
  return (
    line('M14 0H74', '#a87a45', 6) +
    circle(21, '#8f959b') +
    circle(18, '#dfe4e8') +
    ring(8, 12, circle(2, '#8f959b')) +
    ring(4, 5, circle(2, '#8f959b'))
  )
}

/** Turned over, its crisp side up. */
function potSticker(): Svg {
  return (
    shape('M-9-36Q0-42 9-36Q13 0 9 36Q0 42-9 36Q-13 0-9-36Z', '#fdf3dc', '#b98e3c', 1.8) +
    shape('M-6-31Q0-35 6-31Q9 0 6 31Q0 35-6 31Q-9 0-6-31Z', '#d98a2b') +
    line('M-3-24V-6M2-14V10M-2 6V24', '#a85f14', 2.6) +
    line('M3-27V-20', '#f8cf86', 2.4)
  )
}

function flowerRoll(): Svg {
  return (
    shape(
      'M-24 2Q-26-14-12-17Q0-26 12-17Q26-14 24 2Q26 16 10 19Q0 24-10 19Q-26 16-24 2Z',
      '#fffaf0',
      '#b9a577',
      2,
    ) +
    line('M-21-6Q-8 2-2-19M21-6Q8 2 2-19M-22 8Q-5 10 0-2Q5 10 22 8M-10 18Q0 9 10 18', '#b9a577', 2.6) +
    place('-12 -10 50, 12 -10 -50, -13 4 10, 13 4 -10, 0 13 0, 0 -6 90', food.shred('#58a23c', 7, 4, 0))
  )
}

function plainBun(radius = 23): Svg {
  return (
    `<circle cy="2" r="${radius + 0.8}" fill="#c9b78f"/>` +
    circle(radius, '#fffbf1') +
    line(
      `M${-radius * 0.6} ${-radius * 0.25}A${radius * 0.65} ${radius * 0.65} 0 0 1 ${-radius * 0.1} ${-radius * 0.64}`,
      '#fff',
      4,
    ) +
    line(
      `M${-radius * 0.5} ${radius * 0.66}A${radius * 0.83} ${radius * 0.83} 0 0 0 ${radius * 0.72} ${radius * 0.4}`,
      '#ece0c4',
      3.4,
    )
  )
}

function riceNoodleRoll(): Svg {
  return (
    '<rect x="-38" y="-10" width="76" height="20" rx="9" fill="#fffaf2" stroke="#d6c6ac" stroke-width="1.8"/>' +
    place('-24 0 0, -6 0 0, 12 0 0, 28 0 0', '<ellipse rx="8" ry="5" fill="#f9b9a0"/>') +
    line('M-32-5Q-10-9 10-5T32-5M-30 5Q-10 2 12 6', '#fff', 2)
  )
}

function burstBun(filling: string, light: string): Svg {
  const tears = 'M0 0V-14M0 0L13 8M0 0L-13 8'
  return (
    plainBun() +
    line(tears, '#dccda8', 14) +
    line(tears, filling, 10) +
    scatter(8, { within: 8, apart: 4 }, food.crumb(light, 2.8))
  )
}

function filledPancake(): Svg {
  return (
    place(
      '-6 -30 -20, 0 -33 0, 6 -30 15, -2 -29 -8',
      food.shred('#fffbe9', 16, 3.4),
      food.shred('#58a23c', 16, 3.4),
    ) +
    place(
      '-5 -27 80, 0 -29 95, 5 -27 90',
      food.shred('#ffcf2e', 18, 4.4, 1),
      food.shred('#a5562a', 18, 4.4, 1),
    ) +
    '<rect x="-11" y="-25" width="22" height="56" rx="9" fill="#fbeecb" stroke="#c9a463" stroke-width="1.8"/>' +
    line('M4-23Q-3 0 4 29', '#d9b878', 2) +
    place('-4 -10 0, -5 8 0, 7 14 0', circle(2.6, '#e6c78c'))
  )
}

function flakyLayers(): Svg {
  return (
    circle(46, '#a8661f') +
    circle(44.4, '#efb756') +
    [40, 34, 28, 22, 16, 10]
      .map((r, index) =>
        at(
          0,
          0,
          index * 77,
          line(
            `M${-r} 0A${r} ${r * 0.9} 0 1 1 ${r * 0.5} ${r * 0.8}`,
            index % 2 ? '#c98530' : '#fbe0a0',
            3.4,
          ),
        ),
      )
      .join('')
  )
}

function friedEggInside(): Svg {
  return (
    shape('M-36-4Q-20-12-4-6Q14-12 36-4Q30 12 4 14Q-24 14-36-4Z', '#fffefa', '#d9ccad', 1.8) +
    '<ellipse cx="2" cy="2" rx="11" ry="7" fill="#ffb81f"/>'
  )
}

function chivePocket(): Svg {
  return (
    shape('M-42 14Q-42-24 0-26Q42-24 42 14Q0 24-42 14Z', '#f3cf86', '#a8661f', 2) +
    line('M-38 13Q0 22 38 13', '#fbe9bd', 3) +
    scatter(6, { y: -4, within: 20, apart: 12 }, food.crumb('#c98530', 6.4)) +
    line('M-36 8l-3 8M-26 11l-2 8M-14 13l-1 8M0 14v8M14 13l1 8M26 11l2 8M36 8l3 8', '#c99440', 1.8)
  )
}

function openChivePocket(): Svg {
  const opening = 'M-36-6Q0-18 36-6Q30 15 0 16Q-30 15-36-6Z'
  return (
    shape('M-42-10Q0-22 42-10Q42 26 0 28Q-42 26-42-10Z', '#e9bd6a', '#a8661f', 2) +
    within(
      opening,
      shape(opening, '#2f7a30') +
        scatter(60, { within: 36, apart: 6.4 }, food.shred('#58a23c', 9, 3.4, 1), food.crumb('#ffd23f', 4)),
    )
  )
}

function roundPie(): Svg {
  return (
    circle(28, '#a8661f') +
    circle(26.4, '#f0c476') +
    scatter(9, { within: 19, apart: 10 }, food.crumb('#c98530', 6.4)) +
    line('M-17-9A19 19 0 0 1-6-18', '#fdeabf', 3)
  )
}

/** Two halves, the filling to the viewer. */
function cutPie(): Svg {
  return (
    shape('M-29-2A29 29 0 0 1 29-2Z', '#f0c476', '#a8661f', 2) +
    shape('M-29-3H29V10Q29 17 22 17H-22Q-29 17-29 10Z', '#fbe3ae', '#a8661f', 2) +
    '<rect x="-24" y="1" width="48" height="11" rx="5" fill="#8a4425"/>' +
    place('-16 6 0, -8 8 0, 0 5 0, 8 8 0, 16 6 0', food.crumb('#c47a50', 3.4), food.crumb('#7fae3a', 3)) +
    place('-12 -12 0, 6 -17 0, 15 -9 0', food.crumb('#c98530', 5))
  )
}

function sesameBread(radius: number): Svg {
  return (
    circle(radius, '#96591c') +
    circle(radius - 1.6, '#dc9c47') +
    circle(radius - 6, '#e8b163') +
    scatter(34, { within: radius - 4, apart: 5 }, food.crumb('#fff6dd', 2.2))
  )
}

function lambPocket(): Svg {
  return (
    '<rect x="-18" y="-18" width="36" height="36" rx="6" fill="#d08a35" stroke="#8a5018" stroke-width="2"/>' +
    '<rect x="-13" y="-13" width="26" height="26" rx="5" fill="#efb862"/>' +
    line('M-17-17L0 0L17-17M-17 17L0 0L17 17', '#a8661f', 2) +
    scatter(5, { within: 10, apart: 8 }, food.crumb('#b5701f', 3.6))
  )
}

/** Eighteen of them, as fine as the petals of a chrysanthemum. */
function manyPleats(): Svg {
  return (
    circle(24, '#c9b78f') +
    circle(22.6, '#fffaf0') +
    ring(18, 14, line('M1 6.5Q-2 0 1-6.5', '#c9b07e', 1.8)) +
    circle(4.6, '#e6d3a8') +
    circle(2, '#b98e5a')
  )
}

function doughTwist(): Svg {
  return (
    line('M-50 0H50', '#8a5018', 22) +
    [-50, -36, -22, -8, 6, 20, 34, 48]
      .map(
        (x) =>
          line(`M${x - 5} 7Q${x - 4}-4 ${x + 7}-7`, '#e09c3f', 9.6) +
          line(`M${x - 4} 4Q${x - 2}-3 ${x + 5}-6`, '#f8cf86', 2.2),
      )
      .join('')
  )
}

function donkeyBread(): Svg {
  return (
    '<rect x="-46" y="-18" width="92" height="46" rx="9" fill="#c8863a" stroke="#8a5018" stroke-width="2"/>' +
    '<path d="M-48-8Q-44 20-30 24Q-16 32 0 27Q18 34 30 25Q46 22 48-8Z" fill="#7d3320"/>' +
    place(
      '-34 12 10, -18 18 -10, -2 14 20, 14 19 -16, 30 13 8',
      shape('M-11-4Q0-9 11-4L10 5Q0 9-10 5Z', '#b5604a', '#6b2a1c', 1.4),
    ) +
    place('-26 22 10, -8 26 -20, 8 25 30, 24 23 -10', food.pepperPiece('#5fae3f', '#357a28')) +
    '<rect x="-46" y="-34" width="92" height="42" rx="9" fill="#f0c476" stroke="#a8661f" stroke-width="2"/>' +
    line('M-36-24H-8M4-26H36M-30-14H10M20-14H38M-38-4H-16M-4-3H30', '#c98530', 3.4)
  )
}

function lavaBun(): Svg {
  return (
    shape('M-10 14Q-30 20-26 34Q0 46 26 34Q28 20 10 14Z', '#ffab12', '#d98606', 1.6) +
    plainBun(24) +
    shape(
      'M-19 4Q-8-8 0-3Q10-10 19 4Q18 14 12 20Q10 32 3 33Q-3 32-4 24Q-14 18-19 4Z',
      '#ffb81f',
      '#e08f0a',
      1.6,
    ) +
    line('M-9 5Q0-2 9 4', '#ffe28a', 3.4)
  )
}

function paperTray(): Svg {
  return (
    '<rect x="-58" y="-46" width="118" height="100" rx="8" fill="#000" opacity=".14"/>' +
    '<path d="M-60-48H60L54-36V38L60 50H-60L-54 38V-36Z" fill="#fff" stroke="#d3c9b6" stroke-width="2"/>' +
    '<rect x="-50" y="-38" width="100" height="78" rx="5" fill="#f0e6d3"/>'
  )
}

/** A sheet of dough with egg, rolled around a sausage and cut. */
function noodleSheetRoll(): Svg {
  return (
    '<rect x="-12" y="-16" width="24" height="32" rx="6" fill="#e0a63f" stroke="#a8661f" stroke-width="1.8"/>' +
    '<rect x="-9" y="-13" width="18" height="14" rx="4" fill="#fbdc7a"/>' +
    '<ellipse cy="7" rx="8" ry="6" fill="#d9594a" stroke="#8c2a1f" stroke-width="1.4"/>' +
    line('M-8-8Q0-3 8-9', '#8c2310', 3.6)
  )
}

function radishCake(): Svg {
  return (
    '<rect x="-18" y="-14" width="36" height="30" rx="4" fill="#a8661f"/>' +
    '<rect x="-18" y="-16" width="36" height="29" rx="4" fill="#e0a24a"/>' +
    '<rect x="-13" y="-11" width="26" height="19" rx="3" fill="#fdf3dc"/>' +
    place('-7 -5 0, 4 -7 0, 8 2 0, -3 3 0', food.crumb('#c5402e', 2.6), food.crumb('#7fae3a', 2.2))
  )
}

function riceCakeSlice(): Svg {
  return (
    '<ellipse rx="15" ry="9" fill="#fffdf7" stroke="#d3c29a" stroke-width="1.8"/>' +
    line('M-8-2Q-2-5 5-4', '#fff', 2.4) +
    line('M-8 4Q0 6 8 3', '#efe4ca', 2)
  )
}

/** Sticky rice under a crisp skin of egg. */
function eggSkinSquare(): Svg {
  return (
    '<rect x="-18" y="-14" width="36" height="33" rx="4" fill="#fffaf0" stroke="#c9a463" stroke-width="1.6"/>' +
    place(
      '-12 13 0, -5 14 0, 2 13 0, 9 14 0, 14 12 0',
      food.crumb('#8a4425', 2.4),
      food.crumb('#f3e2bf', 2.4),
    ) +
    '<rect x="-18" y="-17" width="36" height="26" rx="4" fill="#ffc93a" stroke="#c98a12" stroke-width="1.8"/>' +
    line('M-13-12Q-6-8 1-12M3-2Q9 1 14-3M-12 2Q-7 5-2 2', '#eda51c', 3) +
    place('0 -10 0, -12 0 0', food.scallion)
  )
}

/** Cut through, so that its layers show. */
function layeredHalf(): Svg {
  return (
    shape('M-30-4Q-26-17 0-18Q26-17 30-4V8Q28 16 18 16H-18Q-28 16-30 8Z', '#dc9c47', '#96591c', 2) +
    '<rect x="-28" y="-3" width="56" height="17" rx="6" fill="#fbe6b8"/>' +
    line('M-24 2Q0-2 24 2M-25 6Q0 3 25 6M-23 10Q0 8 23 10', '#d9a860', 1.8) +
    place('-16 -10 0, -5 -13 60, 6 -11 20, 16 -9 90, -10 -7 10, 0 -8 40', food.crumb('#fff6dd', 2.2))
  )
}

function wrappedBaby(): Svg {
  return (
    scaled(
      0.62,
      place(
        '-8 -22 -16, 9 -22 16, 0 -26 0',
        food.tuft('#3f8f2c', '#8fce5a'),
        food.tuft('#d8324f', '#fffdf4'),
        food.tuft('#f07c1e', '#ffcf2e'),
      ),
    ) +
    shape('M-11-12L11-12L6 18Q0 22-6 18Z', '#fbeecb', '#b99a5c', 1.6) +
    line('M-10-11L6 7M3-11L8-5', '#d9c08a', 1.6)
  )
}
