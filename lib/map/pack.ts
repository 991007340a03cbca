import { useEffect } from 'react'
import { bundledAsset } from '@/lib/database/asset-text'
import { nextTick } from '@/lib/database/next-tick'
import { devLog, devWarn, errorMessage } from '@/lib/dev-log'
import { createStore, useStore } from '@/lib/store'
import { whenIdle } from '@/platform/idle'
import { canMakePictures } from '@/platform/map-still'
import { assetCopyPrefix, type AssetFile } from '@/platform/assets'
import {
  deleteDirectory,
  deleteFile,
  documentsDirectory,
  fileExists,
  listDirectory,
  loadFiles,
  makeDirectory,
  readBytes,
  readText,
  writeBytes,
  writeText,
} from '@/platform/files'
import type { MapIndex, MapIndexEntry } from './map-index'
import { parseMapPackHeader, REQUIRED_FILES } from './pack-file'

/** An unpacked map, with addresses that the renderer can open. */
export interface MapPack {
  /** Ends in a slash. */
  dir: string
  world: string
  relief: string
  tint: Record<'light' | 'dark', string>
  glyphs: string
  sprite: Record<'light' | 'dark', string>
  index: MapIndex
}

export type MapPackState =
  | { status: 'loading' }
  | { status: 'ready'; pack: MapPack }
  | { status: 'missing' }
  | { status: 'failed'; message: string }

/** The map as the build made it. Its version is the content's hash, which platforms tell only sometimes. */
export interface InstalledMap {
  version: string
  file: AssetFile
}

const installedMap = (): InstalledMap | null =>
  hasMapPack()
    ? { version: mapPackVersion(), file: bundledAsset(require('@/assets/maps/world-map.bin')) }
    : null

const state = createStore<MapPackState>({ status: 'loading' })
let isStarted = false
/** The unpacked files. Those of earlier runs are taken for sound until the map can't be drawn. */
let unpacked: 'earlier' | 'damaged' | 'now' = 'earlier'

export const hasMapPack = (): boolean => mapPackVersion() !== 'none'

export const mapPackVersion = (): string =>
  (require('@/assets/maps/world-map-version.json') as { version?: string }).version ?? 'none'

export const mapPackState = state.get

export function mapPackNow(): MapPack | null {
  const now = state.get()
  return now.status === 'ready' ? now.pack : null
}

/** Showing a screen that uses the map makes it ready. */
export function useMapPack(): MapPackState {
  useEffect(() => prepareMapPack(), [])
  return useStore(state)
}

const LATEST_MS = 5000

/** The same for what only shows a picture of the map: nothing else waits for it. */
export function useMapPackSoon(): MapPackState {
  useEffect(() => (canMakePictures() ? whenIdle(() => prepareMapPack(), LATEST_MS) : undefined), [])
  return useStore(state)
}

/** Unpacks the map once. After a failure the next call tries again. */
export function prepareMapPack(installed: () => InstalledMap | null = installedMap): void {
  if (isStarted) return
  isStarted = true
  install(installed)
    .then((pack) => state.set(pack ? { status: 'ready', pack } : { status: 'missing' }))
    .catch((error) => {
      devWarn('map pack failed', error)
      isStarted = false
      state.set({ status: 'failed', message: errorMessage(error) })
    })
}

/**
 * For a map that can't be drawn. Its files may have been damaged since they were unpacked, so that is done once more;
 * false when they are new, and there is nothing left to try.
 */
export function renewMapPack(pack: MapPack, installed?: () => InstalledMap | null): boolean {
  if (mapPackNow() !== pack) return true
  if (unpacked === 'now') return false
  devWarn('map pack: damaged, unpacking it again')
  unpacked = 'damaged'
  isStarted = false
  state.set({ status: 'loading' })
  prepareMapPack(installed)
  return true
}

const SLICE_MS = 8

const withSlash = (address: string) => address.replace(/\/*$/, '/')

async function install(installed: () => InstalledMap | null): Promise<MapPack | null> {
  const map = installed()
  if (!map) return null
  await loadFiles()
  const { version, file } = map
  const maps = `${withSlash(documentsDirectory())}maps/`
  const dir = `${maps}${version}/`
  const missingFiles = () => REQUIRED_FILES.filter((name) => !fileExists(dir + name))
  const readIndex = async () => JSON.parse(await readText(`${dir}index.json`)) as MapIndex
  const isThere = unpacked !== 'damaged' && fileExists(`${dir}ready`) && missingFiles().length === 0
  let index = isThere ? await readIndex().catch(() => null) : null
  if (!index) {
    await unpack(file, dir)
    const missing = missingFiles()
    if (missing.length)
      throw new Error(`the map pack has no ${missing.join(', ')}: rebuild it (npm run assets)`)
    index = await readIndex()
  }
  for (const { name, uri, isDirectory } of listDirectory(maps)) {
    if (!isDirectory || name === version) continue
    try {
      deleteDirectory(uri)
    } catch (error) {
      devWarn('map pack: old pack not deleted', error)
    }
  }
  return openPack(dir, index)
}

async function unpack(asset: AssetFile, dir: string): Promise<void> {
  const start = performance.now()
  const copy = await asset.localCopy()
  if (!copy) throw new Error('no localUri after download')
  const bytes = await readBytes(copy)
  const files = parseMapPackHeader(bytes)

  deleteDirectory(dir)
  makeDirectory(dir)
  for (const folder of new Set(files.map(({ path }) => path.slice(0, path.lastIndexOf('/') + 1))))
    if (folder) makeDirectory(dir + folder)
  let sliceStart = Date.now()
  for (const { path, start: from, length } of files) {
    await writeBytes(dir + path, bytes.subarray(from, from + length))
    if (Date.now() - sliceStart < SLICE_MS) continue
    // the screen answers in between
    await nextTick()
    sliceStart = Date.now()
  }
  // comes last: a folder without it is half a map
  await writeText(`${dir}ready`, String(bytes.length))
  unpacked = 'now'

  if (copy.split('/').pop()!.startsWith(assetCopyPrefix)) {
    try {
      deleteFile(copy)
      asset.forgetCopy()
    } catch (error) {
      devWarn('map pack: cache copy not deleted', error)
    }
  }
  const size = (bytes.length / 1048576).toFixed(2)
  devLog(`map pack: wrote ${files.length} files, ${size} MB, in ${Math.round(performance.now() - start)} ms`)
}

function openPack(dir: string, index: MapIndex): MapPack {
  const database = (name: string) =>
    `mbtiles://${decodeURIComponent(dir.replace(/^file:\/\//, ''))}${name}.mbtiles`
  return {
    dir,
    world: database('world'),
    relief: database('relief'),
    tint: { light: database('tint-paper'), dark: database('tint-dark') },
    glyphs: `${dir}glyphs/{fontstack}/{range}.pbf`,
    sprite: { light: `${dir}sprites/sprite-paper`, dark: `${dir}sprites/sprite-dark` },
    index,
  }
}

let assetIndex: Partial<MapIndex> | undefined

/** Where a word lies on the map, without unpacking it; null for one that isn't there. */
export function mapWhere(entry: string): MapIndexEntry | null {
  if (!entry) return null
  try {
    assetIndex ??= require('@/assets/maps/world-map-index.json') as MapIndex
  } catch (error) {
    devWarn('map index unreadable', error)
    assetIndex = {}
  }
  const where = assetIndex.where ?? {}
  return Object.hasOwn(where, entry) ? where[entry]! : null
}
