import { back, press, see, test } from '../app'

test('a list from the home page, and one of its words', async () => {
  await press(/^HSK 1/)
  await see('300 words')
  await press(/^的/)
  await see('Meanings')
  await back()
  await back()
  await see('HSK levels')
})
