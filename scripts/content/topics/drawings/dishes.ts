import * as food from './foods'
import { at, circle, line, ring, row, scatter, type Svg } from './kit'
import { bowl, clayPot, plate, saucer, steamer } from './vessels'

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
        '<path d="M-7-15q7-5 14 0l.600 17q-7 4-15 0Z" fill="#a6420f"/>' +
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
    '<path d="M0-55a27.500 27.500 0 0 1 0 55a27.500 27.500 0 0 0 0 55a55 55 0 0 1 0-110Z" fill="#f6e8c6"/>',
    line('M0-55a27.500 27.500 0 0 1 0 55a27.500 27.500 0 0 0 0 55', '#b5babf', 5),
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
      '<circle r="11" fill="#fbfaf3" stroke="#d8d5c4" stroke-width="1.500"/>',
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
} satisfies Record<string, Svg[]>

function riceDumpling(): Svg {
  return (
    '<path d="M0-26Q4-26 6-22L26 12Q28 17 22 18L-22 18Q-28 17-26 12L-6-22Q-4-26 0-26Z" fill="#4c7f35" stroke="#345c22" stroke-width="1.500"/>' +
    '<path d="M0-24L8 17M-4-18L-14 17M4-18L21 15" stroke="#7fae57" stroke-width="1.600"/>' +
    line('M-17-1Q0 6 17-1M-10-13Q0-8 10-13M-5 18Q4 0 0-24', '#e9d6a4', 2.6)
  )
}

function openRiceDumpling(): Svg {
  return (
    '<path d="M-40 14Q-24-4 0-2Q24-4 40 14Q20 24 0 20Q-20 24-40 14Z" fill="#6b9c48" stroke="#345c22" stroke-width="1.500"/>' +
    line('M-34 13Q0 2 34 13M-28 17Q0 9 28 17', '#8dba63', 1.6) +
    '<path d="M0-20Q4-20 6-16L21 10Q22 15 17 15H-17Q-22 15-21 10L-6-16Q-4-20 0-20Z" fill="#fff8e6" stroke="#d8c595" stroke-width="1.500"/>' +
    scatter(20, { y: 4, within: 12, apart: 4 }, food.crumb('#eadbb2', 1.6)) +
    '<ellipse cy="2" rx="6" ry="4.500" fill="#7b2113"/>'
  )
}

function mooncake(): Svg {
  return (
    ring(12, 19, circle(6.4, '#a8601c')) +
    at(0, -2, 0, ring(12, 18, circle(6, '#dd9a43')) + circle(19, '#dd9a43')) +
    at(0, -2, 0, line('M0-16.500a16.500 16.500 0 1 1-.010 0', '#a8601c', 2)) +
    at(0, -2, 0, ring(8, 9, '<path d="M0-6Q5 0 0 5Q-5 0 0-6Z" fill="#a8601c"/>') + circle(2.6, '#a8601c'))
  )
}

/** Half of one, its cut side to the viewer. */
function cutMooncake(): Svg {
  return (
    `<svg x="-26" y="-28" width="52" height="28" viewBox="-26 -26 52 28">${mooncake()}</svg>` +
    '<path d="M-24-2h48v14q0 5-5 5h-38q-5 0-5-5Z" fill="#c07a2c"/>' +
    '<path d="M-20 1h40v10q0 3-3 3h-34q-3 0-3-3Z" fill="#6d3d1a"/>' +
    '<circle cy="7.500" r="6.500" fill="#ffa726"/>'
  )
}
