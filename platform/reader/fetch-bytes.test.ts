import { afterEach, expect, test, vi } from 'vitest'
import { fetchBytes } from './fetch-bytes'

afterEach(() => void vi.useRealTimers())

/** Answers with a piece every so often; one without an end goes silent after the last. */
function serve(pieces: string[], pauseMs: number, hasEnd = true) {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async (_: string, { signal }: RequestInit) => {
    const body = new ReadableStream({
      async start(stream) {
        signal!.addEventListener('abort', () => stream.error(signal!.reason))
        for (const piece of pieces) {
          await new Promise((resolve) => setTimeout(resolve, pauseMs))
          stream.enqueue(new TextEncoder().encode(piece))
        }
        if (hasEnd) stream.close()
      },
    })
    return new Response(body)
  })
}

test('a slow file arrives whole, and one that stops arriving fails', async () => {
  serve(['ab', 'c', 'd'], 14_000)
  const slow = fetchBytes('letters.bin')
  await vi.advanceTimersByTimeAsync(42_000)
  expect(new TextDecoder().decode(await slow)).toBe('abcd')

  for (const pieces of [[], ['ab']]) {
    serve(pieces, 0, false)
    const silent = expect(fetchBytes('letters.bin')).rejects.toThrow('nothing more arrived')
    await vi.advanceTimersByTimeAsync(15_001)
    await silent
  }
})

test.each(['<!doctype html>', ''])('“%s” is no file of the reader', async (body) => {
  vi.stubGlobal('fetch', async () => new Response(body))
  await expect(fetchBytes('letters.bin')).rejects.toThrow('letters.bin')
})
