import { chineseIn, isCjk } from './chinese'
import type { OcrLine, ScanAiResult } from './records'

// What lists show of a reading, and what they are searched by.

/** In widths of a Latin letter; a Chinese character has two. */
export const TITLE_MAX = 32
const PREVIEW_MAX = 160

type Reading = { lines: Pick<OcrLine, 'text'>[] } | null

const widthOf = (char: string) => (isCjk(char) || /[\u3000-\u303F\uFF00-\uFFEF]/.test(char) ? 2 : 1)

/** Cuts a text that is too wide, at a space where there is one in the second half. */
export function capTitle(text: string, max = TITLE_MAX): string {
  const characters = [...text.trim()]
  let width = 0
  const cut = characters.findIndex((char) => (width += widthOf(char)) > max)
  if (cut < 0) return text.trim()
  let head = characters.slice(0, cut).join('')
  const lastSpace = head.lastIndexOf(' ')
  if (characters[cut] !== ' ' && lastSpace > head.length / 2) head = head.slice(0, lastSpace)
  return `${head.replace(/[\s\p{P}]+$/u, '')}…`
}

export function titleFor(ocr: Reading, ai: ScanAiResult | null): string {
  if (ai?.title) return capTitle(ai.title)
  const texts = ocr?.lines.map(({ text }) => text) ?? []
  return capTitle(texts.find((text) => chineseIn(text).length >= 3) ?? texts.find(isCjk) ?? '')
}

const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim()

/** The Chinese lines one after another, without the one that is the title. */
export function previewFor(ocr: Reading, ai: ScanAiResult | null): string {
  if (!ocr) return ''
  const texts = ai
    ? ai.lines.map((line, i) => (line ? (line.keep ? line.text : '') : (ocr.lines[i]?.text ?? '')))
    : ocr.lines.map(({ text }) => text)
  let title = ai?.title ? null : oneLine(titleFor(ocr, null))
  let preview = ''
  for (const text of texts) {
    const line = oneLine(text).replace(/^[\s\p{So}·•・]+/u, '')
    if (chineseIn(line).length < 2) continue
    if (line === title) {
      title = null
      continue
    }
    preview += (preview && ' · ') + line
    if (preview.length > PREVIEW_MAX) break
  }
  return [...preview].slice(0, PREVIEW_MAX).join('')
}

export function searchTextFor(ocr: Reading, ai: ScanAiResult | null): string {
  const kept = ai?.lines.filter((line) => line?.keep) ?? []
  const texts = [
    ...(ocr?.lines.map(({ text }) => text) ?? []),
    ai?.title,
    ...kept.flatMap((line) => [line?.text, line?.en]),
    ...(ai?.units?.map(({ en }) => en) ?? []),
  ]
  return texts.filter(Boolean).join('\n').toLowerCase()
}
