import { at, circle, line, place, ring, scatter, shape, type Svg } from './kit'

// Foods seen from above, each around 0, 0.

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
  '<g fill="#58a23c"><circle cx="-3.6" cy="-1" r="3.4"/><circle cx="3.6" cy="-1" r="3.4"/><circle cy="-5" r="3.6"/></g>'

export const driedChilli: Svg =
  shape('M-13 3q11-11 25-5q-9 11-25 5Z', '#b3201b') +
  shine('M-6 0q7-4 12-3', 1.4) +
  line('M12-2l4-2', '#6b7a2a', 2.4)

export const chilliRing = (color = '#d32f22'): Svg =>
  `<circle r="3.8" fill="#f7d9b0" stroke="${color}" stroke-width="2.6"/>`

export const pepperPiece = (color: string, dark: string): Svg =>
  shape('M-10-6Q0-12 10-5Q12 4 6 8Q-4 11-10 6Q-13 0-10-6Z', color, dark) + shine('M-6-4q6-4 11-1')

export const peanut: Svg = shape(
  'M-7 0a4.6 4.6 0 0 1 7-3.6a4.6 4.6 0 1 1 0 7.2a4.6 4.6 0 0 1-7-3.6Z',
  '#ecc07a',
  '#b57c39',
)

export const fishSlice: Svg =
  shape('M-17 4Q-15-9 0-9Q15-9 17 1Q12 9 0 7Q-10 10-17 4Z', '#fdf8ec', '#dccfae') +
  line('M-11 1q11-7 22-2M-7 4q8-3 14-1', '#e3d6ba', 1.4)

/** Cut thin, with the grain of the meat. */
export const beefSlice: Svg =
  shape('M-15-7Q-4-13 8-10Q17-8 15 2Q14 11 2 10Q-14 12-16 4Z', '#a5694a', '#7a452c', 1.4) +
  line('M-11-3Q0-8 11-4M-12 2Q0-3 12 1M-9 7Q0 3 9 6', '#d9a987', 1.4)

/** Belly pork: skin, fat and meat in layers. */
export const pork: Svg =
  '<rect x="-13" y="-9" width="26" height="23" rx="4" fill="#3c0d06"/>' +
  '<rect x="-13" y="-12" width="26" height="23" rx="4" fill="#8f2a12"/>' +
  '<rect x="-13" y="-4.5" width="26" height="5" fill="#f0b583"/>' +
  '<rect x="-13" y="4" width="26" height="2.6" fill="#e09a68"/>' +
  shine('M-8-9h13', 2.4)

export const egg: Svg =
  shape('M-16 2q-3-13 10-12q15-6 19 6q5 13-10 14q-15 6-19-8Z', '#f8cb3c', '#e0a91f') +
  line('M-8-2q4-6 12-4M-2 5q6 2 9-2', '#fdeaa0', 2.6)

export const tomato: Svg =
  shape('M-14 4Q-2-18 14 4Q0 13-14 4Z', '#dc3a2a', '#b5281b') + line('M-7 2Q0-9 7 2', '#f58a72', 2.6)

export const dumpling: Svg =
  shape('M-20 9Q-18-13 0-13T20 9Q15 14 8 9Q0 5-8 9Q-15 14-20 9Z', '#fdf7e8', '#b89c62', 1.8) +
  line('M-15 2q3-7 7.5-5q3-6 7.5-3q4-3 7.5 3q4-2 7.5 5', '#c9b078', 2)

/** A steamed bun with its pleats. */
export const bun = (radius: number): Svg =>
  `<circle cy="1.6" r="${radius + 0.8}" fill="#c9b78f"/>` +
  circle(radius, '#fdf9ee') +
  ring(
    11,
    radius * 0.52,
    line(`M0 ${radius * 0.3}q${radius * 0.2} ${-radius * 0.35} 0 ${-radius * 0.65}`, '#d3c29a', 1.5),
  ) +
  circle(radius * 0.17, '#dccda8')

export const wonton: Svg =
  shape('M-21-3Q-15-16-6-9Q0-17 7-9Q16-16 21-2Q14 1 11 8Q0 17-11 8Q-14 1-21-3Z', '#fffaf0', '#c7ae78', 1.6) +
  '<ellipse cy="2.5" rx="9" ry="7.5" fill="#f0b09a"/>' +
  line('M-10-6q2 4 4 6M9-6q-2 4-4 6M0-8v5', '#c7ae78', 1.6)

export const greens: Svg =
  shape('M-20 3Q-16-3-6-2Q0-13 14-9Q23-3 18 6Q8 13-4 5Q-12 7-20 3Z', '#3f8d37', '#2f6f2a') +
  line('M-18 2Q0 0 15-2M2 0l6-5M4 1l6 4', '#bfe09a', 1.8)

export const shrimp: Svg =
  line('M-7 6a9 9 0 1 1 14 2', '#f0834f', 7) + line('M-7.5 1l4 1M-4-5l2 4M3-6l-1 4M9 0l-4 1', '#fcd3bb', 1.6)

/** Noodles lie in strands from one side to the other. */
export const noodles = (light = '#f9e6b4', dark = '#e6c885', width = 5): Svg => {
  const gap = width * 1.2
  const strands = 2 * Math.floor(36 / gap) + 1
  return Array.from({ length: strands }, (_, index) => {
    const y = (index - (strands - 1) / 2) * gap
    const half = Math.sqrt(44 ** 2 - y ** 2)
    return line(
      `M${-half} ${y}q${half / 2} ${index % 3 === 0 ? -11 : -6} ${half} 0t${half} 0`,
      index % 2 ? light : dark,
      width,
    )
  }).join('')
}

/** Noodles wound into a nest. */
export const nest = (radius: number, light = '#f9e6b4', dark = '#e6c885', width = 4): Svg =>
  circle(radius, dark) +
  Array.from({ length: Math.floor(radius / width / 1.15) }, (_, index) => {
    const r = radius - width / 2 - index * width * 1.15
    return at(0, 0, index * 67, line(`M${-r} 0a${r} ${r * 0.94} 0 1 1 ${r} ${r}`, light, width))
  }).join('')

/** A heap of cooked grains. */
export const rice = (radius: number, light = '#fffefa', dark = '#f1ead8', shade = '#d9cfb6'): Svg =>
  circle(radius, shade) +
  scatter(
    Math.round((radius / 3.1) ** 2),
    { within: radius - 2, apart: 4.6 },
    crumb(light, 3.4),
    crumb(dark, 3.4),
  )

export const bean = (color: string, size = 4): Svg =>
  `<ellipse rx="${size}" ry="${size * 0.72}" fill="${color}"/>` +
  shine(`M${-size / 2} ${-size / 4}q${size / 2}-1.4 ${size}-.4`, 1.2)

export const friedEgg: Svg =
  shape('M-21 3Q-26-13-9-17Q4-25 16-14Q27-4 18 10Q8 22-7 17Q-20 15-21 3Z', '#fffefa', '#d9ccad', 1.8) +
  circle(9.5, '#ffb81f') +
  shine('M-5-3q2-4 6-4', 2.4)

export const halfEgg: Svg =
  '<ellipse rx="12" ry="15" fill="#fffefa" stroke="#d6c8a4" stroke-width="1.6"/>' +
  '<circle cy="1.5" r="7.6" fill="#ffab24"/>' +
  shine('M-3.5-1q1.5-3 4.5-3', 2)

/** Cut across, so that its holes show. */
export const lotusSlice: Svg =
  circle(13, '#c9a77c') + circle(11.8, '#fbf1dd') + ring(7, 7, circle(2, '#b08a5c')) + circle(2, '#b08a5c')

export const woodEar: Svg =
  shape('M-13 2Q-14-8-4-9Q1-14 9-8Q16-3 12 5Q7 8 5 12Q-2 8-7 10Q-12 8-13 2Z', '#3a2a26', '#1f1513') +
  line('M-7-2Q0-7 7-2M-4 4q5-3 8 0', '#715650', 1.6)

/** A cap of shiitake with its pale cross. */
export const mushroom: Svg =
  circle(11.5, '#5a3420') + circle(10, '#8a5734') + line('M-5 0H5M0-5V5', '#f3dcb6', 2.6)

export const sausageSlice: Svg =
  '<ellipse rx="10" ry="7.5" fill="#8c1f16"/><ellipse rx="8" ry="5.6" fill="#c5402e"/>' +
  scatter(7, { within: 5, apart: 3 }, crumb('#f7c9b4', 1.4))

/** A whole fish, 130 long. */
export const wholeFish = (skin: string, dark: string, light: string): Svg =>
  shape('M42-4Q52-22 66-24Q60 0 66 24Q52 22 42 4Z', dark) +
  shape('M-14-21Q4-36 24-18M-6 21Q6 34 18 19', dark) +
  shape('M-64 2Q-50-26-14-25Q22-24 46-5V5Q22 25-14 24Q-50 24-64 2Z', skin, dark, 2) +
  line('M-38-20Q-29 0-38 19', dark, 2.4) +
  line('M-20-17l10 24M-2-17l10 24M16-15l8 20', light, 4) +
  '<circle cx="-49" cy="-4" r="4.5" fill="#fff"/><circle cx="-49" cy="-4" r="2.4" fill="#222"/>'

export const crayfish: Svg =
  line('M-8-12Q-20-18-17-27M8-12Q20-18 17-27', '#a3160d', 4) +
  shape(
    'M-22-23Q-25-36-15-37Q-17-31-13-30Q-12-23-17-21ZM22-23Q25-36 15-37Q17-31 13-30Q12-23 17-21Z',
    '#d4281a',
    '#8c110a',
  ) +
  line('M-9-4l-9 3M-9 1l-8 6M9-4l9 3M9 1l8 6', '#a3160d', 2.4) +
  shape('M0-21Q10-17 10-4Q10 6 0 7Q-10 6-10-4Q-10-17 0-21Z', '#dd3220', '#8c110a') +
  shape('M-9 6H9Q9 20 5 25H-5Q-9 20-9 6Z', '#d4281a', '#8c110a') +
  shape('M-4 24L-11 33Q0 37 11 33L4 24Z', '#dd3220', '#8c110a') +
  line('M-8 11H8M-8 16H8M-6 21H6', '#8c110a', 1.6) +
  shine('M-4-13Q0-16 4-13', 2)

export const skewer: Svg =
  line('M-60 0H68', '#b98a45', 2.8) +
  [-47, -28, -9, 10, 29]
    .map((x, index) => {
      const [color, dark] = index % 2 ? ['#b5682f', '#7c3e16'] : ['#9c4f22', '#6b3110']
      return at(
        x,
        0,
        index * 4 - 6,
        `<rect x="-9" y="-8" width="18" height="17" rx="5" fill="${color}" stroke="${dark}" stroke-width="1.4"/>` +
          shine('M-5-4h8', 2, '#f3c08a'),
      )
    })
    .join('')

export const porkSlice: Svg =
  shape('M-17 2Q-13-11 3-11Q17-10 18 0Q17 8 10 9Q2 2-6 5Q-15 10-17 2Z', '#f3cda0', '#b5733c', 1.4) +
  line('M-15 1Q-11-9 3-9Q14-8 16-1', '#9c3f16', 4) +
  line('M-9 2Q0-5 11 3', '#cf8654', 3)

export const garlicLeaf: Svg =
  shape('M-15-3L11-5L16 2L-11 5Z', '#4c9a3a', '#357a28') + line('M-11 1L11-2', '#a5d588', 1.6)

/** Chopped through the bone, with its yellow skin. */
export const chickenPiece: Svg =
  shape('M-8-19Q0-24 8-19L10 15Q0 24-10 15Z', '#fffaf0', '#b98e3c', 1.6) +
  shape('M-7-18Q0-22 7-18L8 6Q0 11-8 6Z', '#f6c445') +
  shine('M-3-14v13', 3)

export const drumstick: Svg =
  line('M8 0H27', '#fffaf0', 6) +
  '<circle cx="27" cy="-3" r="4" fill="#fffaf0"/><circle cx="27" cy="3" r="4" fill="#fffaf0"/>' +
  shape('M-20 0Q-20-13-6-13Q6-12 14-4V4Q6 12-6 13Q-20 13-20 0Z', '#f6c445', '#b98e3c', 1.6) +
  shine('M-13-5Q-6-9 2-7', 3)

export const roastPork: Svg =
  shape('M-8-19Q0-23 8-19L9 18Q0 22-9 18Z', '#7d1810') +
  shape('M-5.5-16Q0-18 5.5-16L6 15Q0 17-6 15Z', '#e08766') +
  line('M-2-10v18M2.5-8v15', '#f4b79c', 1.6)

export const pineapple: Svg =
  shape('M-12 7L-5-10Q0-12 5-10L12 7Q0 12-12 7Z', '#ffd23f', '#d9a016', 1.6) +
  line('M-4 5l2-10M4 5l-2-10', '#e5ad1f', 1.6)

/** Batter fried until it is crisp. */
export const nugget = (color: string, dark: string): Svg =>
  shape('M-13 2Q-15-9-5-10Q3-15 10-8Q16-2 11 6Q5 14-4 10Q-12 10-13 2Z', color, dark, 1.8) +
  shine('M-7-4Q-1-9 5-6', 3, '#fff3cf')

export const rib: Svg =
  '<rect x="-19" y="-4" width="38" height="8" rx="4" fill="#f3e7cf" stroke="#c2aa7c"/>' +
  '<rect x="-13" y="-9" width="26" height="19" rx="8" fill="#5f1608"/>' +
  '<rect x="-13" y="-10" width="26" height="17" rx="8" fill="#a83816"/>' +
  shine('M-7-5q7-3 13 0', 2.6, '#ffc9a8')

export const crystalDumpling: Svg =
  shape('M-20 8Q-21-14 0-14T20 8Q0 15-20 8Z', '#fbeee6', '#c9a996', 1.6) +
  '<ellipse cy="1" rx="12" ry="7.5" fill="#f59a78"/>' +
  line('M-8 0q4-4 8 0t8 0', '#fbc9b3', 2.4) +
  line('M-17 6L-13-5M-10 9L-7-9M-3 10L-1-11M4 10L4-11M11 9L9-8M17 6L14-4', '#fff" stroke-opacity=".75', 1.8)

export const potato: Svg =
  shape('M-14 5L-9-10Q2-14 13-6L12 7Q0 14-14 5Z', '#f2c04d', '#bd8620', 1.8) + shine('M-7-5Q1-9 8-4', 2.6)

export const eggplant: Svg =
  shape('M-15 6Q-16-7-2-11Q15-11 15 1Q9 11-4 11Q-13 11-15 6Z', '#5b2c6f', '#3d1a4d', 1.6) +
  shape('M-9 6Q-9-2 0-5Q9-5 9 1Q5 6-3 7Z', '#d9b98a')

export const cucumberChunk: Svg =
  shape('M-16 6L-11-9Q2-14 15-7L13 7Q-2 13-16 6Z', '#3f8a35', '#2c6a25', 1.4) +
  shape('M-12 5L-8-5Q2-9 11-4L10 5Q-1 9-12 5Z', '#d3ecae') +
  line('M-6 1h1M0-1h1M5 1h1', '#f6fbe6', 2.4)

export const bokChoy: Svg =
  shape('M-3 4Q-20 2-22-8Q-14-17-4-9Q4-18 13-11Q20-2 9 5Z', '#3f9440', '#2b6f2d') +
  shape('M-5-2Q0-8 7-2L5 17Q0 21-5 17Z', '#e6f2cc', '#a9c587', 1.4) +
  line('M0 0V15M-13-7L-4 0M12-6L6 0', '#c4dfa0', 1.6)

export const fishBall: Svg = circle(11, '#d8c6a0') + circle(9.8, '#fdf7ec') + shine('M-5-4q3-3 7-2', 2.4)

/** Fried until it is golden and full of holes. */
export const friedTofu: Svg =
  cube('#eab04f', '#a86c1c', 9) + scatter(5, { within: 6, apart: 4 }, crumb('#c48429', 1.8))

export const chopsticks = (color = '#8a3b1e'): Svg =>
  line('M-78-5L66-1M-78 5L66 3', '#000" stroke-opacity=".15', 5) + line('M-78-8L66-4M-78 2L66 0', color, 4.4)

export const luncheonMeat: Svg =
  '<rect x="-13" y="-8" width="26" height="17" rx="3" fill="#b8574a"/><rect x="-13" y="-10" width="26" height="17" rx="3" fill="#f0a08c"/>' +
  line('M-8-6H4', '#fbd0c2', 2.4)

/** Lying on its back. */
export const wholeChicken = (color: string, dark: string, light: string): Svg =>
  place(
    '-20 24 30, 20 24 -30',
    line('M0-4V16', '#fffaf0', 6) + shape('M-8-12Q0-20 8-12Q11 4 0 9Q-11 4-8-12Z', color, dark, 1.8),
  ) +
  place('-27 -8 30, 27 -8 -30', shape('M-6-13Q2-16 6-8Q8 6 2 14Q-6 12-8 2Z', color, dark, 1.8)) +
  shape('M0-36Q12-36 14-26Q30-16 27 4Q22 24 0 25Q-22 24-27 4Q-30-16-14-26Q-12-36 0-36Z', color, dark, 2) +
  line('M0-18V14', dark, 1.6) +
  line('M-15-10Q-13-18-6-20', light, 4)

export const beefChunk: Svg =
  '<rect x="-13" y="-9" width="26" height="21" rx="6" fill="#3d1508"/>' +
  '<rect x="-13" y="-11" width="26" height="20" rx="6" fill="#96502c"/>' +
  line('M-8-6Q0-9 8-6M-9 0Q0-3 9 0M-8 5Q0 2 8 5', '#c98760', 2)

export const jujube: Svg =
  '<ellipse rx="6.5" ry="8.5" fill="#8c1c14" stroke="#56100a" stroke-width="1.4"/>' +
  line('M-2-4Q-3 0-1 4', '#d8604a', 1.8)

export const tuft = (dark: string, light: string): Svg =>
  [-8, -4, 0, 4, 8].map((x, index) => line(`M${x}-12V10`, index % 2 ? light : dark, 3.8)).join('')

export const iceCube: Svg =
  '<rect x="-10" y="-10" width="20" height="20" rx="4" fill="#fff" fill-opacity=".4" stroke="#fff" stroke-opacity=".7" stroke-width="1.8"/>'

export const cucumberSlice: Svg =
  '<ellipse rx="12" ry="7.6" fill="#3f8a35"/><ellipse rx="10" ry="5.8" fill="#dff2c0"/>' +
  line('M-5 0H5', '#b5d58f', 2)

export const starAnise: Svg =
  ring(8, 5.4, shape('M0-7Q3-2 0 4Q-3-2 0-7Z', '#6b3414', '#3a1806', 1.2)) + circle(2, '#c98a4a')

export const wing = (color: string, dark: string): Svg =>
  shape('M-19 4Q-20-9-8-11Q2-11 6-5Q14-13 22-9Q24-2 14 5Q6 12-4 11Q-14 12-19 4Z', color, dark, 1.8) +
  line('M-12-4Q-7-8 0-5M10-4Q14-7 18-6', '#ffc48a', 3)

export const carrot: Svg = circle(9.4, '#c9600c') + circle(8, '#f58a26') + circle(3.4, '#ffb45e')

export const garlicClove: Svg = shape('M-8 3Q-6-8 4-7Q10-3 7 4Q0 9-8 3Z', '#fbe3b0', '#c08f45', 1.4)
