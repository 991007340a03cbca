import { createHash } from 'node:crypto'
import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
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

/** Replaces a folder of data files in one step, so that no app or other build ever sees half of it. */
export function writeShards(folder: URL, name: string, { manifest, shards }: ShardFiles): void {
  const fresh = new URL(`../.${name}-${process.pid}/`, folder)
  mkdirSync(fresh, { recursive: true })
  for (const [i, text] of shards.entries()) {
    writeFileSync(new URL(`${name}-${String(i).padStart(2, '0')}.bin`, fresh), text)
  }
  writeFileSync(new URL('manifest.json', fresh), JSON.stringify(manifest, null, 2) + '\n')
  rmSync(folder, { recursive: true, force: true })
  renameSync(fresh, folder)
}
