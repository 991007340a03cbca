import { at, circle, line, ring, row, shape, type Svg } from '../kit'

// What the figures are made of. The face is around 0, -14.

export const INK = '#33261f'
export const SKIN = '#f5cfa8'

/** Both sides alike. */
export const mirrored = (half: Svg): Svg => half + `<g transform="scale(-1 1)">${half}</g>`

export const figure = (ground: string, ...parts: Svg[]): Svg[] => [
  `<rect x="-128" y="-96" width="256" height="192" fill="${ground}"/>`,
  `<g transform="translate(0 15) scale(1.3)">${parts.join('')}</g>`,
]

export const robe = (color: string, trim: string, under = '#fffaf0'): Svg =>
  shape('M-12 8Q-20 22-38 25Q-58 30-62 70H62Q58 30 38 25Q20 22 12 8Z', color) +
  shape('M-12 8L0 34L12 8Z', under) +
  line('M-13 12L-2 32', trim, 7) +
  line('M13 12L-16 62', trim, 7)

export const head = (skin = SKIN): Svg =>
  `<rect x="-8" y="4" width="16" height="16" rx="6" fill="${skin}"/>` +
  mirrored(`<circle cx="23" cy="-13" r="5" fill="${skin}"/>`) +
  shape('M-23-20Q-23-42 0-42Q23-42 23-20Q23 0 12 9Q0 16-12 9Q-23 0-23-20Z', skin)

export const face = (brow = INK, lips = '#b5483a'): Svg =>
  mirrored(
    `<ellipse cx="9" cy="-13" rx="2.6" ry="3.3" fill="${INK}"/><circle cx="14" cy="-5" r="4" fill="#e8756a" opacity=".3"/>` +
      line('M5-21q5-3 10 0', brow, 2.4),
  ) +
  line('M0-10q2 4-1 5', '#c98f68', 1.8) +
  line('M-4 2q4 3 8 0', lips, 2.4)

export const womansFace: Svg =
  mirrored(
    line('M4-13q5-5 10-1', INK, 2.6) +
      line('M13-14l3-2', INK, 1.8) +
      line('M5-22q5-3 9-1', INK, 1.6) +
      '<circle cx="14" cy="-5" r="4.5" fill="#ef6f7c" opacity=".35"/>',
  ) +
  line('M0-9q1.5 3-1 4', '#c98f68', 1.6) +
  shape('M-4 1Q0-2 4 1Q0 6-4 1Z', '#c92a3a')

export const hair = (color = INK): Svg =>
  shape('M-25-12Q-29-48 0-48Q29-48 25-12Q21-30 12-34Q0-38-12-34Q-21-30-25-12Z', color)

export const topknot = (color: string, ribbon: string): Svg =>
  hair(color) + at(0, -51, 0, circle(8, color)) + line('M-7-46H7', ribbon, 4)

export const moustache = (color: string): Svg => mirrored(line('M1-1Q7-2 11 5', color, 2.6))

export const beard = (color: string, length: number): Svg =>
  shape(`M-15 4Q-8 8 0 7Q8 8 15 4Q13 ${length * 0.7} 0 ${length}Q-13 ${length * 0.7}-15 4Z`, color)

export const hand = (skin = SKIN): Svg => circle(6.5, skin)

/** Strips of bamboo tied together, from before there was paper. */
export function bambooBook(): Svg {
  return (
    row(
      Array.from({ length: 8 }, (_, index) => [30 + index * 4.6, 22, 0]),
      '<rect x="-2.2" y="-19" width="4.4" height="38" rx="1" fill="#e3c07a" stroke="#a07a35" stroke-width=".8"/>' +
        line('M0-9V9', INK, 1),
    ) + line('M28 10H65M28 34H65', '#a8352a', 1.8)
  )
}

export function ox(): Svg {
  return at(
    -51,
    14,
    -8,
    mirrored(line('M9-16Q24-18 22-34', '#e8e0cf', 5.5) + shape('M13-11Q26-16 28-6Q20 0 13-4Z', '#6b4a36')) +
      shape('M-15-16Q0-22 15-16Q17 4 11 18Q0 26-11 18Q-17 4-15-16Z', '#85604a') +
      '<ellipse cy="14" rx="13" ry="9" fill="#e3c4ae"/>' +
      mirrored(
        `<circle cx="8" cy="-4" r="2.6" fill="${INK}"/><ellipse cx="5" cy="13" rx="2" ry="2.6" fill="#7d5a48"/>`,
      ),
  )
}

/** Of one side of an armour. */
export function scales(): Svg {
  const places = [0, 1, 2, 3, 4, 5].flatMap((rank) =>
    [0, 1, 2, 3].map((file): [number, number, number] => [
      22 + file * 9 + (rank % 2) * 4.5,
      33 + rank * 7,
      0,
    ]),
  )
  return row(places, line('M-4.5 0Q0 8 4.5 0', '#dfe5ea', 2))
}

export function sword(): Svg {
  return (
    shape('M-4 20V-44L0-54L4-44V20Z', '#dfe5ea', '#7b8792') +
    line('M0-44V18', '#9fb0c2', 1.4) +
    line('M-9 21H9', '#d8a93a', 5) +
    line('M0 22V38', '#7d2418', 5)
  )
}

/** Falls on the back: it comes before the head. */
export const longHair = (color = INK): Svg =>
  shape('M-25-14Q-31-50 0-50Q31-50 25-14Q33 12 30 36H-30Q-33 12-25-14Z', color)

/** A hat of black gauze. Its wings tell the dynasty. */
export const officialsHat = (wing: Svg, color = '#2f2b3a'): Svg =>
  mirrored(wing) +
  shape('M-25-27Q-27-46-16-47Q-14-63 0-63Q14-63 16-47Q27-46 25-27Q0-43-25-27Z', color, '#67617c')

/** Of the Qing court, with a red tuft. */
export const qingHat: Svg =
  shape('M-24-42Q0-72 24-42Q0-36-24-42Z', '#cf2f22', '#8f1b12') +
  shape('M-33-44Q-30-30-25-25Q0-42 25-25Q30-30 33-44Q0-34-33-44Z', '#2b2530', '#5d566b') +
  at(0, -59, 0, circle(4.5, '#f0b92f'))

export const helmet = (steel: string, trim: string, tuft: string): Svg =>
  shape('M-3-60Q-16-70-8-78Q0-70 8-78Q16-70 3-60Z', tuft) +
  shape('M-26-24Q-28-56 0-62Q28-56 26-24Q0-42-26-24Z', steel, '#6d7783') +
  mirrored(shape('M25-27Q32-10 27 8Q20 4 22-12Z', steel, '#6d7783')) +
  line('M-25-26Q0-43 25-26', trim, 4.5)

export const flower = (petals: string, heart = '#f7d046'): Svg =>
  ring(6, 5, circle(4, petals)) + circle(3.4, heart)

/** Hangs from the hand that writes. */
export const brush = (): Svg => line('M0-30V14', '#c08a45', 4) + shape('M-4 13H4Q4 22 0 30Q-4 22-4 13Z', INK)

export const spear = (tassel = '#d8342a'): Svg =>
  line('M0-34V74', '#8a4a2b', 5) +
  shape('M-6-34L0-62L6-34Z', '#dfe5ea', '#7b8792') +
  shape('M-7-34H7L9-18L0-23L-9-18Z', tassel)

/** A goatee. */
export const goatee = (color: string, length = 24): Svg =>
  shape(`M-6 8Q0 6 6 8Q5 ${length * 0.75} 0 ${length}Q-5 ${length * 0.75}-6 8Z`, color)
