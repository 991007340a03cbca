import { isRecord } from '@/lib/is-record'
import { joinsFrom, sentencesFrom, unitsFrom } from '@/lib/picture-text/ai-units'
import type {
  LineBands,
  LineWord,
  OcrLine,
  OcrResult,
  ScanAiLine,
  ScanAiResult,
} from '@/lib/picture-text/records'

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')
const isWhole = (value: unknown): value is number => Number.isInteger(value) && (value as number) >= 0

/** The answer of the AI; null when it is none. */
export function aiResultFrom(answer: unknown): ScanAiResult | null {
  if (!isRecord(answer) || !Array.isArray(answer.lines)) return null
  const { lines, units, sentences, joins } = answer
  const count = lines.length
  return {
    title: textOf(answer.title),
    version: textOf(answer.version),
    lines: lines.map(aiLineFrom),
    units: unitsFrom(units, count),
    ...(Array.isArray(sentences) && { sentences: sentencesFrom(sentences, count) }),
    ...(Array.isArray(joins) && { joins: joinsFrom(joins, count) }),
  }
}

/** A line that makes no sense counts as not answered, so that it shows what was read. */
export function aiLineFrom(line: unknown): ScanAiLine | null {
  if (!isRecord(line) || typeof line.keep !== 'boolean') return null
  if (typeof line.text !== 'string' || (line.keep && !line.text)) return null
  const length = [...line.text].length
  const words = Array.isArray(line.words) ? line.words.flatMap((word) => wordFrom(word, length)) : []
  const pieces = Array.isArray(line.pieces) ? line.pieces.filter(isRecord) : []
  return {
    keep: line.keep,
    text: line.text,
    en: textOf(line.en),
    fixes: isWhole(line.fixes) ? line.fixes : 0,
    words,
    ...(pieces.length > 0 && { pieces: pieces.map(({ s, en }) => ({ s: s as number, en: textOf(en) })) }),
  }
}

function wordFrom(word: unknown, length: number): LineWord[] {
  if (!isRecord(word)) return []
  const { s, e, t, py, m, id } = word
  if (!isWhole(s) || !isWhole(e) || e <= s || e > length || typeof t !== 'string') return []
  return [
    { s, e, t, py: textOf(py), ...(textOf(m) && { m: textOf(m) }), ...(textOf(id) && { id: textOf(id) }) },
  ]
}

/** Where the AI cuts a line into parts of their own; empty when it doesn't, or can't. */
function cutsOf({ text, chars }: OcrLine, ai: ScanAiLine | null | undefined): number[] {
  if (!ai?.keep || !ai.pieces || ai.pieces.length < 2) return []
  const length = [...text].length
  const cuts = ai.pieces.map(({ s }) => s)
  const isInOrder = cuts.every(
    (cut, i) => isWhole(cut) && cut < length && (i === 0 ? cut === 0 : cut > cuts[i - 1]!),
  )
  const cutsWord = cuts.some((cut) => ai.words.some(({ s, e }) => s < cut && cut < e))
  return length === [...ai.text].length && length === chars.length && isInOrder && !cutsWord ? cuts : []
}

interface Piece {
  ocr: OcrLine
  ai: ScanAiLine | null
  bands?: LineBands
}

/** Makes lines of the parts into which the AI cuts a line. Without any the very objects come back. */
export function applyLineSplits(ocr: OcrResult, ai: ScanAiResult): { ocr: OcrResult; ai: ScanAiResult } {
  const pieces: Piece[] = []
  /** For each old line its new index; undefined when it was cut. */
  const moved = ocr.lines.map((line, i) => {
    const [aiLine, bands] = [ai.lines[i] ?? null, ocr.bands?.[i]]
    const cuts = cutsOf(line, aiLine)
    if (cuts.length > 0) return void pieces.push(...cutLine(line, aiLine!, cuts, bands))
    return pieces.push({ ocr: line, ai: aiLine, bands }) - 1
  })
  if (pieces.length === ocr.lines.length) return { ocr, ai }

  const isUncut = ({ lines }: { lines: number[] }) => lines.every((line) => moved[line] !== undefined)
  const move = <Item extends { lines: number[] }>(items: Item[]): Item[] =>
    items.filter(isUncut).map((item) => ({ ...item, lines: item.lines.map((line) => moved[line]!) }))
  return {
    ocr: {
      ...ocr,
      lines: pieces.map((piece) => piece.ocr),
      ...(ocr.bands && { bands: pieces.map(({ bands }) => bands!) }),
    },
    ai: {
      ...ai,
      lines: pieces.map((piece) => piece.ai),
      ...(ai.units && { units: move(ai.units) }),
      ...(ai.sentences && { sentences: move(ai.sentences) }),
      ...(ai.joins && { joins: move(ai.joins) }),
    },
  }
}

function cutLine(line: OcrLine, ai: ScanAiLine, cuts: number[], bands?: LineBands): Piece[] {
  const [read, corrected] = [[...line.text], [...ai.text]]
  return cuts.map((start, i) => {
    const end = cuts[i + 1] ?? read.length
    const chars = line.chars.slice(start, end)
    const [first, last] = [chars[0]!, chars.at(-1)!]
    const differs = read.slice(start, end).filter((char, j) => char !== corrected[start + j])
    return {
      ocr: {
        text: read.slice(start, end).join(''),
        score: line.score,
        box: [first[0], last[1], last[2], first[3]],
        chars,
      },
      ai: {
        keep: true,
        text: corrected.slice(start, end).join(''),
        en: ai.pieces![i]!.en,
        fixes: differs.length,
        words: ai.words
          .filter(({ s, e }) => s >= start && e <= end)
          .map((word) => ({ ...word, s: word.s - start, e: word.e - start })),
      },
      bands: bands?.slice(start, end),
    }
  })
}
