import { press, screen, see, test } from '../app'

test('a round of flashcards', async () => {
  await press('Flashcards')
  await press(/^HSK 1,/)
  await press('Start')
  for (let card = 0; card < 5; card++) {
    await press(screen.getByHintText('Shows the answer'))
    await press('Got it')
  }
  await see('Locked in.')
  await press('Done')
  await see('5 new words from HSK 1')
})
