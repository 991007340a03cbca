import { expect } from '@jest/globals'
import { router } from 'expo-router'
import { pause, press, rest, see, test } from '../app'

/** How the map's screen comes and goes. */
async function transition(): Promise<string> {
  let part = await see('Back')
  while (part.props.stackAnimation === undefined) part = part.parent!
  return part.props.stackAnimation
}

test('a map that took the place of its grown picture at once fades when one leaves it', async () => {
  router.push({ pathname: '/map', params: { cut: '1' } })
  expect(await transition()).toBe('none')
  await rest()
  await pause(500)
  expect(await transition()).toBe('fade')
  await press('Back')
})
