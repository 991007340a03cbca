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
import type { MapStyle } from '@/platform/map-view'
import { cameraParam, roundCamera, WORLD_VIEW, type MapCamera } from './camera'
import { focusFor, pillRoom, pillSize, stillCamera, type MapFocus } from './focus'
import type { MapScheme } from './look'
import { mapPackVersion, mapWhere, hasMapPack, type MapPack } from './pack'
import { formatMapNames, formatMapShow, type MapNames, type MapShow } from './preferences'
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

/** The map as its screen will first show it. */
export interface OpeningRequest extends Omit<MapStillRequest, 'bare'> {
  focus: MapFocus | null
  camera: MapCamera
  show: MapShow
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

const OPENING = 'open-'

export const openingPictureName = ({ entry, scheme, names, ...request }: OpeningRequest): string => {
  const { show, width, height, camera } = request
  const parts = [
    entry ? hex(entry) : 'world',
    scheme,
    formatMapNames(names).replaceAll(',', '') || 'none',
    formatMapShow(show).replaceAll(',', '.') || 'std',
    `${width}x${height}`,
    cameraParam(camera).replaceAll(',', '_'),
  ]
  return `${OPENING}${parts.join('-')}.png`
}

export const cachedStill = (request: MapStillRequest) => find(stillName(request))
export const cachedOpening = (request: OpeningRequest) => find(openingPictureName(request))

/** The picture, if it has been made. */
function find(name: string): string | null {
  const address = `${stillsFolder()}/${name}`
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
  const { scheme, names, width, height, bare } = request
  const style = () =>
    buildFullStyle(sourceUrls(pack, scheme), scheme, view.focus, pack.index, names, {
      labels: !bare,
      riverScale: stillRiverScale(width, height),
    })
  return queueStill(address, () => draw(style(), view.camera, request, address), priority, want)
}

/** Made when there is nothing else to do. */
export async function makeOpening(pack: MapPack, request: OpeningRequest, wanted?: () => boolean) {
  const known = cachedOpening(request)
  if (known) return known
  const { scheme, focus, names, show, camera } = request
  const address = `${stillsFolder()}/${openingPictureName(request)}`
  const run = async () => {
    const style = buildFullStyle(sourceUrls(pack, scheme), scheme, focus, pack.index, names, { show })
    const made = await draw(style, camera, request, address)
    deleteStills('map opening pictures', picturesToDrop)
    return made
  }
  return queueStill(address, run, 'low', { wanted })
}

/** What a place's picture of this size shows. */
export function placeView(pack: MapPack, request: MapStillRequest): MapCamera | null {
  const view = viewOf(pack, request)
  return view && roundCamera(view.camera)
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

async function draw(
  style: MapStyle,
  camera: MapCamera,
  { width, height }: { width: number; height: number },
  address: string,
): Promise<string> {
  if (fileExists(address)) return address
  // one that comes too late still finds its place
  const drawing = makePicture(style, camera, { width, height }).then((picture) => moveFile(picture, address))
  await withTimeout(drawing, LIMIT_MS, 'the picture of the map')
  if (++made >= TRIM_EVERY) {
    made = 0
    deleteStills('map stills', stillsToDrop)
  }
  return address
}

interface StillFile {
  name: string
  time: number
  size: number
}

const newestFirst = (files: StillFile[]) =>
  [...files].sort((a, b) => b.time - a.time || (a.name < b.name ? 1 : -1))

/** The newest small pictures stay, as far as there is room for them. */
export function stillsToDrop(files: StillFile[], cap = CAP_BYTES): string[] {
  let total = 0
  return newestFirst(files)
    .filter(({ name }) => !name.startsWith(OPENING))
    .filter(({ size }) => (total += size) > cap)
    .map(({ name }) => name)
}

const KEPT_PLACES = 12
const KEPT_WORLDS = 4

/** The newest pictures to open with stay, of the world and of places. */
export function picturesToDrop(files: StillFile[]): string[] {
  const names = newestFirst(files)
    .map(({ name }) => name)
    .filter((name) => name.startsWith(OPENING))
  const isWorld = (name: string) => name.startsWith(`${OPENING}world-`)
  return [
    ...names.filter(isWorld).slice(KEPT_WORLDS),
    ...names.filter((name) => !isWorld(name)).slice(KEPT_PLACES),
  ]
}

function deleteStills(what: string, choose: (files: StillFile[]) => string[]): void {
  try {
    const files = listDirectory(stillsFolder()).filter(({ isDirectory }) => !isDirectory)
    const old = choose(files.map(({ name, uri, size }) => ({ name, size, time: fileModifiedAt(uri) ?? 0 })))
    for (const name of old) deleteFile(`${stillsFolder()}/${name}`)
    if (old.length) devLog(`${what}: ${old.length} old ones deleted`)
  } catch (error) {
    devWarn(`${what} not trimmed`, error)
  }
}
