import { beforeEach, expect, test, vi } from 'vitest'
import { listDirectory, makeDirectory, writeBytes } from '@/platform/files'
import { PATIENCE, until } from '@/tests/fixtures/until'
import { downloadFolder } from './downloads'
import { TimeoutError } from './with-timeout'

const folder = downloadFolder('test/pictures')
const URL = 'https://cdn.example.org/1.webp'

let answers: ((answer: Response) => void)[]
const files = () => listDirectory(folder.address('')).map(({ name }) => name)

beforeEach(() => {
  folder.clear()
  answers = []
  vi.stubGlobal('fetch', () => new Promise((resolve) => answers.push(resolve)))
})

test('callers that want the same file share its download, and later ones find it', async () => {
  const both = Promise.all([
    folder.fetch('1', URL, PATIENCE.timeout),
    folder.fetch('1', URL, PATIENCE.timeout),
  ])
  await until(() => expect(answers).toHaveLength(1))
  expect(folder.find('1')).toBeNull()
  answers[0]!(new Response('picture'))
  expect(await both).toEqual([folder.address('1'), folder.address('1')])
  expect(await folder.fetch('1', URL, PATIENCE.timeout)).toBe(folder.find('1'))
  expect(answers).toHaveLength(1)
  expect(folder.size()).toEqual({ count: 1, bytes: 7 })
})

test('a download that takes too long is reported late, and kept when it arrives', async () => {
  await expect(folder.fetch('1', URL, 5)).rejects.toThrow(TimeoutError)
  const again = folder.fetch('1', URL, PATIENCE.timeout)
  await until(() => expect(answers).toHaveLength(2))
  answers[0]!(new Response('first'))
  await until(() => expect(folder.find('1')).not.toBeNull())
  answers[1]!(new Response('second'))
  await again
  expect(files()).toEqual(['1'])
  expect(folder.size().bytes).toBe(5)
})

test('an error page is no file, and the next caller asks again', async () => {
  const failed = folder.fetch('1', URL, PATIENCE.timeout)
  await until(() => expect(answers).toHaveLength(1))
  answers[0]!(new Response('gone', { status: 404 }))
  await expect(failed).rejects.toThrow('status 404')
  expect(files()).toEqual([])
  void folder.fetch('1', URL, PATIENCE.timeout).catch(() => {})
  await until(() => expect(answers).toHaveLength(2))
})

const webp = (declared: number, length: number) => {
  const bytes = new Uint8Array(length)
  bytes.set(new TextEncoder().encode('RIFF'))
  new DataView(bytes.buffer).setUint32(4, declared, true)
  return bytes
}
const BROKEN = [
  ['a page', '\n<!doctype html><p>Please log in'],
  ['JSON', '{"error": "x"}'],
  ['nothing', ''],
  ['half a photo', webp(100, 54)],
] as const

test.each(BROKEN)('%s is no file, whatever its status', async (name, body) => {
  const failed = folder.fetch(name, URL, PATIENCE.timeout)
  await until(() => expect(answers).toHaveLength(1))
  answers[0]!(new Response(body))
  await expect(failed).rejects.toThrow(URL)
  expect(files()).toEqual([])
})

test.each(BROKEN)('%s that was kept once is replaced by the file', async (name, body) => {
  makeDirectory(folder.address(''))
  await writeBytes(folder.address(name), new Uint8Array(await new Response(body).arrayBuffer()))
  const both = Promise.all([
    folder.fetch(name, URL, PATIENCE.timeout),
    folder.fetch(name, URL, PATIENCE.timeout),
  ])
  await until(() => expect(answers).toHaveLength(1))
  answers[0]!(new Response(webp(100, 108)))
  await both
  expect(folder.size()).toEqual({ count: 1, bytes: 108 })
  await folder.fetch(name, URL, PATIENCE.timeout)
  expect(answers).toHaveLength(1)
})
