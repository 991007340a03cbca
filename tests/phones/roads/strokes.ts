import { fireEvent } from '@testing-library/react-native/pure'
import { press, rest, screen, see, test, type } from '../app'

test('how a character is written, and writing it', async () => {
  await type('Search box', '人')
  await press('人')
  await see('Stroke Order')
  fireEvent(screen.getByTestId('stroke-cards'), 'layout', { nativeEvent: { layout: { width: 360 } } })
  await rest()
  fireEvent.press(await see('Animate strokes of 人'))
  await press('Stop')
  // a slow press comes when it is over, and begins it anew
  await see('Animate strokes of 人')
  await press('Write 人')
  await see('0 of 2 strokes')
  await press('Tap here to exit quiz')
  await see('Write 人')
})
