import { bundledAsset } from '@/lib/database/asset-text'
import { devLog, devWarn } from '@/lib/dev-log'
import { assetCopyPrefix, type AssetFile } from '@/platform/assets'
import { cacheDirectory, fileExists, readBytes } from '@/platform/files'
import { whenIdle } from '@/platform/idle'
import { warmUpInkReader } from './ink-reader'
import { decodeModel } from './model-file'
import type { HandwritingModel } from './recognize'

const LATEST_PRELOAD_MS = 5000

let load: Promise<HandwritingModel> | undefined
let loaded: HandwritingModel | null = null
let preloading = false

const installedModel = () => bundledAsset(require('@/assets/data/handwriting.bin'))

export const loadedHandwritingModel = (): HandwritingModel | null => loaded

/** The model is read once in a run, unless that fails: then the next caller tries again. */
export function loadHandwritingModel(file: () => AssetFile = installedModel): Promise<HandwritingModel> {
  load ??= readModel(file).catch((error) => {
    load = undefined
    devWarn('handwriting: load failed, the next open tries again', error)
    throw error
  })
  return load
}

/** Makes ready, once there is nothing better to do, what the pad will need. */
export function preloadHandwritingModel(): void {
  if (load || preloading) return
  preloading = true
  whenIdle(() => {
    preloading = false
    warmUpInkReader()
    loadHandwritingModel().catch((error) => devWarn('handwriting: preload failed', error))
  }, LATEST_PRELOAD_MS)
}

async function readModel(installed: () => AssetFile): Promise<HandwritingModel> {
  const start = performance.now()
  const file = installed()
  // Made by an earlier run. Asking for it the regular way has the whole file checked first
  const copy = `${cacheDirectory().replace(/\/*$/, '/')}${assetCopyPrefix}${file.hash}.${file.type}`
  if (file.hash && fileExists(copy)) {
    try {
      return await decode(copy, 'cached copy', start)
    } catch (error) {
      devWarn('handwriting: cached copy unusable, copying it again', error)
      file.forgetCopy()
    }
  }
  const address = await file.localCopy()
  if (!address) throw new Error('handwriting.bin: no localUri after download')
  return decode(address, 'asset', start)
}

async function decode(address: string, source: string, start: number): Promise<HandwritingModel> {
  const bytes = await readBytes(address)
  const read = performance.now()
  await decodeAllowed()
  const allowed = performance.now()
  loaded = decodeModel(bytes)
  const end = performance.now()

  const ms = (from: number, to: number) => `${Math.round(to - from)}ms`
  const size = (bytes.length / 1048576).toFixed(1)
  devLog(
    `handwriting: ${loaded.chars.length} characters (${size} MB, v${loaded.version}) loaded in ${ms(start, end)} ` +
      `(${source} ${ms(start, read)}, waited ${ms(read, allowed)}, decode ${ms(allowed, end)})`,
  )
  return loaded
}

let holds = 0
let waiting: (() => void)[] = []

/** Decoding stops the screen for a moment: it waits until all who asked for it have called what they got here. */
export function holdHandwritingDecode(): () => void {
  let held = true
  holds++
  return () => {
    if (!held) return
    held = false
    if (--holds > 0) return
    const ready = waiting
    waiting = []
    for (const proceed of ready) proceed()
  }
}

const decodeAllowed = () =>
  holds > 0 ? new Promise<void>((proceed) => waiting.push(proceed)) : Promise.resolve()
