import { listDirectory } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'
import { isPartFile } from '@/lib/download'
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
  const folders = audioFolders()
  const [words, examples, timings, clips] = [
    folderStats(folders.words),
    folderStats(folders.examples),
    folderStats(folders.timings),
    folderStats(folders.clips),
  ]
  return {
    ...getManifestInfo(),
    wordCount: words.count,
    wordSize: words.size,
    exampleCount: examples.count,
    exampleSize: examples.size,
    timingsCount: timings.count,
    timingsSize: timings.size,
    clipCount: clips.count,
    clipSize: clips.size,
    totalSize: words.size + examples.size + timings.size + clips.size,
  }
}

/** Unfinished downloads take room but aren't recordings. */
function folderStats(folder: string): { count: number; size: number } {
  try {
    const files = listDirectory(folder).filter(({ isDirectory }) => !isDirectory)
    return {
      count: files.filter(({ name }) => !isPartFile(name)).length,
      size: files.reduce((sum, { size }) => sum + size, 0),
    }
  } catch (error) {
    devWarn('dirStats failed', error)
    return { count: 0, size: 0 }
  }
}
