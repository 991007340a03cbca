import type { MapFocus } from './focus'
import type { MapLook } from './look'
import type { MapNames } from './preferences'

export const REGULAR = 'kvRegular'
export const ITALIC = 'kvItalic'
export const BOLD = 'kvBold'

const LINES = ['zh', 'py', 'en'] as const
type Line = (typeof LINES)[number]
type Fonts = Record<Line, unknown>

const shownLines = (names: MapNames) => LINES.filter((line) => names[line])

/** The name at a point: a line each for Chinese, pinyin and English, as far as they are on. */
export function nameField(
  names: MapNames,
  {
    fonts,
    colours = {},
    small = 0.8,
  }: { fonts: Fonts; colours?: Partial<Record<Line, unknown>>; small?: number },
): unknown {
  const lines = shownLines(names)
  if (lines.length === 0) return ''
  return [
    'format',
    ...lines.flatMap((line, i) => {
      const text = ['coalesce', ['get', line], '']
      const style = {
        'text-font': Array.isArray(fonts[line]) ? fonts[line] : ['literal', [fonts[line]]],
        ...(i > 0 && { 'font-scale': small }),
        ...(line !== 'zh' && colours[line] !== undefined && { 'text-color': colours[line] }),
      }
      return [i === 0 ? text : ['case', ['==', text, ''], '', ['concat', '\n', text]], style]
    }),
  ]
}

/** The name along a line: everything in one row. */
export function lineField(names: MapNames, font: unknown): unknown {
  const lines = shownLines(names).map((line) => ['get', line])
  if (lines.length === 0) return ''
  const text =
    lines.length === 1 ? lines[0] : ['concat', ...lines.flatMap((line, i) => (i ? ['   ', line] : [line]))]
  return ['format', text, { 'text-font': Array.isArray(font) ? font : ['literal', [font]] }]
}

/** The name of the opened place, as the dictionary writes it. */
export function chipField(names: MapNames, focus: MapFocus, look: MapLook): unknown {
  const style: Record<Line, [font: string, colour: string]> = {
    zh: [BOLD, look.chipText],
    py: [REGULAR, look.chipPinyin],
    en: [REGULAR, look.chipEn],
  }
  const lines = shownLines(names).filter((line) => focus[line])
  if (lines.length === 0) return ''
  return [
    'format',
    ...lines.flatMap((line, i) => [
      (i ? '\n' : '') + focus[line],
      {
        'text-font': ['literal', [style[line][0]]],
        'text-color': style[line][1],
        ...(i > 0 && { 'font-scale': 0.8 }),
      },
    ]),
  ]
}

export const chipPadding = (names: MapNames): number[] =>
  [
    [4, 8, 4, 8],
    [4, 8, 4, 8],
    [6, 8, 1, 8],
    [9, 8, 0, 8],
  ][shownLines(names).length]!
