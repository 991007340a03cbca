import { router } from 'expo-router'
import { pause, rest, test } from '../app'

test('pages beneath others let the phone rest', async () => {
  // Whether React goes on rendering frozen pages depends on the moment, so they get several
  for (let start = 0; start < 3; start++) {
    // The app opens what was open when it was left all at once, and the last page goes on changing
    for (const id of ['你', '我', '他', '是']) router.push({ pathname: '/word', params: { id } })
    for (let change = 0; change < 4; change++) {
      await pause(20)
      router.setParams({ change: String(change) })
    }
    await rest()
    router.dismissAll()
  }
})
