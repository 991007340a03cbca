import { coriander, cube, driedChilli, shrimp } from './foods'
import { at, circle, line, ring, row, scaled, scatter, shape, type Svg } from './kit'

// Ingredients that the Noto set lacks. What is small lies in a wooden bowl, seen from above.

export const woodenBowl = (inside: string, ...food: Svg[]): Svg[] => [
  '<ellipse cx="1" cy="4" rx="59" ry="58" fill="#000" opacity=".14"/>',
  circle(59, '#a86f3a'),
  circle(55, '#c98f52'),
  circle(48, inside),
  ...food,
]

export const heap = (count: number, apart: number, ...grains: Svg[]): Svg =>
  scatter(count, { within: 44, apart }, ...grains)

const bean = (color: string, dark: string, eye = '#fff'): Svg =>
  `<ellipse rx="7.5" ry="5.5" fill="${color}" stroke="${dark}" stroke-width="1.2"/>` +
  line('M-2.5-2.5h5', eye, 1.8)

const grain = (color: string, edge: string): Svg =>
  `<ellipse rx="5.5" ry="2.3" fill="${color}" stroke="${edge}" stroke-width=".8"/>`

/** Cut lengthwise. */
const halfEgg = (white: string, yolk: string, core: string): Svg =>
  shape('M0-40C18-40 31-12 31 8C31 27 18 38 0 38S-31 27-31 8C-31-12-18-40 0-40Z', white, '#00000030') +
  at(0, 8, 0, circle(18, yolk) + circle(10, core))

export const INGREDIENTS = {
  flour: woodenBowl(
    '#e9e1d2',
    circle(44, '#fbf7ee'),
    circle(28, '#fff'),
    line('M-30 8Q-18-26 16-28M-14 24Q14 26 28 4', '#e6dccb', 4),
    at(
      14,
      2,
      -40,
      line('M10 0H58', '#8a5a2c', 9) +
        '<ellipse rx="20" ry="14" fill="#a86f3a"/><ellipse rx="15" ry="9.5" fill="#fff"/>',
    ),
  ),
  rice: woodenBowl('#e6dcc4', heap(230, 4.6, grain('#fffdf6', '#cfc3a5'))),
  'sesame-seeds': woodenBowl(
    '#b39b6c',
    heap(300, 4.2, grain('#fbf0cf', '#b79c61'), grain('#3b332c', '#1f1a16')),
  ),
  'sichuan-pepper': woodenBowl(
    '#5e1f16',
    heap(
      75,
      9,
      circle(5.6, '#a5382a') + circle(3, '#2a1512') + line('M5 0l4 1', '#7a5a2c', 1.6),
      circle(5.6, '#bd4a36') + line('M-4 0q4 3 8 0', '#5e1f16', 1.8),
    ),
  ),
  'red-beans': woodenBowl('#5c1a18', heap(90, 9, bean('#9c2c2a', '#5c1a18'))),
  'mung-beans': woodenBowl('#3f5a22', heap(120, 7.6, scaled(0.8, bean('#6f9a3a', '#3f5a22')))),
  soybeans: woodenBowl('#a98539', heap(90, 9, bean('#f2d387', '#b58e3e', '#8a6a2a'))),
  'dried-chilies': woodenBowl('#6d1410', heap(26, 14, driedChilli)),
  sugar: woodenBowl('#ddd5c5', scatter(13, { within: 37, apart: 19 }, cube('#fff', '#c9c0b0', 9))),
  'goji-berries': woodenBowl(
    '#8c1d12',
    heap(
      75,
      9,
      '<ellipse rx="8" ry="4.5" fill="#e2472a" stroke="#a3260f" stroke-width="1.2"/>' +
        line('M-4-1q4-2 7 0', '#ff9a7a', 1.4),
    ),
  ),
  'tea-leaves': woodenBowl(
    '#2f4527',
    heap(110, 7, line('M-8 2Q0-5 8 1', '#5d8045', 3.6), line('M-7-2Q0 5 8-1', '#3f5f31', 3.6)),
  ),
  tofu: [
    shape('M-58-6L-4-34L56-14L2 16Z', '#fffaf0', '#d6c9ac'),
    shape('M-58-6L2 16V48L-58 24Z', '#f1e8d3', '#d6c9ac'),
    shape('M56-14L2 16V48L56 16Z', '#e2d6ba', '#d6c9ac'),
    line('M-28-21L30 1V31M-28 5L28-24M-28 5V36', '#cfc09d', 2),
  ],
  scallions: [
    row(
      [
        [-18, 2, -12],
        [0, 0, 0],
        [18, 2, 12],
      ],
      line('M0 10L-8-56M0 10L8-56M0 10V-52', '#4c9a3a', 7) +
        line('M0 8V-6', '#8cc665', 9) +
        line('M0 44V10', '#f7faea', 9) +
        line('M-4 48l-3 8M0 48v9M4 48l3 8', '#d9cfae', 1.8),
    ),
  ],
  coriander: [
    line('M0 56Q-2 20-26-10M0 56Q0 10 0-24M0 56Q2 20 26-10', '#5f9c3f', 4.5),
    row(
      [
        [-30, -16, -30],
        [0, -34, 0],
        [30, -16, 30],
        [-16, 12, -50],
        [16, 12, 50],
      ],
      scaled(3, coriander),
    ),
  ],
  'lotus-root': [
    [-18, -14],
    [20, 16],
  ].map(([x = 0, y = 0]) =>
    at(
      x,
      y,
      x,
      circle(38, '#c9a27e') +
        circle(35, '#fbf1e2') +
        ring(8, 21, '<ellipse rx="5.5" ry="8" fill="#a87f5f"/>') +
        circle(5, '#a87f5f'),
    ),
  ),
  radish: [
    at(
      4,
      6,
      35,
      row(
        [
          [-4, -34, -25],
          [4, -34, 25],
          [0, -36, 0],
        ],
        shape('M0 4Q-12-10-5-26Q0-34 5-26Q12-10 0 4Z', '#4c9a3a', '#357a28'),
      ) +
        shape('M-17-24Q0-40 17-24Q22 10 4 44Q0 60-4 44Q-22 10-17-24Z', '#fdfcf6', '#cfcab5') +
        shape('M-17-22Q0-38 17-22Q18-14 17-10Q0-18-17-10Q-18-14-17-22Z', '#cfe5a8') +
        line('M-12 8h9M4 20h7M-6 30h6', '#d9d4c0', 2),
    ),
  ],
  'star-anise': [
    ring(
      8,
      26,
      shape('M0 24Q-15 6-8-12Q-3-22 0-30Q3-22 8-12Q15 6 0 24Z', '#8f4a22', '#5f2c10') +
        '<ellipse cy="-2" rx="4.5" ry="9" fill="#d98c4a"/><ellipse cy="-2" rx="3" ry="5" fill="#7a2f12"/>',
    ),
    circle(6, '#5f2c10'),
  ],
  'bean-sprouts': [
    row(
      [-40, -24, -8, 8, 24, 40].map((x, index) => [x, (index % 2) * 10 - 4, x / 2]),
      line('M0-26Q-14 0 2 22Q6 34 0 44', '#b5ab85', 8.5) +
        line('M0-26Q-14 0 2 22Q6 34 0 44', '#fdfcf4', 6) +
        shape('M-9-26Q-9-40 0-40Q3-32 0-25ZM0-25Q0-40 9-40Q14-30 5-25Z', '#f1d04a', '#b8962a'),
    ),
  ],
  jujubes: [
    row(
      [
        [-26, -16, -20],
        [24, -20, 30],
        [2, 24, 80],
      ],
      '<ellipse rx="21" ry="27" fill="#9c2418" stroke="#64120b" stroke-width="2"/>' +
        line('M-9-14Q-14 0-8 14M2-19Q-3-4 3 8M11-10Q14 2 9 15', '#64120b', 2.4) +
        line('M0-26v-6', '#8a6a3a', 3.4),
    ),
  ],
  'bamboo-shoots': [
    row(
      [
        [-22, 4, -14],
        [22, 4, 14],
      ],
      shape('M0-56Q24-10 24 36Q12 48 0 48T-24 36Q-24-10 0-56Z', '#c9a05a', '#7d5a26') +
        shape('M0-56Q10-20-2 6Q-12 24-24 36Q-24-10 0-56Z', '#8a6a35') +
        shape('M4-44Q26 0 24 36Q12 12 2 4Q8-16 4-44Z', '#a98040') +
        line('M-20 38Q0 46 20 38', '#f3e2b5', 5),
    ),
  ],
  'pork-belly': [
    shape('M-58-22Q-56-34-44-35L46-38Q56-38 58-28V24Q58 34 48 35L-46 38Q-58 38-58 28Z', '#f7e9dc', '#c98f7d'),
    shape('M-58-22Q-56-34-44-35L46-38Q56-38 58-28L57-22Q0-14-58-16Z', '#e3b27f'),
    line('M-50 0Q-20-8 8-2T51-6', '#d9534f', 13),
    line('M-50 23Q-14 14 12 22T51 18', '#d9534f', 15),
    line('M-44 0Q-20-6 6-1M-42 24Q-16 17 10 24M22 22Q38 22 46 19', '#f08a80', 2.4),
  ],
  shrimps: [
    row(
      [
        [-24, -14, 0],
        [26, -16, 60],
        [2, 26, -30],
      ],
      scaled(2.1, shrimp),
    ),
  ],
  'century-eggs': [
    at(-33, 2, -14, halfEgg('#7d4f22', '#4d5a44', '#222e28')),
    at(33, 2, 14, halfEgg('#7d4f22', '#4d5a44', '#222e28')),
  ],
  'salted-duck-eggs': [
    at(-33, 2, -14, halfEgg('#fbfdfb', '#f58a1a', '#e0650a')),
    at(33, 2, 14, halfEgg('#fbfdfb', '#f58a1a', '#e0650a')),
  ],
} satisfies Record<string, Svg[]>
