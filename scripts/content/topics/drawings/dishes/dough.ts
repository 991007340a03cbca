import * as food from '../foods'
import { at, circle, line, place, ring, scatter, type Svg } from '../kit'
import { bowl, plate, saucer, steamer } from '../vessels'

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
