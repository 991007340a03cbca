/** The longest text that is read aloud in one piece, as JavaScript counts its length. */
export const TTS_MAX_CHARS = 100

const SPEAKABLE =
  /[\u3400-\u9FFF\uF900-\uFAFF\u{20000}-\u{2FFFF}A-Za-z0-9\uFF10-\uFF19\uFF21-\uFF3A\uFF41-\uFF5A]/u

/** Cuts a long text where a reader would pause. What has no sound, such as dots alone, is left out. */
export function splitForTts(text: string, max = TTS_MAX_CHARS): string[] {
  const trimmed = text.trim()
  if (trimmed.length <= max) return SPEAKABLE.test(trimmed) ? [trimmed] : []
  const shortened = (pieces: string[], cut: (piece: string) => string[]) =>
    pieces.flatMap((piece) => (piece.length > max ? cut(piece) : piece))
  const sentences = trimmed.split(/(?<=[。！？；!?;\n])/)
  const clauses = shortened(sentences, (sentence) => sentence.split(/(?<=[，、])/))
  const parts = shortened(clauses, (clause) => pack([...clause], max))
  return pack(parts, max)
    .map((piece) => piece.trim())
    .filter((piece) => SPEAKABLE.test(piece))
}

/** Joins neighbours for as long as they fit. */
function pack(parts: string[], max: number): string[] {
  const pieces: string[] = []
  for (const part of parts) {
    const last = pieces.at(-1)
    if (last !== undefined && last.length + part.length <= max) pieces[pieces.length - 1] = last + part
    else pieces.push(part)
  }
  return pieces
}
