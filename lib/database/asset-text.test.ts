import { existsSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { assetCopyPrefix } from '@/platform/assets'
import { cacheDirectory } from '@/platform/files'
import { getDevLogs } from '@/lib/dev-log'
import { readAssetTextOnce, sweepAssetCopies } from './asset-text'

const cached = (name: string) => {
  const path = join(cacheDirectory(), name)
  writeFileSync(path, '好')
  return path
}

test('the copy that reading makes does not stay; a file served from elsewhere does', async () => {
  const copy = cached(`${assetCopyPrefix}1.bin`)
  const served = cached('served.bin')
  expect([await readAssetTextOnce(copy, 'copy'), await readAssetTextOnce(served, 'served')]).toEqual([
    '好',
    '好',
  ])
  expect([existsSync(copy), existsSync(served)]).toEqual([false, true])
})

test('a sweep removes the copies that were left behind, and nothing else', () => {
  const copies = [cached(`${assetCopyPrefix}1.bin`), cached(`${assetCopyPrefix}2.bin`)]
  const others = [cached(`${assetCopyPrefix}3.png`), cached('photo.bin')]
  sweepAssetCopies()
  expect(copies.some(existsSync)).toBe(false)
  expect(others.every(existsSync)).toBe(true)
  expect(getDevLogs()[0]?.message).toBe('asset copy sweep: deleted 2 files, 0.0 MB')
})
