import { findLines } from './find-lines'
import { between, distance, halfTurn, type Quad, type TurnedBox } from './geometry'
import type { Pixels, Tensor } from './pixels'
import { readLine, type OcrLine, type Recogniser } from './read-line'
import { inReadingOrder } from './reading-order'

/** One network finds the lines, the other reads them. */
export interface Networks extends Recogniser {
  detect(picture: Tensor): Promise<Tensor>
}

/** Lines with a lower score are also read upside down. */
const SURE = 0.75
const CLEARLY_BETTER = 0.1
/** Lines with a lower score are no text. */
const LEAST_SCORE = 0.5

/** Chinese text in a picture, in reading order. `goOn` is asked before each line; false ends the work with null. */
export async function readPicture(
  picture: Pixels,
  networks: Networks,
  goOn: () => Promise<boolean> = async () => true,
): Promise<OcrLine[] | null> {
  const length = (quad: Quad) => distance(quad[0], quad[1])
  // Long lines tell best which way up the picture is
  const quads = (await findLines(picture, networks.detect)).sort((a, b) => length(b) - length(a))
  const lines: OcrLine[] = []
  let isUpsideDown = false
  for (const found of quads) {
    if (!(await goOn())) return null
    const quad = isUpsideDown ? halfTurn(found) : found
    let line = await readLine(picture, quad, networks)
    if (!line || line.score < SURE) {
      const turned = await readLine(picture, halfTurn(quad), networks)
      if (turned && turned.score > (line?.score ?? 0) + CLEARLY_BETTER) {
        line = turned
        if (turned.score > SURE) isUpsideDown = !isUpsideDown
      }
    }
    if (line && line.score >= LEAST_SCORE) lines.push(line)
  }
  return inReadingOrder(lines, boxOf)
}

function boxOf({ box: [a, b, c, d] }: OcrLine): TurnedBox {
  const length = distance(a, b)
  return {
    centre: between(a, c, 0.5),
    along: [(b[0] - a[0]) / length, (b[1] - a[1]) / length],
    length,
    height: distance(a, d),
  }
}
