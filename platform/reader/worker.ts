import { fetchBytes } from './fetch-bytes'
import { openNetworks, type ReaderFiles } from './networks'
import { readPicture, type Networks } from './read-picture'
import type { Pixels } from './pixels'
import type { OcrLine } from './read-line'

// Reads pictures beside the page, one after another.

/** Addresses of the files, whole ones: this code has no address that others could refer to. */
export type ReaderAddresses = Record<keyof ReaderFiles, string>

export type Request =
  | { id: number; files: ReaderAddresses; /** Without it only the networks are loaded. */ picture?: Blob }
  | { cancel: number }

export interface ReaderReply {
  id: number
  error?: string
  result?: { w: number; h: number; lines: OcrLine[]; ms: number }
}

let networks: Promise<Networks> | undefined
let last: Promise<unknown> = Promise.resolve()
const cancelled = new Set<number>()

self.onmessage = ({ data }: MessageEvent<Request>) => {
  if ('cancel' in data) return void cancelled.add(data.cancel)
  const { id } = data
  last = last.then(async () => {
    try {
      self.postMessage({ id, result: await answer(data) } satisfies ReaderReply)
    } catch (error) {
      self.postMessage({ id, error: String(error) } satisfies ReaderReply)
    }
    cancelled.delete(id)
  })
}

async function answer({ id, files, picture }: Exclude<Request, { cancel: number }>) {
  const start = performance.now()
  const loaded = await (networks ??= load(files).catch((error) => {
    networks = undefined
    throw error
  }))
  if (!picture || cancelled.has(id)) return undefined
  const pixels = await decode(picture)
  const lines = await readPicture(pixels, loaded, async () => {
    // Lets a message in that this picture is no longer wanted
    await new Promise((resolve) => setTimeout(resolve))
    return !cancelled.has(id)
  })
  const { width: w, height: h } = pixels
  return lines ? { w, h, lines, ms: Math.round(performance.now() - start) } : undefined
}

async function load(addresses: ReaderAddresses): Promise<Networks> {
  const [detector, recogniser, letters, engine] = await Promise.all([
    fetchBytes(addresses.detector),
    fetchBytes(addresses.recogniser),
    fetchBytes(addresses.letters),
    fetchBytes(addresses.engine),
  ])
  return openNetworks({
    detector,
    recogniser,
    letters: new TextDecoder().decode(letters),
    engine: engine.buffer,
  })
}

async function decode(picture: Blob): Promise<Pixels> {
  const bitmap = await createImageBitmap(picture)
  const { width, height } = bitmap
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  context.drawImage(bitmap, 0, 0)
  bitmap.close()
  const { data } = context.getImageData(0, 0, width, height)
  // Gives the memory back at once
  canvas.width = canvas.height = 0
  return { width, height, data }
}
