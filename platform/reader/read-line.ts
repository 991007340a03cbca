import { between, distance, slice, type Quad } from './geometry'
import { cutOut, type Pixels, type Tensor } from './pixels'

/** The network reads strips of this height, in steps of this width. */
const STRIP_HEIGHT = 48
const STEP = 16

/** The width of a Chinese character as a share of the height that was found for the line, and of others beside it. */
const FULL_WIDTH = 0.88
const NARROW = 0.55

/** Lines reach a little beyond their ink, above and below. */
const REACH = 1.08

export interface OcrLine {
  text: string
  /** 0 to 1 */
  score: number
  box: Quad
  /** One for each character (code point) of the text. */
  chars: Quad[]
}

export interface Recogniser {
  recognise(strip: Tensor): Promise<Tensor>
  /** What the network's classes stand for. The first one is "no character". */
  letters: string[]
}

interface Letter {
  char: string
  score: number
  /** Its middle, as a share of the line's length. */
  middle: number
}

/** Null where there is no text after all. */
export async function readLine(
  picture: Pixels,
  quad: Quad,
  { recognise, letters }: Recogniser,
): Promise<OcrLine | null> {
  const [length, height] = [distance(quad[0], quad[1]), distance(quad[0], quad[3])]
  const width = Math.max(8, Math.round((STRIP_HEIGHT * length) / Math.max(1, height)))
  const paddedWidth = Math.max(STRIP_HEIGHT, Math.ceil(width / STEP) * STEP)
  const strip = cutOut(picture, quad, { width, height: STRIP_HEIGHT, paddedWidth }, (value) => value * 2 - 1)
  const found = trim(lettersIn(await recognise(strip), letters, width / paddedWidth))
  if (found.length === 0) return null

  const box: Quad = [
    between(quad[3], quad[0], REACH),
    between(quad[2], quad[1], REACH),
    between(quad[1], quad[2], REACH),
    between(quad[0], quad[3], REACH),
  ]
  return {
    text: found.map(({ char }) => char).join(''),
    score: found.reduce((sum, { score }) => sum + score, 0) / found.length,
    box,
    chars: extents(found, (height * FULL_WIDTH) / length).map(([start, end]) => slice(box, start, end)),
  }
}

/** The network names a character at each step; one that is named several times in a row is one character. */
function lettersIn({ data, dims }: Tensor, letters: string[], usedWidth: number): Letter[] {
  const [steps, classes] = [dims[1]!, dims[2]!]
  const found: Letter[] = []
  let [previous, weighted, weight] = [0, 0, 0]
  for (let step = 0; step < steps; step++) {
    let [best, score] = [0, -1]
    for (let i = 0, at = step * classes; i < classes; i++, at++)
      if (data[at]! > score) [best, score] = [i, data[at]!]
    if (best > 0) {
      if (best !== previous) {
        found.push({ char: letters[best]!, score: 0, middle: 0 })
        weighted = weight = 0
      }
      weighted += score * (step + 0.5)
      weight += score
      const letter = found.at(-1)!
      letter.score = Math.max(letter.score, score)
      letter.middle = weighted / weight / steps / usedWidth
    }
    previous = best
  }
  return found
}

function trim(letters: Letter[]): Letter[] {
  const ink = letters.flatMap(({ char }, i) => (char === ' ' ? [] : [i]))
  return ink.length > 0 ? letters.slice(ink[0], ink.at(-1)! + 1) : []
}

/** Where each letter begins and ends: neighbours share the room between their middles by their usual widths. */
function extents(letters: Letter[], fullWidth: number): [number, number][] {
  const widths = letters.map(({ char }) => (char.codePointAt(0)! >= 0x2e80 ? fullWidth : fullWidth * NARROW))
  return letters.map(({ middle }, i) => {
    const width = widths[i]!
    const room = (neighbour: number) => {
      const other = letters[neighbour]
      const share = other && (Math.abs(other.middle - middle) * width) / (width + widths[neighbour]!)
      return Math.min(share ?? width / 2, width * 0.65)
    }
    return [Math.max(0, middle - room(i - 1)), Math.min(1, middle + room(i + 1))]
  })
}
