/** How much of a file's beginning the questions here take. */
export const HEAD_BYTES = 1024

/** The head of a WebP file says how many bytes follow its first eight. */
export function riffState(bytes: Uint8Array, size: number): 'cut' | 'whole' | 'other' {
  if (size === 0) return 'cut'
  if ([...'RIFF'].some((letter, i) => i < bytes.length && bytes[i] !== letter.charCodeAt(0))) return 'other'
  if (bytes.length < 8) return 'cut'
  const declared = new DataView(bytes.buffer, bytes.byteOffset).getUint32(4, true)
  return size < declared + 8 ? 'cut' : 'whole'
}

/**
 * Whether what a server sent can be the picture, the recording or the data that was asked for. A network that wants
 * somebody to sign in answers everything with a page of its own, and calls that a success. Half a recording looks like
 * a whole one.
 */
export function isWholeFile(head: Uint8Array, size: number): boolean {
  const isPageOrJson = /^\s*([<{[]|$)/.test(new TextDecoder().decode(head))
  return !isPageOrJson && riffState(head, size) !== 'cut'
}
