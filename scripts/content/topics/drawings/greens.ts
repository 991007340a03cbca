import { heap, woodenBowl } from './ingredients'
import { at, circle, line, place, ring, row, scatter, shape, type Svg } from './kit'

// More fruit, vegetables and mushrooms, those that are told by their leaves, pods or skin.

/** Leaves on their stalks, spread like a hand. */
const bunch = (turns: number[], leaf: Svg): Svg => turns.map((turn) => at(turn / 2.4, 0, turn, leaf)).join('')

const pepper = (color: string, dark: string, light: string): Svg =>
  shape(
    'M0-22Q10-32 20-24Q32-12 24 12Q20 32 8 30Q0 34-8 30Q-20 32-24 12Q-32-12-20-24Q-10-32 0-22Z',
    color,
    dark,
    2,
  ) +
  line('M-9-18Q-14 4-7 24M9-18Q14 4 7 24', dark, 1.6) +
  line('M-18-10Q-19 0-16 8', light, 4) +
  line('M0-22Q-2-32 5-38', '#5f8f35', 6)

const leafyHead = (outer: string, inner: string, rib: string): Svg =>
  shape('M-22 50Q-34 10-26-24Q-18-54 0-56Q18-54 26-24Q34 10 22 50Q0 62-22 50Z', outer, '#8fae4a', 2) +
  shape('M-15 48Q-22 8-16-20Q-10-42 0-44Q10-42 16-20Q22 8 15 48Z', inner, '#c9b84a', 1.6) +
  line('M0 50V-22M-9 48Q-13 14-9-8M9 48Q13 14 9-8', rib, 4)

export const GREENS = {
  'baby-cabbages': [place('-25 0 -9, 25 2 9', leafyHead('#d3e08a', '#f7ea8f', '#fffdf0'))],
  'choy-sum': [
    bunch(
      [-26, 26, -9, 9],
      line('M0 58V-8', '#9fcf6a', 8) +
        shape('M0 2Q-19-8-15-28Q-10-48 0-52Q10-48 15-28Q19-8 0 2Z', '#4f9a3a', '#2f6f25', 1.6) +
        line('M0 0V-42', '#a9d67a', 2),
    ),
    place('-6 -46 0, 7 -50 0, 0 -58 0', ring(4, 3.6, circle(3, '#f7d02f')) + circle(1.8, '#b8860b')),
  ],
  'water-spinach': [
    bunch(
      [-34, 34, -17, 17, 0],
      line('M0 58V-30', '#5f9f45', 6.5) +
        line('M1 56V-28', '#a9d68a', 1.8) +
        place(
          '0 -30 0, -2 -8 -58, 2 6 58',
          shape('M0 4Q-7-4-5-14Q-3-26 0-32Q3-26 5-14Q7-4 0 4Z', '#3f8a38', '#24601f', 1.2),
        ),
    ),
  ],
  amaranth: [
    bunch(
      [-38, 38, -18, 18, 0],
      line('M0 56V-6', '#b8326a', 5) +
        shape('M0 2Q-19-8-16-26Q-11-46 0-52Q11-46 16-26Q19-8 0 2Z', '#4a8f3c', '#2a6024', 1.6) +
        shape('M0 0Q-9-10-8-24Q-5-36 0-40Q5-36 8-24Q9-10 0 0Z', '#b82a5f') +
        line('M0 0V-42', '#7a1840', 1.8),
    ),
  ],
  'yellow-chives': [
    row(
      Array.from({ length: 11 }, (_, index) => [(index - 5) * 5.4, (index % 3) * 3, (index - 5) * 3.2]),
      line('M0 58V-56', '#d8b82a', 5) + line('M0 58V-56', '#f7e26a', 3.4) + line('M0 58V38', '#fffbe0', 4.6),
    ),
    line('M-32 18H32', '#c8452e', 5),
  ],
  'garlic-sprouts': [
    place(
      '-16 2 -14, 16 2 14',
      line('M0 6Q-8-26-22-54M0 6Q8-26 20-56M0 6V-60', '#3f8a3a', 8.5) +
        line('M0 6V-56', '#6fb55a', 2.4) +
        line('M0 44V2', '#f3f7e4', 12) +
        shape('M-11 46Q-10 34 0 32Q10 34 11 46Q8 56 0 56Q-8 56-11 46Z', '#f7e9f0', '#c9a3b8', 1.6) +
        line('M-4 56l-2 7M4 56l2 7', '#cfc4a0', 2),
    ),
  ],
  'garlic-scapes': [-22, -11, 0, 11, 22].map((x, index) =>
    at(
      x,
      (index % 2) * 10 - 4,
      x / 3,
      `<g transform="scale(${x < 0 ? -1 : 1} 1)">` +
        line('M0 58V-18Q0-46 14-46Q27-44 24-28', '#3f8030', 7) +
        line('M0 58V-18Q0-46 14-46Q27-44 24-28', '#86c456', 4.6) +
        shape('M19-30Q17-18 24-14Q26-4 30-2Q28-10 29-16Q33-22 29-30Z', '#f3f5cc', '#7f9a45', 1.6) +
        '</g>',
    ),
  ),
  celtuce: [
    at(
      0,
      4,
      28,
      place(
        '-12 -26 -34, 12 -26 34, -5 -32 -12, 5 -32 12',
        shape('M0 6Q-11-8-7-24Q-4-36 0-40Q4-36 7-24Q11-8 0 6Z', '#4f9a3a', '#2f6f25', 1.4),
      ) +
        shape('M-9-28H9Q15 10 14 50Q0 60-14 50Q-15 10-9-28Z', '#a9cf7a', '#6f9a45', 2) +
        '<ellipse cy="51" rx="13" ry="6" fill="#e4f2c4" stroke="#6f9a45" stroke-width="1.6"/>' +
        line('M-5-14h6M2 4h7M-9 18h6M1 32h7', '#7fa84f', 2.4),
    ),
  ],
  'bell-peppers': [
    at(-30, -12, -10, pepper('#e0352a', '#9c1a12', '#ff9a8a')),
    at(30, -12, 10, pepper('#f7c22a', '#b8860b', '#fff0a8')),
    at(0, 24, 0, pepper('#f2801c', '#b0520a', '#ffc48a')),
  ],
  zucchini: [
    place(
      '-14 -6 48, 18 12 48',
      '<rect x="-14" y="-58" width="28" height="112" rx="13" fill="#4f8f3c" stroke="#2f6024" stroke-width="2"/>' +
        scatter(30, { within: 11, apart: 3.4 }, circle(1.3, '#a9d37a')) +
        place('-5 -38 0, 4 -30 0, -3 -24 0, 5 24 0, -5 34 0, 3 40 0', circle(1.5, '#a9d37a')) +
        '<rect x="-6" y="-70" width="12" height="15" rx="3" fill="#8fae5a" stroke="#4f7a2c" stroke-width="1.6"/>',
    ),
  ],
  'snow-peas': [
    place(
      '-24 -14 -24, 18 -22 -34, -6 22 -16, 34 20 -30',
      shape('M-36 2Q-18-16 10-14Q28-12 38 0Q24 14 0 13Q-22 14-36 2Z', '#7fc04a', '#4a8a28', 2) +
        place('-16 0 0, -3 0 0, 10 0 0, 22 0 0', circle(4.6, '#a3d972')) +
        line('M38 0l9-3', '#4a8a28', 3.4),
    ),
  ],
  edamame: [
    place(
      '-22 -22 -22, 20 -8 -30, -10 22 -18, 34 30 -34',
      shape(
        'M-34 2Q-30-11-19-8Q-10-15-2-9Q8-15 16-9Q28-10 36 3Q27 12 16 9Q8 14-2 10Q-10 14-19 9Q-30 12-34 2Z',
        '#8ab648',
        '#56802a',
        2,
      ) +
        place('-19 0 0, -1 0 0, 17 0 0', '<ellipse rx="7" ry="6" fill="#a9d066"/>') +
        row(
          [-28, -20, -10, 0, 8, 18, 26].map((x) => [x, x % 4 ? -8 : 8, 0]),
          line('M0 0l1-3', '#dfeec0', 1.2),
        ),
    ),
  ],
  'water-chestnuts': [
    place(
      '-24 -14 -10, 24 -18 14',
      '<ellipse rx="25" ry="21" fill="#5a2a24" stroke="#33140f" stroke-width="2"/>' +
        line('M-23-6Q0 2 23-6M-22 8Q0 15 22 8', '#33140f', 2) +
        shape('M-5-18Q-4-30 2-34Q5-26 5-18Z', '#8a5a3a', '#33140f', 1.4) +
        line('M-13-10Q-9-15-4-16', '#a8746a', 3),
    ),
    at(
      2,
      26,
      0,
      '<ellipse rx="25" ry="20" fill="#fffdf6" stroke="#cfc4a8" stroke-width="2"/>' +
        line('M-13-6Q-6-12 4-12', '#ece4cf', 4),
    ),
  ],
  'lily-bulbs': woodenBowl(
    '#6b4a2a',
    ring(8, 28, shape('M-15 16Q-15-10 0-28Q15-10 15 16Q0 24-15 16Z', '#fffaf0', '#cdbd9a', 1.8)),
    ring(5, 13, shape('M-12 12Q-11-8 0-19Q11-8 12 12Q0 18-12 12Z', '#fff', '#cdbd9a', 1.8)),
    shape('M-8 8Q-7-8 0-14Q7-8 8 8Q0 12-8 8Z', '#fbf0d4', '#cdbd9a', 1.6),
  ),
  daylilies: woodenBowl(
    '#8a5a1c',
    scatter(
      34,
      { within: 33, apart: 8.5 },
      line('M-19 2Q0-8 17-2', '#a8681a', 6) +
        line('M-19 2Q0-8 17-2', '#eba834', 4) +
        line('M13-3L19-1', '#b87820', 5.4),
    ),
  ),
  'snow-fungus': woodenBowl(
    '#5a3a22',
    ring(
      11,
      36,
      shape('M-15 10Q-20-4-12-8Q-11-18-2-14Q8-20 11-9Q20-5 14 10Q0 18-15 10Z', '#fdf6dc', '#d3bd80', 1.8),
    ),
    ring(
      7,
      19,
      shape('M-13 9Q-16-4-9-7Q-7-15 1-11Q10-14 10-5Q17 1 11 9Q0 14-13 9Z', '#fffbe9', '#d3bd80', 1.8),
    ),
    shape('M-9 6Q-12-5-4-8Q4-12 8-4Q12 4 4 8Q-4 10-9 6Z', '#e9c878', '#c9a450', 1.6),
  ),
  'oyster-mushrooms': [
    place(
      '-26 -12 -24, 28 -8 26, 0 -26 0, -16 16 -12, 18 20 14',
      shape('M-5 6Q-3 24-2 34H8Q7 18 8 6Z', '#f3ead8', '#c4b594', 1.4) +
        shape('M-27 4Q-27-20-2-23Q25-22 27 2Q14 13 0 9Q-14 14-27 4Z', '#a8a09a', '#716962', 2) +
        line('M-18-4Q-12-14 2-15', '#d3cdc6', 4),
    ),
  ],
  'bamboo-fungus': [
    place(
      '-26 4 -8, 26 4 8',
      '<rect x="-7" y="-30" width="14" height="84" rx="6" fill="#fffdf4" stroke="#cfc2a0" stroke-width="1.8"/>' +
        shape('M-9-34L9-34Q24-6 25 22Q0 32-25 22Q-24-6-9-34Z', '#fdf2c9', '#cbb672', 2) +
        row(
          [-15, -5, 5, 15].map((x) => [x, 14, 0]),
          circle(3.4, '#cbb672'),
        ) +
        row(
          [-11, 0, 11].map((x) => [x, 1, 0]),
          circle(3.2, '#cbb672'),
        ) +
        row(
          [-7, 7].map((x) => [x, -12, 0]),
          circle(2.8, '#cbb672'),
        ) +
        shape('M-12-32Q-13-54 0-58Q13-54 12-32Q0-26-12-32Z', '#6f6a3a', '#47431f', 2),
    ),
  ],
  mint: [
    line('M0 60V-34', '#5f8f45', 4.4),
    place(
      '-4 36 -70, 4 36 70, -3 10 -60, 3 10 60, -2 -14 -44, 2 -14 44, 0 -24 0',
      shape(
        'M0 2Q-8 0-10-6L-14-9L-12-15L-14-20L-10-25L-9-31L-4-34L0-40L4-34L9-31L10-25L14-20L12-15L14-9L10-6Q8 0 0 2Z',
        '#4fae5f',
        '#2a7a3c',
        1.6,
      ) + line('M0 0V-32M0-10L-7-16M0-10L7-16M0-20L-6-25M0-20L6-25', '#a8e0a8', 1.5),
    ),
  ],
  perilla: [
    at(
      0,
      4,
      18,
      line('M0 58V20', '#7a3a6a', 5) +
        shape(
          'M0 26L-12 25L-17 17L-27 14L-28 4L-36-3L-32-12L-35-22L-27-28L-25-38L-15-40L-9-50L0-58L9-50L15-40L25-38L27-28L35-22L32-12L36-3L28 4L27 14L17 17L12 25Z',
          '#7a3470',
          '#4a1a45',
          2,
        ) +
        line('M0 24V-48M0 8L-22 0M0 8L22 0M0-8L-24-18M0-8L24-18M0-24L-16-34M0-24L16-34', '#c48abb', 2.2),
    ),
  ],
  ginseng: [
    line(
      'M0 16Q-14 36-26 62M2 18Q8 40 4 66M6 12Q24 30 34 56M-12 4Q-30 8-42 26M14 0Q34 4 46 20',
      '#b88a48',
      7,
    ),
    line(
      'M0 16Q-14 36-26 62M2 18Q8 40 4 66M6 12Q24 30 34 56M-12 4Q-30 8-42 26M14 0Q34 4 46 20',
      '#e8c88a',
      4.4,
    ),
    shape('M-9-44Q-20-30-18-8Q-18 16 0 24Q20 16 19-8Q20-30 9-44Q0-50-9-44Z', '#e8c88a', '#b88a48', 2),
    line('M-14-24Q0-18 14-24M-17-8Q0-2 17-8M-12 8Q0 13 13 8', '#b88a48', 2),
    line('M0-46Q-4-54 2-64', '#a87838', 7),
  ],
  apricots: [
    at(
      -22,
      -10,
      0,
      circle(33, '#f7a23a') +
        line('M4-32Q14-6 2 30', '#d87a1c', 2.6) +
        '<ellipse cx="-12" cy="8" rx="13" ry="15" fill="#f2703a" opacity=".45"/>' +
        line('M4-32V-41', '#7a4f2a', 4),
    ),
    at(
      28,
      20,
      0,
      circle(30, '#f0962c') +
        circle(26, '#ffc766') +
        '<ellipse rx="10" ry="14" fill="#a8642c" stroke="#7a4218" stroke-width="2"/>',
    ),
  ],
  kumquats: [
    place(
      '-28 -18 -20, 8 -26 20, 34 4 50, -12 18 -60, 20 36 10',
      '<ellipse rx="14" ry="19" fill="#f78f1c" stroke="#c2600c" stroke-width="1.8"/>' +
        line('M-6-8Q-5-13-1-14', '#ffd09a', 3.4) +
        circle(2.2, '#c2600c'),
      '<ellipse rx="14" ry="19" fill="#f78f1c" stroke="#c2600c" stroke-width="1.8"/>' +
        line('M-6-8Q-5-13-1-14', '#ffd09a', 3.4) +
        at(0, -18, 30, shape('M0 0Q-7-8 0-20Q7-8 0 0Z', '#4f9a38', '#2f6f25', 1.2)),
    ),
  ],
  waxberries: [
    place(
      '-24 -16 0, 24 -16 0, 0 24 0',
      circle(24, '#8a1236') +
        scatter(64, { within: 22.5, apart: 4.6 }, circle(2.7, '#d3305a'), circle(2.6, '#b01c48')),
    ),
    place('-24 -38 -20, 24 -38 20', shape('M0 0Q-7-10 0-24Q7-10 0 0Z', '#4f9a38', '#2f6f25', 1.2)),
  ],
  loquats: [
    line('M0-58Q2-40-22-34M0-50Q8-40 24-34M0-56V-4', '#7a5a35', 5),
    place(
      '-26 -10 -8, 26 -10 8, 0 26 0',
      shape('M0-26Q22-18 21 6Q18 26 0 27T-21 6Q-22-18 0-26Z', '#f5b03c', '#bf7d16', 2) +
        ring(5, 3, shape('M-2.6 2L0-6L2.6 2Z', '#6b4420')) +
        line('M-12-6Q-11-14-5-17', '#ffe2a0', 4),
    ),
  ],
  guava: [
    at(
      -20,
      -10,
      -10,
      shape('M0-38Q34-34 35 4Q30 38 0 39T-35 4Q-34-34 0-38Z', '#a8cf5a', '#6f9a30', 2) +
        line('M-20-10Q-17-22-6-26', '#dcf0a8', 5) +
        ring(5, 4, shape('M-3 2L0-8L3 2Z', '#5f7a2a')),
    ),
    at(
      28,
      20,
      0,
      circle(32, '#a8cf5a') +
        circle(28, '#f9dfd8') +
        circle(21, '#f2788a') +
        scatter(26, { within: 17, apart: 5 }, circle(2, '#fff0c4')),
    ),
  ],
  'sugar-cane': [
    place(
      '-24 0 14, 0 0 14, 24 0 14',
      '<rect x="-10" y="-60" width="20" height="120" rx="4" fill="#6a2f52" stroke="#3f1830" stroke-width="2"/>' +
        line('M-5-56V56', '#a86a8c', 3) +
        line('M-11-28H11M-11 4H11M-11 36H11', '#e8d3a8', 4.4) +
        '<ellipse cy="-59" rx="10" ry="5" fill="#fbf3cf" stroke="#3f1830" stroke-width="1.6"/>',
    ),
  ],
  mulberries: [
    place(
      '-26 -8 -20, 8 -18 10, 30 18 34, -6 30 -30',
      line('M0-24V-38', '#6f9a3c', 4) +
        scatter(46, { within: 13, apart: 4.4 }, circle(4.6, '#3f1440'), circle(4.4, '#5a1f5a')) +
        place('0 -20 0, -6 -17 0, 6 -17 0, 0 20 0, -5 17 0, 5 17 0', circle(5, '#4a1848')) +
        scatter(12, { within: 12, apart: 7 }, circle(1.3, '#b98ac0')),
    ),
  ],
  'passion-fruit': [
    at(
      -22,
      -10,
      0,
      circle(34, '#5f2348') + line('M-20-10Q-17-21-7-25', '#a8688f', 5) + line('M0-33V-42', '#7a5a35', 4),
    ),
    at(
      26,
      18,
      0,
      circle(34, '#5f2348') +
        circle(30, '#fbeadf') +
        circle(24, '#f2a51c') +
        scatter(
          20,
          { within: 18, apart: 7 },
          '<ellipse rx="4.4" ry="2.8" fill="#1f1a1c" stroke="#ffd25a" stroke-width="1.4"/>',
        ),
    ),
  ],
  jackfruit: [
    at(
      -10,
      -6,
      -34,
      '<ellipse rx="58" ry="38" fill="#a3a33a" stroke="#666a1c" stroke-width="2.4"/>' +
        scatter(120, { within: 36, apart: 6 }, circle(2.4, '#7c8028')) +
        place(
          '-46 0 0, -44 -8 0, -44 8 0, 46 0 0, 44 -8 0, 44 8 0, 40 14 0, -40 14 0',
          circle(2.4, '#7c8028'),
        ) +
        line('M-58 0H-70', '#7a5a35', 8),
    ),
    place(
      '20 38 -20, 48 30 20',
      shape('M-15-10Q0-20 15-10Q18 8 0 18Q-18 8-15-10Z', '#fbc62f', '#c98f0c', 2) +
        '<ellipse cy="-2" rx="6" ry="8" fill="#e8a51c"/>',
    ),
  ],
  'pine-nuts': woodenBowl(
    '#8a6030',
    heap(95, 8.2, shape('M-8 0Q-2-5 5-4Q9-2 8 1Q6 5 0 4Q-5 3-8 0Z', '#fbe9bd', '#c4a05a', 1)),
  ),
  hazelnuts: woodenBowl(
    '#5f3a1a',
    scatter(
      14,
      { within: 36, apart: 19 },
      shape('M-10-4Q-6-12 0-13Q6-12 10-4Q10 8 0 12Q-10 8-10-4Z', '#b5702f', '#6f3f14', 1.4) +
        shape('M-10-4Q-6-12 0-13Q6-12 10-4Q0 0-10-4Z', '#e3c08a') +
        line('M-5 2Q-4 6-1 8', '#e0a060', 2),
    ),
  ),
  'ginkgo-nuts': woodenBowl(
    '#7f8a35',
    scatter(
      18,
      { within: 37, apart: 16.5 },
      shape('M0-12Q9-5 8 3Q6 11 0 12Q-6 11-8 3Q-9-5 0-12Z', '#e0de72', '#a3a332', 1.4) +
        line('M0-10V10', '#f6f5b8', 1.8),
      shape('M0-13Q10-5 9 3Q7 12 0 13Q-7 12-9 3Q-10-5 0-13Z', '#fbf6e6', '#c4b794', 1.4) +
        line('M0-11V11', '#d8ccaa', 1.6),
    ),
  ),
  sorghum: woodenBowl(
    '#5a2412',
    heap(
      210,
      5.4,
      circle(3.5, '#6f2c14') + circle(2.7, '#c2683a'),
      circle(3.5, '#6f2c14') + circle(2.7, '#a84a26'),
    ),
  ),
  'coix-seeds': woodenBowl(
    '#b5a684',
    heap(
      105,
      7.8,
      '<ellipse rx="5.8" ry="4.8" fill="#fffcf2" stroke="#c4b794" stroke-width="1"/>' +
        line('M-4 0H4', '#9a7a4a', 1.7),
    ),
  ),
  'dried-tangerine-peel': woodenBowl(
    '#5a2c12',
    scatter(
      9,
      { within: 33, apart: 20 },
      shape('M-19 6Q-16-14 2-16Q20-12 17 8Q10 2 2 0Q-8 2-19 6Z', '#a8501c', '#6b2c0c', 1.8) +
        line('M-12-2Q-6-10 4-11', '#dd8a45', 3),
      shape('M-17 8Q-18-10 0-15Q18-12 17 6Q4 14-17 8Z', '#e8c48c', '#a8703a', 1.8),
    ),
  ),
  'lions-mane': [
    shape('M-12 34H12L9 56H-9Z', '#e8d8b4', '#b89f6a', 2),
    circle(42, '#dcc591'),
    ring(26, 34, line('M0-7Q3 0 0 9', '#fff6de', 5.4)),
    ring(20, 23, line('M0-7Q3 0 0 9', '#fbeecb', 5.4)),
    ring(12, 11, line('M0-7Q3 0 0 9', '#fff9e8', 5.4)),
    circle(6, '#fff9e8'),
  ],
  'straw-mushrooms': [
    place(
      '-26 -14 -10, 20 -22 14',
      shape('M0-28Q22-16 20 8Q14 24 0 24T-20 8Q-22-16 0-28Z', '#7a6a5f', '#4a3d35', 2) +
        shape('M-18 12Q-10 4 0 10Q10 4 18 12Q12 24 0 24T-18 12Z', '#e3d6c4') +
        line('M-10-8Q-8-16-2-19', '#b3a498', 4),
    ),
    at(
      8,
      24,
      8,
      shape('M0-28Q24-16 22 8Q16 26 0 26T-22 8Q-24-16 0-28Z', '#7a6a5f', '#4a3d35', 2) +
        shape('M0-22Q18-12 17 8Q12 21 0 21T-17 8Q-18-12 0-22Z', '#fdf8ec') +
        shape('M-13-2Q-10-16 0-17Q10-16 13-2Q5 3 5 18H-5Q-5 3-13-2Z', '#d3c0a6', '#a88f72', 1.4),
    ),
  ],
  matsutake: [
    place(
      '-22 2 -14, 22 4 14',
      shape('M-11-18Q-15 20-9 48Q0 54 9 48Q15 20 11-18Z', '#f2e0be', '#a8824a', 2) +
        line('M-9 4l7 4M2 12l7-4M-8 24l7 4M1 34l7-3', '#b58a50', 2.6) +
        shape('M-25-12Q-26-42 0-46Q26-42 25-12Q12-4 0-7Q-12-4-25-12Z', '#a8703a', '#6b421c', 2) +
        line('M-14-22l8-5M2-34l9 3M4-18l10-2M-10-36l6-2', '#dcb07a', 3),
    ),
  ],
  'water-bamboo': [
    place(
      '-20 2 -14, 18 4 12',
      line('M-2-20L-12-58M2-20L12-60M0-22V-64', '#6fa848', 7) +
        shape('M-9-28Q-16 6-11 44Q0 56 11 44Q16 6 9-28Q0-36-9-28Z', '#fbfae6', '#b0bd80', 2) +
        shape('M-9-28Q-14-4-13 16Q-4 2 0-34Z', '#a3cf6a', '#78a848', 1.4) +
        line('M-8 32Q0 37 8 32M-9 20Q0 25 9 20', '#d3dba8', 2),
    ),
  ],
  lemongrass: [
    row(
      [-20, -7, 7, 20].map((x, index) => [x, (index % 2) * 6, x * 0.7]),
      line('M0 30L-4-56M0 30L5-58', '#a3b85a', 5.4) +
        line('M0 54V0', '#8fa050', 12) +
        line('M0 54V0', '#eef0c8', 9) +
        line('M0 56V40', '#e8b8c4', 8) +
        line('M-2 36V4', '#c9d08f', 1.8),
    ),
    line('M-26 16H26', '#c8452e', 4.6),
  ],
  'mustard-tuber': [
    place(
      '-22 -10 -14, 24 14 16',
      shape(
        'M-8-34Q2-42 10-32Q22-34 22-20Q34-12 27 0Q34 14 21 20Q18 34 4 29Q-8 36-16 26Q-30 24-26 10Q-36-2-25-12Q-26-28-8-34Z',
        '#a8b850',
        '#66752a',
        2,
      ) +
        line('M-12-18Q-4-26 4-18M6-6Q14-12 19-4M-16 6Q-8-2 0 6M4 16Q10 10 16 14', '#dfe69a', 4) +
        scatter(14, { within: 22, apart: 9 }, circle(2, '#c8321f')),
    ),
  ],
} satisfies Record<string, Svg[]>
