import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas'

const SCHEMES = {
  paper: {
    ground: '#fffdf8',
    line: '#44403c',
    accent: '#c2410c',
    peak: '#7a6248',
    pin: '#ea580c',
    chip: '#fffdf8',
    edge: 'rgba(68,62,54,0.25)',
  },
  dark: {
    ground: '#111a2b',
    line: '#d1d5db',
    accent: '#fb923c',
    peak: '#c9b48f',
    pin: '#f97316',
    chip: '#1b2436',
    edge: 'rgba(214,224,238,0.3)',
  },
}
type Colours = (typeof SCHEMES)['paper']

interface Stroke {
  colour: string
  width: number
}

const fillAndStroke = (canvas: SKRSContext2D, fill: string, stroke?: Stroke) => {
  canvas.fillStyle = fill
  canvas.fill()
  if (!stroke) return
  canvas.strokeStyle = stroke.colour
  canvas.lineWidth = stroke.width
  canvas.stroke()
}

function dot(canvas: SKRSContext2D, middle: number, radius: number, fill: string, stroke?: Stroke) {
  canvas.beginPath()
  canvas.arc(middle, middle, radius, 0, 2 * Math.PI)
  fillAndStroke(canvas, fill, stroke)
}

function shape(canvas: SKRSContext2D, corners: [number, number][], fill: string, stroke?: Stroke) {
  canvas.beginPath()
  for (const [x, y] of corners) canvas.lineTo(x, y)
  canvas.closePath()
  fillAndStroke(canvas, fill, stroke)
}

const star = (middle: number, radius: number) =>
  Array.from({ length: 10 }, (_, i): [number, number] => {
    const angle = (i * Math.PI) / 5 - Math.PI / 2
    const reach = i % 2 ? radius * 0.42 : radius
    return [middle + reach * Math.cos(angle), middle + 0.2 + reach * Math.sin(angle)]
  })

/** Each icon's size in points, and how it is drawn. */
const ICONS: Record<string, [number, (canvas: SKRSContext2D, colours: Colours) => void]> = {
  city: [12, (canvas, { ground, line }) => dot(canvas, 6, 3.4, ground, { colour: line, width: 1.5 })],
  'city-cap': [
    16,
    (canvas, { ground, line, accent }) => {
      dot(canvas, 8, 6, ground, { colour: line, width: 1.5 })
      shape(canvas, star(8, 4), accent)
    },
  ],
  'city-rcap': [
    14,
    (canvas, { ground, line, accent }) => {
      dot(canvas, 7, 4.8, ground, { colour: line, width: 1.5 })
      dot(canvas, 7, 2, accent)
    },
  ],
  town: [8, (canvas, { ground, line }) => dot(canvas, 4, 2.2, ground, { colour: line, width: 1.2 })],
  mark: [
    14,
    (canvas, { ground, accent }) => {
      const diamond: [number, number][] = [
        [7, 1.5],
        [12.5, 7],
        [7, 12.5],
        [1.5, 7],
      ]
      shape(canvas, diamond, accent, { colour: ground, width: 1.2 })
    },
  ],
  peak: [
    13,
    (canvas, { ground, peak }) => {
      const triangle: [number, number][] = [
        [6.5, 2],
        [11.5, 11],
        [1.5, 11],
      ]
      shape(canvas, triangle, peak, { colour: ground, width: 1 })
    },
  ],
  pin: [
    26,
    (canvas, { pin }) => {
      dot(canvas, 13, 9, pin, { colour: '#fff', width: 2.5 })
      dot(canvas, 13, 3, '#fff')
    },
  ],
  chip: [
    32,
    (canvas, { chip, edge }) => {
      Object.assign(canvas, { shadowColor: 'rgba(0,0,0,0.25)', shadowBlur: 3, shadowOffsetY: 1 })
      canvas.beginPath()
      canvas.roundRect(3, 3, 26, 26, 8)
      fillAndStroke(canvas, chip)
      canvas.shadowColor = 'transparent'
      fillAndStroke(canvas, chip, { colour: edge, width: 0.8 })
    },
  ],
}

const GAP = 2

/** The icon sheets of both schemes, for screens of usual and of high density. */
export function drawIcons(): Record<string, Uint8Array> {
  const files: Record<string, Uint8Array> = {}
  const icons = Object.entries(ICONS)
  const width = icons.reduce((sum, [, [size]]) => sum + size + GAP, GAP)
  const height = Math.max(...icons.map(([, [size]]) => size)) + 2 * GAP
  for (const [scheme, colours] of Object.entries(SCHEMES))
    for (const pixelRatio of [1, 2]) {
      const sheet = createCanvas(width * pixelRatio, height * pixelRatio)
      const canvas = sheet.getContext('2d')
      const places: Record<string, object> = {}
      let x = GAP
      for (const [name, [size, draw]] of icons) {
        canvas.save()
        canvas.scale(pixelRatio, pixelRatio)
        canvas.translate(x, GAP)
        draw(canvas, colours)
        canvas.restore()
        const scaled = (...values: number[]) => values.map((value) => value * pixelRatio)
        // the chip grows around its text
        const stretch = {
          stretchX: [scaled(12, 20)],
          stretchY: [scaled(12, 20)],
          content: scaled(6, 6, 26, 26),
        }
        places[name] = {
          x: x * pixelRatio,
          y: GAP * pixelRatio,
          width: size * pixelRatio,
          height: size * pixelRatio,
          pixelRatio,
          ...(name === 'chip' && stretch),
        }
        x += size + GAP
      }
      const path = `sprites/sprite-${scheme}${pixelRatio === 2 ? '@2x' : ''}`
      files[`${path}.png`] = sheet.toBuffer('image/png')
      files[`${path}.json`] = Buffer.from(JSON.stringify(places))
    }
  return files
}
