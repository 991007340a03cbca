import { devLog, devWarn } from '@/lib/dev-log'
import { withTimeout } from '@/lib/with-timeout'
import {
  cacheDirectory,
  deleteDirectory,
  deleteFile,
  fileExists,
  fileModifiedAt,
  listDirectory,
  makeDirectory,
  moveFile,
} from '@/platform/files'
import { makePicture } from '@/platform/map-still'
import { WORLD_VIEW, type MapCamera } from './camera'
import { focusFor, pillRoom, pillSize, stillCamera, type MapFocus } from './focus'
import type { MapScheme } from './look'
import { mapPackVersion, mapWhere, hasMapPack, type MapPack } from './pack'
import { formatMapNames, type MapNames } from './preferences'
import { queueStill, type StillPriority, type StillWant } from './still-queue'
import { buildFullStyle, stillRiverScale } from './still-style'
import { sourceUrls } from './style'

// Small pictures of the map, which stand where a place is shown. They are made once and kept; other name lines or
// another theme have pictures of their own.

/** A place's picture, or without one that of the world. */
export interface MapStillRequest {
  entry?: string
  scheme: MapScheme
  names: MapNames
  /** In whole points. */
  width: number
  height: number
  /** Without names. */
  bare?: boolean
}

/** Changes with how the pictures look. */
const VERSION = 8
const LIMIT_MS = 20_000
const CHIP_MARGIN = 6
const CAP_BYTES = 64 * 1048576
const TRIM_EVERY = 16

/** Whether a word has a place on the map that this build carries. */
export const hasMapStill = (entry: string): boolean => hasMapPack() && mapWhere(entry) !== null

let folder: string | undefined

/** Those of other maps and other looks are deleted at the first question. */
function stillsFolder(): string {
  if (folder) return folder
  const root = `${cacheDirectory().replace(/\/$/, '')}/map-stills`
  const name = `${mapPackVersion()}-${VERSION}`
  folder = `${root}/${name}`
  try {
    for (const old of listDirectory(root)) if (old.isDirectory && old.name !== name) deleteDirectory(old.uri)
    makeDirectory(folder)
  } catch (error) {
    devWarn('map stills folder', error)
  }
  return folder
}

const hex = (text: string) =>
  [...new TextEncoder().encode(text)].map((byte) => byte.toString(16).padStart(2, '0')).join('')

export function stillName({ entry, scheme, names, width, height, bare }: MapStillRequest): string {
  const lines = formatMapNames(names).replaceAll(',', '')
  return `${entry ? hex(entry) : 'world'}-${scheme}-${lines}-${width}x${height}${bare ? '-bare' : ''}.png`
}

/** The picture, if it has been made. */
export function cachedStill(request: MapStillRequest): string | null {
  const address = `${stillsFolder()}/${stillName(request)}`
  try {
    return fileExists(address) ? address : null
  } catch (error) {
    devWarn('map still lookup', error)
    return null
  }
}

/** The picture, made if need be once the user rests; null when it can't be had. */
export async function makeStill(
  pack: MapPack,
  request: MapStillRequest,
  { priority = 'now', ...want }: StillWant & { priority?: StillPriority } = {},
): Promise<string | null> {
  const known = cachedStill(request)
  if (known) return known
  const view = viewOf(pack, request)
  if (!view || !(request.width > 0 && request.height > 0)) return null
  const address = `${stillsFolder()}/${stillName(request)}`
  return queueStill(address, () => draw(pack, request, view, address), priority, want)
}

interface View {
  focus: MapFocus | null
  camera: MapCamera
}

/** A named place leaves room for its name. */
function viewOf({ index }: MapPack, { entry, names, width, height, bare }: MapStillRequest): View | null {
  if (!entry) return { focus: null, camera: WORLD_VIEW }
  const place = index.where[entry]
  const [zh, py, en] = place?.n ?? [entry, '', '']
  const target = focusFor(entry, index, { zh, py, en })
  if (!place || !target) return null
  const { focus } = target
  const camera = stillCamera(place, width, height)
  if (bare) return { focus, camera }
  const [top, bottom, left, right] = Array<number>(4).fill(CHIP_MARGIN) as [number, number, number, number]
  const frame = { width, height, top, bottom, left, right }
  return {
    focus,
    camera: pillRoom(camera, focus.at, pillSize(focus, names), !!focus.pin, frame) as MapCamera,
  }
}

let made = TRIM_EVERY

async function draw(pack: MapPack, request: MapStillRequest, { focus, camera }: View, address: string) {
  const { scheme, names, width, height, bare } = request
  if (fileExists(address)) return address
  const style = buildFullStyle(sourceUrls(pack, scheme), scheme, focus, pack.index, names, {
    labels: !bare,
    riverScale: stillRiverScale(width, height),
  })
  // one that comes too late still finds its place
  const drawing = makePicture(style, camera, { width, height }).then((picture) => moveFile(picture, address))
  await withTimeout(drawing, LIMIT_MS, 'the picture of the map')
  if (++made >= TRIM_EVERY) trim()
  return address
}

/** The newest stay, as far as there is room for them. */
export function stillsToDrop(
  files: { name: string; time: number; size: number }[],
  cap = CAP_BYTES,
): string[] {
  let total = 0
  return files
    .sort((a, b) => b.time - a.time || (a.name < b.name ? 1 : -1))
    .filter(({ size }) => (total += size) > cap)
    .map(({ name }) => name)
}

function trim(): void {
  made = 0
  try {
    const files = listDirectory(stillsFolder()).filter(({ isDirectory }) => !isDirectory)
    const old = stillsToDrop(
      files.map(({ name, uri, size }) => ({ name, size, time: fileModifiedAt(uri) ?? 0 })),
    )
    for (const name of old) deleteFile(`${stillsFolder()}/${name}`)
    if (old.length) devLog(`map stills: ${old.length} oldest deleted to stay under 64 MB`)
  } catch (error) {
    devWarn('map stills not trimmed', error)
  }
}
