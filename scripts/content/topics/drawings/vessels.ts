import { circle, line, type Svg } from './kit'

// What dishes lie in, seen from above: 62 from the middle to the rim, 50 to the end of the food.

const BLUE = '#3d6b99'
const SHADOW = '<ellipse cx="1" cy="4" rx="62" ry="61" fill="#000" opacity=".14"/>'
const ringLine = (radius: number, color: string, width: number) =>
  `<circle r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`
const GLINT = line('M-47-12a49 49 0 0 1 33-34', '#fff" stroke-opacity=".4', 3)

export const plate = (sauce = '#f3efe7'): Svg =>
  SHADOW + circle(62, '#fdfcf9') + ringLine(60, BLUE, 2) + circle(50, '#efeae0') + circle(48, sauce)

export const bowl = (broth: string): Svg =>
  SHADOW + circle(62, '#fdfcf9') + ringLine(59.5, BLUE, 2.4) + circle(54, broth) + GLINT

export const clayPot = (sauce: string): Svg =>
  SHADOW +
  `<rect x="-64" y="-9" width="128" height="18" rx="8" fill="#4a3226"/>` +
  circle(60, '#5e4030') +
  ringLine(57, '#7d5844', 2) +
  circle(51, sauce) +
  GLINT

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
