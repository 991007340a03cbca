import { expect, test } from 'vitest'
import { modelFile, testModel } from '@/tests/fixtures/handwriting'
import { decodeModel, encodeModel } from './model-file'

// not by a TextDecoder, whose "latin1" is another character set
const text = Buffer.from(modelFile).toString('latin1')
const changed = (from: string, to: string) =>
  Uint8Array.from(text.replace(from, to), (byte) => byte.charCodeAt(0))

test.each([
  ['another file', changed('HWR1', 'HWR2'), 'handwriting.bin: bad magic'],
  ['one byte too short', modelFile.slice(0, -1), 'handwriting.bin: truncated'],
  [
    'an older format',
    changed('"lda"', '"abc"'),
    'handwriting.bin: format 5 (3 x 800, LDA none), app expects 5 (3 x 800, LDA 24)',
  ],
])('%s is refused', (_, file, message) => {
  expect(() => decodeModel(file)).toThrow(message)
})

test('what is written is what is read, wherever in memory the file lies', () => {
  const model = { ...testModel, chars: ['𠮷', '一', '十', '人', '大'], simplifiedOf: new Map([['𠮷', '吉']]) }
  const file = encodeModel(model, 'v2')
  const amongOthers = new Uint8Array(file.length + 9)
  amongOthers.set(file, 3)
  expect(decodeModel(amongOthers.subarray(3))).toEqual({ ...model, version: 'v2' })
})
