import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import type { BuiltEntry } from './compact-entry'
import type { StrokePaths } from './sources/strokes'

export interface ShardFiles {
  manifest: object
  /** The texts of the shard files, in order. */
  shards: string[]
}

const FORMAT = 2
const DICTIONARY_SHARDS = 24
/** The app writes 2,048 entries at a time and reports its progress after each; whole shards give even steps. */
const ENTRIES_PER_SHARD = 3 * 2048
export const MOST_ENTRIES = DICTIONARY_SHARDS * ENTRIES_PER_SHARD
const STROKE_SHARDS = 8

const shortHash = (text: string) => createHash('sha256').update(text).digest('base64url').slice(0, 10)

/** Packs entries with a hash each, which lets the app update only the rows that changed. */
export function packEntries(entries: BuiltEntry[]): ShardFiles & { version: string } {
  if (entries.length > MOST_ENTRIES) throw new Error(`${entries.length} entries, ${MOST_ENTRIES} at most`)
  const pairs = entries.map((entry) => [shortHash(JSON.stringify(entry)), entry] as const)
  const version = shortHash(pairs.map(([hash]) => hash).join())
  const shards = Array.from({ length: DICTIONARY_SHARDS }, (_, i) =>
    JSON.stringify(pairs.slice(i * ENTRIES_PER_SHARD, (i + 1) * ENTRIES_PER_SHARD)),
  )
  return {
    version,
    shards,
    manifest: { format: FORMAT, version, entries: entries.length, shards: shards.length },
  }
}

/** Packs the drawings by character. */
export function packStrokes(drawings: Map<string, StrokePaths>): ShardFiles {
  const pairs = [...drawings].map(
    ([char, { strokes, medians }]) => [char, { s: strokes, m: medians }] as const,
  )
  const perShard = Math.ceil(pairs.length / STROKE_SHARDS)
  const shards = Array.from({ length: STROKE_SHARDS }, (_, i) =>
    JSON.stringify(Object.fromEntries(pairs.slice(i * perShard, (i + 1) * perShard))),
  )
  const version = shortHash(shards.join())
  return { shards, manifest: { format: FORMAT, version, chars: pairs.length, shards: shards.length } }
}

/** Writes the manifest and the shards, named after their folder. */
export function writeShards(folder: string, { manifest, shards }: ShardFiles): void {
  mkdirSync(folder)
  for (const [i, text] of shards.entries()) {
    writeFileSync(join(folder, `${basename(folder)}-${String(i).padStart(2, '0')}.bin`), text)
  }
  writeFileSync(join(folder, 'manifest.json'), JSON.stringify(manifest, null, 2) + '\n')
}

/** The entries that a folder of shards holds. */
export const readShards = (folder: string): BuiltEntry[] =>
  readdirSync(folder)
    .filter((name) => name.endsWith('.bin'))
    .sort()
    .flatMap((name) => JSON.parse(readFileSync(join(folder, name), 'utf8')) as [hash: string, BuiltEntry][])
    .map(([, entry]) => entry)
