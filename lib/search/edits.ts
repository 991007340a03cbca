const ALPHABET = [...'abcdefghijklmnopqrstuvwxyzü']

/** Every text that is one typing mistake away: a letter too many, two swapped, one wrong, one missing. */
export function generateEditVariants(text: string): Set<string> {
  const edits = new Set<string>()
  const letters = Array.from(text, (_, i) => i)
  for (const i of letters) edits.add(text.slice(0, i) + text.slice(i + 1))
  for (const i of letters.slice(1))
    edits.add(text.slice(0, i - 1) + text[i] + text[i - 1] + text.slice(i + 1))
  for (const i of letters)
    for (const letter of ALPHABET) edits.add(text.slice(0, i) + letter + text.slice(i + 1))
  for (const i of [...letters, text.length])
    for (const letter of ALPHABET) edits.add(text.slice(0, i) + letter + text.slice(i))
  edits.delete(text)
  return edits
}
