import * as food from '../foods'
import { at, circle, line, place, ring, scaled, scatter, shape, type Svg } from '../kit'
import { SHADOW, bowl, glassBowl, plate, saucer } from '../vessels'

/** What one drinks, and tofu that one nearly could. What comes in a glass stands upright. */
export const DRINKS = {
  'milk-tea': [
    plate('#e4ddce'),
    '<rect x="32" y="-7" width="25" height="14" rx="7" fill="#fdfcf9" stroke="#b9b0a0" stroke-width="2"/>',
    circle(42, '#b9b0a0'),
    circle(40.5, '#fdfcf9'),
    circle(36, '#d59c68'),
    scatter(9, { x: -12, y: -12, within: 16, apart: 6 }, circle(3, '#efd0aa')),
    line('M6 10Q14 34 10 48', '#fff', 2),
    '<rect x="0" y="44" width="20" height="18" rx="2" fill="#d8342a"/>',
    at(10, 53, -40, '<path d="M-7 0Q0-7 7 0Q0 7-7 0Z" fill="#fff"/>'),
  ],
  'bubble-tea': [
    '<ellipse cx="1" cy="4" rx="54" ry="53" fill="#000" opacity=".14"/>',
    circle(54, '#fff'),
    circle(48, '#d6a274'),
    scatter(17, { within: 40, apart: 14 }, circle(6.5, '#2f1a12') + line('M-3-2q1-2 3-2', '#a98672', 1.8)),
    line('M8-6L46-50', '#e8487a', 13),
    line('M5-9L41-51', '#f58bab', 3),
    at(8, -6, 0, circle(6.5, '#a82450')),
  ],
  'soy-milk': [
    at(-10, -3, 0, tumbler('#fbf3da')),
    scatter(8, { x: 38, y: 44, within: 13, apart: 9 }, circle(5.4, '#b98e3c') + circle(4.4, '#f3d68f')),
    line('M-6-30L10-72', '#58a23c', 7),
  ],
  'soft-tofu': [
    bowl('#8a4c20'),
    scatter(14, { within: 37, apart: 17 }, curd()),
    scatter(8, { x: -6, y: -6, within: 24, apart: 14 }, scaled(0.6, food.woodEar), food.crumb('#ffd23f', 4)),
    scatter(10, { within: 32, apart: 13 }, food.coriander, food.crumb('#d8342a', 3.4)),
  ],
  'sour-plum-drink': [
    at(0, -3, 0, tumbler('#6b1a24')),
    place('-13 -22 12, 11 -18 -20, -4 -2 30', food.iceCube),
    place('-12 28 20, 10 34 -10', circle(7, '#2f0c12') + line('M-3-3q2-2 5-1', '#8c4450', 1.8)),
    scatter(14, { y: -30, within: 18, apart: 6 }, food.crumb('#ffb81f', 2)),
  ],
  'fermented-mung-bean-drink': [
    at(
      -12,
      -6,
      0,
      scaled(0.78, bowl('#a9ad8c') + scatter(16, { within: 46, apart: 16 }, food.crumb('#c6c9ab', 4))),
    ),
    at(32, 30, 0, saucer('#fff', 29) + place('-7 -5 0, 8 5 40', friedRing())),
  ],
  'gongfu-tea': [
    teaTray(),
    at(-22, -6, 0, teapot()),
    place(
      '26 -26 0, 40 0 0, 26 26 0',
      circle(13.5, '#b9b0a0') +
        circle(12.6, '#fff') +
        circle(9.6, '#c9791c') +
        line('M-5-3q2-3 6-3', '#f3c27a', 1.8),
    ),
  ],
  'green-tea': [
    at(0, -3, 0, tumbler('#cfe08a')),
    place(
      '-14 32 70, -6 24 95, 3 33 80, 12 26 110, 17 36 60, -18 20 100, 7 14 85, -4 38 20, 12 40 -10',
      teaLeaf(),
    ),
    place('-8 -24 10, 10 -21 -20', teaLeaf()),
  ],
  'black-tea': [
    plate('#e4ddce'),
    '<rect x="32" y="-7" width="25" height="14" rx="7" fill="#fdfcf9" stroke="#b9b0a0" stroke-width="2"/>',
    circle(42, '#b9b0a0') + circle(40.5, '#fdfcf9') + circle(36, '#a8300f') + circle(30, '#c2451a'),
    line('M-24-8A25 25 0 0 1-6-24', '#f0a070', 4),
  ],
  'chrysanthemum-tea': [
    glassBowl('#f6dc7a'),
    place('-17 -17 0, 20 -12 30, -2 22 10', chrysanthemum()),
    scatter(9, { within: 44, apart: 22 }, food.crumb('#e0361f', 4.4)),
  ],
  baijiu: [at(-18, -4, 0, liquorBottle()), place('24 38 0, 50 40 0', shotGlass())],
  beer: [at(-6, 0, 0, beerMug())],
  'butter-tea': [
    SHADOW,
    circle(62, '#5f3014') +
      ring(18, 56, circle(3, '#e0a83c')) +
      circle(50, '#d9dee2') +
      circle(46, '#dcae7c'),
    scatter(16, { within: 38, apart: 13 }, circle(5, '#ffd34a') + line('M-2-2Q0-3 2-2', '#fff3bd', 1.4)),
    line('M-30-16A34 34 0 0 1-12-32', '#f6dcb8', 4),
  ],
  'ground-tea': [
    SHADOW,
    circle(62, '#7d4a2a') +
      circle(57, '#a8683e') +
      ring(36, 49, line('M0-6V8', '#7d4a2a', 2)) +
      circle(42, '#a3b55a'),
    scatter(40, { within: 38, apart: 8 }, food.crumb('#fff6dc', 2.2), food.crumb('#6b8a2c', 3)),
    scatter(8, { within: 32, apart: 17 }, food.peanut),
    line('M6 4L58-56', '#6b431f', 14) + line('M6 2L57-57', '#b5834a', 10),
  ],
} satisfies Record<string, Svg[]>

/** A glass from the side: what is in it shows better than from above. */
function tumbler(drink: string): Svg {
  return (
    '<ellipse cx="3" cy="57" rx="36" ry="6" fill="#000" opacity=".14"/>' +
    shape('M-34-56H34L26 54Q25 58 20 58H-20Q-25 58-26 54Z', '#f4fafc', '#8db9cb', 2.4) +
    shape('M-29-38H29L22 48Q22 52 18 52H-18Q-22 52-22 48Z', drink) +
    line('M-23-30L-18 36', '#fff" stroke-opacity=".6', 4)
  )
}

function curd(): Svg {
  return (
    shape('M-13 1Q-14-9-3-10Q9-12 13-3Q14 8 3 9Q-10 11-13 1Z', '#fffdf5', '#dccfae', 1.4) +
    line('M-7-3Q-1-7 6-4', '#fff', 2.4)
  )
}

function friedRing(): Svg {
  return '<circle r="12" fill="none" stroke="#8a5018" stroke-width="7"/><circle r="12" fill="none" stroke="#e0a040" stroke-width="4.6"/><circle r="12" fill="none" stroke="#f8cf86" stroke-width="1.4" stroke-dasharray="9 5"/>'
}

function teaTray(): Svg {
  return (
    '<rect x="-61" y="-44" width="124" height="94" rx="9" fill="#000" opacity=".14"/>' +
    '<rect x="-62" y="-48" width="124" height="94" rx="9" fill="#8a5a30" stroke="#5c3818" stroke-width="2"/>' +
    line('M-54-34H54M-54-22H54M-54-10H54M-54 2H54M-54 14H54M-54 26H54M-54 38H54', '#6b431f', 2)
  )
}

function teapot(): Svg {
  return (
    line('M20 14L36 24', '#8c3f22', 9) +
    '<path d="M-20-14Q-38-24-34-6Q-30 4-22 4" fill="none" stroke="#8c3f22" stroke-width="6"/>' +
    circle(25, '#6b2c14') +
    circle(23.4, '#a8522f') +
    circle(14, '#8c3f22') +
    circle(12.6, '#b8623c') +
    circle(4.6, '#6b2c14') +
    line('M-15-9A18 18 0 0 1-6-17', '#dc9870', 3)
  )
}

function teaLeaf(): Svg {
  return shape('M-10 0Q0-6 10 0Q0 6-10 0Z', '#4f8a2c', '#356a1a', 1.2)
}

function chrysanthemum(): Svg {
  return (
    ring(16, 10, shape('M0-8Q4-5 2 6H-2Q-4-5 0-8Z', '#fffdf2', '#d9c07a', 1.2)) +
    circle(6.4, '#f0a51c') +
    circle(3.6, '#d9860c')
  )
}

function liquorBottle(): Svg {
  return (
    '<ellipse cx="3" cy="60" rx="25" ry="5" fill="#000" opacity=".14"/>' +
    shape(
      'M-8-42H8V-30Q22-24 22-8V54Q22 60 16 60H-16Q-22 60-22 54V-8Q-22-24-8-30Z',
      '#fdfcf8',
      '#b9b0a0',
      2.2,
    ) +
    '<rect x="-10" y="-62" width="20" height="22" rx="3" fill="#c8281e"/>' +
    '<rect x="-21" y="-2" width="42" height="44" fill="#c8281e"/>' +
    '<rect x="-11" y="4" width="22" height="32" fill="#ffd765"/>' +
    at(0, 20, 0, ring(6, 5.5, circle(2.6, '#c8281e')) + circle(2.6, '#c8281e')) +
    line('M-15-10V-6', '#fff', 3)
  )
}

function shotGlass(): Svg {
  return (
    shape('M-11-16H11L5 6V14H9V18H-9V14H-5V6Z', '#f4fafc', '#7fa9bb', 2) +
    shape('M-8.4-10H8.4L3.6 4H-3.6Z', '#cfe6ef')
  )
}

function beerMug(): Svg {
  return (
    '<ellipse cx="6" cy="59" rx="42" ry="6" fill="#000" opacity=".14"/>' +
    '<path d="M32-20H46Q56-20 56-8V20Q56 34 44 34H32" fill="none" stroke="#a8cbd9" stroke-width="9"/>' +
    '<rect x="-36" y="-40" width="70" height="100" rx="8" fill="#f4fafc" stroke="#8db9cb" stroke-width="2.4"/>' +
    '<rect x="-30" y="-34" width="58" height="86" rx="5" fill="#f7ac14"/>' +
    line('M-17-10V42M-1-10V42M15-10V42', '#ffd36a', 6) +
    place(
      '-32 -40 0, -16 -48 0, 2 -46 0, 18 -49 0, 32 -40 0, -24 -34 0, -6 -34 0, 12 -34 0, 26 -32 0, -28 -22 0',
      circle(12, '#fffdf4'),
    ) +
    line('M-26-46q5-5 10-3M8-51q5-3 9-1', '#eadfc2', 2.4)
  )
}
