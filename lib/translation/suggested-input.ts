/** What an older answer suggests to translate instead, out of the sentence that suggests it. */
export function suggestedInput(suggestion: string | null | undefined): string | null {
  const text = (suggestion ?? '')
    .split(/did you mean:\s*/i)
    .at(-1)!
    .trim()
    .replace(/^["'`‘’“”]+|["'`‘’“”]+$/g, '')
    .replace(/[?？]$/, '')
    .trim()
  return text || null
}
