import type { CompactEntry } from '@/lib/dictionary/entry'
import { bundledShards, type BundledShards } from './bundled-shards'

/** An entry with the hash that changes whenever its content does. */
export type HashedEntry = [hash: string, entry: CompactEntry]

/** Where the dictionary is filled from. */
export interface DictionarySource extends BundledShards<HashedEntry[]> {
  totalEntries: number
}

/** The dictionary that is installed with the app. */
export function getBundledDictionarySource(): DictionarySource {
  const manifest = require('@/assets/data/dict/manifest.json')
  const source = bundledShards<HashedEntry[]>('dict', manifest, [
    require('@/assets/data/dict/dict-00.bin'),
    require('@/assets/data/dict/dict-01.bin'),
    require('@/assets/data/dict/dict-02.bin'),
    require('@/assets/data/dict/dict-03.bin'),
    require('@/assets/data/dict/dict-04.bin'),
    require('@/assets/data/dict/dict-05.bin'),
    require('@/assets/data/dict/dict-06.bin'),
    require('@/assets/data/dict/dict-07.bin'),
    require('@/assets/data/dict/dict-08.bin'),
    require('@/assets/data/dict/dict-09.bin'),
    require('@/assets/data/dict/dict-10.bin'),
    require('@/assets/data/dict/dict-11.bin'),
    require('@/assets/data/dict/dict-12.bin'),
    require('@/assets/data/dict/dict-13.bin'),
    require('@/assets/data/dict/dict-14.bin'),
    require('@/assets/data/dict/dict-15.bin'),
    require('@/assets/data/dict/dict-16.bin'),
    require('@/assets/data/dict/dict-17.bin'),
    require('@/assets/data/dict/dict-18.bin'),
    require('@/assets/data/dict/dict-19.bin'),
    require('@/assets/data/dict/dict-20.bin'),
    require('@/assets/data/dict/dict-21.bin'),
    require('@/assets/data/dict/dict-22.bin'),
    require('@/assets/data/dict/dict-23.bin'),
  ])
  return { ...source, totalEntries: manifest.entries }
}
