import type { Lexicon } from './lexicon'
import type { Piece } from './marks'

const LONGEST_WORD = 8
const UNKNOWN_CHARACTER = 20

/** A word that an example belongs to; with its reading when it isn't the usual one. */
export interface Headword {
  text: string
  reading?: string
}

interface Cut {
  words: string[]
  cost: number
}

/** 个人 and 好多 are words, too, but not after a number and not in 好多了, "much better". */
const BORDER = /(?<=[一二两三四五六七八九十百千万几多每这那哪]个)(?=人)|(?<=好)(?=多了)/

/** Cuts Chinese into the likeliest words. */
export function cutText(text: string, lexicon: Lexicon): Cut {
  const cuts = text.split(BORDER).map((part) => cutPart(part, lexicon))
  return {
    words: cuts.flatMap(({ words }) => words.flatMap((word, i) => splitDoubled(word, words[i - 1], lexicon))),
    cost: cuts.reduce((sum, { cost }) => sum + cost, 0),
  }
}

/** 走走路 is 走 said twice and then its object: 走路 is no word there. */
function splitDoubled(word: string, before: string | undefined, lexicon: Lexicon): string[] {
  const isDoubled = word.length === 2 && before === word[0] && word[0] !== word[1]
  return isDoubled && lexicon.entries(word)[0]?.type?.startsWith('verb') ? [...word] : [word]
}

/** The best cut up to each character is the best one up to where its last word begins, and that word. */
function cutPart(text: string, lexicon: Lexicon): Cut {
  const best: Cut[] = [{ words: [], cost: 0 }]
  for (let end = 1; end <= text.length; end++) {
    const cuts = best.slice(-LONGEST_WORD).map((before, index, { length }) => {
      const word = text.slice(end - length + index, end)
      const cost = Math.min(lexicon.cost(word), word.length === 1 ? UNKNOWN_CHARACTER : Infinity)
      return { words: [...before.words, word], cost: before.cost + cost }
    })
    best.push(cuts.reduce((a, b) => (b.cost < a.cost ? b : a)))
  }
  return best.at(-1)!
}

/** Makes a word stand alone where that disturbs the rest of the text least. */
export function setWordApart({ text, reading }: Headword, pieces: Piece[], lexicon: Lexicon): void {
  const isThere = (piece: Piece) =>
    piece.kind === 'word' && piece.text === text && (!reading || piece.reading === reading)
  if (pieces.some(isThere)) return
  const places = pieces.flatMap((piece, index) => {
    if (piece.kind !== 'chinese') return []
    const whole = cutText(piece.text, lexicon).cost
    return findAll(text, piece.text).map((start) => {
      const [before, after] = [piece.text.slice(0, start), piece.text.slice(start + text.length)]
      const loss = cutText(before, lexicon).cost + cutText(after, lexicon).cost - whole
      return { index, before, after, loss }
    })
  })
  const place = places.sort((a, b) => a.loss - b.loss)[0]
  if (!place) throw new Error(`${text} isn't in the sentence`)
  const { index, before, after } = place
  const chinese = (rest: string): Piece[] => (rest ? [{ kind: 'chinese', text: rest }] : [])
  pieces.splice(index, 1, ...chinese(before), { kind: 'word', text, reading }, ...chinese(after))
}

function findAll(part: string, text: string): number[] {
  const starts: number[] = []
  for (let start = text.indexOf(part); start >= 0; start = text.indexOf(part, start + 1)) starts.push(start)
  return starts
}
