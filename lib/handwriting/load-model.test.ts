import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, test, vi } from 'vitest'
import { assetCopyPrefix, type AssetFile } from '@/platform/assets'
import { modelFile } from '@/tests/fixtures/handwriting'

let cache: string
const cached = (name: string, content: Uint8Array) => {
  const path = join(cache, name)
  writeFileSync(path, content)
  return path
}
const installed = (hash: string, copy: string | null): AssetFile => ({
  hash,
  type: 'bin',
  localCopy: async () => copy,
  forgetCopy() {},
})

let loader: typeof import('./load-model')
async function startApp() {
  vi.resetModules()
  loader = await import('./load-model')
  cache = (await import('@/platform/files')).cacheDirectory()
}
beforeEach(startApp)

test('a copy from an earlier run does; a damaged one is replaced', async () => {
  cached(`${assetCopyPrefix}good.bin`, modelFile)
  expect((await loader.loadHandwritingModel(() => installed('good', null))).version).toBe('test')

  await startApp()
  const copy = cached('fresh.bin', modelFile)
  cached(`${assetCopyPrefix}cut.bin`, modelFile.slice(0, 900))
  expect((await loader.loadHandwritingModel(() => installed('cut', copy))).version).toBe('test')
})

test('after a failure the next one to ask tries again', async () => {
  const file = vi.fn(() => installed('', null))
  const loads = [loader.loadHandwritingModel(file), loader.loadHandwritingModel(file)]
  for (const load of loads) await expect(load).rejects.toThrow('no localUri')
  expect(file).toHaveBeenCalledTimes(1)
  expect(loader.loadedHandwritingModel()).toBeNull()
  const model = await loader.loadHandwritingModel(() => installed('', cached('fresh.bin', modelFile)))
  expect(loader.loadedHandwritingModel()).toBe(model)
})

test('the hard work waits until nobody holds it up', async () => {
  const releases = [loader.holdHandwritingDecode(), loader.holdHandwritingDecode()]
  const load = loader.loadHandwritingModel(() => installed('', cached('fresh.bin', modelFile)))
  const isLoaded = async () => {
    await new Promise((resolve) => setTimeout(resolve, 50))
    return loader.loadedHandwritingModel() !== null
  }
  releases[0]!()
  releases[0]!()
  expect(await isLoaded()).toBe(false)
  releases[1]!()
  expect(await isLoaded()).toBe(true)
  await load
})
