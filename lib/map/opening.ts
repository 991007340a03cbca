import { router, useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { Dimensions, type View } from 'react-native'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { createStore, useStore } from '@/lib/store'
import { currentPalette, useTheme } from '@/lib/theme/theme'
import { cameraParam, WORLD_VIEW, type MapCamera } from './camera'
import { focusFor, type PlaceNames } from './focus'
import { MAP_LOOK } from './look'
import type { MapIndex } from './map-index'
import { setMapOpen } from './map-state'
import { mapPackNow, useMapPackSoon } from './pack'
import { mapNamesNow, mapShowNow, useMapNames, useMapShow } from './preferences'
import {
  cachedOpening,
  cachedStill,
  makeOpening,
  placeView,
  type MapStillRequest,
  type OpeningRequest,
} from './stills'

// Every way into the map. Where a picture of what it will show was made ahead, it grows out of the tapped one, and the
// map takes its place once it is drawn.

/** What the address of the map tells it. */
export type MapParams = {
  /** The word of the place to open on. */
  place?: string
  /** The camera to start from, before it flies there. */
  from?: string
  /** The picture that waits for it. */
  open?: string
  /** "1" when that picture fills the screen already. */
  cut?: string
}

export interface MapFrame {
  x: number
  y: number
  width: number
  height: number
}

/** The tapped picture. */
export interface MapOpenSource {
  view: Pick<View, 'measureInWindow'> | null
  width: number
  height: number
  /** Of its corners. */
  radius?: number
  /** How opaque it is while it is pressed. */
  pressed?: number
}

export interface MapOpeningPicture {
  id: number
  uri: string
  width: number
  height: number
}

export interface MapExpandRequest extends MapOpeningPicture {
  from: MapFrame
  to: MapFrame
  radius: number
  pressed: number
  /** The tapped picture itself. */
  small: string | null
  water: string
  /** Brings the map's screen. */
  push: () => void
}

/** What draws the growing picture. */
export interface MapOpeningHost {
  /** False when it can't: it is busy, or the user wants less motion. */
  expand(request: MapExpandRequest): boolean
  /** The map's screen shows the picture. */
  handedOff(id: number): void
}

const TWO_TAPS_MS = 700
const BEFORE_PICTURE_MS = 1200
const FRAME = 'map_frame'
/** A frame that is smaller than this part of the window belongs to another one, as beside another app. */
const LEAST_SHARE = 0.6

let lastOpen = 0
let lastId = 0
let waiting: MapOpeningPicture | null = null
let host: MapOpeningHost | null = null
let hostFrame: MapFrame | null = null
/** The part of it that a screen fills. */
let screenFrame: MapFrame | null = null

export function registerMapOpeningHost(next: MapOpeningHost): () => void {
  host = next
  return () => {
    if (host === next) host = null
  }
}

export function setHostFrame(frame: MapFrame, screen: MapFrame): void {
  hostFrame = frame
  screenFrame = screen
}

export const openingShown = (id: number): void => host?.handedOff(id)

/** The picture that waits for the map's screen. It is given once: by the next time the map may look different. */
export function takeOpening(id: string | undefined): MapOpeningPicture | null {
  if (id !== String(waiting?.id)) return null
  const taken = waiting
  waiting = null
  return taken
}

function storedFrame(): MapFrame | null {
  const numbers = readSetting(FRAME).split(',').map(Number)
  const [x = 0, y = 0, width = 0, height = 0] = numbers
  const isFrame = numbers.length === 4 && numbers.every(Number.isFinite) && width > 0 && height > 0
  return isFrame ? { x, y, width, height } : null
}

/** Where the map was drawn last: beside a rail it doesn't fill the window. */
export function rememberMapFrame(frame: MapFrame): void {
  const { x, y, width, height } = frame
  const text = [x, y, width, height].map((value) => value.toFixed(2)).join(',')
  if (width > 0 && height > 0 && readSetting(FRAME) !== text) writeSetting(FRAME, text)
}

/** Where the map will be drawn now. */
export function mapFrameNow(): MapFrame {
  const { width, height } = Dimensions.get('window')
  const whole = hostFrame ?? { x: 0, y: 0, width, height }
  const known = storedFrame()
  const fits =
    known &&
    known.x + known.width <= whole.x + whole.width + 1 &&
    known.y + known.height <= whole.y + whole.height + 1 &&
    known.width >= LEAST_SHARE * whole.width &&
    known.height >= LEAST_SHARE * whole.height
  return fits ? known : (screenFrame ?? whole)
}

/** How pictures look that are made now. */
export const lookNow = () => ({ scheme: currentPalette().scheme, names: mapNamesNow() })

/** A place opens with a picture only from one of its own. */
function openingRequest(entry: string | undefined, view: MapCamera | null): OpeningRequest | null {
  const pack = mapPackNow()
  if (!pack || (entry && !view)) return null
  const { width, height } = mapFrameNow()
  const target = entry ? focusFor(entry, pack.index, mapPlaceName(entry, pack.index)) : null
  return {
    entry,
    ...lookNow(),
    show: mapShowNow(),
    focus: target?.focus ?? null,
    camera: view ?? WORLD_VIEW,
    width: Math.round(width),
    height: Math.round(height),
  }
}

type ShowMap = (params: MapParams) => void

/** Brings the map's screen, over the one in front. */
export const showMap: ShowMap = (params) => router.push({ pathname: '/map', params })

/** Two quick taps open one map. From a sheet, which leaves meanwhile, it can't grow: it fades in. */
function open(entry: string | undefined, source?: MapOpenSource, showFromSheet?: ShowMap): void {
  const now = Date.now()
  if (now - lastOpen < TWO_TAPS_MS) return
  lastOpen = now
  const still: MapStillRequest | undefined = source && {
    entry,
    ...lookNow(),
    width: Math.round(source.width),
    height: Math.round(source.height),
  }
  const pack = mapPackNow()
  const view = (entry && still && pack && placeView(pack, still)) || null
  const params: MapParams = { ...(entry && { place: entry }), ...(view && { from: cameraParam(view) }) }
  const push = (more?: MapParams) => (showFromSheet ?? showMap)({ ...params, ...more })

  const request = openingRequest(entry, view)
  const uri = request && cachedOpening(request)
  if (!uri) return push()
  const picture = { id: ++lastId, uri, width: request.width, height: request.height }
  waiting = picture
  const id = String(picture.id)
  if (showFromSheet || !source?.view || !host) return push({ open: id })
  source.view.measureInWindow((x, y, width, height) => {
    const origin = hostFrame ?? { x: 0, y: 0 }
    const within = (frame: MapFrame) => ({ ...frame, x: frame.x - origin.x, y: frame.y - origin.y })
    const isGrowing =
      width > 0 &&
      height > 0 &&
      host?.expand({
        ...picture,
        from: within({ x, y, width, height }),
        to: within(mapFrameNow()),
        radius: source.radius ?? 0,
        pressed: source.pressed ?? 1,
        small: still ? cachedStill(still) : null,
        water: MAP_LOOK[request.scheme].water,
        push() {
          // the tab bar goes before the map comes
          setMapOpen(true)
          try {
            push({ open: id, cut: '1' })
          } catch (error) {
            setMapOpen(false)
            throw error
          }
        },
      })
    if (!isGrowing) push({ open: id })
  })
}

export const openPlaceMap = (place: string, source?: MapOpenSource, showFromSheet?: ShowMap): void =>
  open(place, source, showFromSheet)
export const openWorldMap = (source?: MapOpenSource): void => open(undefined, source)

/** Makes the picture with which a view of the map opens the next time. */
export async function makeOpeningForNextTime(
  entry?: string,
  view: MapCamera | null = null,
  wanted?: () => boolean,
): Promise<string | null> {
  const pack = mapPackNow()
  const request = openingRequest(entry, view)
  return pack && request ? makeOpening(pack, request, wanted) : null
}

/** The picture that a tap on the screen in front would grow. */
const likelyOpening = createStore<string | null>(null)
export const useLikelyOpening = () => useStore(likelyOpening)

/** For what leads to the world without a picture of it. */
export const WORLD = { width: 0, height: 0 }

/** While its screen is in front, the map can grow out of this picture: its opening is made ahead. */
export function useMapOpeningPicture(
  still: Pick<MapStillRequest, 'entry' | 'width' | 'height'> | null,
): void {
  const { status } = useMapPackSoon()
  const { scheme } = useTheme()
  const names = useMapNames()
  const show = useMapShow()
  const { entry, width = 0, height = 0 } = still ?? {}
  const isWanted = !!still && status === 'ready'
  useFocusEffect(
    useCallback(() => {
      if (!isWanted) return
      let isHeld = true
      const timer = setTimeout(async () => {
        const pack = mapPackNow()
        const view = entry && pack ? placeView(pack, { entry, scheme, names, width, height }) : null
        const uri = await makeOpeningForNextTime(entry, view, () => isHeld)
        if (isHeld) likelyOpening.set(uri)
      }, BEFORE_PICTURE_MS)
      return () => {
        isHeld = false
        clearTimeout(timer)
        likelyOpening.set(null)
      }
      // another look has another picture
      // eslint-disable-next-line react-hooks/exhaustive-deps
    }, [isWanted, entry, width, height, scheme, names, show]),
  )
}

/** What a place is called on the map: as the dictionary writes it, where it can. */
export function mapPlaceName(entry: string, index: MapIndex): PlaceNames {
  const word = lookupEntryLight(entry)
  const [zh = entry, py = '', en = ''] = index.where[entry]?.n ?? []
  return {
    zh: word?.simplified || zh,
    py: word?.pinyin || py,
    en: en || word?.definitions[0] || '',
  }
}
