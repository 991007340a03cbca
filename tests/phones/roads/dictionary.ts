import { back, press, see, test, type } from '../app'

test('search, a word and a word in it', async () => {
  await see('HSK levels')
  await type('Search box', 'hello')
  await press('你好')
  await press('你')
  await press('View Details')
  await press('想')
  await press('View Details')
  await back()
  await back()
  await back()
  await see('hello; hi')
})
