import { bokChoy } from './foods'
import { at, circle, line, place, ring, row, scaled, scatter, shape, type Svg } from './kit'

// Fruit and vegetables that the Noto set lacks.

const leaf = (color: string, edge: string): Svg => shape('M0 0Q-10-12 0-26Q10-12 0 0Z', color, edge, 1.4)

/** Fruit cut through, with segments. */
const citrus = (peel: string, pith: string, flesh: string, radius: number): Svg =>
  circle(radius, peel) +
  circle(radius - 4, pith) +
  ring(
    9,
    radius * 0.48,
    shape(
      `M0 ${radius * 0.4}L${-radius * 0.26}-${radius * 0.3}Q0-${radius * 0.48} ${radius * 0.26}-${radius * 0.3}Z`,
      flesh,
    ),
  )

/** A bundle of stalks, tied. */
const bundle = (stalk: Svg, tie = '#c8452e', count = 9): Svg[] => [
  row(
    Array.from({ length: count }, (_, index) => [
      (index - (count - 1) / 2) * 5.4,
      (index % 3) * 3,
      (index - (count - 1) / 2) * 3.2,
    ]),
    stalk,
  ),
  line(`M${-count * 2.9} 18H${count * 2.9}`, tie, 5),
]

export const PRODUCE = {
  orange: [
    at(-20, -8, 0, circle(35, '#f58a1c') + line('M-20-14Q-14-24-4-26', '#ffc27a', 5) + circle(3, '#8a5a1c')),
    at(-20, -40, 50, leaf('#5f9a3c', '#3f7030')),
    at(26, 18, 0, citrus('#f58a1c', '#fff0cf', '#ffab3d', 34)),
  ],
  pomelo: [
    at(
      -18,
      -4,
      0,
      shape('M0-48Q40-22 36 12Q26 42 0 42T-36 12Q-40-22 0-48Z', '#dbe06a', '#9aa52f', 2) +
        line('M-18-10Q-14-24-6-32', '#f3f5b0', 5),
    ),
    at(30, 20, 0, citrus('#dbe06a', '#fffaf0', '#f7a39a', 31)),
  ],
  'dragon-fruit': [
    at(
      -20,
      -4,
      0,
      place(
        '-28 -18 -60, 28 -18 60, -32 10 -100, 32 10 100, -14 -40 -20, 14 -40 20, 0 -44 0, -20 34 -140, 20 34 140',
        shape('M-7 4Q-4-12 0-20Q4-12 7 4Z', '#8fc04a', '#5f9030', 1.2),
      ) + shape('M0-42Q34-34 34 0Q34 40 0 42T-34 0Q-34-34 0-42Z', '#e8327a', '#a81a50', 2),
    ),
    at(
      26,
      16,
      0,
      circle(34, '#e8327a') +
        circle(29, '#fff') +
        scatter(70, { within: 26, apart: 5 }, circle(1.5, '#1f1a1c')),
    ),
  ],
  durian: [
    ring(20, 46, shape('M-8 8L0-14L8 8Z', '#8f9a35', '#5f6a1c', 1.4)),
    circle(48, '#a3ad42'),
    scatter(26, { within: 42, apart: 12 }, shape('M-6 5L0-8L6 5Z', '#c6cf66', '#6f7a24', 1.2)),
    shape('M-16 30Q-26-10 0-34Q26-10 16 30Q0 40-16 30Z', '#fff6d8', '#8f9a35', 3),
    shape(
      'M-9 2Q-9-18 0-20Q9-18 9 2Q0 10-9 2ZM-10 24Q-10 6 0 8Q10 6 10 24Q0 32-10 24Z',
      '#f7d24a',
      '#d3a21c',
      1.6,
    ),
  ],
  lychees: [
    place(
      '-24 -14 0, 22 -18 20, -2 24 40',
      circle(23, '#b3243a') +
        scatter(38, { within: 20, apart: 6 }, circle(2.2, '#e0566a')) +
        line('M0-22V-32', '#6b4226', 3.4),
    ) + at(30, 26, 0, circle(20, '#fff9f4') + '<ellipse cy="3" rx="7" ry="10" fill="#5f2a16"/>'),
  ],
  longans: [
    place(
      '-28 -18 0, 6 -26 30, 32 0 60, -14 18 90',
      circle(18, '#b98a4c') + line('M-10-6Q-6-12 1-13', '#e6c48f', 3),
    ) + at(18, 32, 0, circle(17, '#f6f1ea') + circle(9, '#2a1712') + circle(2.4, '#fff')),
  ],
  pomegranate: [
    at(
      -18,
      -4,
      0,
      shape('M-10-36L-14-54L-5-47L0-56L5-47L14-54L10-36Z', '#c8322a', '#8a1a16', 1.6) +
        circle(38, '#d8423a') +
        line('M-22-12Q-18-24-6-28', '#f59a8a', 5),
    ),
    at(
      26,
      20,
      0,
      circle(33, '#d8423a') +
        circle(28, '#fbe6bd') +
        scatter(42, { within: 24, apart: 7 }, shape('M0-5Q5 0 0 5Q-5 0 0-5Z', '#b3122e')),
    ),
  ],
  persimmons: [
    place(
      '-24 -10 -8, 26 14 8',
      shape('M0-22Q36-30 36 2Q34 32 0 32T-36 2Q-36-30 0-22Z', '#f2701c', '#b84a0c', 2) +
        ring(4, 9, shape('M-8 8Q-8-6 0-10Q8-6 8 8Z', '#7f9a4a', '#566f2c', 1.2)) +
        line('M-24-2Q-22-12-16-15', '#ffb070', 4.5),
    ),
  ],
  starfruit: [
    ring(5, 26, shape('M-19 24L0-30L19 24Q0 34-19 24Z', '#f3d83a', '#b8a01c', 2)),
    circle(22, '#f9ea8a'),
    ring(5, 12, shape('M0-7Q4 0 0 6Q-4 0 0-7Z', '#a8742c')),
  ],
  papaya: [
    at(
      0,
      0,
      40,
      shape('M0-62Q22-40 30-4Q36 44 0 58Q-36 44-30-4Q-22-40 0-62Z', '#7fa83c', '#4f7a24', 2) +
        shape('M0-54Q18-34 25-4Q30 38 0 51Q-30 38-25-4Q-18-34 0-54Z', '#f7913f') +
        shape('M0-26Q12-8 14 8Q14 32 0 36Q-14 32-14 8Q-12-8 0-26Z', '#d96a1c') +
        scatter(26, { y: 10, within: 14, apart: 4.6 }, circle(2.9, '#23201f')),
    ),
  ],
  plums: [
    place(
      '-22 -10 -10, 24 -6 14, 2 26 4',
      circle(23, '#7a2a55') +
        line('M0-22Q7 0 0 20', '#5a1a3c', 2.4) +
        line('M-13-6Q-11-14-5-16', '#c98ab0', 4),
    ),
  ],
  hawthorns: [
    place(
      '-26 -16 0, 8 -24 30, 32 6 60, -10 20 20, 16 34 80',
      circle(18, '#c8262a') +
        scatter(12, { within: 15, apart: 6 }, circle(1.5, '#f7c9a0')) +
        ring(5, 3.4, shape('M-2.4 2L0-5L2.4 2Z', '#5f2a1c')),
    ),
  ],
  mangosteen: [
    at(
      -18,
      -8,
      0,
      circle(35, '#5a2440') +
        ring(4, 17, shape('M-11 10Q-11-6 0-10Q11-6 11 10Z', '#8fae5a', '#5f7a35', 1.4)) +
        circle(5, '#7a5a35'),
    ),
    at(
      26,
      20,
      0,
      circle(32, '#5a2440') +
        circle(27, '#b3456a') +
        ring(6, 11, shape('M-9 8Q-10-9 0-11Q10-9 9 8Q0 13-9 8Z', '#fffaf4', '#e0cfc9', 1.2)),
    ),
  ],
  celery: [
    ...[-16, -6, 6, 16].map((x) =>
      at(
        x / 2,
        0,
        x,
        line('M0 54Q-2 10 0-30', '#a9cf6a', 10) +
          line('M-2 50V-26M2 50V-26', '#d3e9a8', 1.8) +
          place('-9 -34 -50, 9 -34 50, 0 -38 0', scaled(0.9, leaf('#4f9a38', '#357a28'))),
      ),
    ),
  ],
  'garlic-chives': bundle(
    line('M0 58L0-56', '#3f9038', 4.4) + line('M0 58V40', '#e9f3d6', 4.4),
    '#d8b45a',
    11,
  ),
  'welsh-onions': [
    place(
      '-12 2 -12, 12 2 12',
      line('M0 8L-10-56M0 8L10-56M0 8V-58', '#5f9a45', 9) +
        line('M0 50V4', '#fbfcf2', 17) +
        line('M-4 48V10', '#dfe8c8', 2) +
        line('M-5 56l-3 7M0 57v8M5 56l3 7', '#cfc4a0', 2),
    ),
  ],
  'winter-melon': [
    at(
      -6,
      -4,
      -20,
      '<rect x="-56" y="-28" width="100" height="58" rx="28" fill="#4f7f55" stroke="#2f5a38" stroke-width="2"/>' +
        line('M-40-14H20M-44 2H24M-38 17H18', '#7fa983', 3),
    ),
    at(
      34,
      14,
      -20,
      '<ellipse rx="20" ry="29" fill="#4f7f55"/><ellipse rx="16" ry="25" fill="#f6fbee"/><ellipse rx="7" ry="13" fill="#dfe9cb"/>' +
        place('-2 -6 0, 2 2 20, -1 8 -20', '<ellipse rx="1.8" ry="3" fill="#c9b27c"/>'),
    ),
  ],
  pumpkin: [
    ...[-32, 32, -17, 17, 0].map(
      (x) =>
        `<ellipse cx="${x}" cy="8" rx="${x ? 24 : 20}" ry="38" fill="${Math.abs(x) === 17 ? '#f08a24' : '#e0761a'}" stroke="#a8500c" stroke-width="2"/>`,
    ),
    line('M0-28Q-2-42 9-50', '#6f8a3c', 9),
  ],
  'bitter-melon': [
    at(
      0,
      0,
      50,
      shape('M0-64Q20-44 22-4Q20 44 0 64Q-20 44-22-4Q-20-44 0-64Z', '#7fb84a', '#4f8a2c', 2) +
        scatter(46, { within: 19, apart: 5 }, circle(2.6, '#a9d972')) +
        row(
          [-40, -28, 28, 40].map((y) => [0, y, 0]),
          place('-8 0 0, 0 3 0, 8 0 0', circle(2.8, '#a9d972')),
        ),
    ),
  ],
  loofah: [
    at(
      0,
      0,
      50,
      '<rect x="-15" y="-60" width="30" height="120" rx="14" fill="#6fa83f" stroke="#3f7528" stroke-width="2"/>' +
        line('M-7-50V50M0-54V54M7-50V50', '#4a822f', 2.4) +
        line('M0-60V-70', '#3f7528', 5),
    ),
  ],
  spinach: [
    ...[-26, 26, -12, 12, 0].map((turn) =>
      at(
        turn / 3,
        0,
        turn,
        line('M0 52V-6', '#7fb85a', 5) +
          shape('M0 0Q-22-6-17-22Q-14-46 0-58Q14-46 17-22Q22-6 0 0Z', '#2f7f38', '#1f5a28', 1.6) +
          line('M0 0V-46', '#7fb85a', 2),
      ),
    ),
    line('M0 50V62', '#e0708a', 8),
  ],
  cauliflower: [
    ring(7, 38, shape('M-17 16Q-22-14 0-22Q22-14 17 16Z', '#7fb04a', '#4f7f2c', 1.8)),
    circle(40, '#e6dcc0'),
    scatter(30, { within: 35, apart: 11 }, circle(9.5, '#d9cda8') + circle(8.6, '#fffaea')),
  ],
  cabbage: [
    circle(54, '#6fa848'),
    circle(48, '#a3d070'),
    shape('M-44-14Q-20-50 20-42Q48-20 42 18Q16 52-22 40Q-52 18-44-14Z', '#c6e59a', '#86b858', 2),
    shape('M-28-8Q-10-34 16-26Q34-8 26 14Q6 34-16 24Q-34 12-28-8Z', '#e4f4c4', '#a3cf74', 2),
    line('M0 52Q-4 20-2-4M0 30Q-20 14-30 16M0 30Q20 12 32 10M-2 6Q-14-6-18-4M-2 6Q10-8 16-8', '#fbfdf0', 3),
  ],
  'bok-choy': [place('-18 0 -10, 20 4 12', scaled(2.3, bokChoy))],
  'long-beans': [
    line('M-50-30Q-10 20 50-8M-52-14Q-6 38 52 8M-50 4Q0 52 48 24M-44-42Q0 0 50-26', '#3f7f30', 8.5),
    line('M-50-30Q-10 20 50-8M-52-14Q-6 38 52 8M-50 4Q0 52 48 24M-44-42Q0 0 50-26', '#78b552', 5),
  ],
  'green-beans': [
    place(
      '-26 -4 -30, -8 -6 -10, 10 0 12, 28 4 32',
      line('M0-44Q-9 0 0 46', '#3f7f30', 11) +
        line('M0-44Q-9 0 0 46', '#78b552', 7.5) +
        line('M0-48l3-7', '#3f7f30', 3),
    ),
  ],
  okra: [
    place(
      '-24 4 -24, 0 0 0, 24 4 24',
      shape('M-11-34L11-34Q12 20 0 56Q-12 20-11-34Z', '#6fa83f', '#3f7528', 2) +
        line('M-4-30Q-5 10-1 42M4-30Q5 10 1 42', '#a3d070', 2) +
        shape('M-11-34Q0-46 11-34Q0-28-11-34Z', '#8fc25f', '#3f7528', 1.6) +
        line('M0-42V-52', '#3f7528', 5),
    ),
  ],
  asparagus: bundle(
    line('M0 58V-34', '#6fa848', 8) +
      shape('M-6-28Q-6-50 0-62Q6-50 6-28Z', '#4f7f45', '#35602f', 1.2) +
      line('M-3-36L0-32L3-36M-2 0L0 4L3-1M-3 34L0 38L3 33', '#9c7a9a', 1.8),
    '#5f6fb0',
    7,
  ),
  enoki: [
    row(
      Array.from({ length: 17 }, (_, index) => [(index - 8) * 3.4, (index % 4) * 5, (index - 8) * 2.4]),
      line('M0 52V-44', '#f1e6c9', 4) +
        line('M1.4 50V-40', '#d9caa3', 1) +
        circle(0, '#fff') +
        '<circle cy="-47" r="6" fill="#fffaf0" stroke="#d3c39a" stroke-width="1.4"/>',
    ),
    shape('M-24 40H24L20 62H-20Z', '#c9a873'),
  ],
  'king-oyster-mushrooms': [
    place(
      '-20 4 -12, 24 6 14',
      shape('M-14-20Q-19 30-13 48Q0 56 13 48Q19 30 14-20Z', '#fbf3e0', '#cdb98f', 2) +
        shape('M-26-18Q-24-46 0-48Q24-46 26-18Q0-8-26-18Z', '#a87f56', '#6f4f30', 2) +
        line('M-12-32Q-6-39 4-39', '#d3b08a', 3.4),
    ),
  ],
  yam: [
    place(
      '-16 0 -36, 14 6 -36',
      '<rect x="-11" y="-58" width="22" height="112" rx="9" fill="#c9a26c" stroke="#8a653a" stroke-width="2"/>' +
        scatter(16, { within: 9, apart: 4 }, circle(1.2, '#7a5730')) +
        row(
          [-40, -24, 26, 40].map((y) => [0, y, 0]),
          place('-5 0 0, 4 5 0', circle(1.3, '#7a5730')),
        ) +
        '<ellipse cy="-54" rx="10" ry="5" fill="#fffaf0" stroke="#8a653a" stroke-width="1.6"/>',
    ),
  ],
  taro: [
    at(
      -14,
      -4,
      -14,
      shape('M0-46Q36-34 34 6Q28 40 0 44T-34 6Q-36-34 0-46Z', '#8a6245', '#5a3c28', 2) +
        line('M-28-18Q0-8 28-18M-33 2Q0 14 33 2M-27 22Q0 32 27 22', '#5a3c28', 2.4),
    ),
    at(
      30,
      20,
      0,
      '<ellipse rx="27" ry="29" fill="#8a6245"/><ellipse rx="23" ry="25" fill="#f7eef4"/>' +
        scatter(26, { within: 19, apart: 6 }, line('M-2 0H2', '#a66fa8', 1.6)),
    ),
  ],
  'purple-sweet-potatoes': [
    at(
      -12,
      -10,
      -24,
      shape('M-56 0Q-36-28 6-24Q44-20 56 4Q32 26-8 24Q-44 22-56 0Z', '#7a3a6a', '#4f1f45', 2) +
        line('M-30-8h10M0-12h12M-10 8h14M22 4h10', '#a8659a', 2),
    ),
    at(
      28,
      24,
      0,
      '<ellipse rx="26" ry="21" fill="#5a2450"/><ellipse rx="22.5" ry="17.5" fill="#a04fb0"/>' +
        line('M-12-4Q0-10 12-4M-10 5Q0 0 12 6', '#c98ad6', 2),
    ),
  ],
  lettuce: [
    ring(
      9,
      36,
      shape(
        'M-20 22Q-28 4-20-6Q-22-18-10-18Q-6-28 4-22Q16-26 18-14Q28-8 21 4Q26 14 20 22Z',
        '#6fb540',
        '#45892a',
        1.6,
      ) + line('M0 20V-14', '#d3efad', 3),
    ),
    ring(6, 15, shape('M-15 16Q-20 0-12-6Q-8-16 2-13Q14-14 14-3Q20 6 15 16Z', '#a3d96a', '#6fae42', 1.6)),
    circle(11, '#dff4b8'),
  ],
} satisfies Record<string, Svg[]>
