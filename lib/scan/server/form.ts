/** A text, or the photo. */
export type FormPart = [name: string, value: string | Uint8Array]

const encoder = new TextEncoder()

/**
 * The body of a form, made here since phones and browsers each want another kind of file in theirs. The parts keep
 * their order.
 */
export function encodeForm(parts: FormPart[]): { body: Uint8Array<ArrayBuffer>; type: string } {
  const boundary = `kavlo${Date.now().toString(16)}${Math.random().toString(16).slice(2)}`
  const pieces = parts.flatMap(([name, value]) => {
    const isPhoto = typeof value !== 'string'
    const file = isPhoto ? '; filename="scan.jpg"\r\nContent-Type: image/jpeg' : ''
    const head = `--${boundary}\r\nContent-Disposition: form-data; name="${name}"${file}\r\n\r\n`
    return [encoder.encode(head), isPhoto ? value : encoder.encode(value), encoder.encode('\r\n')]
  })
  pieces.push(encoder.encode(`--${boundary}--\r\n`))

  const body = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0))
  let at = 0
  for (const piece of pieces) {
    body.set(piece, at)
    at += piece.length
  }
  return { body, type: `multipart/form-data; boundary=${boundary}` }
}
