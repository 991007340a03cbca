import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { buildBubbleLayer, bubblePictures, type MapBubble } from '@/lib/map/bubbles'
import type { MapFocus } from '@/lib/map/focus'
import { litLayers, type LitName } from '@/lib/map/lit-names'
import type { MapScheme } from '@/lib/map/look'
import type { MapIndex } from '@/lib/map/map-index'
import { buildNameLayers, SIDED_NAME_LAYERS } from '@/lib/map/name-layers'
import type { MapNames, MapShow } from '@/lib/map/preferences'
import { buildPickLayers, buildToggleLayers, type MapPick, type PickSlot } from '@/lib/map/style'
import type { MapLayer } from '@/platform/map-view'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { useBubbleImages } from './bubbles/use-bubble-images'

/** How long a highlight fades in or out. */
export const SELECT_FADE = 150
const LIT_STEPS = 3
const AFTER_FLIGHT = 60

interface Input {
  scheme: MapScheme
  names: MapNames
  focus: MapFocus | null
  show: MapShow
  index: MapIndex
  bubbles: MapBubble[]
}

/** The layers that change while the map is open, with the ways to highlight a place and to tell of a flight. */
export function useMapLayers({ scheme, names, focus, show, index, bubbles }: Input) {
  const reduced = useReducedMotion()
  const { slots, lits, select } = useSelection(reduced)
  const { isFlying, fly } = useFlight()
  const fade = reduced ? 0 : SELECT_FADE

  const toggles = useMemo(() => buildToggleLayers(scheme, show, focus, index), [scheme, show, focus, index])
  const [slot0, slot1] = slots
  const picks0 = useMemo(() => buildPickLayers(scheme, [slot0], fade, 0), [scheme, slot0, fade])
  const picks1 = useMemo(() => buildPickLayers(scheme, [slot1], fade, 1), [scheme, slot1, fade])
  const nameLayers = useMemo(() => {
    const all = buildNameLayers(scheme, names, focus, show, lits)
    return isFlying ? all.map(hideSided) : all
  }, [scheme, names, focus, show, lits, isFlying])
  const pictures = useMemo(() => bubblePictures(bubbles), [bubbles])
  const { images, ready } = useBubbleImages(pictures, scheme, show.photos)
  const photos = useMemo(() => buildBubbleLayer(show.photos, ready), [show.photos, ready])
  const layers = useMemo(
    () => [...toggles, ...picks0, ...picks1, ...nameLayers, photos],
    [toggles, picks0, picks1, nameLayers, photos],
  )
  return { layers, images, select, fly }
}

const hideSided = (layer: MapLayer): MapLayer =>
  SIDED_NAME_LAYERS.includes(layer.id) ? { ...layer, layout: { ...layer.layout, visibility: 'none' } } : layer

type Slots = [PickSlot, PickSlot]

/** Two highlights, so that the old one can fade out while the new one fades in. */
function useSelection(reduced: boolean) {
  const [slots, setSlots] = useState<Slots>([
    { pick: null, on: false },
    { pick: null, on: false },
  ])
  const [lits, setLits] = useState<LitName[]>([])
  const current = useRef<{ pick: MapPick | null; slot: 0 | 1; lit: LitName | null }>({
    pick: null,
    slot: 0,
    lit: null,
  })
  const timer = useRef<ReturnType<typeof setInterval>>(undefined)
  useEffect(() => () => clearInterval(timer.current), [])

  const select = useCallback(
    (pick: MapPick | null) => {
      const now = current.current
      if (pick?.key === now.pick?.key && pick?.kind === now.pick?.kind) return
      now.pick = pick
      if (pick) {
        const slot = (now.slot = now.slot === 0 ? 1 : 0)
        setSlots((slots) => slots.map((old, i) => (i === slot ? { pick, on: false } : old)) as Slots)
        requestAnimationFrame(() => {
          if (now.pick === pick)
            setSlots((slots) => slots.map((old, i) => ({ ...old, on: i === slot })) as Slots)
        })
      } else setSlots((slots) => slots.map((old) => ({ ...old, on: false })) as Slots)

      const target = pick && { key: pick.key, t: 1, layers: litLayers(pick.kind) }
      const previous = now.lit?.key === target?.key ? null : now.lit
      now.lit = target
      clearInterval(timer.current)
      if (reduced) {
        setLits(target ? [target] : [])
        return
      }
      let step = 0
      timer.current = setInterval(() => {
        const share = ++step / LIT_STEPS
        const isLast = step === LIT_STEPS
        if (isLast) clearInterval(timer.current)
        const fading = previous && !isLast ? [{ ...previous, t: 1 - share }] : []
        setLits([...(target ? [{ ...target, t: share }] : []), ...fading])
      }, SELECT_FADE / LIT_STEPS)
    },
    [reduced],
  )
  return { slots, lits, select }
}

/** Names that would change sides all the time are hidden while the camera flies. */
function useFlight() {
  const [isFlying, setFlying] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const fly = useCallback((ms: number) => {
    setFlying(true)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setFlying(false), ms + AFTER_FLIGHT)
  }, [])
  return { isFlying, fly }
}
