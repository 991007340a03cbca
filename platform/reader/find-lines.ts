import { tightestBox, type Point, type Quad } from './geometry'
import { cutOut, type Pixels, type Tensor } from './pixels'

/** The network sees at most this many pixels on the long side. */
const LONG_SIDE = 960
/** It works in steps of this many pixels. */
const STEP = 32

// What the network was trained on: the mean and the spread of blue, green and red
const MEAN = [0.485, 0.456, 0.406]
const SPREAD = [0.229, 0.224, 0.225]

/** How sure the network has to be of a pixel, and on average of a line. */
const SURE_OF_PIXEL = 0.3
const SURE_OF_LINE = 0.55
const FEWEST_PIXELS = 12
const LEAST_HEIGHT = 6

/** Only the core of a line is marked: it grows by this share of its area ÷ its outline … */
const GROWTH = 1.6
/** … and a little more at both ends, since a last comma lies outside the core. */
const END_GROWTH = 0.7

/** Where the lines of text are, in no order. */
export async function findLines(
  picture: Pixels,
  detect: (input: Tensor) => Promise<Tensor>,
): Promise<Quad[]> {
  const { width, height } = picture
  const scale = Math.min(1, LONG_SIDE / Math.max(width, height))
  const fit = (side: number) => Math.max(STEP, Math.round((side * scale) / STEP) * STEP)
  const seen = { width: fit(width), height: fit(height) }
  const whole: Quad = [
    [0, 0],
    [width, 0],
    [width, height],
    [0, height],
  ]
  const input = cutOut(picture, whole, seen, (value, plane) => (value - MEAN[plane]!) / SPREAD[plane]!)
  const { data } = await detect(input)

  const [scaleX, scaleY] = [width / seen.width, height / seen.height]
  return findCores(data, seen.width, seen.height).flatMap((outline) => {
    const line = lineAround(outline.map(([x, y]) => [x * scaleX, y * scaleY]))
    return line ? [line] : []
  })
}

/** The outlines of the spots that the network marked. */
function findCores(marks: Float32Array, width: number, height: number): Point[][] {
  const visited = new Uint8Array(width * height)
  const outlines: Point[][] = []
  for (let start = 0; start < marks.length; start++) {
    if (visited[start] || marks[start]! < SURE_OF_PIXEL) continue
    visited[start] = 1
    const waiting = [start]
    const outline: Point[] = []
    let [sum, count] = [0, 0]
    while (waiting.length > 0) {
      const at = waiting.pop()!
      const [x, y] = [at % width, Math.floor(at / width)]
      sum += marks[at]!
      count++
      let neighbours = 0
      for (let ny = Math.max(0, y - 1); ny <= Math.min(height - 1, y + 1); ny++)
        for (let nx = Math.max(0, x - 1); nx <= Math.min(width - 1, x + 1); nx++) {
          const next = ny * width + nx
          if (marks[next]! < SURE_OF_PIXEL) continue
          neighbours++
          if (visited[next]) continue
          visited[next] = 1
          waiting.push(next)
        }
      if (neighbours < 9) outline.push([x, y], [x + 1, y], [x, y + 1], [x + 1, y + 1])
    }
    if (count >= FEWEST_PIXELS && sum / count >= SURE_OF_LINE) outlines.push(outline)
  }
  return outlines
}

function lineAround(outline: Point[]): Quad | null {
  const core = tightestBox(outline)
  const grow = (core.length * core.height * GROWTH) / (core.length + core.height)
  let length = core.length + grow
  let height = core.height + grow
  if (Math.min(length, height) < LEAST_HEIGHT) return null

  // Text runs along the long side, in a nearly square box along the more level one
  let [ux, uy] = core.along
  const isSquare = Math.max(length, height) < 1.5 * Math.min(length, height)
  if (isSquare ? Math.abs(ux) < Math.abs(uy) : length < height) {
    ;[ux, uy] = [-uy, ux]
    ;[length, height] = [height, length]
  }
  length += END_GROWTH * Math.min(core.length, core.height)
  if (Math.abs(ux) >= Math.abs(uy) ? ux < 0 : uy < 0) [ux, uy] = [-ux, -uy]

  const corner = (along: number, down: number): Point => [
    core.centre[0] + (along * length * ux - down * height * uy) / 2,
    core.centre[1] + (along * length * uy + down * height * ux) / 2,
  ]
  return [corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)]
}
