import { crumb, friedTofu, peanut } from './foods'
import { heap, woodenBowl } from './ingredients'
import { at, circle, line, place, ring, scaled, scatter, shape, type Svg } from './kit'
import { saucer } from './vessels'

// What stands in bottles, jars and bowls in a kitchen, and what soybeans become.

/** Its label is around 0, 22. */
const bottle = (glass: string, cap: string, label: string, sign: Svg): Svg =>
  shape('M-8-46H8V-32Q24-22 24-6V54Q24 62 16 62H-16Q-24 62-24 54V-6Q-24-22-8-32Z', glass, '#00000055', 2) +
  line('M-17-4V52', '#fff" stroke-opacity=".35', 4) +
  `<rect x="-10" y="-62" width="20" height="18" rx="4" fill="${cap}"/>` +
  `<rect x="-24" y="0" width="48" height="42" fill="${label}"/>` +
  at(0, 21, 0, sign)

const dish = (sauce: string): Svg => at(46, 42, 0, saucer(sauce, 22))

/** Its opening is around 0, -42; what it holds shows between -26 and 52. */
const jar = (inside: string, lid: string, ...food: Svg[]): Svg =>
  `<rect x="-40" y="-36" width="80" height="96" rx="18" fill="${inside}" stroke="#8db9cb" stroke-width="3"/>` +
  food.join('') +
  line('M-31-16V40', '#fff" stroke-opacity=".6', 5) +
  `<rect x="-36" y="-58" width="72" height="24" rx="6" fill="${lid}"/>` +
  line('M-28-46H28', '#ffffff66', 3)

const soybean: Svg = '<ellipse rx="6.5" ry="5" fill="#eec56c" stroke="#a97c2c" stroke-width="1.2"/>'

/** A paste with the trace of a spoon. */
const paste = (color: string, light: string, dark: string, ...food: Svg[]): Svg[] =>
  woodenBowl(dark, circle(46, color), line('M-28 10Q-26-26 8-26T26 6Q22 24 2 20T-8-2', light, 6), ...food)

export const SAUCES = {
  'soy-sauce': [
    at(
      -14,
      0,
      0,
      bottle('#2b130e', '#c8262a', '#f7ead0', place('-9 -5 20, 8 -6 -30, 0 7 0', scaled(1.2, soybean))),
    ),
    dish('#2b130e'),
  ],
  vinegar: [
    at(
      -14,
      0,
      0,
      bottle(
        '#6b2f16',
        '#e0b02f',
        '#f2c53a',
        line('M0 14V-12M-7-8L0-1M7-8L0-1M-7 2L0 9M7 2L0 9', '#7a3d16', 3.4),
      ),
    ),
    dish('#7a3a1c'),
  ],
  'sesame-oil': [
    at(
      -14,
      0,
      0,
      bottle(
        '#c9811f',
        '#7a3d16',
        '#fff6dc',
        scatter(
          16,
          { within: 15, apart: 6 },
          '<ellipse rx="3.6" ry="1.9" fill="#d9b45a" stroke="#8a6a2a" stroke-width=".8"/>',
        ),
      ),
    ),
    dish('#e09a2c'),
  ],
  'oyster-sauce': [
    at(
      -14,
      0,
      0,
      bottle(
        '#4a2415',
        '#e0a62c',
        '#c8262a',
        shape('M-15 6Q-16-10 0-13Q16-10 15 5Q6 14-4 12Q-12 12-15 6Z', '#cfd3cf', '#6f7772', 1.6) +
          shape('M-9 4Q-8-6 1-7Q10-5 9 4Q2 9-9 4Z', '#f3efe2'),
      ),
    ),
    dish('#5a2c18'),
  ],
  ketchup: [
    at(
      -14,
      0,
      0,
      shape('M-6-44H6L22-20V54Q22 62 14 62H-14Q-22 62-22 54V-20Z', '#d8281c', '#8f140c', 2) +
        shape('M-5-44L-3-62H3L5-44ZM-10-36H10V-46H-10Z', '#f7f3ea', '#c9c0ae', 1.4) +
        at(
          0,
          20,
          0,
          circle(15, '#fff6ea') + circle(11, '#e8402c') + ring(5, 4, shape('M-2.4 3L0-6L2.4 3Z', '#4f9a38')),
        ),
    ),
    dish('#d8281c'),
  ],
  'yellow-wine': [
    shape('M-24-40Q-58-14-50 24Q-44 58-20 60H20Q44 58 50 24Q58-14 24-40Z', '#7a4426', '#4a2412', 2.4),
    line('M-38-8Q-42 14-34 36', '#a86a42', 5),
    shape('M-30-44Q-26-62 0-62Q26-62 30-44Q24-34 0-34Q-24-34-30-44Z', '#c8262a', '#8a1416', 2),
    line('M-28-42Q0-30 28-42', '#f0c04a', 4),
    at(
      0,
      14,
      45,
      '<rect x="-17" y="-17" width="34" height="34" fill="#d8322a" stroke="#f0c04a" stroke-width="2.4"/>',
    ),
    at(0, 14, 0, line('M0-10V11M-8-5H8M-6 4H6', '#f7d46a', 3.4)),
  ],
  'chili-bean-paste': woodenBowl(
    '#5a120a',
    circle(46, '#a82414'),
    heap(44, 11, shape('M-6-2Q0-6 6-1Q2 5-6 3Z', '#d8402a'), circle(1.8, '#f2cf8a'), circle(3, '#7a160c')),
    place(
      '-18 -14 20, 16 -20 -30, 20 14 60, -12 18 10, 0 0 0',
      scaled(1.4, '<ellipse rx="7" ry="5" fill="#b9743a" stroke="#6b2c12" stroke-width="1.4"/>'),
    ),
  ),
  'sweet-bean-sauce': paste('#3d1a10', '#7a4430', '#24100a'),
  'sesame-paste': paste(
    '#c99a5a',
    '#e8c48c',
    '#8a6230',
    scatter(14, { within: 40, apart: 14 }, crumb('#fff3d3', 2.6)),
  ),
  'peanut-butter': [
    jar(
      '#c98a45',
      '#c8352a',
      at(0, 14, 0, circle(24, '#fff3dc') + place('-4 -6 -30, 4 8 20', scaled(1.9, peanut))),
    ),
  ],
  'chili-oil': woodenBowl(
    '#7a120a',
    circle(47, '#d8341a'),
    scatter(
      60,
      { y: 6, within: 38, apart: 7 },
      crumb('#8f160c', 3),
      crumb('#f7c07a', 1.8),
      crumb('#b3200f', 3.4),
    ),
    line('M-34-14Q-26-32-6-36', '#ffb08a', 5),
  ),
  'chopped-chilies': woodenBowl(
    '#8f160c',
    heap(
      90,
      8.4,
      '<rect x="-5" y="-4" width="10" height="8" rx="2" fill="#e8301c" stroke="#a3180c" stroke-width="1"/>',
      '<rect x="-5" y="-4" width="10" height="8" rx="2" fill="#f0482c" stroke="#a3180c" stroke-width="1"/>',
      circle(2.2, '#fbe6a8'),
    ),
  ),
  'pickled-chilies': [
    jar(
      '#f3efc2',
      '#3f7f3a',
      place(
        '-18 -8 70, 8 -12 110, 22 18 80, -8 24 100, 12 42 60, -22 44 110',
        shape('M-17-5Q0-9 18 0Q0 9-17 5Z', '#e8402c', '#a3200f', 1.4) + line('M-17 0l-5-2', '#4f8a35', 4),
        shape('M-17-5Q0-9 18 0Q0 9-17 5Z', '#c9d04a', '#8a9424', 1.4) + line('M-17 0l-5-2', '#4f8a35', 4),
      ),
    ),
  ],
  pickles: [
    jar(
      '#e8f3ee',
      '#8a5a3a',
      place(
        '-20 -10 20, 10 -14 -20, 22 12 60, -6 14 90, 16 40 10, -18 40 -30',
        '<rect x="-12" y="-5" width="24" height="10" rx="3" fill="#f58a2c" stroke="#c2600c" stroke-width="1.4"/>',
        shape('M-14-9Q0-15 14-8Q10 9-4 10Q-15 8-14-9Z', '#e4f0b4', '#a3b85a', 1.4),
        circle(11, '#f7a8b8') + circle(7.5, '#fff0f2'),
      ),
    ),
  ],
  'fermented-black-beans': woodenBowl(
    '#1a1210',
    heap(
      78,
      9.4,
      '<ellipse rx="7.5" ry="5.4" fill="#3a2a26" stroke="#140d0b" stroke-width="1.2"/>' +
        line('M-4-1Q-1-3 1 0T5 0', '#8a7268', 1.4),
    ),
  ),
  'fermented-tofu': woodenBowl(
    '#8f1f14',
    circle(46, '#c23a24'),
    place(
      '-17 -17 4, 18 -16 -6, -16 18 -3, 19 19 8',
      '<rect x="-14" y="-11" width="28" height="28" rx="5" fill="#8f2416"/><rect x="-14" y="-14" width="28" height="27" rx="5" fill="#e87a5a"/>' +
        line('M-8-8H4', '#ffc2a8', 3),
    ),
  ),
  'red-bean-paste': paste(
    '#6b201c',
    '#a04a40',
    '#43110f',
    place(
      '-24 22 0, 26 -22 40, 30 -12 80',
      scaled(
        1.1,
        '<ellipse rx="8" ry="5.6" fill="#a82f2a" stroke="#43110f" stroke-width="1.2"/>' +
          line('M-2-2H3', '#fff', 1.8),
      ),
    ),
  ),
  wasabi: [
    at(0, 4, 0, saucer('#f7f3ea', 56)),
    shape('M-30 18Q-34-12-8-24Q6-36 14-20Q36-10 30 16Q16 32-8 30Q-26 30-30 18Z', '#8fbf4a', '#5f8f2a', 2),
    line('M-18 8Q-10-12 6-14M-6 20Q8 16 18 2', '#c3e08a', 4.4),
  ],
  'dried-tofu': [
    place(
      '-22 -14 -8, 22 -8 10, -2 24 -3',
      '<rect x="-24" y="-18" width="48" height="42" rx="5" fill="#5f3216"/><rect x="-24" y="-22" width="48" height="41" rx="5" fill="#b5743a" stroke="#7a451c" stroke-width="1.6"/>' +
        line('M-16-10L16 8M-16 8L16-10', '#8f5526', 2) +
        line('M-18-16H2', '#dda267', 3),
    ),
  ],
  'tofu-sticks': [
    place(
      '-24 0 -16, -8 4 -6, 8 0 6, 25 3 15',
      line('M0-54Q-6-20 2 6T0 54', '#b58a34', 16) +
        line('M0-54Q-6-20 2 6T0 54', '#f0d384', 12) +
        line('M-3-50Q-8-20-1 6T-3 50M3-40Q-1-14 5 12', '#d0a850', 2),
    ),
  ],
  'tofu-puffs': woodenBowl(
    '#a8743a',
    place('-20 -20 10, 14 -24 -14, 28 6 20, -28 12 -10, 0 6 4, 8 32 -20', scaled(1.35, friedTofu)),
  ),
  'tofu-pudding': woodenBowl(
    '#e6dcc4',
    circle(47, '#fffdf6'),
    shape('M-30-4Q-20-26 6-22Q30-20 30 2Q14 12-4 6Q-22 14-30-4Z', '#f3ecd9', '#ddd0b0', 2),
    line('M-20 24Q0 32 22 20', '#e3d8bd', 4),
    place('-10 -6 0, 8 -8 30, 2 4 70, 16 2 20, -18 2 50', crumb('#b8632a', 4)),
  ),
  yogurt: [
    shape('M-44-30H44L34 48Q32 60 20 60H-20Q-32 60-34 48Z', '#f4f8fb', '#a9bccb', 2.4),
    shape('M-40-2H40L36 28H-36Z', '#5a9fd8'),
    `<ellipse cy="-30" rx="46" ry="15" fill="#dfe8ee" stroke="#a9bccb" stroke-width="2"/><ellipse cy="-29" rx="40" ry="11" fill="#fffdf8"/>`,
    line('M-20-30Q0-40 18-30', '#e6e2d6', 3),
    line('M16-32L44-62', '#b9c2c9', 6),
    place('-16 -32 0, -4 -26 0', circle(4.6, '#d8324a')),
  ],
} satisfies Record<string, Svg[]>
