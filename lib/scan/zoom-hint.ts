import { getSetting } from '@/lib/database/connection'
import { SETTINGS } from '@/lib/database/setting-list'
import { writeSetting } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { createStore } from '@/lib/store'

// Small texts on a photo have no labels until it is zoomed. The first times a card shows how; later a line is enough.

const SETTING = 'scan_zoom_coach'
const MOST_CARDS = 3
/** Counted for somebody who has zoomed. */
const NO_MORE_CARDS = 99
const ZOOMED = 1.05
const STAYS_MS = { card: 8000, line: 5000 }

export type ZoomHint = keyof typeof STAYS_MS

function cardsShown(): number {
  try {
    return SETTINGS[SETTING].parse(getSetting(SETTING))
  } catch (error) {
    devWarn('zoom coach setting read failed', error)
    return NO_MORE_CARDS
  }
}

/** The hints over one photo: one for each kind of labels, and none once it was zoomed. */
export function createZoomHint() {
  const hint = createStore<ZoomHint | null>(null)
  const hinted = new Set<string>()
  let wasZoomed = false
  let timer: ReturnType<typeof setTimeout> | undefined
  const hide = () => {
    clearTimeout(timer)
    hint.set(null)
  }
  return {
    get: hint.get,
    subscribe: hint.subscribe,
    hide,
    update(isPartial: boolean, labels: string, zoom: number): void {
      if (zoom > ZOOMED) {
        wasZoomed = true
        if (cardsShown() < NO_MORE_CARDS) writeSetting(SETTING, NO_MORE_CARDS)
      }
      if (!isPartial || wasZoomed) return hide()
      if (hinted.has(labels)) return
      hinted.add(labels)
      const shown = cardsShown()
      const next = shown < MOST_CARDS ? 'card' : 'line'
      if (next === 'card') writeSetting(SETTING, shown + 1)
      hint.set(next)
      clearTimeout(timer)
      timer = setTimeout(hide, STAYS_MS[next])
    },
    touch(): void {
      if (hint.get() === 'card') hide()
    },
  }
}
