const PLACES = 3

/** The turn that brings the icon `index` to the front, from `turn`: always forward, never back. */
export function turnTo(index: number, turn: number): number {
  const steps = (((index - turn) % PLACES) + PLACES) % PLACES
  return turn + steps
}

/** Where an icon stands on the ellipse, `steps` places behind the one in front; `depth` is 1 in front. */
export function placeOnCarousel(steps: number) {
  'worklet'
  const angle = ((90 - 120 * steps) * Math.PI) / 180
  const depth = (1 + Math.sin(angle)) / 2
  return { x: 18 + 10.5 * Math.cos(angle), y: 16.5 + 6.5 * Math.sin(angle), depth }
}
