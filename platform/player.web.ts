import type { Player, PlayerStatus, SoundSource } from './player'

export type { Player, PlayerStatus, SoundSource }

const REPORT_MS = 150

export const hasPlayer = typeof Audio !== 'undefined'
export async function openAudioSession(): Promise<void> {}

export function createPlayer(source: SoundSource, report: (status: PlayerStatus) => void): Player {
  const audio = new Audio(String(source))
  let timer: ReturnType<typeof setInterval> | undefined
  const tell = (more: Partial<PlayerStatus> = {}) =>
    report({
      playing: !audio.paused && !audio.ended,
      currentTime: audio.currentTime,
      duration: Number.isFinite(audio.duration) ? audio.duration : 0,
      finished: false,
      ...more,
    })
  audio.onplaying = () => {
    tell()
    clearInterval(timer)
    timer = setInterval(tell, REPORT_MS)
  }
  audio.onended = () => {
    clearInterval(timer)
    tell({ finished: true })
  }
  return {
    play: () => void audio.play().catch((error) => tell({ playing: false, error: String(error) })),
    pause() {
      clearInterval(timer)
      audio.pause()
    },
    setRate: (rate) => void (audio.playbackRate = rate),
    release() {
      clearInterval(timer)
      audio.removeAttribute('src')
      audio.load()
    },
  }
}
