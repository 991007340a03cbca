/** A stretch of text: Chinese that is still to be cut, a word that its author has marked, or anything else. */
export interface Piece {
  kind: 'chinese' | 'word' | 'other'
  text: string
  reading?: string
}

/** In this order: a marked word, Chinese, a blank that only says that two Chinese words are two, any other sign. */
const PIECES = /\[([^[\] ]+) ([^[\]]+)\]|([㐀-䶿一-鿿]+)|(?<=[㐀-䶿一-鿿\]])( )(?=[㐀-䶿一-鿿[])|[^]/gu

/** Reads the marks that authors set: "[得 děi]" fixes a word and its reading, a blank a border. */
export function readMarks(text: string): Piece[] {
  const pieces: Piece[] = []
  for (const [match, word, reading, chinese, border] of text.matchAll(PIECES)) {
    if (word) pieces.push({ kind: 'word', text: word, reading })
    else if (chinese) pieces.push({ kind: 'chinese', text: chinese })
    else if (border) continue
    else if (pieces.at(-1)?.kind === 'other') pieces.at(-1)!.text += match
    else pieces.push({ kind: 'other', text: match })
  }
  return pieces
}

/** An English text whose Chinese words stand in square brackets, without the authors' marks. */
export const bracketChinese = (text: string) =>
  readMarks(text)
    .map((piece) => piece.text)
    .join('')
    .replace(/[㐀-䶿一-鿿]+/g, '[$&]')
