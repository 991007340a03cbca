import { back, press, see, test } from '../app'

test('a level, its word list and one of its words', async () => {
  await press(/^HSK 1/)
  await press('Words, 300')
  await press(/^的/)
  await see('Meanings')
  await back()
  await back()
  await see('What you can do')
  await press('Say who you are')
  await press(/^Next: /)
  await back()
  await press('Back')
  await see('HSK levels')
})
