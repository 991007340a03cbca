import { jest } from '@jest/globals'
import { Skia } from '@shopify/react-native-skia'
import { readFileSync } from 'node:fs'
import type { Quad } from '@/lib/picture-text/records'
import { insertScan, updateScan } from '@/lib/scan/store'
import { back, press, see, test } from '../app'

test('a photo that is read on the phone, and what the sheet offers', async () => {
  await press('Translate')
  await press('Scan a photo')
  await see('Tap any word to look it up. AI translates each line.')
  await press('Close')

  insertScan('a', { imageName: 'a.jpg', thumbName: 'a_thumb.jpg', width: 800, height: 600 })
  updateScan('a', { ocrState: 'done', ocr: { w: 800, h: 600, lines: [] } })
  await press('No Chinese text found')
  await see('No Chinese text found. Try rotating it.')
  await back()
})

const FONT = 'node_modules/@expo-google-fonts/noto-sans/600SemiBold/NotoSans_600SemiBold.ttf'
// All photos show the same
const PHOTO = 'tests/fixtures/pictures/notice.jpg'

jest
  .spyOn(Skia.Data, 'fromURI')
  .mockImplementation(async (uri) => Skia.Data.fromBytes(readFileSync(/ttf/.test(uri) ? FONT : PHOTO)))

const quad = (start: number, end: number): Quad => [
  [start, 0],
  [end, 0],
  [end, 50],
  [start, 50],
]

test('a dish of a menu that is ordered, and what is known of the scan', async () => {
  await press('Translate')
  const text = '牛肉面'
  const chars = [...text].map((_, i) => quad(i * 50, i * 50 + 50))
  const dish = {
    name: text,
    plain: text,
    price: '26元',
    en: '',
    py: '',
    versions: [],
    addon: false,
    box: null,
  }
  insertScan('b', { imageName: 'b.jpg', thumbName: 'b_thumb.jpg', width: 800, height: 600 })
  updateScan('b', {
    ocrState: 'done',
    ocr: { w: 800, h: 600, lines: [{ text, score: 1, box: quad(0, 150), chars }] },
    menu: { version: '', kind: 'menu', boards: [], dishes: [dish], state: 'done' },
  })
  await press(text)
  await press('Dishes')
  await press('牛肉面, 26元')
  await press('Order')
  await see('我要一份牛肉面。')
  await press('Close')
  await press('Close')
  await press('Words')
  await press(`${text}. Details`)
  await see('On this phone only, never synced')
  await press('Close')
  await back()
})
