import { useEffect } from 'react'
import { showAlert } from '@/lib/alerts'
import { isAudioAvailable, ttsUsesPhone } from '@/lib/audio/engine'
import { useAudioPrefsVersion } from '@/lib/audio/preferences'
import { ttsSequencer, useTtsSequence } from '@/lib/audio/speech-sequence'
import { devWarn } from '@/lib/dev-log'
import { checkNetwork } from '@/lib/server/network'

export type SpeechSequence = {
  /** Names the sequence; no two buttons share it. */
  soundId: string
  pieces: string[]
  /** The server can't be asked to read. */
  disabled: boolean
}

/** For a button that reads a long text aloud, piece after piece, and stops it again. */
export function useSpeechSequence({ soundId, pieces, disabled }: SpeechSequence) {
  const { status, index } = useTtsSequence(soundId)
  useAudioPrefsVersion()
  useEffect(() => () => ttsSequencer.stop(soundId), [soundId])

  const isActive = status !== 'idle'
  const press = () => {
    if (isActive) return ttsSequencer.stop(soundId)
    if (!isAudioAvailable()) return showAlert('Audio Unavailable', "This version of kavlo can't play audio.")
    ttsSequencer.start(soundId, pieces, (error) => void explain(error))
  }
  return {
    isActive,
    // the pauses between the pieces are short
    isLoading: status === 'loading' && index === 0,
    isLocked: disabled && ttsUsesPhone() === 'never',
    press,
  }
}

async function explain(error: unknown): Promise<void> {
  devWarn('sequence playback failed', error)
  const network = await checkNetwork().catch(() => 'online')
  if (network === 'offline')
    showAlert('Offline', 'You are offline. Connect to the internet to download audio.')
  else showAlert('Audio Error', 'Could not play audio. Please try again.')
}
