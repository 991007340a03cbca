import { devLog, devWarn } from '@/lib/dev-log'
import { createStore } from '@/lib/store'
import type { InkReading } from '@/platform/scan-ocr'
import type { Drawing, Stroke } from './drawing'
import { readInk, warmUpInkReader } from './ink-reader'
import { loadedHandwritingModel, loadHandwritingModel } from './load-model'
import { mergeReadings } from './merge-readings'
import { getRecentCharacters, recordHandwritingPick } from './recent-picks'
import { recognize } from './recognize'
import { tilesFor, type CandidateTile } from './tiles'

const MOST_MATCHES = 20
const MOST_RECENT = 10
const CANDIDATES = 24
/** How long our own candidates wait for the phone's. */
const INK_WAIT_MS = 300
const SLOW_MS = 40
/** The second tap of a double one meets what has come in place of the first. */
const DOUBLE_TAP_MS = 300

export interface PadState {
  drawing: Drawing
  matches: CandidateTile[]
  recent: CandidateTile[]
  /** The model couldn't be loaded. */
  failed: boolean
}

interface PadEvents {
  /** The best candidate for the drawing, or nothing. */
  onPending(ch: string): void
  onPick(ch: string): void
}

export type HandwritingPad = ReturnType<typeof createPad>

/** One opening of the pad: a drawing and what it may mean. */
export function createPad(events: PadEvents) {
  let model = loadedHandwritingModel()
  const readRecent = () => tilesFor(getRecentCharacters(MOST_RECENT), model, MOST_RECENT)
  const store = createStore<PadState>({ drawing: [], matches: [], recent: readRecent(), failed: false })
  const change = (next: Partial<PadState>) => store.set({ ...store.get(), ...next })

  /** Counts what makes older results worthless. */
  let generation = 0
  let frame = 0
  let closed = false
  let pickedAt = -Infinity
  let reading: Promise<InkReading[] | null> | null = null
  /** What was shown for the drawing that ended with a stroke. */
  const shown = new WeakMap<Stroke, CandidateTile[]>()

  function show(matches: CandidateTile[]) {
    change({ matches })
    events.onPending(matches[0]?.ch ?? '')
  }

  /** What was drawn within one frame is recognised once. */
  function recognizeSoon() {
    reading = startReading(store.get().drawing)
    cancelAnimationFrame(frame)
    frame = requestAnimationFrame(recognizeNow)
  }

  function recognizeNow() {
    const current = ++generation
    const { drawing } = store.get()
    if (!model || drawing.length === 0) return show([])
    const start = performance.now()
    const own = recognize(model, drawing, CANDIDATES)
    const took = performance.now() - start
    if (took > SLOW_MS) devLog(`handwriting: ${drawing.length} strokes, recognised in ${Math.round(took)}ms`)

    const showMerged = (readings: InkReading[]) => {
      if (current !== generation) return
      try {
        const matches = tilesFor(mergeReadings(own, readings), model, MOST_MATCHES)
        shown.set(drawing.at(-1)!, matches)
        show(matches)
      } catch (error) {
        devWarn('handwriting: matches not shown', error)
      }
    }
    if (!reading) return showMerged([])
    const timer = setTimeout(() => showMerged([]), INK_WAIT_MS)
    void reading.then((readings) => {
      clearTimeout(timer)
      if (readings) showMerged(readings)
    })
  }

  function replaceDrawing(drawing: Drawing) {
    forget()
    change({ drawing })
    const before = drawing.length > 0 ? shown.get(drawing.at(-1)!) : []
    if (before) show(before)
    else recognizeSoon()
  }

  /** Nothing that is still under way will be shown. */
  function forget() {
    generation++
    cancelAnimationFrame(frame)
  }

  function reset() {
    forget()
    change({ drawing: [], matches: [] })
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    addStroke(stroke: Stroke) {
      change({ drawing: [...store.get().drawing, stroke] })
      recognizeSoon()
    },
    removeStroke: () => replaceDrawing(store.get().drawing.slice(0, -1)),
    clearDrawing: () => replaceDrawing([]),
    pick(ch: string) {
      const now = performance.now()
      if (now - pickedAt < DOUBLE_TAP_MS) return
      pickedAt = now
      reset()
      events.onPick(ch)
      recordHandwritingPick(ch)
      change({ recent: readRecent() })
    },
    reset,
    /** To be called once the pad has arrived: this is hard work. */
    async start() {
      warmUpInkReader()
      if (model) return
      try {
        model = await loadHandwritingModel()
      } catch (error) {
        devWarn('handwriting: model load failed', error)
        return change({ failed: true })
      }
      if (closed) return
      change({ recent: readRecent() })
      if (store.get().drawing.length > 0) recognizeNow()
    },
    close() {
      closed = true
      forget()
    },
  }
}

function startReading(drawing: Drawing): Promise<InkReading[] | null> | null {
  if (drawing.length === 0) return null
  const guesses = readInk(drawing)
  return (
    guesses &&
    guesses.catch((error) => {
      devWarn('handwriting: ink reader failed', error)
      return []
    })
  )
}
