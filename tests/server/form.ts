import type { Call } from './router'

/** The parts of a form, as text and as bytes. */
export function readForm({ headers, bytes }: Call): Map<string, Buffer> {
  const [, boundary] = /boundary=(\S+)/.exec(headers['content-type'] ?? '') ?? []
  const parts = new Map<string, Buffer>()
  if (!boundary) return parts
  const mark = Buffer.from(`--${boundary}`)
  for (let start = bytes.indexOf(mark); start >= 0;) {
    const end = bytes.indexOf(mark, start + mark.length)
    if (end < 0) break
    const part = bytes.subarray(start + mark.length + 2, end - 2)
    const body = part.indexOf('\r\n\r\n')
    const [, name] = /name="(\w+)"/.exec(part.subarray(0, body).toString()) ?? []
    if (name) parts.set(name, part.subarray(body + 4))
    start = end
  }
  return parts
}
