import { hashString, seededRandom } from '@/lib/random'

/** Part of a drawing. The middle of the picture is at 0, 0; all that matters lies within 64 of it. */
export type Svg = string

const number = (value: number) => String(Math.round(value * 10) / 10)

export const at = (x: number, y: number, turn: number, shape: Svg): Svg =>
  `<g transform="translate(${number(x)} ${number(y)}) rotate(${number(turn)})">${shape}</g>`

export const scaled = (scale: number, shape: Svg): Svg => `<g transform="scale(${scale})">${shape}</g>`

export const circle = (radius: number, fill: string): Svg => `<circle r="${radius}" fill="${fill}"/>`

export const shape = (path: string, fill: string, edge?: string, width = 1.5): Svg =>
  `<path d="${path}" fill="${fill}"${edge ? ` stroke="${edge}" stroke-width="${width}" stroke-linejoin="round"` : ''}/>`

export const line = (path: string, color: string, width: number): Svg =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

interface Area {
  x?: number
  y?: number
  /** How far from the middle of the area they may lie. */
  within: number
  /** How far from each other they lie at least. */
  apart: number
}

/** Up to `count` shapes strewn over a round area, each turned another way; the same ones at every call. */
export function scatter(count: number, { x = 0, y = 0, within, apart }: Area, ...shapes: Svg[]): Svg {
  const random = seededRandom(hashString(shapes.join('')))
  const spots: [x: number, y: number][] = []
  for (let tries = 0; spots.length < count && tries < 4000; tries++) {
    const distance = within * Math.sqrt(random())
    const angle = random() * 2 * Math.PI
    const spot: [number, number] = [x + distance * Math.cos(angle), y + distance * Math.sin(angle)]
    if (spots.every(([x, y]) => (x - spot[0]) ** 2 + (y - spot[1]) ** 2 > apart ** 2)) spots.push(spot)
  }
  return spots.map(([x, y], index) => at(x, y, random() * 360, shapes[index % shapes.length]!)).join('')
}

/** Shapes in a circle, their tops outwards. */
export const ring = (count: number, radius: number, ...shapes: Svg[]): Svg =>
  Array.from({ length: count }, (_, index) => {
    const angle = (index / count) * 2 * Math.PI
    return at(
      radius * Math.sin(angle),
      -radius * Math.cos(angle),
      (index / count) * 360,
      shapes[index % shapes.length]!,
    )
  }).join('')

/** Shapes at places written like the points of a polygon: 'x y turn, x y turn'. */
export const place = (places: string, ...shapes: Svg[]): Svg =>
  row(
    places.split(',').map((each) => each.trim().split(' ').map(Number) as [number, number, number]),
    ...shapes,
  )

/** Shapes in rows of so many each, `across` and `down` apart, around the middle. */
export const rows = (counts: number[], across: number, down: number, ...shapes: Svg[]): Svg =>
  row(
    counts.flatMap((count, line) =>
      Array.from({ length: count }, (_, index): [number, number, number] => [
        (index - (count - 1) / 2) * across,
        (line - (counts.length - 1) / 2) * down,
        0,
      ]),
    ),
    ...shapes,
  )

/** Slices that overlap like the sticks of a fan, from the left to the right. */
export const fan = (count: number, radius: number, degrees: number, ...shapes: Svg[]): Svg =>
  row(
    Array.from({ length: count }, (_, index): [number, number, number] => {
      const turn = (index / (count - 1) - 0.5) * degrees
      const angle = (turn / 180) * Math.PI
      return [radius * Math.sin(angle), radius * (1 - Math.cos(angle)), turn]
    }),
    ...shapes,
  )

/** Only what lies inside of the path. */
export const within = (path: string, shape: Svg): Svg => {
  const id = `cut${hashString(path + shape)}`
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${shape}</g>`
}

/** The path of a circle, for what has to be cut. */
export const disc = (radius: number): string =>
  `M${-radius} 0a${radius} ${radius} 0 1 1 ${2 * radius} 0a${radius} ${radius} 0 1 1 ${-2 * radius} 0Z`

/** Shapes side by side along a line, or an arc when each is turned a little further. */
export const row = (places: [x: number, y: number, turn: number][], ...shapes: Svg[]): Svg =>
  places.map(([x, y, turn], index) => at(x, y, turn, shapes[index % shapes.length]!)).join('')
