import { slice, type Quad } from './geometry'
import type { OcrLine } from './read-line'

/** A line as a phone reads it. */
export interface PhoneLine {
  text: string
  score: number
  box: Quad
  /** Where its pieces lie, in the order of the text, as far as the phone tells. */
  parts: { text: string; box: Quad }[]
}

const width = (char: string) => (char.codePointAt(0)! >= 0x2e80 ? 1 : 0.55)

/** Finds out where each character of a line lies. */
export function placeCharacters({ text, score, box, parts }: PhoneLine): OcrLine {
  return { text, score, box, chars: followParts([...text], parts) ?? spread(box, [...text]) }
}

/** Gives each character its usual share of a box. */
function spread(box: Quad, characters: string[]): Quad[] {
  const total = characters.reduce((sum, char) => sum + width(char), 0)
  let end = 0
  return characters.map((char) => {
    const start = end
    end += width(char) / total
    return slice(box, start, end)
  })
}

/** What lies between two parts, mostly spaces, gets the room between them. Null when the parts aren't the text's. */
function followParts(characters: string[], parts: PhoneLine['parts']): Quad[] | null {
  const quads: Quad[] = []
  let previous: Quad | undefined
  for (const { text, box } of parts) {
    const piece = [...text]
    const start = characters.findIndex(
      (_, i) => i >= quads.length && piece.every((char, j) => characters[i + j] === char),
    )
    if (start < 0 || piece.length === 0) return null
    const [a, , , d] = box
    const gap: Quad = previous ? [previous[1], a, d, previous[2]] : [a, a, d, d]
    quads.push(...spread(gap, characters.slice(quads.length, start)), ...spread(box, piece))
    previous = box
  }
  if (!previous) return null
  const [, b, c] = previous
  return [...quads, ...spread([b, b, c, c], characters.slice(quads.length))]
}
