import type { AudioMode } from './preferences'

/** Where the sound of an item comes from. */
export type PlaybackPlan = 'none' | 'file' | 'phone' | 'file-then-phone'

/** Without a Chinese voice on the phone only recordings are left, whatever was chosen. */
export const effectiveMode = (mode: AudioMode, phoneReady: boolean): AudioMode =>
  phoneReady ? mode : 'natural'

type Item = {
  mode: AudioMode
  phoneReady: boolean
  /** A further reading of its characters: the phone's voice can't be told which one to say. */
  isAlt?: boolean
  hasFile: boolean
  /** A sentence with a word that isn't Mandarin. */
  noAudio?: boolean
}

export function planPlayback({ mode, phoneReady, isAlt, hasFile, noAudio }: Item): PlaybackPlan {
  if (noAudio) return 'none'
  const effective = effectiveMode(mode, phoneReady)
  if (effective === 'natural' || isAlt) return hasFile ? 'file' : 'none'
  if (effective === 'phone') return 'phone'
  return hasFile ? 'file-then-phone' : 'phone'
}

/** Some phones never tell that they have finished speaking; after so long they must have. */
export function phoneDoneTimeoutMs(text: string, rate: number): number {
  const characters = [...text].length
  return Math.max(3000, Math.round((characters * 600) / (rate > 0 ? rate : 1))) + 1500
}
