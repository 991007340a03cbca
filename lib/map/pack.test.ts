import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { beforeEach, expect, test, vi } from 'vitest'
import { until } from '@/tests/fixtures/until'
import { PACK_MAGIC, parseMapPackHeader, REQUIRED_FILES } from './pack-file'
import type { InstalledMap } from './pack'

function packOf(files: [path: unknown, offset: unknown, length: unknown][], data = 'abcdef'): Uint8Array {
  const header = Buffer.from(JSON.stringify({ files }))
  const length = Buffer.alloc(4)
  length.writeInt32LE(header.length)
  return new Uint8Array(Buffer.concat([Buffer.from(PACK_MAGIC), length, header, Buffer.from(data)]))
}

test('files are found behind the list of them', () => {
  const bytes = packOf([
    ['a/b.txt', 0, 2],
    ['c', 2, 4],
  ])
  const text = parseMapPackHeader(bytes).map(({ path, start, length }) => [
    path,
    Buffer.from(bytes.subarray(start, start + length)).toString(),
  ])
  expect(text).toEqual([
    ['a/b.txt', 'ab'],
    ['c', 'cdef'],
  ])
})

test.each([
  [new Uint8Array([1, 2]), 'not a map pack'],
  [new Uint8Array(Buffer.from(`${PACK_MAGIC}\0\0\0\0`)), 'map pack header cut short'],
  [packOf([['../x', 0, 1]]), 'bad path in map pack: ../x'],
  [packOf([['/x', 0, 1]]), 'bad path in map pack: /x'],
  [packOf([['x', -3, 1]]), 'bad path in map pack: x'],
  [packOf([['x', 0, 1.5]]), 'bad path in map pack: x'],
  [packOf([['x', 3, 4]]), 'map pack cut short at x'],
])('a damaged pack is refused: %#', (bytes, message) => {
  expect(() => parseMapPackHeader(bytes)).toThrow(message)
})

const index = JSON.stringify({ where: {}, areas: [], rivers: [] })
const whole = (names = REQUIRED_FILES) =>
  packOf(
    names.map((name) => [name, 0, index.length]),
    index,
  )

let maps: string
let pack: typeof import('./pack')

const files = await import('@/platform/files')

/** The app's next run on the same phone. */
async function restart() {
  vi.resetModules()
  vi.doMock('@/platform/files', () => files)
  pack = await import('./pack')
}

beforeEach(async () => {
  await restart()
  maps = join(files.documentsDirectory(), 'maps')
  await rm(maps, { recursive: true, force: true })
})

function install(version: string, bytes: Uint8Array): () => InstalledMap {
  const file = join(maps, '..', 'installed.bin')
  writeFileSync(file, bytes)
  return () => ({ version, file: { hash: '', type: 'bin', localCopy: async () => file, forgetCopy() {} } })
}

async function open(version: string, bytes: Uint8Array): Promise<string> {
  pack.prepareMapPack(install(version, bytes))
  await until(() => expect(pack.mapPackState().status).not.toBe('loading'))
  const state = pack.mapPackState()
  return state.status === 'failed' ? state.message : state.status
}

test('the map is unpacked once, and again when that was interrupted', async () => {
  mkdirSync(join(maps, 'one'), { recursive: true })
  writeFileSync(join(maps, 'one/half.txt'), '')
  expect(await open('one', whole())).toBe('ready')
  expect(readdirSync(join(maps, 'one')).sort()).toEqual([...REQUIRED_FILES, 'ready'].sort())
  expect(pack.mapPackNow()?.world).toMatch(/^mbtiles:\/\/\/.*maps\/one\/world\.mbtiles$/)

  await restart()
  expect(await open('one', new Uint8Array())).toBe('ready')
})

test('a new map takes the place of the old one', async () => {
  mkdirSync(join(maps, 'old'), { recursive: true })
  expect(await open('new', whole())).toBe('ready')
  expect(readdirSync(maps)).toEqual(['new'])
})

test('a pack without one of its files says which, and is tried again', async () => {
  const names = REQUIRED_FILES.filter((name) => !name.startsWith('tint'))
  expect(await open('x', whole(names))).toContain('no tint-paper.mbtiles, tint-dark.mbtiles')
  expect(pack.mapPackState().status).toBe('failed')
  pack.prepareMapPack(() => null)
  await until(() => expect(pack.mapPackState().status).toBe('missing'))
})

test('a map that was damaged on the phone is unpacked once more, and then given up', async () => {
  expect(await open('one', whole())).toBe('ready')
  const tiles = join(maps, 'one/world.mbtiles')

  await restart()
  writeFileSync(join(maps, 'one/index.json'), index.slice(0, 9))
  expect(await open('one', whole())).toBe('ready')

  await restart()
  writeFileSync(tiles, '')
  expect(await open('one', whole())).toBe('ready')
  const damaged = pack.mapPackNow()!
  const installed = install('one', whole())
  expect([pack.renewMapPack(damaged, installed), pack.renewMapPack(damaged)]).toEqual([true, true])
  await until(() => expect(pack.mapPackState().status).toBe('ready'))
  expect(readFileSync(tiles, 'utf8')).toBe(index)
  expect(pack.renewMapPack(pack.mapPackNow()!)).toBe(false)
})
