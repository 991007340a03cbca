import { at, circle, line, ring, row, scaled, shape, type Svg } from '../kit'
import {
  beard,
  brush,
  face,
  figure,
  flower,
  goatee,
  hair,
  hand,
  head,
  INK,
  mirrored,
  robe,
  SKIN,
  womansFace,
} from './figure'

// People of the last centuries, Chinese and others.

const FAIR = '#fbdcc0'
const WHITE = '#f4f2ec'

const shoulders = (color: string): Svg =>
  shape('M-12 8Q-20 20-38 24Q-58 30-62 70H62Q58 30 38 24Q20 20 12 8Z', color)

/** A jacket over a shirt. */
const suit = (color: string, lapels: string, shirt = '#fff', tie?: string): Svg =>
  shoulders(color) +
  shape('M-12 9L0 52L12 9Z', shirt) +
  (tie ? shape('M-4 19H4L6 40L0 50L-6 40Z', tie) : '') +
  mirrored(shape('M12 8L23 19L17 31L0 58Z', lapels))

/** Buttoned up to the neck, with pockets. */
const tunic = (color: string, seams: string): Svg =>
  shoulders(color) +
  line('M0 20V70', seams, 2) +
  [30, 43, 56].map((y) => at(4, y, 0, circle(2.2, seams))).join('') +
  mirrored(shape('M0 19L-13 8L-18 18L-6 27Z', color, seams) + line('M20 44H38V60H20Z', seams, 2))

/** Of a sports team or a T-shirt. */
const shirt = (color: string, edge: string): Svg =>
  shoulders(color) + shape('M-13 8Q0 34 13 8Z', SKIN) + line('M-14 9Q0 36 14 9', edge, 4)

const shortHair = (color = INK): Svg =>
  shape('M-25-14Q-30-50-2-50Q31-50 25-14L21-16Q21-28 16-33Q-4-28-19-34Q-21-26-21-16Z', color)

/** A high forehead, and hair at the sides. */
const sideHair = (color: string): Svg => mirrored(shape('M25-8Q33-34 14-44Q21-30 20-12Z', color))

const glasses = (color = INK): Svg =>
  mirrored(
    `<circle cx="10" cy="-13" r="8" fill="#fff" fill-opacity=".4" stroke="${color}" stroke-width="2.4"/>`,
  ) +
  line('M-2-14H2', color, 2.4) +
  mirrored(line('M18-14L24-16', color, 2))

const thickMoustache = (color: string): Svg => shape('M-12 1Q-7-6 0-4Q7-6 12 1Q6 3 0 1Q-6 3-12 1Z', color)

/** Rolls of a wig, down to the shoulders where it is long. */
const wig = (color: string, curls: number, edge = '#c3bcae'): Svg =>
  mirrored(
    Array.from({ length: curls }, (_, index) =>
      at(
        28 + (index > 2 ? 3 : 0),
        -24 + index * 11,
        0,
        circle(8.5, color) + line('M-4 0Q0-5 4 0', edge, 1.8),
      ),
    ).join(''),
  )

export const MODERNS = {
  'Lu-Xun': figure(
    '#d9cdb8',
    robe('#4f5663', '#3b414d', '#fff'),
    head(),
    face(),
    shape(
      'M-25-14Q-28-36-23-42L-19-54L-13-47L-7-58L-1-49L5-58L10-48L17-55L21-43Q28-36 25-14L21-17Q21-32 14-35H-14Q-21-32-21-17Z',
      INK,
    ),
    thickMoustache(INK),
    at(46, 14, 12, brush()),
    at(45, 24, 0, hand()),
  ),
  'Eileen-Chang': figure(
    '#e6c3c8',
    shape('M-26 0Q-36-20-26-36Q-18-54 0-52Q18-54 26-36Q36-20 26 0Q18 8 0 6Q-18 8-26 0Z', INK),
    shoulders('#2f6f78'),
    shape('M-12 8Q-14 22 0 24Q14 22 12 8V2H-12Z', '#2f6f78', '#f0b92f', 2.4),
    line('M2 24Q16 30 26 44', '#f0b92f', 2.6),
    at(-28, 48, 0, scaled(1.5, flower('#f2b8cb'))),
    head(FAIR).replace('height="16"', 'height="6"'),
    womansFace,
    shape('M-25-12Q-30-50 4-50Q31-48 25-12Q20-28 8-38Q-8-26-25-12Z', INK),
    mirrored(at(24, -1, 0, circle(3, '#fff'))),
  ),
  'Sun-Yat-sen': figure(
    '#c3d6e6',
    tunic('#e9e4d6', '#a59c86'),
    head(),
    face(),
    shortHair(),
    thickMoustache(INK),
  ),
  'Bruce-Lee': figure(
    '#e8e4da',
    shoulders('#f7cf2f'),
    mirrored(line('M36 26Q48 34 50 70', INK, 6)),
    shape('M-12 8L0 34L12 8Z', '#f1bd8b'),
    line('M-13 9L0 36L13 9M0 36V70', INK, 3),
    head('#f1bd8b'),
    mirrored(line('M4-20L16-23', INK, 3)),
    face(),
    shape('M-27-4Q-34-52 0-52Q34-52 27-4L21-10Q23-26 18-30Q4-22-12-32Q-20-26-21-10Z', INK),
    line('M34-8L58-36', '#8a4a2b', 8),
    line('M58-36Q70-30 62-16', '#9aa5b0', 2.6),
    line('M62-16L56 16', '#8a4a2b', 8),
    at(38, -10, 0, hand('#f1bd8b')),
    line('M40 0L46 30', '#f7cf2f', 14),
  ),
  'Teresa-Teng': figure(
    '#cfdcf3',
    shape('M-26 4Q-40-14-30-36Q-20-56 0-54Q20-56 30-36Q40-14 26 4Z', INK),
    shoulders('#fff'),
    mirrored(at(36, 44, 0, flower('#f58bab')) + at(20, 58, 0, flower('#f7a13c'))),
    shape('M-13 8Q0 32 13 8Z', FAIR),
    head(FAIR),
    womansFace,
    shape('M-25-10Q-30-50 0-50Q30-50 25-10Q22-28 10-34Q-14-22-25-10Z', INK),
    at(20, 16, -32, microphone()),
    at(28, 32, 0, hand(FAIR)),
  ),
  'Yao-Ming': figure(
    '#f3dcc0',
    shirt('#d8261f', '#f7cf2f'),
    row(
      [
        [-7, 52, 0],
        [8, 52, 0],
      ],
      line('M-4-9L0-12V12', '#fff', 5),
    ),
    head(),
    face(),
    shape('M-24-18Q-27-50 0-50Q27-50 24-18Q21-32 14-36H-14Q-21-32-24-18Z', INK),
    at(46, -22, 0, basketball()),
    at(46, 0, 0, hand()),
    line('M47 10L52 44', SKIN, 13),
  ),
  'Li-Na': figure(
    '#bfe0c8',
    at(46, -12, 16, racket()),
    shirt('#d8261f', '#fff'),
    line('M-22-34Q-40-30-38 0', INK, 9),
    head('#f3c08f'),
    womansFace,
    hair(),
    shape('M-26-28Q0-46 26-28L34-24Q0-36-34-24Z', '#fff', '#a9b4bf'),
    at(42, 34, 0, hand('#f3c08f')),
    at(-46, 20, 0, circle(10, '#d3e84a') + line('M-8-5Q0 0-7 6M8-5Q0 0 7 6', '#fff', 2)),
  ),
  'Yuan-Longping': figure(
    '#cbe3ef',
    at(-46, 16, -8, rice()),
    at(48, 16, 8, rice()),
    shoulders('#f3f0e4'),
    mirrored(shape('M0 22L-12 8L-19 18L-9 30Z', '#fff', '#c3bcae')),
    head('#d99a6a'),
    face(),
    line('M-17-3Q-14 4-9 6M17-3Q14 4 9 6', '#b57a4e', 1.6),
    shape(
      'M-46-30Q-18-36-18-42Q-14-62 0-64Q14-62 18-42Q18-36 46-30Q20-22 0-28Q-20-22-46-30Z',
      '#e9c878',
      '#a98640',
    ),
    line('M-19-39Q0-46 19-39', '#a9562f', 4),
  ),
  'Tu-Youyou': figure(
    '#dcd6ee',
    suit('#fff', '#e6ebef', '#8fb9d0'),
    head(),
    womansFace,
    shape('M-27-4Q-34-52 0-52Q34-52 27-4Q22-14 22-26Q6-28-6-38Q-12-28-22-24Q-22-14-27-4Z', '#6d6a70'),
    glasses('#7a4a5a'),
    at(44, 22, 0, flaskOf('#7fc45f')),
    at(44, 40, 0, hand()),
    at(-46, 28, 0, fern()),
  ),
  'Yang-Liwei': figure(
    '#27305a',
    row(
      [
        [-64, -52, 0],
        [58, -58, 0],
        [-56, -10, 0],
        [66, -6, 0],
        [-40, -66, 0],
      ],
      circle(1.8, '#fff'),
    ),
    at(52, -34, 0, circle(13, '#4f9fe0') + shape('M-9-4Q-2-12 5-7Q2 0-4 2Z', '#6fbf62')),
    shoulders('#f2f5f8'),
    at(0, -15, 0, circle(43, '#f2f5f8') + circle(36, '#9fc9ea') + circle(34, '#cfe6f7')),
    head(),
    face(),
    shape('M-25-12Q-28-48 0-48Q28-48 25-12L19-30H-19Z', '#4f5a68', '#fff'),
    '<ellipse cy="27" rx="30" ry="7" fill="#aeb8c2"/>',
    at(-32, 50, 0, shape('M-11-7H11V7H-11Z', '#de2910') + at(-6, -2, 0, circle(2.4, '#ffde00'))),
  ),
  'Albert-Einstein': figure(
    '#cddccc',
    shape(
      'M-26 0L-42-2L-35-12L-48-20L-36-26L-44-42L-30-41L-30-58L-17-50L-8-65L0-53L10-65L17-50L31-57L30-41L45-40L36-26L48-18L35-12L42-1L26 0Z',
      WHITE,
      '#cfc9bd',
    ),
    suit('#7a6a58', '#655645', '#e9e4d6'),
    head(FAIR),
    face('#a39c96'),
    line('M-10-31H10M-7-36H7', '#dfb391', 1.6),
    thickMoustache('#b9b2a8'),
    shape('M-25-14Q-27-42-8-44Q-19-34-20-16ZM25-14Q27-42 8-44Q19-34 20-16Z', WHITE),
  ),
  'Marie-Curie': figure(
    '#b9c3cf',
    at(2, -50, 0, circle(13, '#a98a62')),
    shoulders('#2b2a33'),
    shape('M-10 6H10L12 18Q0 24-12 18Z', '#2b2a33', '#6b6878'),
    head(FAIR).replace('height="16"', 'height="6"'),
    womansFace,
    shape('M-26-10Q-36-50 0-51Q36-50 26-10Q24-28 12-33Q-2-38-14-30Q-24-26-26-10Z', '#a98a62'),
    at(44, 22, 0, circle(25, '#a8ffcf').replace('/>', ' opacity=".35"/>') + flaskOf('#5ff0a0')),
    at(44, 40, 0, hand(FAIR)),
  ),
  'Qi-Baishi': figure(
    '#e3d7c0',
    shape('M-74-66H-30V20H-74Z', '#fffdf4', '#b9a883'),
    at(-52, -26, 0, inkShrimp()),
    robe('#4a4f5a', '#343842', '#fff'),
    head(),
    face(WHITE),
    glasses(),
    shape('M-24-30Q-22-50 0-52Q22-50 24-30Q0-42-24-30Z', '#2f2b3a', '#67617c'),
    beard('#fbfaf5', 56),
    thickMoustache('#fbfaf5'),
    at(46, 14, 10, brush()),
    at(45, 24, 0, hand()),
  ),
  'I-M-Pei': figure(
    '#a9cbe6',
    at(46, 6, 0, glassPyramid()),
    suit('#343a4a', '#262b38', '#fff', '#8a2f3a'),
    head(),
    face('#a39c96'),
    sideHair('#cfcac2'),
    mirrored(
      '<circle cx="10.5" cy="-13" r="9.5" fill="#fff" fill-opacity=".4" stroke="#1d1a1c" stroke-width="3.4"/>',
    ),
    line('M-2-14H2', '#1d1a1c', 4),
  ),
  'Vincent-van-Gogh': figure(
    '#3f78b5',
    row(
      [
        [-52, -44, 0],
        [50, -52, 0],
        [56, -8, 0],
      ],
      circle(11, '#f7dd6a') + circle(5, '#fff6c4') + line('M-15 2A15 15 0 0 1 10-12', '#a9d0ea', 3),
    ),
    suit('#2f5f86', '#244a6a', '#e9e4d6'),
    head(FAIR),
    face('#c9642a'),
    shape('M-24-12Q-24 6-14 14Q0 26 14 14Q24 6 24-12Q20 0 10-1Q0-5-10-1Q-20 0-24-12Z', '#d9722f'),
    line('M-5 4H5', '#a8452f', 2.6),
    shape('M-25-12L-22-32H22L25-12Q20-24 18-30H-18Q-20-24-25-12Z', '#d9722f'),
    shape('M-42-28Q-20-36-19-42Q-14-58 0-58Q14-58 19-42Q20-36 42-28Q0-40-42-28Z', '#f0d27a', '#a98640'),
    at(-46, 28, 0, sunflower()),
  ),
  'Steve-Jobs': figure(
    '#e9ecef',
    shoulders('#1f2024'),
    head(FAIR),
    shape('M-12 8Q0 16 12 8V22Q0 28-12 22Z', '#2c2d33', '#45464f'),
    shape('M-23-8Q-22 6-12 12Q0 18 12 12Q22 6 23-8Q18 2 9-2Q0-5-9-2Q-18 2-23-8Z', '#a7a39f'),
    face('#77726e'),
    shape('M-25-14Q-28-44-8-48Q20-52 25-14L21-20Q18-36 8-40Q-10-40-20-22Z', '#77726e'),
    glasses('#55565c'),
    at(
      42,
      26,
      8,
      shape('M-11-20H11V20H-11Z', '#1f2024', '#9aa5b0', 2.4) + shape('M-8-15H8V13H-8Z', '#7cc0f0'),
    ),
    at(36, 40, 0, hand(FAIR)),
  ),
  'William-Shakespeare': figure(
    '#d9c3a3',
    shape('M-25 6Q-36-30-22-42H22Q36-30 25 6Z', '#5b3a26'),
    shoulders('#2b2530'),
    '<ellipse cy="18" rx="35" ry="13" fill="#fff" stroke="#b9b2a8" stroke-width="1.5"/>',
    row(
      [-28, -19, -10, 0, 10, 19, 28].map((x) => [x, 20, -x]),
      line('M0-5V8', '#c9c3b8', 2),
    ),
    head(FAIR),
    face('#5b3a26'),
    sideHair('#5b3a26'),
    thickMoustache('#5b3a26'),
    goatee('#5b3a26', 21),
    at(48, 12, 24, quill()),
    at(43, 32, 0, hand(FAIR)),
  ),
  'Sherlock-Holmes': figure(
    '#c9d3c4',
    shoulders('#8a6f4f'),
    shape('M-46 28L-14 12L0 30L14 12L46 28L38 56Q0 44-38 56Z', '#a38560', '#6b5236'),
    head(FAIR),
    face(),
    shortHair('#3b2a20'),
    shape('M-26-25Q-28-58 0-60Q28-58 26-25Q0-42-26-25Z', '#a38560', '#6b5236'),
    line('M-14-55Q-18-44-17-34M0-59V-38M14-55Q18-44 17-34M-24-46Q0-56 24-46', '#6b5236', 1.6),
    shape('M-27-27Q0-46 27-27Q16-21 0-27Q-16-21-27-27Z', '#8a6f4f', '#6b5236'),
    at(0, -61, 0, circle(4, '#6b5236')),
    line('M5 3Q16 6 22 14', '#4a2f1f', 3.4),
    shape('M17 10H31Q31 24 24 24Q17 24 17 10Z', '#6b4226', '#3b2417'),
    at(-44, 22, 0, magnifier()),
    at(-36, 42, 0, hand(FAIR)),
  ),
  'Harry-Potter': figure(
    '#3d4468',
    shoulders('#23222b'),
    row(
      [-16, -5, 6, 17].map((x, index) => [x, 18 + (index === 1 || index === 2 ? 3 : 0), 0]),
      shape('M-6-7H6V7H-6Z', '#a8262c'),
      shape('M-6-7H6V7H-6Z', '#f0b92f'),
    ),
    shape('M8 20H24V38H8Z', '#a8262c') +
      shape('M8 38H24V52H8Z', '#f0b92f') +
      shape('M8 52H24V70H8Z', '#a8262c'),
    head(FAIR),
    face(),
    shape(
      'M-26-10L-32-24L-26-30L-30-46L-16-46L-10-58L0-50L12-58L17-46L31-44L26-30L32-22L26-10L21-26L12-34L6-29L-4-36L-14-28L-21-24Z',
      '#241d1b',
    ),
    line('M-8-30L-12-25H-7L-11-19', '#d0563f', 2),
    glasses(),
    line('M40 30L58-18', '#8a5a3b', 4),
    at(59, -22, 0, ring(8, 9, line('M0-3V2', '#ffe98a', 2.4)) + circle(4, '#fff6c4')),
    at(42, 26, 0, hand(FAIR)),
  ),
  'Charlie-Chaplin': figure(
    '#dcdcd8',
    suit('#26262a', '#3a3a40', '#fff'),
    mirrored(shape('M0 18L11 12V25Z', '#26262a')),
    head('#fbeadb'),
    face(),
    mirrored(shape('M25-6Q34-12 31-24Q26-34 18-32Q22-20 20-8Z', INK)),
    shape('M-6-4H6L7 1H-7Z', INK),
    shape('M-23-32Q-24-62 0-62Q24-62 23-32Z', '#26262a'),
    shape('M-36-32Q0-46 36-32Q32-25 23-29Q0-36-23-29Q-32-25-36-32Z', '#26262a', '#55555c'),
    line('M-21-38Q0-45 21-38', '#6b6b74', 4),
    line('M48 70V0Q48-12 57-12Q66-12 65-2', '#a87338', 5),
    at(48, 30, 0, hand('#fbeadb')),
  ),
  'Isaac-Newton': figure(
    '#cfe0b8',
    wig('#8f7a66', 6, '#6b5847'),
    shoulders('#7a2f2a'),
    shape('M-11 8L-13 40Q0 48 13 40L11 8Z', '#fff', '#c9c3b8'),
    head(FAIR),
    face('#8f7a66'),
    shape('M-27-10Q-38-54 0-52Q38-54 27-10Q24-30 0-40Q-24-30-27-10Z', '#8f7a66'),
    line('M0-50V-40', '#6b5847', 2),
    at(46, 22, 0, apple()),
    at(46, 40, 0, hand(FAIR)),
  ),
  'Charles-Darwin': figure(
    '#c6dbe0',
    suit('#3a3a42', '#2b2b32', '#fff'),
    head(FAIR),
    face(WHITE),
    mirrored(line('M4-20Q10-25 17-19', WHITE, 4)),
    sideHair(WHITE),
    shape('M-25-12Q-33 12-22 30Q0 58 22 30Q33 12 25-12Q18 0 10-2Q0-6-10-2Q-18 0-25-12Z', WHITE, '#d3cdc0'),
    line('M-5 3H5', '#b5483a', 2.4),
    at(48, 30, 0, finch()),
  ),
  'Wolfgang-Amadeus-Mozart': figure(
    '#e9d3b0',
    wig(WHITE, 3),
    shoulders('#c8262c'),
    mirrored(line('M14 14Q20 40 16 70', '#f0b92f', 4)),
    shape('M-12 8Q-16 24-6 30L0 46L6 30Q16 24 12 8Z', '#fff', '#c9c3b8'),
    head(FAIR),
    face('#b9b2a8'),
    shape('M-27-14Q-32-56 0-56Q32-56 27-14Q20-34 0-36Q-20-34-27-14Z', WHITE, '#d3cdc0'),
    row(
      [
        [-50, -34, -8],
        [50, -42, 8],
      ],
      notes(),
    ),
  ),
  'Ludwig-van-Beethoven': figure(
    '#a9b6a8',
    shape(
      'M-28 4L-40-4L-36-16L-46-28L-34-36L-36-52L-20-51L-10-64L2-54L16-63L22-50L37-50L35-36L46-28L37-16L40-3L28 4Z',
      '#8d8781',
    ),
    suit('#3b3a44', '#2b2a33', '#fff'),
    shape('M-14 8Q0 20 14 8L18 22Q0 34-18 22Z', '#c8262c'),
    head(FAIR),
    mirrored(line('M4-19L16-24', '#5f5a55', 3.4)),
    face('#5f5a55'),
    shape('M-25-10Q-30-50 0-50Q30-50 25-10L20-28L8-36L-4-30L-14-36L-21-24Z', '#8d8781'),
    at(50, 20, 0, notes()),
  ),
  'Mei-Lanfang': figure(
    '#bfe0df',
    shoulders('#f2a6bd'),
    mirrored(shape('M0 34L10 14Q36 16 44 34Q26 50 0 40Z', '#7cc0d8', '#fff', 2)),
    shape('M-27 2Q-36-50 0-50Q36-50 27 2L20 6Q24-12 20-24Q0-36-20-24Q-24-12-20 6Z', '#1d1a1c'),
    head('#fdeee4'),
    mirrored(
      '<ellipse cx="11" cy="-11" rx="10" ry="12" fill="#ef5f7c" opacity=".45"/>' +
        line('M4-12Q12-18 19-20', INK, 3.4) +
        line('M4-21L18-29', INK, 2.4),
    ),
    shape('M-4 1Q0-2 4 1Q0 6-4 1Z', '#c92a3a'),
    row(
      [-21, -14, -7, 0, 7, 14, 21].map((x) => [x, -31 - (21 - Math.abs(x)) / 5, 0]),
      circle(4.4, '#1d1a1c') + circle(2, '#8fe0f0'),
    ),
    row(
      [-32, -20, -7, 7, 20, 32].map((x) => [x, -60 + (x * x) / 60, x]),
      circle(7, '#7cc0f0') + circle(4, '#fff') + circle(2, '#d8342a'),
    ),
    at(0, -66, 0, scaled(1.4, flower('#e8365a'))),
    mirrored(line('M33-44V-6', '#f0b92f', 2) + at(33, -4, 0, circle(3.6, '#d8342a'))),
  ),
  'Michael-Jackson': figure(
    '#2f2b45',
    mirrored(shape('M18-38Q36-20 28 18Q22 20 20 4Z', '#17151c')),
    suit('#17151c', '#2d2a38', '#fff'),
    head('#e9bd98'),
    face(),
    shape('M-24-28Q-22-60 0-58Q22-60 24-28Z', '#17151c'),
    line('M-23-36Q0-44 23-36', '#fff', 5),
    shape('M-40-28Q0-44 40-28Q20-24 0-30Q-20-24-40-28Z', '#17151c', '#55506a'),
    line('M10-34Q16-26 12-18', '#17151c', 3),
    line('M48 20L54 56', '#17151c', 15),
    at(
      46,
      6,
      0,
      circle(11, '#f4f6fa') +
        row(
          [
            [-4, -4, 0],
            [4, -2, 0],
            [-1, 4, 0],
            [5, 6, 0],
          ],
          circle(1.6, '#8fb4dc'),
        ) +
        row(
          [
            [-6, -12, -14],
            [0, -14, 0],
            [6, -12, 14],
          ],
          line('M0 2V-3', '#f4f6fa', 5),
        ),
    ),
  ),
} satisfies Record<string, Svg[]>

function microphone(): Svg {
  return (
    line('M0 0V26', '#3a3a42', 6) +
    at(0, -5, 0, circle(9, '#aeb8c2') + line('M-6-3H6M-7 2H7', '#6d7783', 1.6))
  )
}

function basketball(): Svg {
  return circle(18, '#e8792a') + line('M-18 0H18M0-18V18M-12-13Q-3 0-12 13M12-13Q3 0 12 13', '#7c3311', 2.2)
}

function racket(): Svg {
  return (
    '<ellipse cy="-26" rx="17" ry="22" fill="#fff" fill-opacity=".6" stroke="#2f5fa3" stroke-width="4.5"/>' +
    line('M-8-44V-8M0-47V-5M8-44V-8M-15-34H15M-16-25H16M-14-15H14', '#8fa9c4', 1.2) +
    line('M0-4V14', '#2f5fa3', 5) +
    line('M0 16V44', INK, 6.5)
  )
}

/** Ears full of grain. */
function rice(): Svg {
  return (
    line('M0 60Q-4 0 4-28Q8-40 18-38', '#b58a2a', 2.8) +
    row(
      [
        [4, -26, 30],
        [-3, -18, -30],
        [4, -12, 40],
        [-4, -4, -30],
        [3, 2, 40],
        [-4, 10, -30],
        [12, -35, 70],
        [20, -36, 120],
      ],
      '<ellipse cy="-5" rx="4" ry="7.5" fill="#f3c33a" stroke="#b58a2a" stroke-width="1"/>',
    )
  )
}

function flaskOf(liquid: string): Svg {
  return (
    shape('M-5-24H5V-8L16 14Q17 20 10 20H-10Q-17 20-16 14L-5-8Z', '#f4fbff', '#7b8792', 2) +
    shape('M-10 3H10L15 14Q16 18 10 18H-10Q-16 18-15 14Z', liquid)
  )
}

function fern(): Svg {
  return (
    line('M0 30V-26', '#4f8a3c', 3) +
    [-20, -10, 0, 10]
      .map((y) => at(0, y, 0, mirrored(line(`M0 6L${12 + y / 3} -4M6 1L8-6M6 1L13 3`, '#63a547', 2.6))))
      .join('')
  )
}

function inkShrimp(): Svg {
  return (
    line('M-10 26Q10 16 6-4Q2-14-4-18', '#77747c', 8) +
    line('M-5 22L2 25M2 14L9 17M3 4L10 4', '#fffdf4', 1.6) +
    line('M-4-18Q-12-30-4-34M-2-20Q8-32 14-30M-2-8L-12 0M0-2L-10 8', '#55525b', 1.6)
  )
}

/** In front of the Louvre. */
function glassPyramid(): Svg {
  return (
    shape('M0-34L30 20H-30Z', '#e6f5ff', '#5b7f9c', 2.4) +
    line('M-10-16L10 20M-20 2L-10 20M10-16L-10 20M20 2L10 20M-10-16H10M-20 2H20', '#5b7f9c', 1.4)
  )
}

function sunflower(): Svg {
  return (
    line('M0 0V40', '#5f8f3f', 4) +
    ring(14, 14, '<ellipse rx="4" ry="8" fill="#f7bd1f"/>') +
    circle(10, '#6b3a1c')
  )
}

function quill(): Svg {
  return shape('M0 20Q-16-14 4-50Q16-20 4 18Z', '#fff', '#a9b4bf') + line('M3-44Q0-10 0 30', '#8f9aa5', 1.8)
}

function magnifier(): Svg {
  return line('M6 10L16 30', '#4a2f1f', 6) + circle(15, '#c9a24a') + circle(11.5, '#dff1fa')
}

function apple(): Svg {
  return (
    shape('M0-10Q-8-17-16-9Q-22 4-10 16Q-4 20 0 17Q4 20 10 16Q22 4 16-9Q8-17 0-10Z', '#d8342a', '#8f1b12') +
    line('M0-10Q0-18 4-21', '#6b4226', 2.8) +
    shape('M3-15Q10-25 18-19Q12-11 3-15Z', '#63a547')
  )
}

function finch(): Svg {
  return (
    shape('M-16 6Q-16-14 0-16Q12-16 14-6Q16 12 0 16L-14 24L-26 26Z', '#6b5236') +
    shape('M12-12L26-5L13 0Z', '#c9a24a') +
    at(6, -8, 0, circle(2, '#fff') + circle(1.2, INK)) +
    shape('M-10 2Q2 0 4 8Q-6 14-14 12Z', '#4a3826')
  )
}

function notes(): Svg {
  return (
    line('M-6 10V-14L12-18V6', INK, 3.4) +
    at(-10, 11, -20, '<ellipse rx="6" ry="4.4" fill="#33261f"/>') +
    at(8, 7, -20, '<ellipse rx="6" ry="4.4" fill="#33261f"/>')
  )
}
