// Runs in the browser: plays a cached recording through the app and with the browser's player alone, in turns.
import { getPlaybackState, onPlaybackChange, playWord, stopPlayback } from '@/lib/audio/engine'
import { audioFileName, audioFolders } from '@/lib/audio/files'
import { wordAudioKey } from '@/lib/audio/keys'
import { getDb } from '@/lib/database/connection'
import { createSchema } from '@/lib/database/schema'
import { loadDatabaseEngine } from '@/platform/database'
import { storeBlob } from '@/platform/web/stored-files'

const RUNS = 31
const WORD = { id: '你好', simplified: '你好', pinyin: 'nǐ hǎo' }

/** Median milliseconds until the sound is heard. */
export interface StartTimes {
  app: number
  player: number
}

export async function measureStarts(): Promise<StartTimes> {
  await loadDatabaseEngine()
  createSchema(getDb())
  const recording = await (await fetch(require('@/assets/audio/speed-sample.mp3'))).blob()
  await storeBlob(audioFolders.words.address(audioFileName(wordAudioKey(WORD)!)), recording)
  const address = URL.createObjectURL(recording)

  const app: number[] = []
  const player: number[] = []
  for (let run = 0; run < RUNS; run++) {
    app.push(await startOfApp())
    player.push(await startOfPlayer(address))
  }
  return { app: median(app), player: median(player) }
}

async function startOfApp(): Promise<number> {
  const start = performance.now()
  await new Promise<void>((resolve, reject) => {
    const forget = onPlaybackChange(() => {
      if (!getPlaybackState().isPlaying) return
      forget()
      resolve()
    })
    playWord(WORD).catch(reject)
  })
  const time = performance.now() - start
  stopPlayback()
  return time
}

async function startOfPlayer(address: string): Promise<number> {
  const start = performance.now()
  const audio = new Audio(address)
  await new Promise((resolve) => {
    audio.onplaying = resolve
    void audio.play()
  })
  const time = performance.now() - start
  audio.pause()
  return time
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!
