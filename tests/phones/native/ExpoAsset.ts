import { File, Paths } from 'expo-file-system'
import { readFileSync } from 'node:fs'

export async function downloadAsync(url: string, hash: string, type: string): Promise<string> {
  const path = decodeURIComponent(new URL(url).pathname).replace('/assets/', '')
  const copy = new File(Paths.cache, `ExponentAsset-${hash}.${type}`)
  copy.write(readFileSync(path))
  return copy.uri
}
