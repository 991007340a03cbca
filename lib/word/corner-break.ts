const IN_WORD = /[\p{Script=Latin}0-9'’]/u

/** Where a line that has room for `at` characters may end without tearing a Latin word or a number; null for nowhere. */
export function cornerBreakAt(text: string, at: number): number | null {
  if (!Number.isFinite(at)) return null
  let place = Math.min(Math.max(Math.floor(at), 0), text.length)
  while (/\s/.test(text.charAt(place))) place++
  if (/^[\uD800-\uDBFF][\uDC00-\uDFFF]/.test(text.slice(Math.max(place - 1, 0)))) place--
  const inWord = (i: number) => IN_WORD.test(text.charAt(i))
  if (inWord(place)) while (inWord(place - 1)) place--
  return place > 0 && place < text.length ? place : null
}
