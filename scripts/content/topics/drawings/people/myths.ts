import { at, circle, line, ring, row, scaled, shape, type Svg } from '../kit'
import {
  beard,
  face,
  figure,
  flower,
  hair,
  hand,
  head,
  INK,
  longHair,
  mirrored,
  moustache,
  officialsHat,
  robe,
  SKIN,
  topknot,
  womansFace,
} from './figure'

// Gods, immortals and the people of the great novels.

const FAIR = '#fbdcc0'

export const MYTHS = {
  'Tang-Sanzang': figure(
    '#cfe0ee',
    robe('#cf3226', '#f0b92f', '#f7d46a'),
    line('M-50 42H-14M16 46H52M-36 26V70M36 26V70', '#f0b92f', 2.6),
    mirrored(line('M22-38Q29-10 24 18', '#f0b92f', 3.5)),
    head(FAIR),
    face(),
    row(
      [
        [-23, -38, -24],
        [-12, -43, -12],
        [12, -43, 12],
        [23, -38, 24],
        [0, -45, 0],
      ],
      shape('M-8 8Q-11-10 0-24Q11-10 8 8Z', '#f0b92f', '#a9740f') + at(0, -4, 0, circle(4, '#cf3226')),
    ),
    line('M-25-29Q0-43 25-29', '#cf3226', 4.5),
    line('M-11 52Q0 30 11 52', SKIN, 8),
  ),
  'Sha-Wujing': figure(
    '#b7d3dc',
    at(50, 0, 0, monksSpade()),
    longHair('#b3402a'),
    robe('#5b4a6b', '#c9a24a', '#c9a24a'),
    at(0, 24, 0, skulls()),
    head('#8fb0b5'),
    face('#b3402a'),
    beard('#b3402a', 28),
    moustache('#b3402a'),
    shape('M-25-16Q-30-46 0-46Q30-46 25-16Q20-32 0-34Q-20-32-25-16Z', '#b3402a'),
    line('M-26-30Q0-42 26-30', '#f0b92f', 5),
    at(50, 36, 0, hand('#8fb0b5')),
  ),
  'Lin-Daiyu': figure(
    '#dff0e2',
    line('M50 70V-48', '#8a5a3b', 4.5),
    shape('M52-50L30-42L33-32L52-40Z', '#9aa5b0', '#6d7783'),
    longHair(),
    robe('#bfe0d3', '#fff', '#f7cfdc'),
    head('#fde6d3'),
    womansFace,
    hair(),
    mirrored(at(14, -48, 0, circle(9, INK))),
    at(-16, -46, 0, flower('#f58bab')),
    row(
      [
        [-48, -40, 20],
        [-40, -8, 70],
        [-56, 8, 120],
        [34, -60, 40],
        [-52, -66, 10],
        [30, 4, 60],
      ],
      shape('M0-7Q7 0 0 7Q-7 0 0-7Z', '#f58bab'),
    ),
    at(50, 32, 0, hand('#fde6d3')),
  ),
  'Jia-Baoyu': figure(
    '#f6e3c5',
    longHair(),
    robe('#d9303a', '#f0b92f', '#fff'),
    head(FAIR),
    face(),
    hair(),
    shape('M-15-44L-19-62L-8-54L0-68L8-54L19-62L15-44Q0-50-15-44Z', '#f0b92f', '#a9740f'),
    at(0, -68, 0, circle(7, '#e0341f')),
    line('M-25-29Q0-42 25-29', '#d9303a', 5),
    at(0, -38, 0, circle(4, '#f0b92f')),
    '<ellipse cy="24" rx="23" ry="17" fill="none" stroke="#f0b92f" stroke-width="4"/>',
    at(0, 46, 0, circle(10, '#f0b92f') + circle(7.5, '#8fd3b6')),
  ),
  'Wu-Song': figure(
    '#dfe3c0',
    robe('#4a4f63', '#d8a93a', '#eebc8c'),
    head('#f1bd8b'),
    mirrored(line('M4-20L16-24', INK, 3.6)),
    face(),
    topknot(INK, '#d8342a'),
    line('M-25-29Q0-42 25-29', '#d8342a', 4.5),
    at(-40, 40, -12, tiger()),
    at(44, 4, 0, circle(11, '#f1bd8b') + line('M-6-4V4M-1-5V5M4-5V5', '#c98f68', 1.6)),
    line('M46 16L50 44', '#4a4f63', 15),
  ),
  'Hou-Yi': figure(
    '#f5c98a',
    at(-46, -44, 0, circle(17, '#f0531f') + ring(10, 22, line('M0-3V3', '#f0531f', 3.4))),
    robe('#9c5a2c', '#f0d9a8', '#eebc8c'),
    head('#eebc8c'),
    face(),
    topknot(INK, '#d8342a'),
    line('M-25-29Q0-42 25-29', '#d8342a', 4),
    line('M30-46Q68-6 36 48', '#7d2418', 5.5),
    line('M30-46L20 2L36 48', '#fffaf0', 1.8),
    line('M18 2H66', '#8a5a3b', 3),
    shape('M74 2L62-5V9Z', '#9aa5b0'),
    at(52, 4, 0, hand('#eebc8c')),
  ),
  Pangu: figure(
    '#46507f',
    shape('M-74-96H74V-50Q0-66-74-50Z', '#8fc4ea'),
    longHair('#5b3a26'),
    shape('M-12 8Q-20 22-38 25Q-58 30-62 70H62Q58 30 38 25Q20 22 12 8Z', '#e6a873'),
    shape('M-62 70Q-56 40-34 30L46 70Z', '#8a6a3a', '#5f4522'),
    head('#e6a873'),
    face('#5b3a26'),
    beard('#5b3a26', 34),
    moustache('#5b3a26'),
    shape(
      'M-26-10L-34-30L-26-34L-28-52L-14-48L-4-60L4-48L18-56L20-42L33-38L27-28L26-10Q20-30 0-34Q-20-30-26-10Z',
      '#5b3a26',
    ),
    at(48, 4, 8, axe()),
    at(47, 34, 0, hand('#e6a873')),
  ),
  Nüwa: figure(
    '#d2e6ea',
    line('M-34 66Q-70 56-56 26Q-46 4-58-16Q-62-26-54-32', '#3f9a7a', 13),
    line('M-34 66Q-70 56-56 26Q-46 4-58-16', '#8fd3b6', 4),
    longHair(),
    robe('#3f9a7a', '#f0b92f', '#f7d9c0'),
    head(FAIR),
    womansFace,
    hair(),
    at(0, -48, 0, ring(5, 8, shape('M0-7Q5 0 0 7Q-5 0 0-7Z', '#7fbf5f'))),
    at(42, 20, 0, colouredStone()),
    at(42, 40, 0, hand(FAIR)),
  ),
  Guanyin: figure(
    '#bcd7e6',
    at(0, -16, 0, circle(52, '#fff3c4')),
    shape('M-36 34Q-40-62 0-66Q40-62 36 34Z', '#fff', '#cfd8df'),
    robe('#fff', '#e6d3a0', '#f7e7c4'),
    head(FAIR),
    womansFace,
    at(0, -27, 0, circle(2.6, '#d8342a')),
    hair(),
    shape('M-12-42Q0-62 12-42Q0-47-12-42Z', '#f0b92f', '#a9740f'),
    at(40, 30, 0, willowVase()),
    at(40, 44, 0, hand(FAIR)),
  ),
  'Yue-Lao': figure(
    '#3d4a80',
    at(-44, -36, 0, circle(20, '#ffeeb0')),
    robe('#c8322a', '#f7d46a'),
    head(),
    face('#fff'),
    mirrored(shape('M25-8Q30-34 15-41Q22-30 20-16Z', '#f4f2ec')),
    at(0, -46, 0, circle(8, '#f4f2ec')),
    line('M-8-42H8', '#d8342a', 4),
    beard('#fbfaf5', 46),
    moustache('#e4e1d8'),
    line('M-44 44Q-20 66 4 52T46 36', '#ff4a3d', 3.4),
    at(-44, 42, 0, hand()),
    at(46, 36, 0, hand()),
    at(52, 14, 0, scaled(0.9, heart())),
  ),
  'God-of-Wealth': figure(
    '#f7d98a',
    robe('#d8261f', '#f0b92f'),
    head(),
    face(),
    moustache(INK),
    beard(INK, 34),
    hair(),
    officialsHat(
      '<ellipse cx="36" cy="-38" rx="15" ry="6.5" fill="#f0b92f" stroke="#a9740f" stroke-width="1.5"/>',
      '#d8261f',
    ),
    at(0, -47, 0, circle(5, '#f0b92f')),
    at(0, 50, 0, ingot()),
    mirrored(at(30, 52, 0, hand())),
  ),
  'White-Snake': figure(
    '#a9d3c9',
    longHair(),
    robe('#fff', '#cfe3ee', '#eaf3f7'),
    head('#fde6d3'),
    womansFace,
    hair(),
    mirrored(line('M8-48Q14-64 24-56', '#dfe9ef', 4)),
    at(0, -46, 0, circle(5, '#8fd3f0')),
    line('M62 62Q30 62 42 40Q56 24 42 8Q34-4 46-14', '#9fb4bd', 13),
    line('M62 62Q30 62 42 40Q56 24 42 8Q34-4 46-14', '#fff', 10.5),
    at(
      48,
      -18,
      30,
      '<ellipse rx="10" ry="7" fill="#fff" stroke="#9fb4bd" stroke-width="1.5"/>' +
        at(3, -2, 0, circle(1.8, '#d8342a')) +
        line('M10 0H17', '#d8342a', 1.8),
    ),
  ),
  'Lu-Zhishen': figure(
    '#d5dfc6',
    robe('#8f8a80', '#5f5a50', '#eebc8c'),
    at(0, 24, 0, ring(14, 27, circle(5.5, '#6b3a22'))),
    head('#f1bd8b'),
    mirrored(line('M4-20L16-24', INK, 4)),
    face(),
    row(
      [
        [-6, -37, 0],
        [0, -38, 0],
        [6, -37, 0],
      ],
      circle(1.5, '#b98560'),
    ),
    shape(
      'M-23-10L-27 4L-20 8L-18 18L-8 16L0 22L8 16L18 18L20 8L27 4L23-10Q16 2 8-1Q0-4-8-1Q-16 2-23-10Z',
      INK,
    ),
    line('M-5 5H5', '#c9574a', 3),
    at(52, 0, 0, monksSpade()),
    at(52, 36, 0, hand('#f1bd8b')),
  ),
  Shennong: figure(
    '#dcd9a6',
    longHair('#5b4a3a'),
    shape('M-12 8Q-20 22-38 25Q-58 30-62 70H62Q58 30 38 25Q20 22 12 8Z', '#e6a873'),
    row(
      [-54, -42, -30, -18, 18, 30, 42, 54].map((x) => [x, 34 - Math.abs(x) / 8, x / 2]),
      shape('M0-8Q16 10 0 34Q-16 10 0-8Z', '#5f9a45', '#3f7030'),
    ),
    mirrored(shape('M8-40Q20-44 22-62Q32-46 18-34Z', '#efe6d0', '#a59878')),
    head('#e6a873'),
    face('#5b4a3a'),
    shape('M-25-12Q-29-46 0-46Q29-46 25-12Q21-30 12-34Q0-38-12-34Q-21-30-25-12Z', '#5b4a3a'),
    beard('#5b4a3a', 30),
    line('M4 4L30 0', '#3f7a2d', 2.4),
    at(32, -1, 70, shape('M0 6Q-9-4 0-18Q9-4 0 6Z', '#63b03f', '#3f7a2d')),
  ),
  'Erlang-Shen': figure(
    '#c4cfe6',
    at(50, 0, 0, trident()),
    robe('#e8ebf0', '#f0b92f', '#2f5fa3'),
    head(FAIR),
    mirrored(line('M4-20L15-24', INK, 2.8)),
    face(),
    hair(),
    shape('M0-36Q6-29 0-22Q-6-29 0-36Z', '#fff', '#a9740f') + at(0, -29, 0, circle(2.2, INK)),
    shape('M-18-42L-22-60L-9-54L0-74L9-54L22-60L18-42Q0-50-18-42Z', '#f0b92f', '#a9740f'),
    at(0, -54, 0, circle(4, '#2f5fa3')),
    at(50, 36, 0, hand(FAIR)),
  ),
} satisfies Record<string, Svg[]>

function monksSpade(): Svg {
  return (
    line('M0-44V74', '#8a5a3b', 5) +
    shape('M-15-66Q-14-46 0-44Q14-46 15-66Q8-54 0-54Q-8-54-15-66Z', '#cfd6dd', '#7b8792')
  )
}

function skulls(): Svg {
  return row(
    [
      [-27, -6, 0],
      [-21, 10, 0],
      [-8, 20, 0],
      [8, 20, 0],
      [21, 10, 0],
      [27, -6, 0],
    ],
    shape('M-6 3Q-8-7 0-7Q8-7 6 3L3 7H-3Z', '#fbf6e6', '#8f8567') +
      mirrored(at(2.6, -1, 0, circle(1.7, INK))),
  )
}

function tiger(): Svg {
  return (
    mirrored(at(16, -17, 0, circle(8, '#f08a1c') + circle(4, '#fbe3c0'))) +
    circle(23, '#f08a1c') +
    mirrored(
      line('M22-6L14-4M22 3L14 3', INK, 3) +
        shape('M2 4Q18 2 14 14Q8 20 0 18Z', '#fff') +
        line('M5-8q4-3 8 1', INK, 2.6),
    ) +
    line('M0-20V-10M-7-19L-5-13M7-19L5-13', INK, 3) +
    shape('M-5 2H5L0 8Z', '#c9574a') +
    line('M0 8V12', INK, 2)
  )
}

function axe(): Svg {
  return line('M0-46V70', '#8a5a3b', 6) + shape('M-4-44Q-34-60-32-18Q-18-28-4-20Z', '#cfd6dd', '#6d7783')
}

/** Five colours, to mend the sky. */
function colouredStone(): Svg {
  return (
    shape('M-18 10L-14-12L2-20L18-8L16 12L0 18Z', '#f0b92f', '#fff', 2) +
    shape('M-18 10L-14-12L0 0Z', '#e2452f') +
    shape('M-14-12L2-20L0 0Z', '#f7f2e6') +
    shape('M2-20L18-8L0 0Z', '#4f8fd0') +
    shape('M18-8L16 12L0 0Z', '#5fae57') +
    shape('M16 12L0 18L0 0Z', '#3b3648')
  )
}

function willowVase(): Svg {
  return (
    line('M0-16Q4-40 18-44M0-16Q-2-44-14-48', '#6b9a4a', 2.4) +
    row(
      [
        [8, -36, 50],
        [16, -43, 80],
        [-6, -36, -40],
        [-13, -47, -70],
        [1, -28, 20],
      ],
      shape('M0 0Q-4-7 0-14Q4-7 0 0Z', '#7fb45f'),
    ) +
    shape('M-5-18H5L4-8Q14 2 8 20H-8Q-14 2-4-8Z', '#fff', '#8fb4c4')
  )
}

function heart(): Svg {
  return shape('M0 12Q-16 0-12-9Q-6-16 0-7Q6-16 12-9Q16 0 0 12Z', '#ff4a3d')
}

function ingot(): Svg {
  return (
    shape('M-34-12Q-20-4-16-6Q0-22 16-6Q20-4 34-12Q30 14 18 16H-18Q-30 14-34-12Z', '#f7c62f', '#a9740f') +
    '<ellipse cy="-6" rx="16" ry="5" fill="#ffe28a"/>'
  )
}

function trident(): Svg {
  return (
    line('M0-34V74', '#7d2418', 5) +
    shape('M-4-32V-54L0-68L4-54V-32Z', '#dfe5ea', '#7b8792') +
    mirrored(shape('M2-32Q16-34 15-56Q8-50 8-42Q6-38 2-40Z', '#dfe5ea', '#7b8792'))
  )
}
