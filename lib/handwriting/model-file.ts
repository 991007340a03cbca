import { DIMS } from './feature'
import { LDA_D, REFS, type HandwritingModel } from './recognize'

const FORMAT = 5
const MAGIC = [...'HWR1'].map((letter) => letter.charCodeAt(0))

interface Header {
  format: number
  version: string
  n: number
  refs: number
  dims: number
  lda?: number
  scale: number
  chars: string
  /** Pairs of a traditional character and its simplified form. */
  t2s: string
}

const pad4 = (length: number) => Math.ceil(length / 4) * 4

/** Where the parts of a file with `n` characters begin. All numbers in it are little-endian, as all our devices are. */
function layout(headerLength: number, n: number) {
  const prior = 8 + pad4(headerLength)
  const ink = prior + 4 * n
  const count = ink + 4 * n
  const feats = count + pad4(n)
  const ldaProj = feats + REFS * DIMS * n
  const ldaNorm = ldaProj + 4 * DIMS * LDA_D
  const ldaProtos = ldaNorm + 4 * n
  return { prior, ink, count, feats, ldaProj, ldaNorm, ldaProtos, end: ldaProtos + LDA_D * n }
}

/** Reads assets/data/handwriting.bin. The model keeps the bytes: most of it is a view of them. */
export function decodeModel(bytes: Uint8Array): HandwritingModel {
  if (MAGIC.some((byte, i) => bytes[i] !== byte)) throw new Error('handwriting.bin: bad magic')
  if (bytes.length < 8) throw new Error('handwriting.bin: truncated')
  const headerLength = new DataView(bytes.buffer, bytes.byteOffset).getUint32(4, true)
  const header = JSON.parse(new TextDecoder().decode(bytes.subarray(8, 8 + headerLength))) as Header
  const { format, refs, dims, lda = 'none', n } = header
  if (format !== FORMAT || refs !== REFS || dims !== DIMS || lda !== LDA_D) {
    throw new Error(
      `handwriting.bin: format ${format} (${refs} x ${dims}, LDA ${lda}), ` +
        `app expects ${FORMAT} (${REFS} x ${DIMS}, LDA ${LDA_D})`,
    )
  }
  const at = layout(headerLength, n)
  if (bytes.length < at.end) throw new Error('handwriting.bin: truncated')
  const copy = (start: number, length: number) => {
    const from = bytes.byteOffset + start
    return bytes.buffer.slice(from, from + length)
  }
  const floats = (start: number, length: number) => new Float32Array(copy(start, 4 * length))
  return {
    version: header.version,
    chars: [...header.chars],
    feats: bytes.subarray(at.feats, at.ldaProj),
    scale: header.scale,
    count: new Uint8Array(copy(at.count, n)),
    ink: floats(at.ink, n),
    prior: floats(at.prior, n),
    ldaProj: floats(at.ldaProj, DIMS * LDA_D),
    ldaNorm: floats(at.ldaNorm, n),
    ldaProtos: new Int8Array(bytes.buffer, bytes.byteOffset + at.ldaProtos, LDA_D * n),
    simplifiedOf: new Map([...header.t2s.matchAll(/(.)(.)/gsu)].map(([, from, to]) => [from!, to!])),
  }
}

export function encodeModel(model: Omit<HandwritingModel, 'version'>, version: string): Uint8Array {
  const n = model.chars.length
  const header: Header = {
    format: FORMAT,
    version,
    n,
    refs: REFS,
    dims: DIMS,
    lda: LDA_D,
    scale: model.scale,
    chars: model.chars.join(''),
    t2s: [...model.simplifiedOf].flat().join(''),
  }
  const headerBytes = new TextEncoder().encode(JSON.stringify(header))
  const at = layout(headerBytes.length, n)
  const bytes = new Uint8Array(at.end)
  bytes.set(MAGIC)
  new DataView(bytes.buffer).setUint32(4, headerBytes.length, true)
  bytes.set(headerBytes, 8)
  for (const part of ['prior', 'ink', 'count', 'feats', 'ldaProj', 'ldaNorm', 'ldaProtos'] as const) {
    const { buffer, byteOffset, byteLength } = model[part]
    bytes.set(new Uint8Array(buffer, byteOffset, byteLength), at[part])
  }
  return bytes
}
