import { getClipTimingsSync, getTtsTimingsSync } from '@/lib/audio/engine'
import type { PlaybackState } from '@/lib/audio/sound'
import { getTimingsSync, type AudioTiming } from '@/lib/audio/timings'
import type { KaraokeInput } from './karaoke'

/** What speaks a sentence: a recording of ours, the server, or the clip of a published deck. */
export type SpeechSource = 'example' | 'tts' | 'clip'

const TIMINGS: Record<SpeechSource, (text: string) => AudioTiming[] | null> = {
  example: getTimingsSync,
  tts: getTtsTimingsSync,
  clip: getClipTimingsSync,
}

/** What lights up a sentence while it sounds; null when nothing can. */
export function exampleKaraoke(
  state: PlaybackState,
  text: string,
  source: SpeechSource,
): KaraokeInput | null {
  if (state.source === 'phone') return { timings: [], spoken: state.spoken }
  const timings = TIMINGS[source](text)
  return timings && { timings, currentTime: state.currentTime, rate: state.rate }
}
