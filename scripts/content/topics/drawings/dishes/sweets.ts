import * as food from '../foods'
import { at, circle, disc, line, place, ring, rows, scaled, scatter, shape, within, type Svg } from '../kit'
import { SHADOW, bowl, coconutShell, glassBowl, ironPan, plate, spoon, tray } from '../vessels'

/** Cakes, sweet soups and other sweets. */
export const SWEETS = {
  mooncakes: [plate(), place('-22 -20 0, 23 -18 20', mooncake()), at(0, 30, 0, cutMooncake())],
  'egg-tarts': [plate('#a9c4d2'), place('-22 -17 0, 23 -16 20, 0 23 40', eggTart())],
  'pineapple-buns': [plate('#a9c4d2'), place('-20 -16 10, 20 16 30', pineappleBun())],
  'candied-hawthorns': [tray('#f7efe0'), place('0 -27 4, 0 2 -3, 0 30 3', hawthornStick())],
  'glutinous-rice-balls': [
    bowl('#f0dcb0'),
    ring(6, 32, riceBall()),
    '<path d="M-15 0a15 15 0 0 0 30 0Q8-7 0-2T-15 0Z" fill="#241a18"/>' +
      '<path d="M-15 0a15 15 0 0 1 30 0Q8-7 0-2T-15 0Z" fill="#fffdf7" stroke="#cdbb92" stroke-width="1.5"/>',
  ],
  'ice-jelly': [
    glassBowl('#b5672a'),
    scatter(9, { within: 36, apart: 23 }, scaled(1.25, jellyChunk('#ffffff8c'))),
    scatter(12, { x: -15, y: -8, within: 15, apart: 7 }, food.crumb('#4a1c2c', 4.4)),
    scatter(9, { x: 16, y: -12, within: 13, apart: 7 }, food.cube('#e0361f', '#9c1c10', 3.6)),
    scatter(8, { x: 3, y: 17, within: 14, apart: 8 }, food.peanut),
  ],
  'double-skin-milk': [
    bowl('#fffdf2'),
    line('M-44-12Q-20-20 4-12T44-14M-40 10Q-24 2-10 8M14 16Q28 8 42 14M-26 30Q-6 22 16 32', '#e6dabc', 3),
    scatter(17, { within: 15, apart: 7 }, food.bean('#7d1c1c', 5)),
  ],
  'mango-pomelo-sago': [
    glassBowl('#ffc52e'),
    scatter(34, { within: 46, apart: 9 }, circle(2.6, '#fff6d6')),
    scatter(10, { within: 30, apart: 17 }, food.cube('#ff9f1c', '#d9780a', 7)),
    scatter(11, { within: 36, apart: 14 }, pomelo()),
    place('-3 -3 -30, 5 -4 50', leaf('#4fa03a')),
  ],
  'mung-bean-soup': [
    bowl('#b9b867'),
    scatter(
      90,
      { within: 47, apart: 7 },
      food.bean('#6f8f2a', 4),
      food.bean('#8fae3f', 4),
      food.bean('#d6d08a', 4),
    ),
    at(16, 14, -40, spoon('#a9ac52')),
  ],
  'silver-ear-soup': [
    bowl('#f3e3b4'),
    place('-18 -16 0, 20 -14 90, 0 20 200', silverEar()),
    place('-32 16 40, 32 18 -30, 2 -38 90', food.jujube),
    scatter(12, { within: 42, apart: 17 }, food.crumb('#e0361f', 3.6)),
  ],
  yuanxiao: [
    winnowingBasket(),
    scatter(60, { within: 50, apart: 8 }, food.crumb('#fff', 3)),
    rows([2, 3, 2], 29, 27, flouredBall()),
  ],
  'green-rice-balls': [
    plate('#efe7d4'),
    place('-20 -20 0, -13 23 0', greenBall()),
    at(24, 1, 0, greenBall() + circle(15, '#8fbf52') + circle(12, '#5a1a1c') + circle(5, '#7d2c2e')),
  ],
  'coconut-milk-with-fruit': [
    coconutShell(),
    place('-20 -18 10, 4 -27 -20, -2 -8 30', food.cube('#ef4a4a', '#b8252f', 8)),
    place('24 -12 0, 30 6 40, 16 4 20', food.cube('#3a2620', '#1c110d', 7)),
    scatter(14, { x: -20, y: 16, within: 15, apart: 6.6 }, food.bean('#8c1c1c', 4.6)),
    scatter(16, { x: 12, y: 26, within: 14, apart: 6 }, food.bean('#7f9f2f', 4.2)),
  ],
  'rolling-donkey': [plate('#efe0c4'), rows([2, 3, 2], 28, 27, beanRoll())],
  'pea-cake': [plate('#a9c4d2'), place('-17 -18 0, 19 -18 0, -17 18 0, 19 18 0', yellowBlock())],
  'snowy-rice-balls': [plate('#7fa0b5'), place('-19 -18 0, 21 -17 40, 0 19 80', snowyBall())],
  'sweet-potato-in-toffee': [
    plate('#f3dcae'),
    scatter(13, { within: 31, apart: 18 }, toffeePiece()),
    line(
      'M-40-30Q-10-6 40-34M-44 4Q0-16 44 10M-30 38Q6 10 36 34M-6-44Q4 0-16 44M18-42Q8 0 26 40',
      '#ffe9a8',
      1.8,
    ),
  ],
  'rose-cakes': [
    plate('#f3efe7'),
    place('-20 -20 0, -13 24 0', stampedCake()),
    at(23, 0, -70, cutCake('#b3204f', '#e0527f')),
    place('12 -38 20, 18 38 -40, 1 -34 80', petal()),
  ],
  'herbal-jelly': [
    bowl('#2a1a16'),
    line('M-50-16Q0-22 50-16M-48 18Q0 12 48 18M-17-50Q-22 0-17 50M18-50Q13 0 18 50', '#5f443b', 2.6),
    '<path d="M-30-18Q-16-36 6-26Q32-34 32-8Q40 14 18 18Q4 34-14 22Q-38 12-30-18Z" fill="#f0a012" opacity=".92"/>',
    line('M-18-14Q-8-24 6-16', '#ffe08a', 4),
  ],
  'black-sesame-soup': [
    bowl('#37322f'),
    line('M-4 2Q-8-8 4-10Q18-8 16 8Q8 22-10 18Q-28 8-20-14Q-6-32 18-26Q38-14 34 12', '#6b6460', 5),
    scatter(14, { within: 40, apart: 18 }, food.crumb('#f6f0e2', 2.4)),
  ],
  'egg-waffle': [SHADOW, circle(60, '#d9942f'), rows([4, 5, 6, 7, 6, 5, 4], 16.6, 14.6, waffleBall())],
  'pineapple-cakes': [
    plate('#a9c4d2'),
    place('-19 -19 0, 20 -19 0, -19 18 0', goldenBrick()),
    at(
      20,
      18,
      0,
      goldenBrick() +
        '<rect x="-13" y="-8" width="26" height="16" rx="3" fill="#f79a0c"/>' +
        line('M-9-3H8M-7 3H10', '#ffd765', 2),
    ),
  ],
  'shaved-ice': [
    glassBowl('#dcecf3'),
    ring(18, 36, circle(10, '#f7fcff')),
    circle(38, '#fff'),
    scatter(50, { within: 44, apart: 9 }, food.crumb('#cfe4ee', 3)),
    scatter(13, { within: 24, apart: 12 }, food.cube('#ffae1a', '#de7f08', 7)),
    scatter(16, { x: 2, y: 32, within: 12, apart: 6 }, food.bean('#7d1c1c', 4.6)),
    line('M-30-24Q-16-6-22 12M-2-34Q6-10 0 14M26-24Q18-6 24 14', '#fff8e2', 4),
  ],
  'taro-balls': [
    bowl('#e9d6b4'),
    scatter(
      26,
      { within: 42, apart: 14 },
      taroBall('#8f62a8', '#b995cc'),
      taroBall('#f2902c', '#ffc078'),
      taroBall('#f4ead6', '#fff'),
    ),
  ],
  'grass-jelly-with-toppings': [
    bowl('#6b4028'),
    scatter(10, { within: 42, apart: 21 }, jellyChunk('#241512')),
    scatter(
      9,
      { x: -16, y: -12, within: 18, apart: 11 },
      taroBall('#8f62a8', '#b995cc'),
      taroBall('#f2902c', '#ffc078'),
    ),
    scatter(12, { x: 20, y: 10, within: 14, apart: 7 }, food.bean('#a8281f', 5)),
    scatter(7, { x: -8, y: 26, within: 14, apart: 9 }, food.peanut),
  ],
  'wife-cakes': [
    plate('#efe7d4'),
    place('-20 -20 0, -13 24 30', wifeCake()),
    at(23, 0, -70, cutCake('#d9c46a', '#f3e6a8')),
  ],
  'egg-yolk-pastries': [
    plate('#a9c4d2'),
    place('-20 -20 0, -13 23 30', yolkPastry()),
    at(
      24,
      1,
      0,
      circle(22, '#c98a34') +
        circle(20.4, '#fbe7b8') +
        circle(15.6, '#6b2420') +
        circle(9.4, '#ff9a1c') +
        line('M-4-3q2-3 6-3', '#ffd58a', 2.4),
    ),
  ],
  'mung-bean-cakes': [plate('#f3efe7'), rows([2, 3, 2], 31, 28, mungBeanCake())],
  'sesame-balls': [
    plate('#f3efe7'),
    place('-21 -20 0, 17 -25 40, -25 19 80', sesameBall()),
    at(
      16,
      17,
      0,
      sesameBall() + circle(16, '#fbeecb') + circle(13, '#5a1a1c') + line('M-6-4Q-2-8 4-7', '#a85a50', 3),
    ),
  ],
  'roasted-sweet-potato': [brownPaper(), at(0, 0, -35, sweetPotato())],
  'roasted-chestnuts': [
    brownPaper(),
    place(
      '-30 -26 0, 0 -30 40, 29 -24 -20, -36 2 20, -8 -2 -10, 20 2 60, 40 10 10, -22 28 -30, 8 30 15, 32 34 -50',
      chestnut(),
    ),
  ],
  'rice-wine-with-rice-balls': [
    bowl('#f6eed6'),
    scatter(70, { within: 47, apart: 7 }, food.crumb('#fffdf6', 3.6), food.crumb('#e6d9b4', 3)),
    scatter(28, { within: 42, apart: 12 }, circle(6.4, '#cbb98c') + circle(5.6, '#fff')),
    scatter(26, { within: 44, apart: 10 }, food.crumb('#f2a51c', 2.4)),
    scatter(6, { within: 38, apart: 24 }, food.crumb('#e0361f', 3.8)),
  ],
  'double-ninth-cake': [
    plate('#a9c4d2'),
    place('-20 4 0, 20 4 0', layeredCake()),
    place('-20 -14 0, 20 -14 0', flag()),
  ],
  'frozen-pears': [
    glassBowl('#cfe6ef'),
    place('-20 -14 -20, 20 -16 25, 0 20 180', blackPear()),
    place(
      '-34 18 10, 36 14 40, 2 -36 20, 28 34 0',
      '<rect x="-8" y="-8" width="16" height="16" rx="3" fill="#fff" fill-opacity=".8" stroke="#8fc3da" stroke-width="1.6"/>',
    ),
  ],
  'sugar-and-oil-cakes': [
    ironPan('#a8560f'),
    rows(
      [2, 3, 2],
      31,
      28,
      circle(15, '#6b2c06') + circle(13.4, '#c8701a') + line('M-8-4A9 9 0 0 1-2-9', '#ffd08a', 3.4),
    ),
    scatter(30, { within: 48, apart: 10 }, food.crumb('#ffbe55', 2)),
  ],
  'pounded-rice-cakes': [
    plate('#e0b368'),
    scatter(70, { within: 42, apart: 7 }, food.crumb('#c9923c', 2.4)),
    place(
      '-19 -18 6, 20 -17 -6, -18 20 -4, 20 21 5',
      '<rect x="-16" y="-12" width="32" height="28" rx="7" fill="#b5782a"/><rect x="-16" y="-15" width="32" height="28" rx="7" fill="#fff8e6"/>' +
        scatter(12, { within: 11, apart: 5 }, food.crumb('#e6bd74', 2.4)),
    ),
    line('M-34-24Q-14-8 4-24T36-20M-34 14Q-10 30 6 14T36 18', '#5f2410', 5),
  ],
} satisfies Record<string, Svg[]>

function riceBall(): Svg {
  return circle(15, '#cdbb92') + circle(13.8, '#fffdf7') + line('M-7-4a8 8 0 0 1 6-5', '#fff', 2.6)
}

function eggTart(): Svg {
  return (
    ring(16, 18, circle(4.5, '#c98a34')) +
    circle(19.5, '#e9b45c') +
    circle(15.5, '#c98a34') +
    circle(14.5, '#ffd02e') +
    line('M-8-4a9 9 0 0 1 7-6', '#fff2b0', 3)
  )
}

function pineappleBun(): Svg {
  return (
    circle(25, '#a8641c') +
    circle(23.5, '#eda93c') +
    line('M-17-13L13 17M-9-19L19 9M-21-3L3 21M17-13L-13 17M9-19L-19 9M21-3L-3 21', '#b8721f', 2.2)
  )
}

function hawthornStick(): Svg {
  return (
    line('M-66 0H70', '#d9b06c', 3) +
    [-50, -30, -10, 10, 30]
      .map((x) =>
        at(
          x,
          0,
          0,
          circle(11.5, '#8c120c') + circle(10.5, '#d8241a') + line('M-5-4q3-3 7-2', '#ffc0b5', 2.6),
        ),
      )
      .join('')
  )
}

function mooncake(): Svg {
  return (
    ring(12, 19, circle(6.4, '#a8601c')) +
    at(0, -2, 0, ring(12, 18, circle(6, '#dd9a43')) + circle(19, '#dd9a43')) +
    at(0, -2, 0, line('M0-16.5a16.5 16.5 0 1 1-.01 0', '#a8601c', 2)) +
    at(0, -2, 0, ring(8, 9, '<path d="M0-6Q5 0 0 5Q-5 0 0-6Z" fill="#a8601c"/>') + circle(2.6, '#a8601c'))
  )
}

/** Half of one, its cut side to the viewer. */
function cutMooncake(): Svg {
  return (
    `<svg x="-26" y="-28" width="52" height="28" viewBox="-26 -26 52 28">${mooncake()}</svg>` +
    '<path d="M-24-2h48v14q0 5-5 5h-38q-5 0-5-5Z" fill="#c07a2c"/>' +
    '<path d="M-20 1h40v10q0 3-3 3h-34q-3 0-3-3Z" fill="#6d3d1a"/>' +
    '<circle cy="7.5" r="6.5" fill="#ffa726"/>'
  )
}

function jellyChunk(color: string): Svg {
  return (
    shape('M-14-4Q-8-13 4-11Q15-9 14 2Q12 12 0 12Q-14 10-14-4Z', color, '#ffffff66', 1.6) +
    line('M-7-5Q-2-8 4-6', '#ffffffaa', 2.4)
  )
}

function pomelo(): Svg {
  return shape('M-9 1Q-6-5 2-4Q9-2 9 1Q2 5-9 1Z', '#ffb5a8', '#ee8272', 1.2)
}

function leaf(color: string): Svg {
  return shape('M0 0Q-8-8 0-18Q8-8 0 0Z', color, '#2f6f2a', 1.2)
}

/** A ruffled white fungus. */
function silverEar(): Svg {
  return (
    ring(7, 13, shape('M-10 6Q-13-8-4-8Q0-13 5-8Q13-8 10 6Q0 10-10 6Z', '#fffdf2', '#d9c996', 1.6)) +
    ring(5, 6, shape('M-7 4Q-8-6-2-6Q0-9 3-6Q8-6 7 4Q0 7-7 4Z', '#fff9e0', '#d9c996', 1.4)) +
    circle(3.4, '#e6b84a')
  )
}

function winnowingBasket(): Svg {
  const weave = [-40, -28, -16, -4, 8, 20, 32, 44].map((x) => `M${x}-60V60M-60 ${x}H60`).join('')
  return SHADOW + circle(62, '#a8712e') + circle(57, '#dcb06a') + within(disc(57), line(weave, '#c2914a', 4))
}

/** Rolled in dry flour, so that it doesn't shine. */
function flouredBall(): Svg {
  return circle(14, '#c9bfa6') + circle(12.8, '#fbf7ec') + line('M-6 7A10 10 0 0 0 8 5', '#e6ddc8', 3)
}

function greenBall(): Svg {
  return (
    circle(21, '#2f5a1c') +
    circle(19.6, '#5c8f2f') +
    line('M-12-6A14 14 0 0 1-3-13', '#b5d98a', 4) +
    line('M12 8A15 15 0 0 1 4 14', '#3f7420', 3)
  )
}

/** Rice dough and bean paste, rolled up, cut and dusted with soybean flour. */
function beanRoll(): Svg {
  return (
    '<rect x="-12" y="-11" width="24" height="24" rx="8" fill="#a8742c"/>' +
    '<rect x="-12" y="-13" width="24" height="23" rx="8" fill="#dba954"/>' +
    circle(9, '#fff6e0') +
    line('M0 0Q-4-3 0-5Q6-4 5 2Q1 8-5 4Q-8-2-4-7', '#6b1f1c', 3)
  )
}

function yellowBlock(): Svg {
  return (
    '<rect x="-16" y="-12" width="32" height="32" rx="3" fill="#c99a1a"/>' +
    '<rect x="-16" y="-16" width="32" height="30" rx="3" fill="#ffd84a"/>' +
    line('M-11-11H6', '#fff0ad', 3) +
    circle(3.4, '#b3281c')
  )
}

function snowyBall(): Svg {
  return (
    circle(21, '#c3ccd1') +
    circle(20, '#fff') +
    scatter(34, { within: 18, apart: 5 }, food.crumb('#e6ebee', 2.6)) +
    circle(4.6, '#d8281f')
  )
}

function toffeePiece(): Svg {
  return (
    shape('M-13 5L-11-8Q0-14 12-7L13 6Q2 14-13 5Z', '#f08c1c', '#a8560a', 1.8) +
    line('M-7-5Q0-9 7-5', '#ffe0a0', 3.4) +
    line('M-7 4Q0 8 7 4', '#c9690c', 2)
  )
}

function stampedCake(): Svg {
  return (
    circle(21, '#b98a45') + circle(19.6, '#fbe6bd') + ring(5, 6, circle(4, '#d8324f')) + circle(3, '#fbe6bd')
  )
}

/** Flaky outside, cut through the middle. */
function cutCake(filling: string, light: string): Svg {
  return (
    shape('M-27-8Q0-24 27-8V8Q27 16 18 17H-18Q-27 16-27 8Z', '#f3cf8f', '#b07a32', 2) +
    line('M-24-8Q0-19 24-8', '#d9a055', 2) +
    shape('M-20-4Q0-12 20-4V5Q18 11 12 11H-12Q-18 11-20 5Z', filling) +
    scatter(9, { within: 9, apart: 5 }, food.crumb(light, 3))
  )
}

function petal(): Svg {
  return shape('M0-8Q9-6 6 4Q0 10-6 4Q-9-6 0-8Z', '#e0456f', '#a8204a', 1.2)
}

function waffleBall(): Svg {
  return (
    '<ellipse rx="8" ry="7" cy="1" fill="#b5701a"/><ellipse rx="7.6" ry="6.6" fill="#f7c04a"/>' +
    line('M-4-2Q-2-4 1-4', '#fff0bd', 2.2)
  )
}

function goldenBrick(): Svg {
  return (
    '<rect x="-18" y="-12" width="36" height="29" rx="4" fill="#b5762a"/><rect x="-18" y="-15" width="36" height="28" rx="4" fill="#f3c26a"/>' +
    line('M-13-10H8', '#fde6b0', 3)
  )
}

function taroBall(color: string, light: string): Svg {
  return (
    '<rect x="-8" y="-6.5" width="16" height="13" rx="5.6" fill="' +
    color +
    '"/>' +
    line('M-4-3H2', light, 2.6)
  )
}

function wifeCake(): Svg {
  return (
    circle(21, '#a8661f') +
    circle(19.6, '#eda93c') +
    line('M-13-8A15 15 0 0 1-4-14', '#ffe0a0', 3) +
    line('M-7-3H7M-7 4H7', '#8a4a12', 2.6) +
    scatter(12, { within: 16, apart: 7 }, food.crumb('#fff3d0', 2))
  )
}

function yolkPastry(): Svg {
  return (
    circle(21, '#c98a34') +
    circle(19.6, '#fbe0a4') +
    circle(14.6, '#f2a21c') +
    line('M-9-5A10 10 0 0 1-2-10', '#ffd98a', 3) +
    scatter(12, { within: 8, apart: 4 }, food.crumb('#1f1613', 1.8))
  )
}

function mungBeanCake(): Svg {
  return (
    ring(8, 9, circle(5.4, '#a3a552')) +
    at(0, -1.4, 0, ring(8, 8.6, circle(5, '#dbdc92')) + circle(9, '#dbdc92')) +
    at(0, -1.4, 0, ring(4, 4.4, '<ellipse rx="2" ry="3.6" fill="#a9ab5a"/>'))
  )
}

function sesameBall(): Svg {
  return (
    circle(19.5, '#96540f') +
    circle(18, '#d07f1c') +
    at(-2, -2.5, 0, circle(14.6, '#f0a83c')) +
    scatter(34, { within: 16, apart: 5 }, food.crumb('#fff6dc', 2.1)) +
    line('M-11-6A12 12 0 0 1-4-12', '#ffe9b8', 3.4)
  )
}

function brownPaper(): Svg {
  return (
    '<path d="M-58-46L-30-52L4-48L34-53L60-44L56-10L61 20L55 50L24 53L-6 50L-38 54L-60 46L-56 12L-61-16Z" fill="#cfa97a" stroke="#a8804f" stroke-width="2"/>' +
    line('M-40-40L-20 44M24-44L40 42M-50 10L48-6', '#bd9565', 2)
  )
}

/** Broken open, its skin still on. */
function sweetPotato(): Svg {
  return (
    shape('M-62 2Q-44-30 0-29Q44-28 62-2Q42 30 0 30Q-44 30-62 2Z', '#7d3548', '#4f1c2c', 2) +
    shape('M-48 1Q-32-20 2-19Q34-18 48-1Q32 18 0 19Q-34 19-48 1Z', '#f58a1c', '#c9600a', 2) +
    line('M-34 0Q-14-10 4-4T36-2M-26 9Q-4 2 14 7M-14-11Q4-14 20-10', '#ffc25a', 3.6)
  )
}

function chestnut(): Svg {
  return (
    shape('M0-15Q6-11 13-6Q18 6 8 12Q0 15-8 12Q-18 6-13-6Q-6-11 0-15Z', '#6b2f14', '#3c1606', 1.6) +
    shape('M-9 10Q0 5 9 10Q0 15-9 10Z', '#c99a62') +
    line('M-4-3L5 4M5-4L-4 4', '#f3cf8a', 2.8) +
    line('M-9-3Q-7-7-4-8', '#c98760', 2)
  )
}

function layeredCake(): Svg {
  return (
    '<rect x="-18" y="-16" width="36" height="46" rx="4" fill="#b5884a"/><rect x="-18" y="-18" width="36" height="20" rx="4" fill="#fffaf0"/>' +
    '<rect x="-18" y="2" width="36" height="7" fill="#fff3d6"/><rect x="-18" y="9" width="36" height="6" fill="#8c2f22"/><rect x="-18" y="15" width="36" height="7" fill="#fff3d6"/><rect x="-18" y="22" width="36" height="6" fill="#8c2f22"/>' +
    place('-10 -10 0, 9 -9 0, 0 -4 0, -9 -2 0', food.crumb('#a8281c', 3.4), food.crumb('#e0a83c', 3.4))
  )
}

function flag(): Svg {
  return line('M0 4V-32', '#8a5a30', 2.6) + shape('M0-33L20-25L0-16Z', '#e0361f', '#9c1c10', 1.4)
}

function blackPear(): Svg {
  return (
    line('M0-24Q2-30 6-32', '#5f4a30', 2.8) +
    shape(
      'M0-25Q8-24 8-13Q19-6 18 7Q15 20 0 20Q-15 20-18 7Q-19-6-8-13Q-8-24 0-25Z',
      '#2f2320',
      '#140d0b',
      2,
    ) +
    line('M-11 2Q-11-6-5-11', '#8f7a72', 4)
  )
}
