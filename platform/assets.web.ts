import type { AssetFile, AssetModule } from './assets'

export type { AssetFile, AssetModule }

export const assetCopyPrefix = 'ExponentAsset-'

/** On the web an asset is read from its address, which holds the content's hash in a built app. */
export function assetFile(module: AssetModule): AssetFile {
  const address = String(module)
  const [, hash = 'development', type = ''] = /(?:\.([0-9a-f]{32}))?\.(\w+)$/.exec(address) ?? []
  return { hash, type, localCopy: async () => address, forgetCopy() {} }
}
