import { devWarn } from '@/lib/dev-log'

export const DELETE_HOLD_MS = 400
export const DELETE_REPEAT_MS = 100

/** What the key deletes from. */
export interface DeleteTarget {
  strokes(): number
  removeStroke(): void
  clearDrawing(): void
  /** The last character of the search. */
  removeCharacter(): void
}

export type DeleteKey = ReturnType<typeof createDeleteKey>

/**
 * Takes back the last stroke, or on an empty pad the last character of the search. Held down, it takes the whole
 * drawing and then one character after another.
 */
export function createDeleteKey(getTarget: () => DeleteTarget) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let held = false
  const stop = () => clearTimeout(timer)

  function hold() {
    held = true
    const target = getTarget()
    guard('hold', () => (target.strokes() > 0 ? target.clearDrawing() : target.removeCharacter()))
  }
  const repeat = () => guard('repeat', () => getTarget().removeCharacter())

  function guard(what: string, action: () => void) {
    try {
      action()
      timer = setTimeout(repeat, DELETE_REPEAT_MS)
    } catch (error) {
      devWarn(`handwriting: Delete ${what} failed`, error)
    }
  }

  return {
    pressIn() {
      stop()
      held = false
      timer = setTimeout(hold, DELETE_HOLD_MS)
    },
    pressOut: stop,
    /** Comes after a hold too, which has done its work by then. */
    press() {
      if (!held) {
        stop()
        const target = getTarget()
        if (target.strokes() > 0) target.removeStroke()
        else target.removeCharacter()
      }
      held = false
    },
    dispose: stop,
  }
}
