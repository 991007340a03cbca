import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { extname } from 'node:path'
import type { AssetFile, AssetModule } from './assets'

export type { AssetFile, AssetModule }

export const assetCopyPrefix = 'ExponentAsset-'

/** In Node an asset is the path of its file. */
export function assetFile(module: AssetModule): AssetFile {
  const path = String(module)
  return {
    hash: createHash('md5').update(readFileSync(path)).digest('hex'),
    type: extname(path).slice(1),
    localCopy: async () => path,
    forgetCopy() {},
  }
}
