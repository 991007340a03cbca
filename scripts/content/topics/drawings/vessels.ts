import { circle, line, ring, shape, type Svg } from './kit'

// What dishes lie in, seen from above: 62 from the middle to the rim, 50 to the end of the food.

const BLUE = '#3d6b99'
export const SHADOW = '<ellipse cx="1" cy="4" rx="62" ry="61" fill="#000" opacity=".14"/>'
const ringLine = (radius: number, color: string, width: number) =>
  `<circle r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`
const GLINT = line('M-47-12a49 49 0 0 1 33-34', '#fff" stroke-opacity=".4', 3)

export const plate = (sauce = '#f3efe7', rim = BLUE): Svg =>
  SHADOW + circle(62, '#fdfcf9') + ringLine(60, rim, 2) + circle(50, '#efeae0') + circle(48, sauce)

export const bowl = (broth: string, rim = BLUE): Svg =>
  SHADOW + circle(62, '#fdfcf9') + ringLine(59.5, rim, 2.4) + circle(54, broth) + GLINT

export const clayPot = (sauce: string): Svg =>
  SHADOW +
  `<rect x="-64" y="-9" width="128" height="18" rx="8" fill="#4a3226"/>` +
  circle(60, '#5e4030') +
  ringLine(57, '#7d5844', 2) +
  circle(51, sauce) +
  GLINT

/** Thick and black, hot from the oven. */
export const stoneBowl = (food: string): Svg =>
  SHADOW + circle(62, '#3b3a3d') + ringLine(59, '#5c5a5f', 2.4) + circle(51, '#222124') + circle(49, food)

export const ironPan = (sauce: string): Svg =>
  `<rect x="-72" y="-12" width="144" height="24" rx="11" fill="#2b2a2d"/>` +
  SHADOW +
  circle(61, '#39383c') +
  ringLine(58, '#5a585e', 2) +
  circle(53, sauce) +
  GLINT

/** For what is cold and sweet. */
export const glassBowl = (inside: string): Svg =>
  SHADOW +
  circle(62, '#c9e2ec') +
  ringLine(60.5, '#8db9cb', 2) +
  ringLine(56, '#f2fafc', 3) +
  circle(52, inside) +
  GLINT

export const coconutShell = (): Svg =>
  SHADOW +
  circle(62, '#5c3820') +
  ring(40, 60, line('M0-2V3', '#8a5c38', 1.8)) +
  circle(55, '#fffefa') +
  circle(47, '#f1ede2') +
  circle(45, '#fffdf7')

export const board = (): Svg =>
  SHADOW +
  circle(62, '#c58f52') +
  ringLine(61, '#96632c', 2) +
  line('M-52-24Q0-30 52-24M-58-4Q0-10 58-4M-55 18Q0 12 55 18M-42 38Q0 33 42 38', '#b27b40', 2)

export const steamer = (): Svg =>
  SHADOW +
  circle(62, '#b9813d') +
  ringLine(61, '#8b5c26', 2) +
  circle(54, '#e9c98c') +
  Array.from({ length: 11 }, (_, index) => {
    const x = index * 9 - 45
    const half = Math.sqrt(53 ** 2 - x ** 2)
    return line(`M${x} ${-half}V${half}`, '#cfa763', 1.6)
  }).join('')

export const ovalPlate = (): Svg =>
  `<ellipse cx="1" cy="4" rx="84" ry="56" fill="#000" opacity=".14"/>` +
  `<ellipse rx="84" ry="56" fill="#fdfcf9"/><ellipse rx="81.5" ry="53.5" fill="none" stroke="${BLUE}" stroke-width="2"/>` +
  `<ellipse rx="72" ry="44" fill="#efeae0"/>`

export const tray = (inside: string): Svg =>
  `<rect x="-83" y="-50" width="168" height="108" rx="12" fill="#000" opacity=".14"/>` +
  `<rect x="-84" y="-54" width="168" height="108" rx="12" fill="#9aa0a6"/>` +
  `<rect x="-78" y="-48" width="156" height="96" rx="8" fill="${inside}"/>`

/** A small bowl beside the food. */
export const saucer = (sauce: string, radius = 13): Svg =>
  circle(radius, '#fff') + ringLine(radius - 0.7, BLUE, 1.4) + circle(radius - 3, sauce)

/** Of china, full of the soup. */
export const spoon = (soup: string): Svg =>
  shape('M-20 0Q-20-14-4-14Q12-12 20-5H56V5H20Q12 12-4 14Q-20 14-20 0Z', '#e9f0f4', '#8aa3b3', 2) +
  `<ellipse cx="-4" rx="11" ry="9" fill="${soup}"/>`
