import { nest, wholeFish } from './foods'
import { woodenBowl } from './ingredients'
import { at, circle, line, place, row, scaled, scatter, shape, type Svg } from './kit'

// Meat as it lies at the butcher's, and what comes out of the water.

const clam = (shell: string, edge: string): Svg =>
  shape('M-24 6Q-24-20 0-22Q24-20 24 6Q14 17 0 17Q-14 17-24 6Z', shell, edge, 2) +
  line('M-18 4Q-14-12 0-14Q14-12 18 4M-11 7Q-8-4 0-5Q8-4 11 7', edge, 1.8)

const snail = (shell: string, dark: string, light: string): Svg =>
  shape('M-20 16Q-26-6-8-14Q4-34 14-14Q28-4 20 14Q8 24-20 16Z', shell, dark, 2) +
  line('M-18 8Q0 0 20 4M-12-6Q2-12 17-8M-3-17Q4-20 11-16', dark, 2.4) +
  '<ellipse cx="-8" cy="13" rx="11" ry="6.5" fill="#2a1a12"/>' +
  line('M4-8Q10-9 13-6', light, 3)

export const MEATS = {
  pork: [
    shape('M-56-10Q-52-42-14-42Q34-46 54-20Q62 8 40 30Q8 46-26 38Q-58 28-56-10Z', '#fdf1e4', '#d3a890', 2),
    shape('M-46-8Q-42-32-12-32Q28-36 44-16Q50 4 32 20Q6 34-22 28Q-48 20-46-8Z', '#f08f86', '#d8746c', 2),
    line('M-32-10Q-8-26 20-20M-30 6Q0-8 34-4M-16 20Q6 10 24 10', '#fbd3ca', 4),
    '<ellipse cx="-44" cy="20" rx="11" ry="9" fill="#fffaf0" stroke="#c9b08a" stroke-width="2.4"/>',
  ],
  'pig-trotter': [
    at(
      0,
      0,
      38,
      shape('M-22-56H22Q26-20 18 10L22 34H-22L-18 10Q-26-20-22-56Z', '#f9c9b4', '#cf8f78', 2.2) +
        '<ellipse cy="-56" rx="22" ry="9" fill="#e8746a" stroke="#cf8f78" stroke-width="2"/><circle cy="-56" r="5.5" fill="#fff6e6"/>' +
        shape('M-22 32H-2L-4 58Q-18 62-22 50ZM22 32H2L4 58Q18 62 22 50Z', '#8a6a5a', '#5a4034', 2) +
        line('M-12-6Q0 0 12-6M-11 10Q0 15 11 10', '#dfa08a', 2.6),
    ),
  ],
  'pork-liver': [
    shape(
      'M-58 10Q-60-22-30-34Q-6-44 10-26Q30-42 50-26Q66-4 46 20Q26 36 6 26Q-10 42-34 36Q-54 30-58 10Z',
      '#7a2420',
      '#4a100e',
      2.4,
    ),
    line('M10-26Q2-4 6 26', '#4a100e', 3),
    line('M-44-6Q-36-22-20-24M24-18Q34-26 42-18', '#b8605a', 5),
  ],
  'lamb-chops': [
    place(
      '-24 2 -14, 26 2 14',
      line('M4-4Q0-36 8-60', '#cdb88f', 11) +
        line('M4-4Q0-36 8-60', '#fdf6e4', 8) +
        shape('M-22 16Q-26-10-2-16Q24-18 25 12Q24 44 0 46Q-20 44-22 16Z', '#fdeede', '#cf9a86', 2) +
        shape('M-14 16Q-17-3 0-8Q17-8 18 12Q17 34 1 36Q-13 34-14 16Z', '#c23f3c') +
        line('M-6 12Q2 2 11 6M-4 24Q4 16 12 18', '#f2a39a', 3),
    ),
  ],
  'raw-chicken-feet': [
    place(
      '-24 -4 -14, 26 0 16',
      line('M0-52V4M0 2L-20 38M0 2L0 46M0 2L20 38M0 0L-16-12', '#c99a4a', 12) +
        line('M0-52V4M0 2L-20 38M0 2L0 46M0 2L20 38M0 0L-16-12', '#fbdc96', 8.6) +
        line('M-20 38l-4 9M0 46v10M20 38l4 9M-16-12l-7-3', '#8a6a3a', 5) +
        line('M-4-40H4M-4-28H4M-4-16H4', '#dfb56a', 2.2),
    ),
  ],
  sausages: [
    place(
      '-22 -4 34, 6 2 34, 34 8 34',
      line('M0-36Q-7 0 0 38', '#7a3418', 23) +
        line('M0-36Q-7 0 0 38', '#c96a3c', 19) +
        line('M-6-26Q-10 0-7 24', '#f2a878', 3.6) +
        line('M4-20l6 6M3-2l6 6M4 16l6 6', '#8a3f1c', 2.6) +
        line('M0-48V-54M0 50V56', '#7a3418', 4.6),
    ),
  ],
  'cured-pork': [
    line('M0-64V-44', '#c9a873', 4),
    shape('M-30-44Q0-52 30-44L34 50Q0 62-34 52Z', '#5f2414', '#3a120a', 2.4),
    shape('M-22-40Q-12-44-10-43L-10 54Q-20 54-26 51Z', '#e8b070'),
    shape('M2-45L11-45L13 55Q8 57 3 56Z', '#f0bd80'),
    shape('M22-44L28-43L31 49L25 52Z', '#d89a58'),
    line('M-4-34V40M18-34V40', '#9c4426', 4),
  ],
  'pork-floss': woodenBowl(
    '#a8703a',
    scatter(
      120,
      { within: 38, apart: 5.6 },
      line('M-11 2Q-3-7 3 0T11-2', '#a8682c', 3),
      line('M-10-2Q-2 6 4-1T11 2', '#e0a85c', 2.6),
      line('M-9 3Q0-5 9 1', '#f2cb8a', 2.2),
    ),
  ),
  'duck-blood': [
    place(
      '-26 -12 0, 24 -16 0, 0 22 0',
      shape('M-24-8L0-18L24-8L0 3Z', '#8f2a28', '#561210', 1.8) +
        shape('M-24-8L0 3V26L-24 14Z', '#6f1a18', '#561210', 1.8) +
        shape('M24-8L0 3V26L24 14Z', '#5a1210', '#3f0c0a', 1.8) +
        place('-6 -8 0, 6 -10 0, 2 -4 0', circle(1.5, '#b8605c')),
    ),
  ],
  carp: [
    at(
      0,
      0,
      -14,
      wholeFish('#e8a03a', '#a8641a', '#f9d08a') +
        line('M-60 8Q-70 14-70 22M-54 12Q-60 20-58 26', '#a8641a', 3),
    ),
  ],
  'yellow-croaker': [
    place(
      '0 -20 -8, 4 24 -8',
      scaled(
        0.86,
        wholeFish('#f7dc5a', '#c9a01f', '#fff6c4') + shape('M-60 6Q-30 22 20 16Q-20 26-46 18Z', '#f7a52c'),
      ),
    ),
  ],
  hairtail: [
    line('M-58-30Q-10-58 30-34T20 4T-40 20T20 50L58 44', '#7f8c96', 19),
    line('M-58-30Q-10-58 30-34T20 4T-40 20T20 50L58 44', '#d3dde4', 15),
    line('M-54-30Q-10-54 28-32T18 2T-38 18T20 46', '#fff', 3),
    shape('M-78-26Q-66-46-50-42L-48-20Q-62-16-78-26Z', '#b9c6cf', '#7f8c96', 2),
    at(-62, -33, 0, circle(4.4, '#fff') + circle(2.6, '#222')),
  ],
  eel: [
    line('M-50-20Q-22-50 0-14T52 22', '#23261f', 25),
    shape('M44 10Q62 22 76 46Q52 44 38 33Z', '#5a604a', '#23261f', 2),
    line('M-50-20Q-22-50 0-14T52 22', '#5a604a', 21),
    line('M-46-12Q-22-38-6-8T46 28', '#d3cda0', 4.6),
    line('M-40-38Q-16-50 4-24T50 10', '#8f9678', 2.6),
    place('-55 -24 0', circle(4, '#fff') + circle(2.4, '#111')),
    line('M-61-13Q-55-11-50-14', '#23261f', 2.4),
  ],
  'live-crab': [
    ...[-1, 1].map(
      (side) =>
        `<g transform="scale(${side} 1)">` +
        line('M26 4L54-6L62 10M26 12L56 12L62 28M24 20L50 30L54 46', '#3a4a3c', 7) +
        line('M22-10L44-26', '#3a4a3c', 10) +
        shape(
          'M36-24Q30-48 48-56Q44-44 52-40Q58-48 58-56Q70-40 56-24Q46-16 36-24Z',
          '#5f7a62',
          '#2f3f32',
          2,
        ) +
        '<ellipse cx="45" cy="-26" rx="12" ry="9" fill="#3f2c1c"/>' +
        '</g>',
    ),
    shape('M-32-14Q-24-28 0-28Q24-28 32-14Q40 8 24 26Q0 36-24 26Q-40 8-32-14Z', '#5f7a62', '#2f3f32', 2.4),
    line('M-14-4Q0 4 14-4M-10 10Q0 16 10 10', '#3f5644', 3),
    place('-9 -28 0, 9 -28 0', circle(4, '#1f1f1c')),
  ],
  clams: [place('-26 -18 -14, 26 -20 16, 0 20 0', clam('#e3d3b0', '#9c7f50'), clam('#c9b9a3', '#7a6650'))],
  'dried-scallops': woodenBowl(
    '#8a5a24',
    scatter(
      11,
      { within: 33, apart: 21 },
      circle(12.5, '#a8702c') +
        circle(11, '#eab85f') +
        line('M-7-5L6 6M-2-9L9 2M-9 1L2 10', '#c48d3a', 1.8) +
        line('M-6-7Q-2-9 2-9', '#fff0c0', 2.4),
    ),
  ),
  'sea-cucumbers': [
    place(
      '0 -22 -10, 4 22 -10',
      place(
        '-44 -16 -20, -28 -19 -10, -10 -20 0, 8 -20 0, 26 -19 10, 42 -16 20, -42 14 200, -24 17 190, -6 18 180, 12 18 180, 30 17 170, 44 13 160, -57 0 -90, 57 0 90',
        shape('M-5 5L0-8L5 5Z', '#2a2522'),
      ) +
        '<rect x="-56" y="-17" width="112" height="33" rx="16" fill="#4a423c" stroke="#2a2522" stroke-width="2"/>' +
        place(
          '-36 -4 0, -18 -7 0, 0 -4 0, 18 -7 0, 36 -4 0, -27 6 0, -8 6 0, 10 6 0, 28 6 0',
          shape('M-4 4L0-6L4 4Z', '#857a70'),
        ),
    ),
  ],
  'river-snails': [
    place('-26 -18 -10, 26 -16 20, -4 24 4', scaled(1.05, snail('#7a6a3a', '#3f3418', '#c9b878'))),
  ],
  kelp: [
    place(
      '-28 0 -10, 0 -4 0, 28 0 10',
      shape(
        'M-10-56Q6-44-4-28Q-16-12-6 4Q8 20-4 36Q-10 48-4 58H12Q6 46 13 34Q22 18 10 2Q2-12 13-28Q22-44 8-58Z',
        '#3f5a2c',
        '#22361a',
        2,
      ) + line('M0-52Q12-40 4-26Q-6-10 3 4Q14 20 4 36V54', '#7a9a52', 2.4),
    ),
  ],
  nori: [
    circle(54, '#1c1624'),
    circle(50, '#2f2438'),
    scatter(
      60,
      { within: 45, apart: 8 },
      line('M-8 0Q0-6 8 0', '#4f3f5c', 2.4),
      line('M-6 0Q0 5 6 0', '#1c1624', 2.4),
    ),
    line('M-36-18Q-24-36-4-40', '#7a688a', 4),
    shape('M20 48Q30 34 48 24L44 38L34 48Z', '#f3eee3'),
  ],
  'dried-shrimps': woodenBowl(
    '#a8602c',
    scatter(
      42,
      { within: 38, apart: 10.5 },
      line('M-6 5Q-9-6 1-7Q9-6 7 3', '#b8501c', 6) +
        line('M-6 5Q-9-6 1-7Q9-6 7 3', '#f79a5a', 4) +
        circle(1.1, '#fff0d8'),
    ),
  ),
  'glass-noodles': [
    at(
      0,
      0,
      -30,
      row(
        Array.from({ length: 13 }, (_, index) => [0, (index - 6) * 4.6, (index - 6) * 1.6]),
        line('M-60 0H60', '#8fa3aa', 4.6) + line('M-60-.4H60', '#e6f0f2', 3),
      ) +
        '<rect x="-8" y="-33" width="16" height="66" rx="4" fill="#d8453a" stroke="#a32a20" stroke-width="1.6"/>',
    ),
  ],
  'rice-noodles': woodenBowl('#8a6a3a', nest(45, '#fffdf6', '#b09a68', 5.4)),
  tuna: [
    shape('M-56-12L-34-34H56L36-12Z', '#c8383e', '#7a1218', 2),
    shape('M-56-12H36V30H-56Z', '#a81f2a', '#7a1218', 2),
    shape('M36-12L56-34V8L36 30Z', '#8a141e', '#7a1218', 2),
    line('M-44-2Q-30 8-40 24M-24-4Q-8 8-20 26M-4-4Q12 8 0 26M16-4Q30 8 20 24', '#d8686a', 2.6),
    line('M-30-28L-46-16M-8-29L-24-16M14-29L-2-16M36-29L20-16', '#e88a88', 2.6),
  ],
  caviar: [
    circle(56, '#c9a23a'),
    circle(51, '#f2d272'),
    circle(47, '#15161a'),
    scatter(150, { within: 43, apart: 6 }, circle(3.9, '#34363f') + circle(1.1, '#c3cad6')),
    at(
      26,
      -26,
      -40,
      line('M0 0V-44', '#fffaf0', 7) +
        '<ellipse rx="14" ry="18" fill="#fffaf0" stroke="#cfc4a8" stroke-width="2"/>',
    ) + at(26, -24, 0, scatter(12, { within: 8, apart: 5 }, circle(3.4, '#34363f') + circle(1, '#c3cad6'))),
  ],
  cuttlefish: [
    at(
      0,
      0,
      24,
      row(
        [-15, -9, -3, 3, 9, 15].map((x) => [x, 22, -x]),
        line('M0 0Q4 16-2 32', '#a88a7a', 7) + line('M0 0Q4 16-2 32', '#eadccf', 4.6),
      ) +
        shape('M0-60Q36-44 34-4Q32 16 0 18Q-32 16-34-4Q-36-44 0-60Z', '#f7ece4', '#b39a8a', 2.2) +
        shape('M0-52Q24-38 23-6Q20 8 0 10Q-20 8-23-6Q-24-38 0-52Z', '#a87f6c') +
        line('M-14-32Q0-26 14-32M-19-18Q0-10 19-18M-18-3Q0 4 18-3', '#f0dccd', 3) +
        shape('M-15 12H15V28Q0 36-15 28Z', '#eadccf', '#b39a8a', 2) +
        place('-9 23 0, 9 23 0', circle(3.6, '#222')),
    ),
  ],
  'beef-brisket': [
    place(
      '-28 -14 -6, 24 -20 8, -2 24 -2, 44 22 10',
      '<rect x="-23" y="-19" width="46" height="40" rx="7" fill="#7a1a18"/>' +
        '<rect x="-23" y="-22" width="46" height="38" rx="7" fill="#c2332f" stroke="#7a1a18" stroke-width="1.6"/>' +
        line('M-20-8Q-6-14 4-7T20-9M-20 5Q-4-1 8 6T20 4', '#fdeadb', 5),
    ),
  ],
  tripe: [
    place(
      '-24 4 -12, 24 -4 10',
      shape('M-24-48Q0-58 24-46Q32-4 22 44Q10 38 0 48Q-12 38-22 46Q-32-2-24-48Z', '#5a5650', '#2f2c29', 2) +
        place(
          '-14 -36 0, 0 -40 0, 14 -36 0, -16 -22 0, 0 -25 0, 16 -22 0, -17 -8 0, 0 -10 0, 17 -8 0, -16 6 0, 0 5 0, 16 6 0, -15 20 0, 0 20 0, 15 20 0, -13 33 0, 0 34 0, 12 33 0',
          circle(4.6, '#8f897f') + circle(2, '#c4beb2'),
        ),
    ),
  ],
  cod: [
    shape(
      'M-8-44Q36-44 50-4Q56 32 26 40Q4 36-6 14Q-16 36-38 38Q-60 24-48-10Q-36-42-8-44Z',
      '#6f7a72',
      '#49524b',
      2,
    ),
    shape('M-8-38Q32-38 44-3Q50 28 26 34Q8 30-3 4Q-16 30-36 32Q-52 20-42-9Q-32-36-8-38Z', '#fdf8ee'),
    line('M-30-12Q-18-26-2-26M-32 4Q-24-8-14-12M10-26Q28-20 34-2M12-10Q26-4 32 14', '#e0d3bb', 3.4),
    at(-2, -14, 0, circle(7, '#f2e4cc') + circle(3, '#c9b08a')),
  ],
  'sea-bass': [
    at(
      0,
      0,
      -10,
      wholeFish('#c3cdc9', '#5f6f6a', '#eef3f0') +
        place(
          '-28 -14 0, -12 -12 0, 4 -14 0, 20 -11 0, -20 -5 0, -4 -4 0, 12 -5 0, 28 -4 0',
          circle(2.6, '#2f3a38'),
        ),
    ),
  ],
  'grass-carp': [
    at(
      0,
      0,
      -10,
      wholeFish('#8f9a52', '#4f5a26', '#b8c27a') +
        shape('M-60 6Q-30 22 30 14Q-10 27-40 21Z', '#f0ebc4') +
        scatter(26, { x: 6, y: -4, within: 17, apart: 6 }, line('M-3-3Q2 0-3 3', '#4f5a26', 1.6)),
    ),
  ],
  'mantis-shrimp': [
    at(
      0,
      0,
      -30,
      row(
        [-30, -18, -6, 6, 18, 30].map((x) => [x, 0, 0]),
        line('M0-14L-3-25M0 14L-3 25', '#a87f5a', 3.4) +
          '<rect x="-7" y="-17" width="13" height="34" rx="5" fill="#d9c3a0" stroke="#8a6a48" stroke-width="1.8"/>' +
          line('M-2-11V11', '#f5e8cf', 2),
      ) +
        shape('M36-18Q56-22 62-10L56 0L62 10Q56 22 36 18Z', '#c98a8a', '#7a4a4a', 2) +
        place('48 -9 0, 48 9 0', circle(4, '#5a2a4a')) +
        shape('M-36-15Q-56-13-60 0Q-56 13-36 15Z', '#d9c3a0', '#8a6a48', 2) +
        line('M-48-12Q-66-26-52-34M-48 12Q-66 26-52 34', '#a87f5a', 6) +
        place('-63 -5 0, -63 5 0', circle(3.8, '#2f5a4a')),
    ),
  ],
  'soft-shelled-turtle': [
    place(
      '-32 -30 -50, 32 -30 50, -32 32 -130, 32 32 130',
      shape('M-9 10Q-11-10 0-16Q11-10 9 10Z', '#8a8a52', '#55562c', 2),
    ),
    line('M0-38V-52', '#55562c', 17),
    line('M0-38V-52', '#8a8a52', 13),
    shape('M-8-50Q-8-62-2-64V-70H2V-64Q8-62 8-50Z', '#8a8a52', '#55562c', 1.8),
    place('-4 -59 0, 4 -59 0', circle(1.9, '#1f1f12')),
    shape('M0-42Q42-40 42 4Q38 48 0 50Q-38 48-42 4Q-42-40 0-42Z', '#a3a062', '#55562c', 2.2),
    shape('M0-30Q28-28 28 4Q25 34 0 35Q-25 34-28 4Q-28-28 0-30Z', '#6f7040'),
    line('M0-24V28M-12-18Q-8 4-12 24M12-18Q8 4 12 24', '#8f905a', 2.6),
  ],
  'ham-sausages': [
    place(
      '-18 0 34, 16 4 34',
      shape('M-11-46H11V46H-11Z', '#d8322a', '#8f1812', 2) +
        shape(
          'M-11-46Q-6-44 0-52Q6-44 11-46L4-58H-4ZM-11 46Q-6 44 0 52Q6 44 11 46L4 58H-4Z',
          '#e8584c',
          '#8f1812',
          1.6,
        ) +
        line('M-4-56H4M-4 56H4', '#c3c9cf', 4.4) +
        '<rect x="-11" y="-20" width="22" height="32" fill="#f7d04a"/>' +
        line('M0-14V6M-5-9H5M-5 1H5', '#c8262a', 2.6) +
        line('M-6-40V-26', '#ffa89e', 3),
    ),
  ],
} satisfies Record<string, Svg[]>
