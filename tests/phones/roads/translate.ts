import { completeEntry, findEntryByInput } from '@/lib/translate-history'
import { back, gone, press, screen, see, test, type } from '../app'

// iOS calls a tab a button too
const translateButton = () => screen.getAllByRole('button', { name: 'Translate' })[0]!

test('a text waits for a connection, and its answer can be read later', async () => {
  await press('Translate')
  await type('Text to translate', '你好')
  await press(translateButton())
  await see('Waiting for connection')
  await press('Cancel')
  // the text is back where it was typed
  await press(translateButton())
  await see('Waiting for connection')

  completeEntry(findEntryByInput('你好')!.id, {
    format: 2,
    translation: { text: 'Hello', pinyin: '' },
    sentences: [{ zh: '你好', pinyin: 'nǐ hǎo', en: 'Hello' }],
  })
  await see('nǐ hǎo')
  await press('Open 你好 in the dictionary')
  await see('Meanings')
  await back()
  await press('New translation')
  await see('Recent')
  await press('Hello')
  await press('Show pinyin')
  await gone('nǐ hǎo')
})
