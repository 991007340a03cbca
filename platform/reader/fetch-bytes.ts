import { HEAD_BYTES, isWholeFile } from '../whole-file'

/** A file may take as long as it needs, but not without anything arriving for so long. */
const SILENCE_MS = 15_000

/** A file that the reader needs, of the server that the page came from. */
export async function fetchBytes(address: string): Promise<Uint8Array<ArrayBuffer>> {
  const controller = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const waitOn = () => {
    clearTimeout(timer)
    timer = setTimeout(() => controller.abort(new Error(`${address}: nothing more arrived`)), SILENCE_MS)
  }
  waitOn()
  try {
    const response = await fetch(address, { signal: controller.signal })
    if (!response.ok) throw new Error(`${address}: status ${response.status}`)
    const pieces: Uint8Array<ArrayBuffer>[] = []
    const body = response.body!.getReader()
    for (let next = await body.read(); !next.done; next = await body.read()) {
      pieces.push(next.value)
      waitOn()
    }
    const bytes = new Uint8Array(await new Blob(pieces).arrayBuffer())
    if (!isWholeFile(bytes.subarray(0, HEAD_BYTES), bytes.length)) throw new Error(`${address}: no such file`)
    return bytes
  } finally {
    clearTimeout(timer)
  }
}
