import { isAltReading } from '@/lib/dictionary/entry'
import { devWarn } from '@/lib/dev-log'
import { getCachedNetworkStatus } from '@/lib/server/network'
import {
  getClipAudioUri,
  getExampleAudioUri,
  getWordAudioUri,
  isExampleAudioCached,
  isWordAudioCached,
} from './files'
import { resolveWordRef, type WordRef } from './keys'
import { hasExampleAudio, hasWordAudio } from './manifest'
import { planPlayback, type PlaybackPlan } from './playback-plan'
import { getAudioMode } from './preferences'
import { play, type Sound } from './sound'
import { fetchTimings } from './timings'
import { findSpeech } from './server-speech'
import { currentVoiceId, defaultVoiceId, isPhoneVoiceReady } from './voices'

export {
  cancelLoad,
  getPlaybackState,
  isAudioAvailable,
  onPlaybackChange,
  onPlaybackComplete,
  stopItem,
  stopPlayback,
  type PlaybackState,
} from './sound'
export { getClipTimingsSync, registerClipTimings } from './timings'
export { getTtsTimingsSync, isTtsCached } from './server-speech'

export const PHONE_VOICE_SAMPLE = '你好，我在学中文。'

const NOT_AVAILABLE = 'Audio not available'

const spoken = (text: string): Sound => ({ text, voice: currentVoiceId() })

export function wordPlaybackPlan(ref: WordRef): PlaybackPlan {
  const entry = resolveWordRef(ref)
  if (!entry) return 'none'
  return planPlayback({
    mode: getAudioMode(),
    phoneReady: isPhoneVoiceReady(),
    isAlt: isAltReading(entry.id, entry.simplified),
    hasFile: hasWordAudio(entry),
  })
}

export const examplePlaybackPlan = (text: string, noAudio = false): PlaybackPlan =>
  planPlayback({
    mode: getAudioMode(),
    phoneReady: isPhoneVoiceReady(),
    hasFile: hasExampleAudio(text),
    noAudio,
  })

export const canPlayWord = (ref: WordRef): boolean => wordPlaybackPlan(ref) !== 'none'
export const canPlayExample = (text: string, noAudio = false): boolean =>
  examplePlaybackPlan(text, noAudio) !== 'none'

/** Offline there is no use in trying to download what the phone can say at once. */
const usesPhone = (plan: PlaybackPlan, isCached: () => boolean): boolean =>
  plan === 'phone' || (plan === 'file-then-phone' && getCachedNetworkStatus() === 'offline' && !isCached())

/** Whether playing a word (by its entry id) or a sentence would use the phone's voice without trying a recording. */
export const willSpeakWithPhone = (kind: 'word' | 'example', item: string): boolean =>
  kind === 'word'
    ? usesPhone(wordPlaybackPlan(item), () => isWordAudioCached(item))
    : usesPhone(examplePlaybackPlan(item), () => isExampleAudioCached(item))

/** When texts without a recording are read by the phone instead of the server. */
export function ttsUsesPhone(): 'always' | 'backup' | 'never' {
  const mode = getAudioMode()
  if (!isPhoneVoiceReady() || mode === 'natural') return 'never'
  return mode === 'phone' ? 'always' : 'backup'
}

// These resolve when the sound starts, not when it ends, and also when something newer was asked for before it did.

export const playWord = (ref: WordRef): Promise<void> =>
  play(`word:${typeof ref === 'string' ? ref : ref.id}`, async () => {
    const plan = wordPlaybackPlan(ref)
    const text = resolveWordRef(ref)?.simplified
    if (text && usesPhone(plan, () => isWordAudioCached(ref))) return spoken(text)
    return recordingOr(await getWordAudioUri(ref), plan === 'file-then-phone' && text)
  })

export async function playExample(text: string, noAudio = false): Promise<void> {
  if (noAudio) throw new Error('Example has no audio (noAudio)')
  return play(`example:${text}`, async () => {
    const plan = examplePlaybackPlan(text)
    if (usesPhone(plan, () => isExampleAudioCached(text))) return spoken(text)
    const [file] = await Promise.all([getExampleAudioUri(text), fetchTimings(text)])
    return recordingOr(file, plan === 'file-then-phone' && text)
  })
}

/** The recording that comes with a sentence of a published deck. It is tried first in every mode. */
export const playClip = (text: string, url: string): Promise<void> =>
  play(`clip:${text}`, async () => {
    const file = await getClipAudioUri(url)
    return recordingOr(file, getAudioMode() !== 'natural' && isPhoneVoiceReady() && text)
  })

/** Any Chinese text, read by the server. */
export const playTts = (text: string): Promise<void> =>
  play(`tts:${text}`, async () => {
    const phone = ttsUsesPhone()
    if (phone === 'always' || (phone === 'backup' && getCachedNetworkStatus() === 'offline'))
      return spoken(text)
    const address = await findSpeech(text).catch((error) => {
      if (phone === 'never') throw error
      devWarn('TTS fetch failed, using the phone voice', error)
      return null
    })
    return recordingOr(address, phone === 'backup' && text)
  })

function recordingOr(file: string | null | undefined, text: string | false | undefined): Sound {
  if (file) return { file }
  if (text) return spoken(text)
  throw new Error(NOT_AVAILABLE)
}

/** Lets the chosen speed be heard. */
export const previewSpeed = (): Promise<void> =>
  play('speed-sample', () =>
    ttsUsesPhone() === 'always' ? spoken('你好') : { file: require('@/assets/audio/speed-sample.mp3') },
  )

export const previewKey = (voiceId: string | null): string => `preview:${voiceId ?? 'default'}`

export const previewPhoneVoice = (voiceId: string | null): Promise<void> =>
  play(previewKey(voiceId), () => ({ text: PHONE_VOICE_SAMPLE, voice: voiceId ?? defaultVoiceId() }))
