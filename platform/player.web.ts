import { isStored, readBlob } from './web/stored-files'
import type { Player, PlayerStatus, SoundSource } from './player'

export type { Player, PlayerStatus, SoundSource }

const REPORT_MS = 150

export const hasPlayer = typeof Audio !== 'undefined'
export async function openAudioSession(): Promise<void> {}

export function createPlayer(source: SoundSource, report: (status: PlayerStatus) => void): Player {
  const audio = new Audio()
  let timer: ReturnType<typeof setInterval> | undefined
  let stopped = false
  const tell = (more?: Partial<PlayerStatus>) =>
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
  audio.onerror = () => {
    clearInterval(timer)
    tell({ playing: false, error: audio.error?.message || 'broken off' })
  }
  audio.onended = () => {
    clearInterval(timer)
    tell({ finished: true })
  }

  async function play(): Promise<void> {
    const address = String(source)
    audio.src = isStored(address) ? URL.createObjectURL(await readBlob(address)) : address
    if (!stopped) await audio.play()
  }

  return {
    play: () => void play().catch((error) => tell({ playing: false, error: String(error) })),
    pause() {
      stopped = true
      clearInterval(timer)
      audio.pause()
    },
    setRate: (rate) => void (audio.defaultPlaybackRate = rate),
    release() {
      URL.revokeObjectURL(audio.src)
      audio.removeAttribute('src')
      audio.load()
    },
  }
}
