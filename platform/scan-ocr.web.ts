import { fetchBytes } from './reader/fetch-bytes'
import type { ReaderReply, ReaderAddresses, Request } from './reader/worker'
import type { InkReading, DeviceReading, ScanOcr } from './scan-ocr'
import { blobAt } from './web/stored-files'

export type { InkReading, DeviceReading, ScanOcr }

// The text is read in a worker, so that the page stays free.

const full = (address: unknown) => new URL(String(address), location.href).href

const addresses = (): ReaderAddresses => ({
  detector: full(require('@/assets/data/reader/detector.bin')),
  recogniser: full(require('@/assets/data/reader/recogniser.bin')),
  letters: full(require('@/assets/data/reader/letters.bin')),
  engine: full(require('onnxruntime-web/ort-wasm-simd-threaded.wasm')),
})

interface Waiting {
  resolve(result: DeviceReading | undefined): void
  reject(error: Error): void
}

const waiting = new Map<number, Waiting>()
let worker: Promise<Worker> | undefined
let requests = 0

async function startWorker(): Promise<Worker> {
  const code = await fetchBytes(String(require('@/assets/data/reader/worker.bin')))
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }))
  const started = new Worker(address)
  started.onmessage = ({ data: { id, error, result } }: MessageEvent<ReaderReply>) => {
    if (error) waiting.get(id)?.reject(new Error(error))
    else waiting.get(id)?.resolve(result)
    waiting.delete(id)
  }
  started.onerror = ({ message }) => {
    worker = undefined
    started.terminate()
    for (const { reject } of waiting.values()) reject(new Error(message || 'The reader of text stopped'))
    waiting.clear()
  }
  return started
}

async function ask(picture?: Blob, signal?: AbortSignal): Promise<DeviceReading | undefined> {
  const reader = await (worker ??= startWorker().catch((error) => {
    worker = undefined
    throw error
  }))
  signal?.throwIfAborted()
  const id = ++requests
  return new Promise((resolve, reject) => {
    waiting.set(id, { resolve, reject })
    reader.postMessage({ id, files: addresses(), picture } satisfies Request)
    signal?.addEventListener('abort', () => {
      if (!waiting.delete(id)) return
      reader.postMessage({ cancel: id } satisfies Request)
      reject(signal.reason)
    })
  })
}

export const deviceReader: ScanOcr | null = {
  available: typeof Worker !== 'undefined' && typeof OffscreenCanvas !== 'undefined',
  async warmUp() {
    await ask()
  },
  recognize: async (uri, signal) => (await ask(await blobAt(uri), signal))!,
}
