import { Asset } from 'expo-asset'

/** What `require('…/file.bin')` gives. */
export type AssetModule = number | string

/** A file that is installed with the app. */
export interface AssetFile {
  /** Changes whenever the file's content does. */
  readonly hash: string
  /** The file name's extension, without the dot. */
  readonly type: string
  /** Makes a readable copy unless there is one, and tells its address; null when that gave none. */
  localCopy(): Promise<string | null>
  /** To be called when the copy was deleted, so that the next reader gets a fresh one. */
  forgetCopy(): void
}

/** How the names of the copies begin that `localCopy` leaves in the cache directory. */
export const assetCopyPrefix = 'ExponentAsset-'

export function assetFile(module: AssetModule): AssetFile {
  const asset = Asset.fromModule(module)
  return {
    hash: asset.hash ?? '',
    type: asset.type,
    localCopy: async () => (await asset.downloadAsync()).localUri,
    forgetCopy() {
      asset.localUri = null
      asset.downloaded = false
    },
  }
}
