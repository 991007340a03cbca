import { at, circle, line, ring, type Svg } from './kit'

// Foods seen from above, each around 0, 0.

const shape = (path: string, fill: string, edge?: string, width = 1.2): Svg =>
  `<path d="${path}" fill="${fill}"${edge ? ` stroke="${edge}" stroke-width="${width}" stroke-linejoin="round"` : ''}/>`

const shine = (path: string, width = 1.8, color = '#fff'): Svg =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-opacity=".5" stroke-width="${width}" stroke-linecap="round"/>`

/** A dice with its lower edge in the shade. */
export const cube = (top: string, side: string, half = 8): Svg =>
  `<rect x="${-half}" y="${-half + 3}" width="${2 * half}" height="${2 * half}" rx="4" fill="${side}"/>` +
  `<rect x="${-half}" y="${-half}" width="${2 * half}" height="${2 * half}" rx="4" fill="${top}"/>` +
  shine(`M${3 - half} ${3 - half}h${half}`)

/** A long thin piece, cut or pulled. */
export const shred = (color: string, length = 26, width = 3.6, bend = 6): Svg =>
  line(`M${-length / 2} 0q${length / 2} ${-bend} ${length} 0`, color, width)

export const crumb = (color: string, size = 2.2): Svg =>
  `<ellipse rx="${size}" ry="${size * 0.75}" fill="${color}"/>`

export const scallion: Svg = '<circle r="3" fill="#dcefc0" stroke="#4f9a3d" stroke-width="2"/>'

export const coriander: Svg =
  line('M0 0l0 8', '#4f8f35', 1.4) +
  '<g fill="#58a23c"><circle cx="-3.600" cy="-1" r="3.400"/><circle cx="3.600" cy="-1" r="3.400"/><circle cy="-5" r="3.600"/></g>'

export const driedChilli: Svg =
  shape('M-13 3q11-11 25-5q-9 11-25 5Z', '#b3201b') +
  shine('M-6 0q7-4 12-3', 1.4) +
  line('M12-2l4-2', '#6b7a2a', 2.4)

export const chilliRing = (color = '#d32f22'): Svg =>
  `<circle r="3.800" fill="#f7d9b0" stroke="${color}" stroke-width="2.600"/>`

export const pepperPiece = (color: string, dark: string): Svg =>
  shape('M-10-6Q0-12 10-5Q12 4 6 8Q-4 11-10 6Q-13 0-10-6Z', color, dark) + shine('M-6-4q6-4 11-1')

export const peanut: Svg = shape(
  'M-7 0a4.600 4.600 0 0 1 7-3.600a4.600 4.600 0 1 1 0 7.200a4.600 4.600 0 0 1-7-3.600Z',
  '#ecc07a',
  '#b57c39',
)

export const fishSlice: Svg =
  shape('M-17 4Q-15-9 0-9Q15-9 17 1Q12 9 0 7Q-10 10-17 4Z', '#fdf8ec', '#dccfae') +
  line('M-11 1q11-7 22-2M-7 4q8-3 14-1', '#e3d6ba', 1.4)

export const meatSlice = (color: string, dark: string, light: string): Svg =>
  shape('M-15 4Q-16-9-2-9Q14-10 16 0Q15 9 2 8Q-11 10-15 4Z', color, dark) +
  line('M-9 0q9-5 18-1M-7 4q7-3 13-1', light, 1.6)

/** Cut thin, with the grain of the meat. */
export const beefSlice: Svg =
  shape('M-15-7Q-4-13 8-10Q17-8 15 2Q14 11 2 10Q-14 12-16 4Z', '#a5694a', '#7a452c', 1.4) +
  line('M-11-3Q0-8 11-4M-12 2Q0-3 12 1M-9 7Q0 3 9 6', '#d9a987', 1.4)

/** Belly pork: skin, fat and meat in layers. */
export const pork: Svg =
  '<rect x="-13" y="-9" width="26" height="23" rx="4" fill="#3c0d06"/>' +
  '<rect x="-13" y="-12" width="26" height="23" rx="4" fill="#8f2a12"/>' +
  '<rect x="-13" y="-4.500" width="26" height="5" fill="#f0b583"/>' +
  '<rect x="-13" y="4" width="26" height="2.600" fill="#e09a68"/>' +
  shine('M-8-9h13', 2.4)

export const egg: Svg =
  shape('M-16 2q-3-13 10-12q15-6 19 6q5 13-10 14q-15 6-19-8Z', '#f8cb3c', '#e0a91f') +
  line('M-8-2q4-6 12-4M-2 5q6 2 9-2', '#fdeaa0', 2.6)

export const tomato: Svg =
  shape('M-14 4Q-2-18 14 4Q0 13-14 4Z', '#dc3a2a', '#b5281b') + line('M-7 2Q0-9 7 2', '#f58a72', 2.6)

export const dumpling: Svg =
  shape('M-20 9Q-18-13 0-13T20 9Q15 14 8 9Q0 5-8 9Q-15 14-20 9Z', '#fdf7e8', '#b89c62', 1.8) +
  line('M-15 2q3-7 7.500-5q3-6 7.500-3q4-3 7.500 3q4-2 7.500 5', '#c9b078', 2)

/** A steamed bun with its pleats. */
export const bun = (radius: number): Svg =>
  `<circle cy="1.600" r="${radius + 0.8}" fill="#c9b78f"/>` +
  circle(radius, '#fdf9ee') +
  ring(
    11,
    radius * 0.52,
    line(`M0 ${radius * 0.3}q${radius * 0.2} ${-radius * 0.35} 0 ${-radius * 0.65}`, '#d3c29a', 1.5),
  ) +
  circle(radius * 0.17, '#dccda8')

export const wonton: Svg =
  shape('M-21-3Q-15-16-6-9Q0-17 7-9Q16-16 21-2Q14 1 11 8Q0 17-11 8Q-14 1-21-3Z', '#fffaf0', '#c7ae78', 1.6) +
  '<ellipse cy="2.500" rx="9" ry="7.500" fill="#f0b09a"/>' +
  line('M-10-6q2 4 4 6M9-6q-2 4-4 6M0-8v5', '#c7ae78', 1.6)

export const greens: Svg =
  shape('M-20 3Q-16-3-6-2Q0-13 14-9Q23-3 18 6Q8 13-4 5Q-12 7-20 3Z', '#3f8d37', '#2f6f2a') +
  line('M-18 2Q0 0 15-2M2 0l6-5M4 1l6 4', '#bfe09a', 1.8)

export const cucumberShreds: Svg = shred('#9ccb63', 25, 3.4, 3) + at(0, 4, 2, shred('#5e9b3a', 25, 2.6, 3))

export const woodEar: Svg =
  shape('M-9 3Q-12-7-3-7Q1-12 7-6Q13-2 8 4Q3 10-2 6Q-7 8-9 3Z', '#3a2a26') + shine('M-5-2q4-3 8-1', 1.2)

export const shrimp: Svg =
  line('M-7 6a9 9 0 1 1 14 2', '#f0834f', 7) +
  line('M-7.500 1l4 1M-4-5l2 4M3-6l-1 4M9 0l-4 1', '#fcd3bb', 1.6)

/** Wheat noodles lie in strands from one side to the other. */
export const noodles = (light = '#f9e6b4', dark = '#e6c885'): Svg =>
  Array.from({ length: 13 }, (_, index) => {
    const y = index * 6 - 36
    const half = Math.sqrt(44 ** 2 - y ** 2)
    return line(
      `M${-half} ${y}q${half / 2} ${index % 3 === 0 ? -11 : -6} ${half} 0t${half} 0`,
      index % 2 ? light : dark,
      5,
    )
  }).join('')
