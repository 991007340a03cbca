import { attempt } from '@/lib/attempt'
import { createPlayer, hasPlayer, openAudioSession, type Player, type SoundSource } from '@/platform/player'
import { speech } from '@/platform/speech'
import { devWarn } from '@/lib/dev-log'
import { loggedKey } from './keys'
import { phoneDoneTimeoutMs } from './playback-plan'
import { getAudioSpeed } from './preferences'

// One sound at a time. What is to sound next is looked for while the last one may still play; only a sound that is
// ready ends it.

export interface PlaybackState {
  isPlaying: boolean
  /** Which item sounds, such as "word:你好"; null when none does. */
  key: string | null
  /** In seconds, as the duration is; both are 0 while the phone speaks. */
  currentTime: number
  duration: number
  source: 'file' | 'phone'
  rate: number
  /** What the phone is saying just now: from and to, in UTF-16 units of the text. */
  spoken: [from: number, to: number] | null
}

/** A recording, or a text for the phone's voice; without a voice, the phone chooses one. */
export type Sound = { file: SoundSource } | { text: string; voice: string | null }

const IDLE: PlaybackState = {
  isPlaying: false,
  key: null,
  currentTime: 0,
  duration: 0,
  source: 'file',
  rate: 1,
  spoken: null,
}

type ActiveSound = { key: string; silence: () => void }

let state = IDLE
let active: ActiveSound | null = null
/** The item whose sound is being looked for. */
let wanted: { key: string } | null = null
const changeListeners = new Set<(state: PlaybackState) => void>()
const completeListeners = new Set<(key: string) => void>()

if (!hasPlayer) devWarn('this build has no audio player: recordings stay silent')

export const isAudioAvailable = (): boolean => hasPlayer
export const getPlaybackState = (): PlaybackState => state

/** Gets every new state. Returns how to stop that, as all of these do. */
export function onPlaybackChange(listener: (state: PlaybackState) => void): () => void {
  changeListeners.add(listener)
  return () => void changeListeners.delete(listener)
}

/** Gets the key of every item that was heard to its end, before the state tells that nothing plays. */
export function onPlaybackComplete(listener: (key: string) => void): () => void {
  completeListeners.add(listener)
  return () => void completeListeners.delete(listener)
}

/**
 * Plays the sound that `find` comes up with. Resolves when it starts, or without a sound when something else was
 * asked for, or a stop, in the meantime.
 */
export async function play(key: string, find: () => Sound | Promise<Sound>): Promise<void> {
  const request = (wanted = { key })
  let sound: Sound
  try {
    sound = await find()
    await openSession()
  } catch (error) {
    if (wanted !== request) return
    wanted = null
    throw error
  }
  if (wanted === request) await start(key, sound)
}

/** Silences what sounds and forgets what was to sound next. */
export function stopPlayback(): void {
  wanted = null
  silence()
}

/** Forgets an item that hasn't begun to sound yet. */
export function cancelLoad(key: string): void {
  if (wanted?.key === key) wanted = null
}

/** For an item that leaves the screen: it won't sound any more, whether it has begun or not. */
export function stopItem(key: string): void {
  cancelLoad(key)
  // The published state lags behind: a player takes a moment to report
  if (active?.key === key) stopPlayback()
}

function start(key: string, sound: Sound): void | Promise<void> {
  if ('file' in sound && !hasPlayer) throw new Error('Audio playback is not available in this build')
  if ('text' in sound && !speech) throw new Error('Phone voice not available')
  stopPlayback()
  if ('text' in sound) return speak(key, sound.text, sound.voice)
  try {
    startFile(key, sound.file)
  } catch (error) {
    devWarn('Failed to play audio', error)
    silence()
    throw error
  }
}

function startFile(key: string, file: SoundSource): void {
  const rate = getAudioSpeed()
  let player: Player | undefined
  const sound: ActiveSound = {
    key,
    silence() {
      attempt('Player pause failed', () => player?.pause())
      // Releasing takes time that the next sound shouldn't wait for
      setTimeout(() => attempt('Player release failed', () => player?.release()))
    },
  }
  active = sound
  player = createPlayer(file, ({ playing, currentTime, duration, finished, error }) => {
    if (active !== sound) return
    if (error) devWarn('Failed to play audio', error)
    if (error || finished) end(sound, finished)
    else
      publish({
        isPlaying: playing,
        key,
        currentTime: currentTime || 0,
        duration: duration || 0,
        source: 'file',
        rate,
        spoken: null,
      })
  })
  if (rate !== 1) attempt('Playback rate not set', () => player?.setRate(rate))
  player.play()
}

/**
 * Resolves when the phone's voice can be heard or isn't wanted any more. Android lists voices that it hasn't downloaded,
 * and those may fail without a word.
 */
const speak = (key: string, text: string, voice: string | null): Promise<void> =>
  new Promise((resolve, reject) => {
    const rate = getAudioSpeed()
    let isHeard = false
    const hear = () => {
      isHeard = true
      resolve()
    }
    const fail = (error: unknown) => {
      if (active === sound) devWarn('Phone speech error', error)
      reject(error)
      end(sound, false)
    }
    const endsBy = setTimeout(
      () => {
        if (!isHeard) return fail(new Error('the voice stayed silent'))
        devWarn(`Phone speech gave no done event for ${loggedKey(key)}; moving on`)
        end(sound, true)
      },
      phoneDoneTimeoutMs(text, rate),
    )
    const sound: ActiveSound = {
      key,
      silence() {
        clearTimeout(endsBy)
        resolve()
        void (async () => speech?.stop())().catch((error) => devWarn('Speech stop failed', error))
      },
    }
    active = sound
    publish({ ...IDLE, isPlaying: true, key, source: 'phone', rate })
    if (active !== sound) return
    try {
      speech!.speakChinese(text, {
        voice,
        rate,
        onStart: hear,
        onRange(from, length) {
          hear()
          if (active === sound && Number.isFinite(from + length))
            publish({ ...state, spoken: [from, from + length] })
        },
        onDone: () => end(sound, true),
        onStopped: () => end(sound, false),
        onError: fail,
      })
    } catch (error) {
      fail(error)
    }
  })

/** A listener may have the next sound at hand already; then there is nothing left to end. */
function end(sound: ActiveSound, heardToItsEnd: boolean): void {
  if (active !== sound) return
  if (heardToItsEnd)
    for (const listener of completeListeners)
      attempt('Playback complete listener error', () => listener(sound.key))
  if (active === sound) silence()
}

function silence(): void {
  const sound = active
  active = null
  sound?.silence()
  publish(IDLE)
}

function publish(next: PlaybackState): void {
  state = next
  for (const listener of changeListeners) {
    // A listener may have changed it again, and then all have heard of that
    if (state !== next) return
    attempt('Playback listener error', () => listener(next))
  }
}

let session: Promise<void> | undefined

/** Once is enough, unless it fails. */
const openSession = (): Promise<void> =>
  (session ??= openAudioSession().catch((error) => {
    devWarn('Audio session not set', error)
    session = undefined
  }))
