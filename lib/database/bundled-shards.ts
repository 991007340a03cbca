import type { AssetModule } from '@/platform/assets'
import { readAssetTextOnce } from './asset-text'

const SHARD_FORMAT = 2

interface ShardManifest {
  format?: number
  version: string
  shards: number
}

/** Data that is installed in several files, each read and parsed when its turn comes. */
export interface BundledShards<Shard> {
  version: string
  shardCount: number
  loadShard(index: number): Promise<Shard>
}

export function bundledShards<Shard>(
  name: string,
  manifest: ShardManifest,
  files: AssetModule[],
): BundledShards<Shard> {
  if (manifest.format !== SHARD_FORMAT)
    throw new Error(`${name} shards are format ${manifest.format ?? 1}, app expects ${SHARD_FORMAT}`)
  if (manifest.shards !== files.length)
    throw new Error(`${name} shard count mismatch: manifest ${manifest.shards} vs bundled ${files.length}`)
  return {
    version: manifest.version,
    shardCount: files.length,
    loadShard: async (index) =>
      JSON.parse(await readAssetTextOnce(files[index]!, `${name} shard ${index}`)) as Shard,
  }
}
