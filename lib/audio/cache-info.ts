import { audioFolders } from './files'
import { getManifestInfo } from './manifest'

/** How many recordings there are, and how many of them the phone keeps in how many bytes. */
export interface AudioCacheInfo {
  manifestWords: number
  manifestExamples: number
  /** When the lists were last fetched, in ISO 8601. */
  manifestFetchedAt: string | null
  wordCount: number
  wordSize: number
  exampleCount: number
  exampleSize: number
  timingsCount: number
  timingsSize: number
  clipCount: number
  clipSize: number
  totalSize: number
}

export function getAudioCacheInfo(): AudioCacheInfo {
  const words = audioFolders.words.size()
  const examples = audioFolders.examples.size()
  const timings = audioFolders.timings.size()
  const clips = audioFolders.clips.size()
  return {
    ...getManifestInfo(),
    wordCount: words.count,
    wordSize: words.bytes,
    exampleCount: examples.count,
    exampleSize: examples.bytes,
    timingsCount: timings.count,
    timingsSize: timings.bytes,
    clipCount: clips.count,
    clipSize: clips.bytes,
    totalSize: words.bytes + examples.bytes + timings.bytes + clips.bytes,
  }
}
