import { findLines } from './find-lines'
import { distance, halfTurn, type Point, type Quad } from './geometry'
import type { Pixels, Tensor } from './pixels'
import { readLine, type OcrLine, type Recogniser } from './read-line'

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
  return inOrder(lines)
}

/**
 * Rows from the top to the bottom, each from its start; what is written downwards from right to left. The longest line
 * tells how the text runs, whichever way the picture is turned.
 */
function inOrder(lines: OcrLine[]): OcrLine[] {
  const [longest] = [...lines].sort((a, b) => distance(b.box[0], b.box[1]) - distance(a.box[0], a.box[1]))
  if (!longest) return []
  const [start, end] = longest.box
  const length = distance(start, end)
  const [ux, uy]: Point = [(end[0] - start[0]) / length, (end[1] - start[1]) / length]
  const placed = lines.map((line) => {
    const [a, , c, d] = line.box
    const [x, y] = [(a[0] + c[0]) / 2, (a[1] + c[1]) / 2]
    return { line, along: x * ux + y * uy, down: y * ux - x * uy, height: distance(a, d) }
  })
  placed.sort((a, b) => a.down - b.down)

  const rows: (typeof placed)[] = []
  for (const item of placed) {
    const row = rows.at(-1)
    if (row && item.down - row[0]!.down <= Math.max(item.height, row[0]!.height) / 2) row.push(item)
    else rows.push([item])
  }
  return rows.flatMap((row) => row.sort((a, b) => a.along - b.along).map(({ line }) => line))
}
