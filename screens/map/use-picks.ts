import { useEffect, useRef, useState, type RefObject } from 'react'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import type { SearchResult } from '@/lib/dictionary/entry'
import { devWarn } from '@/lib/dev-log'
import { BUBBLE_LAYER } from '@/lib/map/bubbles'
import type { CameraTarget, PaddedFrame } from '@/lib/map/camera'
import { focusFor } from '@/lib/map/focus'
import type { MapIndex } from '@/lib/map/map-index'
import { TAPPABLE_LAYERS } from '@/lib/map/name-layers'
import type { MapSearchHit } from '@/lib/map/search'
import { SHAPE_LAYERS, type MapPick } from '@/lib/map/style'
import { nameKind, pickTap, placeKind, TAP_MARGIN } from '@/lib/map/taps'
import type { LngLat, MapHandle, ScreenPoint } from '@/platform/map-view'
import type { BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'

/** What the card in front tells of: a word, or a name that the dictionary lacks. */
export type PickCard = { word: SearchResult; meaning: string | null } | { zh: string; en: string }

type Picked = { pick: MapPick; entry: string; zh: string; en: string; y?: number }

type Options = {
  map: RefObject<MapHandle | null>
  index: MapIndex
  frame: PaddedFrame
  /** Whether a tap can mean a region rather than its country. */
  hasRegions: boolean
  select: (pick: MapPick | null) => void
  flyTo: (target: CameraTarget) => number
}

const BEFORE_CARD = 50
const REGIONS_FROM = 2
const ABOVE_CARD = 56
const SLIDE = 300

const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** What is selected on the map, by a tap or from the search, and the card that tells of it. */
export function usePicks({ map, index, frame, hasRegions, flyTo, ...options }: Options) {
  const [card, setCard] = useState<PickCard | null>(null)
  const latest = useRef<PickCard>(null)
  const sheet = useRef<BottomSheetHandle>(null)
  /** How far down the picked thing lies, until the card is there. */
  const slide = useRef<number>(undefined)
  const lit = useRef<string>(undefined)
  const select = (pick: MapPick | null) => {
    lit.current = pick?.key
    options.select(pick)
  }
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(waiting.current), [])

  /** Whatever the user does next takes the place of what still waits. */
  const forget = () => {
    clearTimeout(waiting.current)
    waiting.current = undefined
  }
  const later = (action: () => void, ms: number) => {
    forget()
    waiting.current = setTimeout(() => {
      waiting.current = undefined
      action()
    }, ms)
  }

  const show = ({ pick, entry, zh, en, y }: Picked) => {
    select(pick)
    slide.current = y
    const word = entry ? lookupEntryLight(entry) : null
    const next = word ? { word, meaning: meaningHere(word, en) } : { zh: zh.replace(/\s/g, ''), en }
    later(() => setCard((latest.current = next)), BEFORE_CARD)
  }

  const clear = () => {
    forget()
    sheet.current?.close()
    select(null)
  }

  const closed = (gone: PickCard) => {
    // the next one may have come while it left
    if (latest.current !== gone) return
    setCard((latest.current = null))
    // by now something else may be selected, whose card is still to come
    if (!waiting.current) select(null)
  }

  const tapped = async ([x, y]: ScreenPoint, place: LngLat) => {
    forget()
    const asked = map.current
    if (!asked) return
    try {
      const names = [BUBBLE_LAYER, ...TAPPABLE_LAYERS]
      const [onLabel, nearLabel, under, zoom] = await Promise.all([
        asked.featuresAt([x, y], names),
        asked.featuresAt(
          [
            [x - TAP_MARGIN, y - TAP_MARGIN],
            [x + TAP_MARGIN, y + TAP_MARGIN],
          ],
          names,
        ),
        asked.featuresAt([x, y], SHAPE_LAYERS),
        asked.getZoom(),
      ])
      const regions = hasRegions && zoom >= REGIONS_FROM
      const hit = pickTap({ onLabel, nearLabel, under }, place, zoom, { regions, lit: lit.current })
      if (hit.kind === 'sea') return clear()
      const { properties } = hit.feature
      const entry = text(properties.e)
      const pick: MapPick =
        hit.kind === 'name'
          ? { key: String(properties.key), kind: nameKind(properties) }
          : { key: hit.as === 'area' ? entry : String(properties.key), kind: hit.as }
      show({ pick, entry, zh: text(properties.zh), en: text(properties.en), y })
    } catch (error) {
      devWarn('map: tap lookup failed', error)
    }
  }

  const found = (hit: MapSearchHit) => {
    const pick: MapPick = { key: hit.entry, kind: placeKind(hit.entry, index) }
    const target = focusFor(hit.entry, index, hit)
    select(pick)
    if (!target) return show({ pick, ...hit })
    later(() => show({ pick, ...hit, y: frame.height / 2 }), flyTo(target.camera) + BEFORE_CARD)
  }

  /** Moves the map so that the picked thing isn't under its card. */
  const cardMeasured = async (height: number) => {
    const y = slide.current
    slide.current = undefined
    const free = frame.height - height
    const lowest = free - Math.min(ABOVE_CARD, free / 2)
    if (y === undefined || y <= lowest || !map.current) return
    try {
      const center = await map.current.placeAt([frame.width / 2, frame.height / 2 + y - lowest])
      await map.current.moveTo({ center, zoom: await map.current.getZoom() }, SLIDE)
    } catch (error) {
      devWarn('map: slide for the card failed', error)
    }
  }

  return { card, sheet, tapped, found, forget, clear, closed, cardMeasured }
}

/** The map's English name, unless the dictionary says the same. */
function meaningHere({ definitions }: SearchResult, en: string): string | null {
  const [first = ''] = en.toLowerCase().split(' ')
  return first && !definitions[0]?.toLowerCase().includes(first) ? en : null
}
