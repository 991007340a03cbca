export interface PlayerStatus {
  playing: boolean
  /** In seconds, as the duration is; that is 0 until it is known. */
  currentTime: number
  duration: number
  finished: boolean
  /** Why it can't go on. */
  error?: string | null
}

export interface Player {
  play(): void
  pause(): void
  /** 1 is normal speed. The pitch stays. */
  setRate(rate: number): void
  /** Not to be used any more after this. */
  release(): void
}

/** An address, or what `require('….mp3')` gives. */
export type SoundSource = string | number

/** How often a player tells where it is. */
const REPORT_MS = 150

const audio = loadAudio()

/** False in a build that can't play files. */
export const hasPlayer = audio !== null

/** Lets sound be heard while the phone is muted, and ends it when the app is left. */
export const openAudioSession = async (): Promise<void> =>
  audio?.setAudioModeAsync({ playsInSilentMode: true, shouldPlayInBackground: false })

export function createPlayer(source: SoundSource, report: (status: PlayerStatus) => void): Player {
  if (!audio) throw new Error('There is no player')
  const player = audio.createAudioPlayer(source, { updateInterval: REPORT_MS, keepAudioSessionActive: true })
  const listener = player.addListener('playbackStatusUpdate', (status) =>
    report({ ...status, finished: status.didJustFinish }),
  )
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    setRate: (rate) => player.setPlaybackRate(rate),
    release() {
      listener.remove()
      // Android's list of players keeps a released one
      player.remove()
      player.release()
    },
  }
}

function loadAudio(): typeof import('expo-audio') | null {
  try {
    return require('expo-audio')
  } catch {
    return null
  }
}
