import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { clearDevLogs, getDevLogs } from '@/lib/dev-log'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import type { PlayerStatus, SoundSource } from '@/platform/player'
import type { SpeechOptions } from '@/platform/speech'
import {
  canPlayExample,
  canPlayWord,
  getPlaybackState,
  getTtsTimingsSync,
  onPlaybackChange,
  onPlaybackComplete,
  playClip,
  playExample,
  playTts,
  playWord,
  previewPhoneVoice,
  stopItem,
  stopPlayback,
} from './engine'
import { deleteAudioFiles } from './files'
import { setAudioMode, setAudioSpeed } from './preferences'
import { refreshPhoneVoices } from './voices'

vi.hoisted(() => {
  vi.stubEnv('EXPO_PUBLIC_API_URL', 'https://api.example.org')
  vi.stubEnv('EXPO_PUBLIC_CDN_URL', 'https://cdn.example.org')
})

// What sounds just now, and everything that ever began to
const { device } = vi.hoisted(() => ({
  device: {
    sounding: [] as string[],
    heard: [] as string[],
    voices: ['zh-CN'],
    session: () => Promise.resolve(),
    report: (_status: Partial<PlayerStatus>) => {},
    speech: {} as SpeechOptions,
    network: 'online',
    isMute: false,
  },
}))

const begin = (sound: string) => {
  device.sounding.push(sound)
  device.heard.push(sound)
}
const silence = (sound: string) => void (device.sounding = device.sounding.filter((one) => one !== sound))

vi.mock('@/platform/player', () => ({
  hasPlayer: true,
  openAudioSession: () => device.session(),
  createPlayer(source: SoundSource, report: (status: PlayerStatus) => void) {
    const name = String(source).split('/').pop()!
    let rate = 1
    device.report = (status) =>
      report({ playing: true, currentTime: 0, duration: 1, finished: false, ...status })
    return {
      play: () => begin(rate === 1 ? name : `${name} at ${rate}`),
      pause: () => silence(name),
      setRate: (value: number) => void (rate = value),
      release() {},
    }
  },
}))

vi.mock('@/platform/speech', () => ({
  speech: {
    speakChinese(text: string, options: SpeechOptions) {
      device.speech = options
      if (device.isMute) return
      begin(text)
      options.onStart()
    },
    stop: () => void (device.sounding = device.sounding.filter((one) => one.endsWith('.mp3'))),
    listVoices: async () =>
      device.voices.map((language) => ({ id: `voice-${language}`, language, needsNetwork: false })),
    onVoicesChanged() {},
  },
}))

vi.mock('@/lib/server/network', () => ({ getCachedNetworkStatus: () => device.network }))

const NIHAO = 'e4bda0e5a5bd.mp3'
const WO = 'e68891.mp3'

let requests: string[]
/** Answers a request once its path's end is resolved here. */
let answers: Record<string, Response | Promise<Response>>

beforeAll(openTestDatabase)

beforeEach(async () => {
  stopPlayback()
  deleteAudioFiles()
  Object.assign(device, {
    heard: [],
    voices: ['zh-CN'],
    network: 'online',
    isMute: false,
    session: async () => {},
  })
  requests = []
  answers = {}
  vi.stubGlobal('fetch', async (url: string) => {
    const name = url.split('/').pop()!
    requests.push(name)
    return (await answers[name]) ?? new Response('sound')
  })
  setAudioMode('backup')
  setAudioSpeed(1)
  await refreshPhoneVoices()
})
afterEach(() => void vi.useRealTimers())

function later(name: string) {
  let arrive = () => {}
  answers[name] = new Promise((resolve) => (arrive = () => resolve(new Response('sound'))))
  return () => arrive()
}

const pause = () => new Promise((resolve) => setTimeout(resolve, 20))
const missing = () => new Response('', { status: 404 })

// The first test, since the session is opened once
test('no two sounds overlap when the phone is slow to let the first be heard', async () => {
  let open = () => {}
  device.session = () => new Promise((resolve) => (open = resolve))
  const plays = [playWord('你好'), previewPhoneVoice(null)]
  await pause()
  stopItem('preview:default')
  plays.push(playWord('我'))
  await pause()
  expect(device.heard).toEqual([])
  open()
  await Promise.all(plays)
  expect(device.heard).toEqual([WO])
})

test('of two words tapped quickly, only the second sounds', async () => {
  const arrive = later(NIHAO)
  const first = playWord('你好')
  await playWord('我')
  expect(device.sounding).toEqual([WO])
  arrive()
  await first
  expect(device.heard).toEqual([WO])
})

test('an item that leaves the screen is silent, also before the player has told that it plays', async () => {
  await playWord('你好')
  expect(getPlaybackState().key).toBeNull()
  stopItem('word:我')
  expect(device.sounding).toEqual([NIHAO])
  stopItem('word:你好')
  expect(device.sounding).toEqual([])
})

test('what a listener starts at the end of a sound goes on', async () => {
  const states: (string | null)[] = []
  const forgetChange = onPlaybackChange(({ key }) => states.push(key))
  let next: Promise<void> | undefined
  const forgetComplete = onPlaybackComplete((key) => {
    states.push(`end of ${key}`)
    if (key === 'word:你好') next = playExample('你好！')
  })
  await playWord('你好')
  device.report({ currentTime: 0.1 })
  device.report({ finished: true, playing: false })
  await next
  device.report({})
  expect(device.sounding).toHaveLength(1)
  expect(states).toEqual([null, 'word:你好', 'end of word:你好', null, null, 'example:你好！'])
  forgetChange()
  forgetComplete()
})

test('a download that a natural end falls into is still heard', async () => {
  await playWord('你好')
  const arrive = later(WO)
  const next = playWord('我')
  device.report({ finished: true })
  arrive()
  await next
  expect(device.sounding).toEqual([WO])
})

test('the phone reads what has no recording, unless only recordings are wanted', async () => {
  answers[NIHAO] = missing()
  await playWord('你好')
  expect(device.heard).toEqual(['你好'])
  expect(getPlaybackState()).toMatchObject({ key: 'word:你好', isPlaying: true, source: 'phone' })
  device.speech.onRange(1, 1)
  expect(getPlaybackState().spoken).toEqual([1, 2])

  setAudioMode('natural')
  answers[NIHAO] = missing()
  await expect(playWord('你好')).rejects.toThrow('Audio not available')
  await expect(playExample('好。', true)).rejects.toThrow('noAudio')
  expect(device.heard).toEqual(['你好'])
})

test('offline, the phone reads at once what isn’t cached', async () => {
  await playWord('我')
  device.network = 'offline'
  await playWord('你好')
  await playWord('我')
  expect(device.heard).toEqual([WO, '你好', WO])
  expect(requests).toEqual([WO])
})

test('a further reading and a clip are recordings even for those who prefer the phone', async () => {
  setAudioMode('phone')
  await playWord('长')
  await playWord('长-zhǎng')
  await playClip('好。', 'https://cdn.example.org/clips/1.mp3')
  expect(device.heard[0]).toBe('长')
  expect(requests).toEqual(['e995bf-zhang3.mp3', '1.mp3'])

  device.voices = ['en-US', 'zh-HK']
  await refreshPhoneVoices()
  await playWord('长')
  expect(requests).toContain('e995bf.mp3')
  expect([canPlayWord('长'), canPlayExample('好。', true), canPlayWord('no such word')]).toEqual([
    true,
    false,
    false,
  ])
})

test('one speed for recordings and the phone', async () => {
  setAudioSpeed(0.6)
  await playWord('你好')
  await previewPhoneVoice(null)
  expect(device.heard).toEqual([`${NIHAO} at 0.6`, '你好，我在学中文。'])
  expect(device.speech).toMatchObject({ rate: 0.6, voice: 'voice-zh-CN' })
})

test('a voice that stays silent has failed, unless something else was wanted meanwhile', async () => {
  vi.useFakeTimers()
  setAudioMode('phone')
  device.isMute = true
  const silent = playWord('你好')
  const result = expect(silent).rejects.toThrow('silent')
  await vi.advanceTimersByTimeAsync(4500)
  await result
  expect(getPlaybackState().isPlaying).toBe(false)

  const refused = playWord('你好')
  await vi.advanceTimersByTimeAsync(0)
  const refusal = expect(refused).rejects.toThrow('not installed')
  device.speech.onError(new Error('not installed'))
  await refusal

  const left = playWord('你好')
  await vi.advanceTimersByTimeAsync(0)
  stopPlayback()
  await left
})

test('speech that never tells its end ends all the same', async () => {
  const completed = vi.fn()
  const forget = onPlaybackComplete(completed)
  vi.useFakeTimers()
  await previewPhoneVoice('voice-zh-CN')
  await vi.advanceTimersByTimeAsync(6_000)
  expect(completed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(2_000)
  expect(completed).toHaveBeenCalledExactlyOnceWith('preview:voice-zh-CN')
  expect(getPlaybackState().isPlaying).toBe(false)
  forget()
})

test('the log doesn’t tell what a user had read aloud', async () => {
  clearDevLogs()
  vi.useFakeTimers()
  setAudioMode('phone')
  await playTts('我病了')
  await vi.advanceTimersByTimeAsync(60_000)
  expect(getDevLogs()[0]!.message).toContain('tts:3 characters')
  expect(JSON.stringify(getDevLogs())).not.toContain('病')
})

test('the server is asked once to read a text, and the phone when it can’t', async () => {
  const reply = {
    available: true,
    url: 'https://api.example.org/speech/1.mp3',
    timingsUrl: 'https://x/1.json',
  }
  answers.tts = Response.json(reply)
  answers['1.json'] = Response.json([
    { text: '好', start: 0 },
    { text: '吗', start: 0.4 },
  ])
  await playTts('好吗')
  await playTts('好吗')
  expect(device.heard).toEqual(['1.mp3', '1.mp3'])
  expect(requests).toEqual(['tts', '1.json'])
  expect(getTtsTimingsSync('好吗')).toEqual([
    { text: '好', start: 0, end: 0.4 },
    { text: '吗', start: 0.4, end: 0.7 },
  ])

  answers.tts = Promise.reject(new Error('no connection'))
  await playTts('不好')
  expect(device.heard.at(-1)).toBe('不好')
  setAudioMode('natural')
  await expect(playTts('不好')).rejects.toThrow()
})
