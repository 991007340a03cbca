import { back, press, see, test } from '../app'

test('preferences', async () => {
  await press('Settings')
  await press('Preferences')
  await press('Dark')
  await press('Large')
  await press('Traditional in word lists')
  await press('System')
  await back()
  await see('Credits & Licenses')
})
