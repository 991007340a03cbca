import * as food from '../foods'
import { at, circle, line, place, ring, row, scaled, scatter, shape, type Svg } from '../kit'
import { SHADOW, bowl, clayPot, glassBowl, ironPan, plate, saucer, steamer, stoneBowl } from '../vessels'

/** Chicken, duck and goose. */
export const POULTRY = {
  'peking-duck': [
    plate(),
    row(
      Array.from({ length: 9 }, (_, index) => {
        const angle = -1.28 + index * 0.32
        return [31 * Math.sin(angle), 14 - 31 * Math.cos(angle), (angle * 180) / Math.PI]
      }),
      '<path d="M-7-15q7-5 14 0l1 28q-8 5-16 0Z" fill="#f6dcb8" stroke="#b9824f"/>' +
        '<path d="M-7-15q7-5 14 0l.6 17q-7 4-15 0Z" fill="#a6420f"/>' +
        line('M-3-12v9', '#eda05e', 2.4),
    ),
    at(-17, 27, 0, saucer('#3b1a10', 12)),
    row(
      [0, 1, 2, 3].map((index) => [17, 20 + index * 5, 4]),
      food.shred('#8dc05a', 26, 4, 0),
      food.shred('#d9ecb5', 26, 4, 0),
    ),
  ],
  'kung-pao-chicken': [
    plate('#e2b58a'),
    scatter(16, { within: 37, apart: 16 }, food.cube('#d98f42', '#9a5a1f', 7.5)),
    scatter(11, { within: 39, apart: 16 }, food.peanut),
    scatter(8, { within: 35, apart: 21 }, food.driedChilli),
    scatter(7, { within: 38, apart: 20 }, food.scallion),
  ],
  'white-cut-chicken': [
    plate('#a9c4d2'),
    row(
      [-32, -16, 0, 16, 32].map((x) => [x, -14 + x ** 2 / 130, x / 2]),
      food.chickenPiece,
    ),
    at(-20, 25, -12, food.drumstick),
    at(23, 27, 0, saucer('#a8c95a', 15)),
    scatter(8, { x: 23, y: 27, within: 9, apart: 5 }, food.crumb('#4f9a3d', 2.2), food.crumb('#f7edb5', 2.2)),
  ],
  'mouth-watering-chicken': [
    bowl('#cf2a0e'),
    place('-30 -12 -12, -15 -16 -6, 0 -17 0, 15 -16 6, 30 -12 12', food.chickenPiece),
    place('-22 18 -10, -7 21 -4, 8 21 4, 23 18 10', food.chickenPiece),
    scatter(
      34,
      { within: 36, apart: 8 },
      food.crumb('#c2230c', 4),
      food.crumb('#fff6dc', 2.2),
      food.crumb('#c2230c', 3),
    ),
    scatter(9, { within: 36, apart: 17 }, food.scallion, food.peanut),
  ],
  'chicken-in-chilies': [
    plate('#e9c8a0'),
    scatter(44, { within: 40, apart: 9 }, scaled(0.95, food.driedChilli)),
    scatter(11, { within: 34, apart: 20 }, scaled(0.75, food.nugget('#c9802f', '#7d4614'))),
    scatter(
      26,
      { within: 40, apart: 10 },
      food.driedChilli,
      food.crumb('#fff6dc', 2),
      food.crumb('#5c2c18', 2.4),
    ),
  ],
  'chicken-feet': [
    steamer(),
    circle(44, '#fdfcf9') + circle(41, '#7d3212'),
    place('-16 -2 -14, 17 2 14', scaled(1.12, chickenFoot('#d98a45', '#5f2408'))),
    scatter(14, { within: 34, apart: 13 }, food.crumb('#1c100c', 3), food.chilliRing()),
  ],
  'roast-goose': [
    plate('#f3efe7'),
    row(
      [-33, -20, -7, 6, 19].map((x) => [x, -8, x / 5]),
      gooseSlice(),
    ),
    at(37, -6, 10, gooseLeg()),
    at(2, 36, 0, saucer('#e6b83a', 14)),
  ],
  'salted-duck': [
    plate('#7fa0b5'),
    row(
      [-32, -19, -6, 7, 20, 33].map((x) => [x, -8 + x ** 2 / 160, x / 3]),
      paleDuck(),
    ),
    place('-20 30 -10, 4 33 0, 26 28 12', paleDuck(0.8)),
    scatter(5, { y: 12, within: 26, apart: 18 }, food.coriander),
  ],
  'chicken-baked-in-clay': [
    '<ellipse cx="1" cy="5" rx="62" ry="56" fill="#000" opacity=".14"/>',
    shape(
      'M-60-6L-52-34L-28-50L2-55L30-50L54-32L62-2L54 28L32 48L0 55L-32 50L-54 30Z',
      '#a8794a',
      '#6b4824',
      2.4,
    ),
    line('M-56-20L-40-14M-20-52L-16-40M40-42L32-32M58 10L44 8M20 52L18 42M-42 40L-34 30', '#6b4824', 2.4),
    shape('M-42-6L-34-30L-8-40L18-38L40-20L44 8L26 34L-4 40L-32 30Z', '#6f8a3c', '#44581c', 2),
    line('M-38-14L-20-10M-10-38L-6-26M30-28L22-18M42 6L28 4M8 38L6 28M-30 26L-20 18', '#a3bd6a', 2),
    scaled(0.86, food.wholeChicken('#d9923c', '#8a4f14', '#f3c27a')),
  ],
  'big-plate-chicken': [
    plate('#c8501c', '#a8432a'),
    [-22, -6, 10, 26]
      .map((y) =>
        at(
          0,
          y + 6,
          -8,
          line('M-40 0Q-20-9 0 0T40-2', '#c9a463', 13) + line('M-40 0Q-20-9 0 0T40-2', '#fbeac2', 10.6),
        ),
      )
      .join(''),
    scatter(
      15,
      { y: -4, within: 31, apart: 16 },
      food.nugget('#c9702c', '#7d3a10'),
      food.potato,
      food.pepperPiece('#4fa03a', '#2f7424'),
      food.nugget('#c9702c', '#7d3a10'),
      food.pepperPiece('#d8342a', '#9c1c15'),
    ),
    scatter(4, { within: 34, apart: 26 }, food.driedChilli),
  ],
  'salt-baked-chicken': [
    '<ellipse cx="1" cy="5" rx="62" ry="58" fill="#000" opacity=".14"/>',
    shape('M-60-20L-40-46L-8-54L30-50L56-26L62 8L46 40L10 56L-32 50L-58 24Z', '#fff', '#c9c4b8', 2),
    scatter(
      120,
      { within: 54, apart: 7 },
      food.crumb('#e3e0d8', 3),
      food.crumb('#f3f1ea', 3.6),
      food.crumb('#cfcbc0', 2),
    ),
    scaled(1.08, food.wholeChicken('#f6c02e', '#a8760c', '#ffeaa0')),
  ],
  'three-cup-chicken': [
    clayPot('#5a2410'),
    scatter(11, { within: 37, apart: 21 }, food.nugget('#a85a24', '#5a2408')),
    scatter(9, { within: 40, apart: 20 }, basil()),
    scatter(9, { within: 38, apart: 19 }, food.garlicClove, food.chilliRing()),
  ],
  'duck-necks': [
    plate('#efe0c4'),
    scatter(12, { within: 33, apart: 20 }, neckPiece()),
    scatter(30, { within: 40, apart: 9 }, food.crumb('#fff6dc', 1.9), food.crumb('#d8281a', 2.6)),
  ],
  'chicken-with-mushrooms': [
    ironPan('#6b3616'),
    at(0, 0, 30, scaled(0.95, food.noodles('#b09a80', '#7d6650', 7))),
    scatter(9, { within: 36, apart: 24 }, food.nugget('#c98a45', '#7d4a1c')),
    scatter(12, { within: 40, apart: 17 }, smallMushroom()),
    scatter(6, { within: 42, apart: 24 }, food.scallion),
  ],
  'cola-chicken-wings': [
    plate('#7d3a1a'),
    place('-26 -22 -25, 6 -28 10, -28 8 -50, 0 2 -15, -8 32 -20', food.wing('#b5561c', '#54190a')),
    scatter(14, { x: -8, within: 32, apart: 12 }, food.crumb('#fff3d0', 1.9)),
    at(
      32,
      24,
      0,
      circle(24, '#8db9cb') +
        circle(22.4, '#f4fafc') +
        circle(19, '#3a140c') +
        place('-6 -5 15, 7 3 -20', food.iceCube) +
        line('M4-8L26-38', '#e0361f', 5),
    ),
  ],
  'chicken-feet-with-pickled-peppers': [
    glassBowl('#d9dc8a'),
    place('-20 0 -14, 18 -2 16', scaled(1.3, chickenFoot('#fff3e2', '#b3906a'))),
    place(
      '-34 -30 20, 0 -36 -10, 36 -30 40, -2 12 80, -34 30 -30, 36 30 10, 4 38 0',
      pickledPepper('#a8b82a', '#6b7a10'),
      pickledPepper('#e0461f', '#9c2408'),
    ),
  ],
  'popcorn-chicken': [
    paperBag(),
    at(0, -14, 0, scatter(16, { within: 30, apart: 15 }, scaled(0.9, food.nugget('#e0962f', '#9c5a12')))),
    at(0, -14, 0, scatter(6, { within: 28, apart: 22 }, basil())),
    line('M14-26L40-74M-10-22L-26-74', '#e6c78c', 3.4),
  ],
  'fried-chicken': [basket(), place('-22 -16 -140, 20 -20 -45, -20 20 140, 22 18 40', friedDrumstick())],
  'braised-chicken-with-rice': [
    at(
      -12,
      -8,
      0,
      scaled(
        0.82,
        stoneBowl('#9c5a1e') +
          scatter(
            10,
            { within: 34, apart: 21 },
            food.nugget('#c98a35', '#7d4a14'),
            food.mushroom,
            food.pepperPiece('#5fae3f', '#357a28'),
          ),
      ),
    ),
    at(36, 32, 0, saucer('#fff', 27) + food.rice(23)),
  ],
  'chicken-curry': [
    bowl('#f0b01c'),
    scatter(14, { within: 38, apart: 19 }, food.nugget('#fbdc9a', '#c08a2c'), food.potato, food.carrot),
    line('M-40-14Q-20-30 0-20T36-24M-34 22Q-10 36 14 26T40 16', '#fffbe6', 4),
    scatter(5, { within: 36, apart: 24 }, food.coriander),
  ],
  'wenchang-chicken': [
    plate('#f3efe7'),
    ring(9, 28, scaled(0.92, food.chickenPiece)),
    saucer('#f0d66a', 13),
    place(
      '-40 26 0, 40 26 0, 0 -46 0',
      circle(7, '#3f8a2c') + circle(5.4, '#d9ec8a') + line('M-4 0H4M0-4V4', '#a3c94a', 1.2),
    ),
  ],
  'dezhou-chicken': [
    plate('#f3efe7'),
    scaled(1.18, food.wholeChicken('#b5561c', '#5f240a', '#f0a868')),
    place('-40 -24 0, 40 -26 20', food.starAnise),
  ],
  'drunken-chicken': [
    glassBowl('#eed388'),
    ring(6, 29, chickenRoll()),
    chickenRoll(),
    scatter(10, { within: 46, apart: 20 }, food.crumb('#e0361f', 3.8)),
  ],
  'bang-bang-chicken': [
    plate('#c8300f'),
    scatter(14, { within: 40, apart: 14 }, food.shred('#8fce5a', 26, 5, 2)),
    scatter(50, { within: 28, apart: 6 }, food.shred('#fbeed6', 26, 5, 4), food.shred('#e6cba4', 26, 5, 4)),
    '<path d="M-18-4Q-14-18 2-16Q20-16 20 0Q14 14-2 12Q-20 12-18-4Z" fill="#a8602c"/>',
    scatter(26, { within: 30, apart: 8 }, food.crumb('#fff6dc', 2), food.crumb('#d8281a', 3)),
  ],
  'tea-smoked-duck': [
    plate('#efe0c4'),
    place('-32 -8 -8, -19 -10 -4, -6 -11 0, 7 -10 4, 20 -8 8', smokedDuck()),
    place('36 -10 10', smokedDuck()),
    place(
      '-20 30 10, 16 31 -10',
      shape('M-17 6Q-17-12 0-13Q17-12 17 6Q0 12-17 6Z', '#fffaf0', '#c9b78f', 1.8) +
        line('M-15 3Q0 8 15 3', '#dccda8', 2.4),
    ),
    scatter(16, { within: 44, apart: 16 }, shape('M-6 0Q0-4 6 0Q0 4-6 0Z', '#3f4a1c')),
  ],
} satisfies Record<string, Svg[]>

function chickenFoot(color: string, dark: string): Svg {
  const toes = 'M0 24V2M0 2Q-6-4-15-14M0 2V-21M0 2Q6-4 15-14M0 6L-13 12'
  const knuckles = '-8 -6 0, 0 -9 0, 8 -6 0, 0 3 0'
  return (
    line('M-15-14l-4-6M0-21v-7M15-14l4-6M-13 12l-6 2', '#fff6dc', 3.4) +
    line(toes, dark, 10) +
    place(knuckles, circle(6.4, dark)) +
    line(toes, color, 7) +
    place(knuckles, circle(4.9, color)) +
    '<ellipse cy="25" rx="5" ry="3.4" fill="#fffaf0" stroke="' +
    dark +
    '" stroke-width="1.4"/>' +
    line('M-2 18V8M-10-9L-6-5M-1-16V-11', '#ffffff88', 2)
  )
}

function gooseSlice(): Svg {
  return (
    shape('M-7-22Q0-26 7-22L8 20Q0 24-8 20Z', '#f0cfa8', '#8a4a1c', 1.6) +
    shape('M-7-22Q0-26 7-22L7.4-4Q0-1-7.4-4Z', '#8c2f0c') +
    line('M-3-19V-9', '#e08a4a', 2.6) +
    line('M-2 3V15M3 4V14', '#d9a87c', 1.8)
  )
}

function gooseLeg(): Svg {
  return (
    line('M0 8V32', '#fffaf0', 6) +
    shape('M0-30Q15-22 14 0Q10 14 0 16Q-10 14-14 0Q-15-22 0-30Z', '#8c2f0c', '#571a05', 2) +
    line('M-6-16Q-9-6-6 4', '#e08a4a', 3.4)
  )
}

function paleDuck(scale = 1): Svg {
  return scaled(
    scale,
    shape('M-7-22Q0-26 7-22L8 20Q0 24-8 20Z', '#e9c6ae', '#a8846a', 1.6) +
      shape('M-7-22Q0-26 7-22L7.4-8Q0-5-7.4-8Z', '#fdf6e4', '#c9b08a', 1.2) +
      line('M-2 0V14M3 1V13', '#cf9f86', 1.8),
  )
}

function basil(): Svg {
  return (
    shape('M-13 0Q-8-10 3-8Q11-6 14 0Q10 7 2 8Q-8 9-13 0Z', '#3f8f2c', '#276318', 1.4) +
    line('M-10 0H11M-2 0L3-5M-2 0L3 5', '#a3d57f', 1.4)
  )
}

/** Through the bone, so that its white ring shows. */
function neckPiece(): Svg {
  return (
    shape('M-17-9Q-4-13 9-10V11Q-4 14-17 10Q-21 0-17-9Z', '#5a2212', '#2c0c05', 1.8) +
    line('M-13-5Q-4-8 4-6', '#a8603c', 2.4) +
    '<ellipse cx="9" rx="6.6" ry="10.6" fill="#8c4a2c" stroke="#2c0c05" stroke-width="1.6"/><ellipse cx="9" rx="3.4" ry="5" fill="#fff3dc"/><ellipse cx="9" rx="1.2" ry="2" fill="#8c4a2c"/>'
  )
}

function smallMushroom(): Svg {
  return (
    line('M0 2V11', '#c9a57c', 4) +
    shape('M-9 3Q-9-8 0-8Q9-8 9 3Q0 6-9 3Z', '#6b3c20', '#3f1f0c', 1.4) +
    line('M-4-3Q0-6 3-4', '#b5835c', 2)
  )
}

function pickledPepper(color: string, dark: string): Svg {
  return (
    shape('M-12 1Q-8-7 6-5Q13-2 12 2Q4 8-12 1Z', color, dark, 1.4) +
    line('M12 0L17-2', '#7d7a2a', 2.2) +
    line('M-5-2Q0-4 6-2', '#ffffff88', 1.8)
  )
}

function paperBag(): Svg {
  return (
    '<ellipse cx="3" cy="56" rx="42" ry="6" fill="#000" opacity=".14"/>' +
    shape('M-42-30Q0-46 42-30Q44-14 0-8Q-44-14-42-30Z', '#d8cdb8', '#b9ab90', 1.8) +
    shape('M-42-30L-32 54Q0 62 32 54L42-30Q30-12 0-10Q-30-12-42-30Z', '#fffaf0', '#b9ab90', 2) +
    line('M-26 0L-20 50M26 0L20 50M-9 4L-7 54M9 4L7 54', '#d8342a', 5)
  )
}

function basket(): Svg {
  return (
    SHADOW +
    circle(62, '#c8281e') +
    ring(20, 57, '<rect x="-4" y="-4" width="8" height="8" rx="1.6" fill="#fffaf0"/>') +
    circle(51, '#fffaf0')
  )
}

function friedDrumstick(): Svg {
  return (
    line('M8 0H28', '#c9b083', 9) +
    line('M8 0H28', '#fffaf0', 6) +
    place('28 -3 0, 28 3 0', circle(4.4, '#fffaf0')) +
    shape(
      'M-23 1Q-25-11-14-14Q-8-19-1-14Q10-14 13-6Q18 0 13 6Q8 14-2 13Q-8 18-15 13Q-24 11-23 1Z',
      '#dc8f2a',
      '#8f4f0c',
      2,
    ) +
    place('-14 -5 0, -4 -8 0, 4 -2 0, -9 5 0, 3 7 0', food.crumb('#f9c766', 3.6))
  )
}

function chickenRoll(): Svg {
  return (
    circle(14.6, '#b98e3c') +
    circle(13, '#f9dd8a') +
    circle(10.6, '#fffaf0') +
    line('M-5-1Q-4-6 1-5Q6-3 4 2Q0 6-5 3', '#e3d3b0', 2.4)
  )
}

function smokedDuck(): Svg {
  return (
    shape('M-7-22Q0-26 7-22L8 20Q0 24-8 20Z', '#c98a64', '#5a2814', 1.6) +
    shape('M-7-22Q0-26 7-22L7.6 2Q0 5-7.6 2Z', '#7d3a14') +
    line('M-3-18V-4', '#c9834a', 2.6)
  )
}
