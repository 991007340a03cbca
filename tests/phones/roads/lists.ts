import { back, press, see, test } from '../app'

// Word lists show no rows here, where nothing has a size
test('a level, its word list, grammar and scenes', async () => {
  await press(/^HSK 1/)
  await press('Words, 300')
  await see('yī jí')
  await press('Back to HSK 1')
  await press(/^Grammar/)
  await press('不 for "not"')
  await see("I don't eat eggs.")
  await press('Back to HSK 1')
  await press('Say who you are')
  await press(/^Next: /)
  await see(/^Previous: Say who you are/)
  await back()
  await see('What you can do')
  await press('Back')
  await see('HSK levels')
})
