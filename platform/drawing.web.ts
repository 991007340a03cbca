import { fetchFile } from './web/stored-files'

/** Brings the drawing engine, which is large: only pages that draw on photos load it. */
export async function loadDrawing(): Promise<void> {
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web')
  const address = String(require('canvaskit-wasm/bin/full/canvaskit.wasm'))
  // Fetched here, since the engine would never try again after a failure
  const wasmBinary = await (await fetchFile(address)).arrayBuffer()
  const options = { wasmBinary, locateFile: () => address }
  await LoadSkiaWeb(options)
}
