import { expect, test } from 'vitest'
import { phoneDoneTimeoutMs, planPlayback } from './playback-plan'
import { AUDIO_MODES, parseAudioMode, parseAudioSpeed } from './preferences'

test.each([
  // natural, backup, phone
  [{ phoneReady: true, hasFile: true }, ['file', 'file-then-phone', 'phone']],
  [{ phoneReady: true, hasFile: false }, ['none', 'phone', 'phone']],
  [{ phoneReady: false, hasFile: true }, ['file', 'file', 'file']],
  [{ phoneReady: false, hasFile: false }, ['none', 'none', 'none']],
  [{ phoneReady: true, hasFile: true, isAlt: true }, ['file', 'file', 'file']],
  [{ phoneReady: true, hasFile: false, isAlt: true }, ['none', 'none', 'none']],
  [{ phoneReady: true, hasFile: true, noAudio: true }, ['none', 'none', 'none']],
])('%o plays from %o', (item, plans) => {
  expect(AUDIO_MODES.map((mode) => planPlayback({ mode, ...item }))).toEqual(plans)
})

test('stored choices that nobody can have made count as none', () => {
  expect(['', 'Phone', 'phone'].map(parseAudioMode)).toEqual(['backup', 'backup', 'phone'])
  expect(['', '1.5', '1.0', '0.6'].map(parseAudioSpeed)).toEqual([1, 1, 1, 0.6])
})

test('the phone gets time to finish', () => {
  expect(phoneDoneTimeoutMs('你好', 1)).toBe(4500)
  expect(phoneDoneTimeoutMs('我'.repeat(10), 0.6)).toBe(11500)
})
