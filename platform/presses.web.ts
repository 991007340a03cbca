import { hasDraggedRow, installRowDragging } from './web/drag-rows'
import { installPinches } from './web/pinches'

/** What a keyboard's user expects to press each kind of control by. Buttons have it from React Native. */
const PRESSING_KEY: Record<string, string> = { link: 'Enter', radio: ' ', switch: ' ', tab: ' ' }

/** A pointer that moved further than this with its button down has dragged. */
const DRAG_DISTANCE = 10
const DOUBLE_TAP_MS = 300

export function installPresses(): void {
  installRowDragging()
  installPinches()
  window.addEventListener('keydown', dropHeld, true)
  document.addEventListener('keydown', pressFocused, true)
  window.addEventListener('pointerdown', beginPress, true)
  for (const type of ['mousedown', 'mouseup', 'touchstart', 'touchend', 'click'] as const)
    window.addEventListener(type, dropUnmeant, true)
}

/** A key that is held presses once. What it presses may be gone by now, and another control in its place. */
function dropHeld(event: KeyboardEvent): void {
  const presses = event.key === 'Enter' ? ':not(textarea)' : event.key === ' ' ? '[role], button' : undefined
  if (!event.repeat || !presses || !(event.target as HTMLElement).matches(presses)) return
  event.preventDefault()
  event.stopImmediatePropagation()
}

function pressFocused(event: KeyboardEvent): void {
  const control = event.target as HTMLElement
  if (PRESSING_KEY[control.role ?? ''] !== event.key) return
  // the browser's own checkboxes and links know their keys
  if (control instanceof HTMLInputElement || (control instanceof HTMLAnchorElement && event.key === 'Enter'))
    return
  event.preventDefault()
  control.click()
}

type Press = { control: Element | null; x: number; y: number; at: number }

const nowhere: Press = { control: null, x: 0, y: 0, at: -Infinity }
let latest = nowhere
let current = nowhere
let isStray = false

const distance = (a: Pick<Press, 'x' | 'y'>, b: Pick<Press, 'x' | 'y'>) => Math.hypot(a.x - b.x, a.y - b.y)

function beginPress({ target, pointerType, clientX: x, clientY: y, timeStamp: at }: PointerEvent): void {
  const control = (target as Element).closest('[tabindex], a, button, input, textarea')
  current = { control, x, y, at }
  const isDoubleTap = at - latest.at < DOUBLE_TAP_MS && distance(current, latest) < DRAG_DISTANCE
  isStray = pointerType === 'touch' && isDoubleTap && control !== latest.control
}

/**
 * Two kinds of presses are kept from the app: the second one of a double click, if the first has brought something
 * else under the pointer, and the click by which a browser ends a drag that the app has followed.
 */
function dropUnmeant(event: MouseEvent | TouchEvent): void {
  const isClick = event.type === 'click'
  if (isClick && event.detail === 0) return // by key
  // a mouse's clicks are counted by the browser, at the speed that its user has set
  if (event.type === 'mousedown' && event.detail > 1) isStray ||= current.control !== latest.control
  if (isStray || (isClick && endsDrag(event as MouseEvent))) {
    event.stopImmediatePropagation()
    if (isClick) event.preventDefault()
  } else if (isClick) latest = current
}

function endsDrag({ target, clientX: x, clientY: y }: MouseEvent): boolean {
  if (hasDraggedRow()) return true
  if (distance({ x, y }, current) < DRAG_DISTANCE) return false
  for (let element = target as Element | null; element; element = element.parentElement)
    if (/pan|none/.test(getComputedStyle(element).touchAction)) return true
  return false
}
