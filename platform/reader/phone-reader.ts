import type { DeviceReading, ScanOcr } from '../scan-ocr'
import { placeCharacters, type PhoneLine } from './place-characters'

/** See `modules/scan-ocr`. */
export interface PhoneReader {
  warmUp(): Promise<void>
  recognize(uri: string): Promise<{ w: number; h: number; lines: PhoneLine[] }>
  /** Gives up the picture that is being read. Only iPhones can. */
  stop?(): void
}

/** Hands the phone one picture at a time, so that it never reads one that nobody waits for any more. */
export function oneByOne(phone: PhoneReader): ScanOcr {
  let last: Promise<unknown> = Promise.resolve()
  const whenFree = <Result>(work: () => Promise<Result>): Promise<Result> => {
    const result = last.then(work)
    last = result.catch(() => {})
    return result
  }

  const read = async (uri: string, signal?: AbortSignal): Promise<DeviceReading> => {
    if (signal?.aborted) throw new Error('The picture is no longer wanted')
    const stop = () => phone.stop?.()
    signal?.addEventListener('abort', stop)
    try {
      const start = Date.now()
      const { w, h, lines } = await phone.recognize(uri)
      return { w, h, lines: lines.map(placeCharacters), ms: Date.now() - start }
    } finally {
      signal?.removeEventListener('abort', stop)
    }
  }

  return {
    available: true,
    warmUp: () => whenFree(() => phone.warmUp()),
    recognize: (uri, signal) => whenFree(() => read(uri, signal)),
  }
}
