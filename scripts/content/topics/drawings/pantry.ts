import { crayfish, fishBall, luncheonMeat, sausageSlice, wing, woodEar } from './foods'
import { heap, woodenBowl } from './ingredients'
import { at, circle, line, place, ring, row, scaled, scatter, shape, type Svg } from './kit'

// Dry goods, meat and fish that the Noto set lacks.

const seed = (color: string, edge: string, long: number, wide: number): Svg =>
  `<ellipse rx="${long}" ry="${wide}" fill="${color}" stroke="${edge}" stroke-width="1"/>`

const ball = (color: string, edge: string, radius: number): Svg =>
  `<circle r="${radius}" fill="${color}" stroke="${edge}" stroke-width="1"/>`

/** Ground fine, with a little of it heaped up. */
const powder = (color: string, light: string, dark: string): Svg[] =>
  woodenBowl(dark, circle(44, color), circle(26, light), heap(40, 10, circle(1.6, dark)))

const rawRib: Svg =
  '<rect x="-19" y="-4" width="38" height="8" rx="4" fill="#fbf3e2" stroke="#c2aa7c"/>' +
  '<rect x="-13" y="-10" width="26" height="20" rx="7" fill="#e0706a" stroke="#b34a46"/>' +
  line('M-7-4q7-3 13 0M-7 3h9', '#fbd0c8', 2)

export const PANTRY = {
  'glutinous-rice': woodenBowl('#ddd5c2', heap(190, 5.2, seed('#fffffb', '#cdc6b4', 4.2, 3.2))),
  millet: woodenBowl('#b98a1f', heap(330, 4, ball('#f7cf4a', '#c9951f', 2.6))),
  'black-rice': woodenBowl('#1d1420', heap(230, 4.6, seed('#4a3350', '#1d1420', 5.5, 2.3))),
  oats: woodenBowl(
    '#b39a6c',
    heap(110, 7, seed('#f2e2bd', '#b89a63', 7, 5) + line('M-4 0H4', '#c9ad78', 1.4)),
  ),
  'brown-sugar': woodenBowl(
    '#4a2412',
    scatter(
      13,
      { within: 37, apart: 19 },
      '<rect x="-9" y="-6" width="18" height="18" rx="4" fill="#5f2f16"/><rect x="-9" y="-9" width="18" height="18" rx="4" fill="#96532a"/>' +
        line('M-5-5H3', '#c98552', 2.4),
    ),
  ),
  'rock-sugar': woodenBowl(
    '#c9a968',
    scatter(
      17,
      { within: 38, apart: 17 },
      shape('M-10 4L-8-8L3-11L11-3L8 8L-3 11Z', '#fff7df', '#d3b473', 1.4) +
        line('M-8-8L0-1L11-3M0-1L-3 11', '#e3cb95', 1.4),
    ),
  ),
  cumin: woodenBowl(
    '#6b4a1f',
    heap(170, 5.4, seed('#b98a45', '#6b4a1f', 7, 2.2) + line('M-5 0H5', '#e3bd7c', 0.9)),
  ),
  'lotus-seeds': woodenBowl(
    '#b39b6c',
    heap(48, 12.5, ball('#fbf0d6', '#c4a973', 7.5) + circle(1.9, '#a98a4c')),
  ),
  peppercorns: woodenBowl(
    '#1f1a18',
    heap(110, 7.6, ball('#4a3f3a', '#1f1a18', 4.4) + line('M-2-1Q0-3 2-1', '#8a7a70', 1)),
  ),
  'chili-powder': powder('#c8321f', '#e2502f', '#8c1d10'),
  'curry-powder': powder('#e0a020', '#f2bd3f', '#a8700f'),
  'wood-ears': woodenBowl('#2a1c18', scatter(15, { within: 36, apart: 17 }, scaled(1.2, woodEar))),
  osmanthus: woodenBowl(
    '#6b7a3a',
    heap(
      62,
      10,
      row(
        [0, 90, 180, 270].map((turn) => [0, 0, turn]),
        '<ellipse cy="-4" rx="2.8" ry="4" fill="#f9c22e"/>',
      ) + circle(1.8, '#c97a12'),
    ),
  ),
  cashews: woodenBowl(
    '#a87f45',
    heap(30, 15.5, line('M-7-5Q0 7 8-3', '#b98f52', 9.5) + line('M-7-5Q0 7 8-3', '#f3d9a4', 7)),
  ),
  walnuts: woodenBowl(
    '#6b4522',
    scatter(
      9,
      { within: 32, apart: 23 },
      circle(13.5, '#7a4f27') +
        circle(12, '#c9955a') +
        line('M0-11V11M-7-7Q-2-4-6 0T-6 8M7-7Q2-4 6 0T6 8', '#8a5d30', 2),
    ),
  ),
  almonds: woodenBowl(
    '#7a4a22',
    heap(
      42,
      13,
      shape('M-10 0Q-4-7 4-6Q9-4 10 0Q9 4 4 6Q-4 7-10 0Z', '#c07a3c', '#7a4a22', 1) +
        line('M-6 0H6M-3-3H5', '#e0a868', 1),
    ),
  ),
  pistachios: woodenBowl(
    '#a98f5f',
    heap(
      36,
      14,
      shape('M-10 0Q-6-8 3-7Q10-5 10 0Q10 5 3 7Q-6 8-10 0Z', '#efdcb2', '#b39765', 1.2) +
        shape('M-4-1Q2-5 10-2V2Q2 4-4-1Z', '#8fb846'),
    ),
  ),
  'sunflower-seeds': woodenBowl(
    '#3f3a36',
    heap(
      62,
      10,
      shape('M-9 0Q-2-5 6-4Q9-2 9 0Q9 2 6 4Q-2 5-9 0Z', '#3a3532', '#1f1b19', 0.8) +
        line('M-6 0H7M-2-2.6H6M-2 2.6H6', '#f1ece0', 1),
    ),
  ),
  raisins: woodenBowl(
    '#3f4a1c',
    heap(75, 9, seed('#8f9a3f', '#566020', 6.6, 4.2) + line('M-4-1H3M-3 1.6H4', '#b9c46c', 1)),
  ),
  'broad-beans': woodenBowl(
    '#47702a',
    heap(
      36,
      14,
      shape('M-11-2Q-9-9 0-8Q11-8 11 1Q8 9 0 7Q-10 8-11-2Z', '#a3cf62', '#5f8a35', 1.2) +
        line('M-11-2Q-9 1-10 4', '#3a4a1f', 2.4),
    ),
  ),
  cloves: woodenBowl(
    '#3a1c10',
    heap(
      52,
      11,
      line('M-8 0H4', '#7a4224', 3.6) + ring(4, 3.4, circle(2, '#95582f')) + circle(2.6, '#5f2f18'),
    ),
  ),
  'bay-leaves': woodenBowl(
    '#8a6f45',
    scatter(
      9,
      { within: 28, apart: 15 },
      shape('M-26 0Q-8-13 26 0Q-8 13-26 0Z', '#8f9f62', '#5f6f3a', 1.2) +
        line('M-24 0H24M-8 0L-2-5M-8 0L-2 5M4 0L10-4M4 0L10 4', '#c3cf97', 1.2),
    ),
  ),
  cinnamon: [
    place(
      '-16 4 -62, 4 -4 -50, 22 6 -38',
      '<rect x="-52" y="-8" width="104" height="16" rx="7" fill="#9c5a2c" stroke="#5f3114" stroke-width="2"/>' +
        line('M-46-2H40M-40 3H46', '#c98552', 1.8) +
        '<ellipse cx="48" rx="5" ry="7" fill="#5f3114"/><ellipse cx="48" rx="2.4" ry="4" fill="#c98552"/>',
    ),
  ],
  tapioca: woodenBowl('#c9c3b5', heap(130, 7, ball('#fff', '#cfc9bb', 4.2) + circle(1.4, '#e9e4d8'))),
  'fish-balls': woodenBowl('#d8c39a', scatter(9, { within: 32, apart: 23 }, scaled(1.2, fishBall))),
  ribs: [place('-2 -36 -8, 4 -12 4, -4 12 -6, 2 36 8', scaled(2.3, rawRib))],
  'chicken-wings': [place('-14 -24 -20, 14 24 16', scaled(2.1, wing('#f7c9a4', '#c98a62')))],
  'chicken-breast': [
    shape('M-56 6Q-58-30-20-34Q26-38 56-6Q52 16 16 26Q-40 38-56 6Z', '#f7b9a4', '#cf8672', 2),
    line('M-40-2Q-14-20 24-14M-42 10Q-10-2 34 2M-30 20Q-6 12 18 14', '#fbd8ca', 3.4),
  ],
  'luncheon-meat': [
    shape('M-50-22Q-50-34-38-34H6Q18-34 18-22V24Q18 36 6 36H-38Q-50 36-50 24Z', '#c9d1d8', '#7b8792', 2),
    shape('M-50-12H18V20H-50Z', '#2f5fa3'),
    at(-16, 4, 0, scaled(0.9, luncheonMeat)),
    place('36 -10 14, 42 22 6', scaled(1.6, luncheonMeat)),
  ],
  'cured-sausage': [
    place(
      '-20 -10 -24, 6 -16 -24',
      line('M0-40Q-6 0 0 46', '#6b1410', 21) +
        line('M0-40Q-6 0 0 46', '#a3281c', 17) +
        line('M-4-30Q-8 0-5 30', '#e0705a', 3),
    ),
    place('34 14 0, 40 38 20, 18 44 -10', scaled(1.3, sausageSlice)),
  ],
  ham: [
    shape('M40 30L56 46', '#fff'),
    line('M34 24L54 44', '#f7ead0', 13),
    shape('M-50-20Q-40-52 0-46Q44-40 42 4Q40 34 12 36Q-60 40-50-20Z', '#a3382a', '#6b1f16', 2),
    shape('M-42-16Q-34-42 0-37Q33-32 32 2Q30 26 8 27Q-50 30-42-16Z', '#f08a80'),
    '<ellipse cx="-6" cy="-6" rx="9" ry="8" fill="#fff6e6" stroke="#d9b9a0" stroke-width="2"/>',
    line('M-30 6Q-10 22 18 10M-24-24Q0-36 20-18', '#fbd0c8', 3),
  ],
  salmon: [
    shape('M-56 20Q-50-30 6-36Q52-38 58-10Q40 26-14 36Q-48 38-56 20Z', '#b9c0c6', '#8a939b', 2),
    shape('M-50 18Q-44-26 6-31Q46-33 53-10Q36 20-14 30Q-44 32-50 18Z', '#f7793f'),
    line('M-34-10Q-14 2-24 28M-12-25Q10-8-2 27M12-31Q34-12 20 20M34-28Q48-14 40 6', '#fdd0b0', 3.4),
  ],
  'whole-crayfish': [place('-22 4 -14, 24 2 14', scaled(1.45, crayfish))],
  scallop: [
    at(
      0,
      8,
      0,
      shape('M-14 44H14L22 30Q62-6 40-30Q20-52 0-50Q-20-52-40-30Q-62-6-22 30Z', '#e9a98a', '#a8624a', 2) +
        line(
          'M0 38V-48M-6 38L-20-45M6 38L20-45M-10 36L-37-32M10 36L37-32M-13 34L-48-10M13 34L48-10',
          '#c97f62',
          2.4,
        ) +
        circle(22, '#fffaf0') +
        line('M-10-6Q0-14 10-6', '#e6dccb', 3) +
        shape('M16 12Q30 2 22-14Q38-6 32 10Q26 20 16 12Z', '#f0702f'),
    ),
  ],
  abalone: [
    shape('M-54 4Q-50-40 0-42Q52-40 55 2Q50 40 0 42Q-50 42-54 4Z', '#7a5f52', '#4a362d', 2),
    shape('M-46 4Q-42-32 0-34Q44-32 47 2Q42 32 0 34Q-42 34-46 4Z', '#a8d6d3'),
    shape('M-36 4Q-32-24 0-25Q34-24 36 2Q32 24 0 25Q-32 26-36 4Z', '#e9c48f', '#a87f4a', 2),
    shape('M-20 2Q-16-12 0-13Q18-12 20 1Q16 12 0 13Q-16 13-20 2Z', '#f7dfb5'),
    row(
      [-34, -22, -10, 2].map((x) => [x, -37 + Math.abs(x + 10) / 6, 0]),
      circle(2.4, '#2f211b'),
    ),
  ],
  'quail-eggs': woodenBowl(
    '#d9c9a3',
    scatter(
      8,
      { within: 30, apart: 25 },
      seed('#f3ead3', '#b9a883', 14, 10.5) +
        scatter(8, { within: 8, apart: 4 }, circle(2, '#5f4a36'), circle(1.3, '#7a6248')),
    ),
  ),
  'duck-eggs': [
    place(
      '-22 6 -14, 24 0 16, 2 26 86',
      shape(
        'M0-34C16-34 26-10 26 6C26 22 15 32 0 32S-26 22-26 6C-26-10-16-34 0-34Z',
        '#d3e6e2',
        '#8fb0ac',
        2,
      ) + line('M-12-8Q-10-20-3-24', '#fff', 4),
    ),
  ],
} satisfies Record<string, Svg[]>
