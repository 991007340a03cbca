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
