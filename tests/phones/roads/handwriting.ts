import { fireEvent } from '@testing-library/react-native/pure'
import { press, rest, screen, see, test } from '../app'

const draw = async (...stroke: [x: number, y: number][]) => {
  fireEvent(screen.getByTestId('handwriting-pad'), 'stroke', stroke)
  await rest()
}

test('a word that is drawn', async () => {
  await press('Keyboard. Switch to handwriting')
  await draw([60, 150], [240, 150])
  await press(/^一 yī/)
  await draw([60, 150], [240, 150])
  await draw([150, 40], [150, 260])
  await see(/^十 shí/)
  await press('Delete')
  await press('Keyboard')
  await press('Handwriting. Switch to keyboard')
  await see('一一')
})
