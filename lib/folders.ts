import { namesInDirectory } from '@/platform/files'
import { devWarn } from '@/lib/dev-log'

/** Empty for a folder that isn't there or can't be read. */
export async function folderNamesAsync(folder: string): Promise<string[]> {
  try {
    return await namesInDirectory(folder)
  } catch (error) {
    devWarn(`temp pictures: listing ${folder} failed`, error)
    return []
  }
}
