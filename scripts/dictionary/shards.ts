import { createHash } from 'node:crypto'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import type { CompactEntry } from './compact-entry'

export interface ShardFiles {
  manifest: object
  /** The texts of the shard files, in order. */
  shards: string[]
}

const FORMAT = 2
const DICTIONARY_SHARDS = 24

const shortHash = (text: string) => createHash('sha256').update(text).digest('base64url').slice(0, 10)

/** Packs entries with a hash each, which lets the app update only the rows that changed. */
export function packEntries(entries: CompactEntry[]): ShardFiles & { version: string } {
  const pairs = entries.map((entry) => [shortHash(JSON.stringify(entry)), entry] as const)
  const version = shortHash(pairs.map(([hash]) => hash).join())
  const perShard = Math.ceil(pairs.length / DICTIONARY_SHARDS)
  const shards = Array.from({ length: DICTIONARY_SHARDS }, (_, i) =>
    JSON.stringify(pairs.slice(i * perShard, (i + 1) * perShard)),
  )
  return {
    version,
    shards,
    manifest: { format: FORMAT, version, entries: entries.length, shards: shards.length },
  }
}

/** Packs drawings by character, each as a text that is ready to be written into its shard. */
export function packStrokes(drawings: [char: string, json: string][], shardCount = 8): ShardFiles {
  const perShard = Math.ceil(drawings.length / shardCount)
  const shards = Array.from({ length: shardCount }, (_, i) => {
    const members = drawings.slice(i * perShard, (i + 1) * perShard)
    return `{${members.map(([char, json]) => `${JSON.stringify(char)}:${json}`).join()}}`
  })
  const version = shortHash(shards.join())
  return { shards, manifest: { format: FORMAT, version, chars: drawings.length, shards: shardCount } }
}

/** Replaces a folder of data files; the manifest comes last, so that a broken build leaves none. */
export function writeShards(folder: URL, name: string, { manifest, shards }: ShardFiles): void {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  for (const [i, text] of shards.entries()) {
    writeFileSync(new URL(`${name}-${String(i).padStart(2, '0')}.bin`, folder), text)
  }
  writeFileSync(new URL('manifest.json', folder), JSON.stringify(manifest, null, 2) + '\n')
}
