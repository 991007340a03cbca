export const PACK_MAGIC = 'KVMAP1\n'

/** A pack without one of these is no map. */
export const REQUIRED_FILES = [
  'world.mbtiles',
  'relief.mbtiles',
  'tint-paper.mbtiles',
  'tint-dark.mbtiles',
  'index.json',
]

export interface MapPackFile {
  path: string
  /** Where its bytes begin in the pack. */
  start: number
  length: number
}

const isCount = (value: unknown): value is number => Number.isSafeInteger(value) && (value as number) >= 0

/** The files in a pack, as the list at its beginning tells them. */
export function parseMapPackHeader(bytes: Uint8Array): MapPackFile[] {
  const magic = [...PACK_MAGIC].every((character, i) => bytes[i] === character.charCodeAt(0))
  if (!magic) throw new Error('not a map pack')
  const listStart = PACK_MAGIC.length + 4
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const length = bytes.length < listStart ? 0 : view.getInt32(PACK_MAGIC.length, true)
  const dataStart = listStart + length
  if (length <= 0 || dataStart > bytes.length) throw new Error('map pack header cut short')

  const list = bytes.subarray(listStart, dataStart)
  if (list.some((byte) => byte > 127)) throw new Error('map pack header is not ASCII')
  const { files } = JSON.parse(new TextDecoder().decode(list)) as { files: unknown[][] }
  return files.map(([path, offset, size]) => {
    const isSafe = typeof path === 'string' && !path.includes('..') && !path.startsWith('/')
    if (!isSafe || !isCount(offset) || !isCount(size)) throw new Error(`bad path in map pack: ${path}`)
    if (dataStart + offset + size > bytes.length) throw new Error(`map pack cut short at ${path}`)
    return { path, start: dataStart + offset, length: size }
  })
}
