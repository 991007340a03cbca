import { assetCopyPrefix, assetFile, type AssetFile, type AssetModule } from '@/platform/assets'
import { cacheDirectory, deleteFile, listDirectory, readText } from '@/platform/files'
import { devLog, devWarn } from '@/lib/dev-log'

/** The handle of a file that is installed with the app, for those who read its copy themselves. */
export const bundledAsset = (asset: AssetModule): AssetFile => assetFile(asset)

/** The text of a file that is installed with the app. The copy that reading it needs is deleted again. */
export async function readAssetTextOnce(asset: AssetModule, label: string): Promise<string> {
  const file = assetFile(asset)
  const copy = await file.localCopy()
  if (!copy) throw new Error(`${label}: asset has no local address after the download`)

  const text = await readText(copy)
  if (copy.split('/').pop()!.startsWith(assetCopyPrefix)) {
    try {
      deleteFile(copy)
      file.forgetCopy()
    } catch (error) {
      devWarn(`${label}: cache copy not deleted`, error)
    }
  }
  return text
}

/** Deletes the copies that an interrupted set-up left in the cache directory. */
export function sweepAssetCopies(): void {
  try {
    const copies = listDirectory(cacheDirectory()).filter(
      ({ name, isDirectory }) => !isDirectory && name.startsWith(assetCopyPrefix) && name.endsWith('.bin'),
    )
    let deleted = 0
    let bytes = 0
    for (const { name, uri, size } of copies) {
      try {
        deleteFile(uri)
        deleted++
        bytes += size
      } catch (error) {
        devWarn(`asset copy sweep: ${name} not deleted`, error)
      }
    }
    if (deleted) devLog(`asset copy sweep: deleted ${deleted} files, ${(bytes / 1048576).toFixed(1)} MB`)
  } catch (error) {
    devWarn('asset copy sweep failed', error)
  }
}
