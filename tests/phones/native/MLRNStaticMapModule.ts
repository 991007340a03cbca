import { File, Paths } from 'expo-file-system'

/** Every picture is a point. */
export async function createImage(): Promise<string> {
  const file = new File(Paths.cache, `map-${Date.now()}.png`)
  file.write(new Uint8Array([137, 80, 78, 71]))
  return file.uri
}
