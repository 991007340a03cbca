import { expect, test, vi } from 'vitest'
import { until } from '@/tests/fixtures/until'
import { oneByOne } from './phone-reader'

const PAGE = { w: 8, h: 6, lines: [] }

test('the phone reads one picture at a time, and never one that was abandoned while it waited', async () => {
  const reading: { uri: string; end: (page: typeof PAGE) => void }[] = []
  const phone = {
    warmUp: vi.fn(async () => {}),
    recognize: vi.fn((uri: string) => new Promise<typeof PAGE>((end) => reading.push({ uri, end }))),
    stop: vi.fn(() => reading.at(-1)!.end(PAGE)),
  }
  const { warmUp, recognize } = oneByOne(phone)
  const [first, abandoned] = [new AbortController(), new AbortController()]
  const pictures = [
    warmUp!(),
    recognize!('first', first.signal),
    recognize!('abandoned', abandoned.signal),
    recognize!('last'),
  ]
  const results = Promise.allSettled(pictures)

  await until(() => expect(reading.map(({ uri }) => uri)).toEqual(['first']))
  abandoned.abort()
  expect(phone.stop).not.toHaveBeenCalled()
  first.abort()
  expect(phone.stop).toHaveBeenCalledOnce()

  await until(() => expect(reading.map(({ uri }) => uri)).toEqual(['first', 'last']))
  reading.at(-1)!.end(PAGE)
  expect((await results).map(({ status }) => status)).toEqual([
    'fulfilled',
    'fulfilled',
    'rejected',
    'fulfilled',
  ])
  // what is done can't be stopped any more
  first.abort()
  expect(phone.stop).toHaveBeenCalledOnce()
})

test('a picture that can’t be read holds up none after it', async () => {
  const recognize = vi.fn().mockRejectedValueOnce(new Error('no picture')).mockResolvedValue(PAGE)
  const reader = oneByOne({ warmUp: async () => {}, recognize })
  await expect(
    Promise.allSettled([reader.recognize!('broken'), reader.recognize!('whole')]),
  ).resolves.toMatchObject([{ reason: { message: 'no picture' } }, { value: { w: 8, h: 6, lines: [] } }])
})
