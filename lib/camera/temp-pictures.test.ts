import { mkdirSync, utimesSync, writeFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { cacheDirectory, listDirectory } from '@/platform/files'
import { clearTempPictures, isPickerCopy, sweepTempPictures, tempPicturesInfo } from './temp-pictures'

const write = (path: string, time: number) => {
  const file = `${cacheDirectory()}/${path}`
  mkdirSync(file.slice(0, file.lastIndexOf('/')), { recursive: true })
  writeFileSync(file, 'picture')
  utimesSync(file, time / 1000, time / 1000)
}
const names = (folder: string) => listDirectory(`${cacheDirectory()}/${folder}`).map(({ name }) => name)

test('what earlier runs left goes, what this run made stays', async () => {
  const [before, now] = [Date.now() - 60_000, Date.now() + 1000]
  write('Camera/old.jpg', before)
  write('Camera/new.jpg', now)
  write('photos/old.part', before)
  write('photos/new.part', now)
  write('photos/old.jpg', before)
  expect(tempPicturesInfo()).toEqual({ count: 2, bytes: 14 })

  await sweepTempPictures([`${cacheDirectory()}/photos`, `${cacheDirectory()}/missing`])
  expect(names('Camera')).toEqual(['new.jpg'])
  expect(names('photos').sort()).toEqual(['new.part', 'old.jpg'])

  write('ImagePicker/old.jpg', before)
  await sweepTempPictures([])
  expect(names('ImagePicker'), 'one sweep a run').toEqual(['old.jpg'])
  clearTempPictures()
  expect(names('ImagePicker')).toEqual([])
})

test.each([
  ['file:///var/app/cache/ImagePicker/1.jpg', true],
  ['file:///private/var/app//cache/ImagePicker/my%20photo.jpg', true],
  ['file:///var/app/cache/ImagePicker/album/1.jpg', false],
  ['file:///var/app/cache/ImagePicker/../scans/1.jpg', false],
  ['file:///var/app/cache/ImagePicker/%2e%2e', false],
  ['file:///var/app/cache/ImagePicker/%E0%A4', false],
  ['content://media/1', false],
])('%s is the picker’s to delete: %s', (uri, expected) => {
  expect(isPickerCopy(uri, 'file:///var/app/cache/')).toBe(expected)
})
