// Lets a browser's mouse drag what scrolls sideways, as a finger does. A vertical wheel turns the page.

const SLACK = 10

let row: HTMLElement | undefined
let start = { x: 0, offset: 0 }
let isDragged = false

/** Whether the latest press has dragged a row. */
export const hasDraggedRow = (): boolean => isDragged

export function installRowDragging(): void {
  window.addEventListener('pointerdown', take, true)
  window.addEventListener('pointermove', drag, true)
  window.addEventListener('pointerup', letGo, true)
}

function take({ target, pointerType, button, clientX: x }: PointerEvent): void {
  isDragged = false
  row = pointerType === 'mouse' && button === 0 ? rowAt(target as HTMLElement) : undefined
  if (row) start = { x, offset: row.scrollLeft }
}

function drag({ clientX: x, buttons }: PointerEvent): void {
  if (!row) return
  if (buttons === 0) return letGo()
  if (!isDragged && Math.abs(x - start.x) < SLACK) return
  isDragged = true
  // pages come to rest where they belong once they are let go
  row.style.scrollSnapType = 'none'
  row.scrollLeft = start.offset + start.x - x
  getSelection()?.removeAllRanges()
}

function letGo(): void {
  if (row) row.style.scrollSnapType = ''
  row = undefined
}

function rowAt(target: HTMLElement): HTMLElement | undefined {
  for (let element: HTMLElement | null = target; element; element = element.parentElement) {
    const { touchAction, overflowX } = getComputedStyle(element)
    // a gesture of the app's own, or text to be marked
    if (/none|pan-y/.test(touchAction) || element instanceof HTMLInputElement) return undefined
    if (/auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth) return element
  }
  return undefined
}
