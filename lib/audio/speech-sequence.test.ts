import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import type { SpeechOptions } from '@/platform/speech'
import { playTts, stopPlayback } from './engine'
import { setAudioMode } from './preferences'
import { splitForTts, ttsSequencer } from './speech-sequence'
import { refreshPhoneVoices } from './voices'

const { phone } = vi.hoisted(() => ({ phone: { said: [] as string[], speech: {} as SpeechOptions } }))

vi.mock('@/platform/speech', () => ({
  speech: {
    speakChinese(text: string, options: SpeechOptions) {
      phone.said.push(text)
      phone.speech = options
      options.onStart()
    },
    stop() {},
    listVoices: async () => [{ id: 'voice', language: 'zh-CN', needsNetwork: false }],
    onVoicesChanged() {},
  },
}))

beforeAll(async () => {
  await openTestDatabase()
  setAudioMode('phone')
  await refreshPhoneVoices()
})
beforeEach(() => {
  ttsSequencer.stop()
  stopPlayback()
  phone.said = []
})

const turn = () => new Promise((resolve) => setTimeout(resolve, 5))
async function finishPiece() {
  phone.speech.onDone()
  await turn()
}
const status = () => {
  const { id, status, index } = ttsSequencer.getState()
  return id && `${id} ${status} ${index}`
}

test('pieces are read one after another until the last', async () => {
  ttsSequencer.start('a', ['一', '', '二'])
  expect(status()).toBe('a loading 0')
  await turn()
  expect(status()).toBe('a playing 0')
  await finishPiece()
  expect(status()).toBe('a playing 1')
  await finishPiece()
  expect([status(), phone.said]).toEqual([null, ['一', '二']])
})

test('another sound, another sequence or a stop ends it', async () => {
  for (const interrupt of [() => playTts('别的'), stopPlayback, () => ttsSequencer.stop('a')]) {
    ttsSequencer.start('a', ['一', '二'])
    await turn()
    ttsSequencer.stop('somebody else')
    expect(status()).toBe('a playing 0')
    await interrupt()
    await turn()
    expect(status()).toBeNull()
  }
  void playTts('别的')
  ttsSequencer.start('a', ['一'])
  ttsSequencer.start('b', ['二'])
  await turn()
  expect([status(), phone.said.at(-1)]).toEqual(['b playing 0', '二'])
})

test('a long text is cut where a reader would pause', () => {
  const han = (count: number) => '好'.repeat(count)
  const cases: [text: string, pieces: string[]][] = [
    [' ', []],
    ['。。。', []],
    [` ${han(100)} `, [han(100)]],
    [han(101), [han(100), '好']],
    [`${han(59)}。${han(90)}`, [`${han(59)}。`, han(90)]],
    [`${han(40)}。${han(40)}！${han(60)}？`, [`${han(40)}。${han(40)}！`, `${han(60)}？`]],
    [`${han(60)}，${han(30)}，${han(50)}。`, [`${han(60)}，${han(30)}，`, `${han(50)}。`]],
    [`好。${han(110)}`, ['好。', han(100), han(10)]],
    ['𠀀'.repeat(51), ['𠀀'.repeat(50), '𠀀']],
    [`${han(100)}。。。`, [han(100)]],
  ]
  for (const [text, pieces] of cases) expect(splitForTts(text)).toEqual(pieces)
})
