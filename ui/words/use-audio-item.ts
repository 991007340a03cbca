import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { showAlert } from '@/lib/alerts'
import {
  canPlayExample,
  canPlayWord,
  getPlaybackState,
  isAudioAvailable,
  isTtsCached,
  onPlaybackChange,
  playClip,
  playExample,
  playTts,
  playWord,
  stopItem,
  stopPlayback,
  ttsUsesPhone,
  willSpeakWithPhone,
} from '@/lib/audio/engine'
import { isClipAudioCached, isExampleAudioCached, isWordAudioCached } from '@/lib/audio/files'
import { loggedKey } from '@/lib/audio/keys'
import { isAudioManifestLoaded } from '@/lib/audio/manifest'
import { useAudioPrefsVersion } from '@/lib/audio/preferences'
import { getPhoneVoiceState, refreshPhoneVoices } from '@/lib/audio/voices'
import { devWarn } from '@/lib/dev-log'
import { checkNetwork, getCachedNetworkStatus, useNetworkStatus } from '@/lib/server/network'

/** What a button plays: a word by its entry id, everything else by its text. */
export interface AudioItem {
  type: 'word' | 'example' | 'clip' | 'tts'
  text: string
  clipUrl?: string
  /** The sentence has a word that isn't Mandarin. */
  noAudio?: boolean
  available?: boolean
  /** Told when the item can't play. */
  unavailableReason?: string
  disabled?: boolean
}

const NOUNS = { word: 'word', example: 'example sentence', clip: 'sentence', tts: 'phrase' }
const NO_CONNECTION = 'Audio needs a connection'
const ERROR_MS = 500
/** A player takes so long to tell that it plays. */
const FIRST_REPORT_MS = 150

type Phase = 'idle' | 'loading' | 'loaded' | 'error'

/** The state of one item's button, and what a press on it does. `explain` shows a short message beside it. */
export function useAudioItem(item: AudioItem, explain: (text: string) => void) {
  const { type, text, available = true } = item
  const key = `${type}:${text}`
  useAudioPrefsVersion()
  const offline = useNetworkStatus() === 'offline'
  const sound = useSound(key)
  const [phase, setPhase] = useState<Phase>('idle')
  const shown = useRef(false)

  // A page that is covered or in another tab has been left, too; but a translation is listened to beside other pages
  useFocusEffect(
    useCallback(() => {
      shown.current = true
      return () => {
        shown.current = false
        if (type !== 'tts') stopItem(key)
      }
    }, [key, type]),
  )
  useEffect(() => () => stopItem(key), [key])

  useEffect(() => void knowVoices(), [])

  const playing = sound === 'file' || sound === 'phone'
  const loading = phase === 'loading' || (phase === 'loaded' && sound === 'starting')
  const status = playing ? 'playing' : loading ? 'loading' : phase === 'error' ? 'error' : 'idle'
  const isEnabled = () => available && canPlay(item)
  const enabled = isEnabled()
  const locked = !!item.disabled && !(type === 'tts' && ttsUsesPhone() !== 'never')
  const needsConnection =
    offline &&
    enabled &&
    !locked &&
    status === 'idle' &&
    type !== 'tts' &&
    !(type === 'clip' && !item.clipUrl) &&
    !playsWithoutDownload(item)

  async function press(): Promise<void> {
    if (!isEnabled()) await knowVoices()
    if (!isEnabled() || (type === 'clip' && !item.clipUrl)) return showAlert('No Audio', whyNot(item))
    if (!isAudioAvailable()) return showAlert('Audio Unavailable', "This version of kavlo can't play audio.")
    if (playing) return stopPlayback()

    const local = playsWithoutDownload(item)
    if (!local && type !== 'tts' && getCachedNetworkStatus() === 'offline') return explain(NO_CONNECTION)
    const wasListed = type === 'word' || type === 'example' ? isAudioManifestLoaded(type) : true
    if (!local) setPhase('loading')
    try {
      await play(item)
      if (local) return
      await pause(FIRST_REPORT_MS)
      setPhase('loaded')
    } catch (error) {
      devWarn(`audio ${loggedKey(key)} did not play`, error)
      if (!shown.current) return setPhase('idle')
      setPhase('error')
      setTimeout(() => setPhase('idle'), ERROR_MS)
      await explainFailure(wasListed)
    }
  }

  async function explainFailure(wasListed: boolean): Promise<void> {
    const network = await checkNetwork().catch((error) => {
      devWarn(`audio ${loggedKey(key)}: network check failed`, error)
      return 'online'
    })
    if (!shown.current) return
    if (network === 'offline') explain(NO_CONNECTION)
    else if (wasListed) showAlert('Audio Error', 'Could not play audio. Please try again.')
    else explain(`No audio for this ${type === 'example' ? 'sentence' : 'word'} yet`)
  }

  return { status, byPhone: sound === 'phone', enabled, locked, needsConnection, press }
}

/** A newcomer may come here, and tap, before the app has looked for voices. */
async function knowVoices(): Promise<void> {
  if (getPhoneVoiceState().checkedAt === null) await refreshPhoneVoices()
}

/** How the item sounds just now. */
function useSound(key: string): 'file' | 'phone' | 'starting' | null {
  const read = () => {
    const state = getPlaybackState()
    if (state.key !== key) return null
    return state.isPlaying ? state.source : 'starting'
  }
  return useSyncExternalStore(onPlaybackChange, read, read)
}

function canPlay({ type, text, noAudio }: AudioItem): boolean {
  if (type === 'word') return canPlayWord(text)
  return type === 'example' ? canPlayExample(text, noAudio) : true
}

function play({ type, text, clipUrl = '', noAudio }: AudioItem): Promise<void> {
  if (type === 'word') return playWord(text)
  if (type === 'example') return playExample(text, noAudio)
  return type === 'clip' ? playClip(text, clipUrl) : playTts(text)
}

function playsWithoutDownload({ type, text, clipUrl }: AudioItem): boolean {
  if (type === 'word') return willSpeakWithPhone(type, text) || isWordAudioCached(text)
  if (type === 'example') return willSpeakWithPhone(type, text) || isExampleAudioCached(text)
  if (type === 'clip') return !!clipUrl && isClipAudioCached(clipUrl)
  return ttsUsesPhone() === 'always' || isTtsCached(text)
}

function whyNot({ type, noAudio, unavailableReason }: AudioItem): string {
  if (unavailableReason) return unavailableReason
  if (type === 'example' && noAudio)
    return "This sentence has a word that isn't Mandarin, so it has no audio."
  return `This ${NOUNS[type]} doesn't have audio yet.`
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
