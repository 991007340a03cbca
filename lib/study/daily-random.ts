import type { Random } from '@/lib/random'

// What is dealt today follows from these two, so that a round is the same after a restart

/** A linear congruential generator; the same numbers for the same seed. */
export function seededRand(seed: number): Random {
  let state = seed >>> 0
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
}

/** 32-bit FNV-1a over the text's UTF-16 units. */
export function hashString(text: string): number {
  let hash = 2166136261
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619)
  return hash >>> 0
}
