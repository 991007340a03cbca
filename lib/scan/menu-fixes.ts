import type { OcrResult, ScanAiResult } from '@/lib/picture-text/records'
import type { ScanMenu } from './menu'

// The menu is read beside the AI's work on the lines, so the dishes have the characters that the reader misread.

/** A piece of a line as it was read, and as the AI corrected it. */
export type LineFix = [read: string, corrected: string]

export function lineFixes({ lines }: OcrResult, ai: ScanAiResult | null): LineFix[] {
  return lines.flatMap((line, i) => {
    const aiLine = ai?.lines[i]
    const [read, corrected] = [[...line.text], [...(aiLine?.text ?? '')]]
    return aiLine?.keep && aiLine.fixes && read.length === corrected.length ? fixesOf(read, corrected) : []
  })
}

/** Each with the character before and after it, which tell the place. */
function fixesOf(read: string[], corrected: string[]): LineFix[] {
  const fixes: LineFix[] = []
  for (let start = 0; start < read.length; start++) {
    if (read[start] === corrected[start]) continue
    let end = start + 1
    while (end < read.length && read[end] !== corrected[end]) end++
    const [from, to] = [Math.max(0, start - 1), Math.min(read.length, end + 1)]
    if (to - from >= 2) fixes.push([read.slice(from, to).join(''), corrected.slice(from, to).join('')])
    start = end
  }
  return fixes
}

/** The very menu when nothing in it changes. */
export function withFixes(menu: ScanMenu, fixes: LineFix[]): ScanMenu {
  const fix = (text: string) =>
    fixes.reduce((fixed, [read, corrected]) => fixed.replaceAll(read, () => corrected), text)
  const dishes = menu.dishes.map((dish) => {
    const name = fix(dish.name)
    if (name === dish.name) return dish
    const versions = dish.versions.map((version) => {
      const name = fix(version.name)
      return name === version.name ? version : { name, py: '' }
    })
    return { ...dish, name, plain: fix(dish.plain), py: '', versions }
  })
  return dishes.some((dish, i) => dish !== menu.dishes[i]) ? { ...menu, dishes } : menu
}
