// Pictures of the map are made while the user rests: each one holds up the screen for a moment.

let isTouching = false
let lastTouch = -Infinity
let lastScroll = -Infinity

export function touchStarted(): void {
  isTouching = true
}

export function touchEnded(): void {
  isTouching = false
  lastTouch = Date.now()
}

export function noteScroll(): void {
  lastScroll = Date.now()
}

/** Endless before the first touch. */
export const msSinceActivity = (): number => (isTouching ? 0 : Date.now() - Math.max(lastTouch, lastScroll))
