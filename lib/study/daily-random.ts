import type { Random } from '@/lib/random'

// What is dealt today follows from this and `hashString`, so that a round is the same after a restart

/** A linear congruential generator; the same numbers for the same seed. */
export function seededRand(seed: number): Random {
  let state = seed >>> 0
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
}
