import { useEffect, useState } from 'react'
import { Keyboard, Platform } from 'react-native'

/** How much of the window the software keyboard covers from below, in points; 0 without one. */
export function useKeyboardHeight(bottomInset: number): number {
  const [height, setHeight] = useState(0)
  useEffect(() => {
    const [shown, hidden] =
      Platform.OS === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const)
    const subscriptions = [
      Keyboard.addListener(shown, (event) => setHeight(event.endCoordinates.height)),
      Keyboard.addListener(hidden, () => setHeight(0)),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [])
  // Android measures the keyboard from the upper edge of its navigation bar
  return height && Platform.OS === 'android' ? height + bottomInset : height
}

/** With `automaticallyAdjustKeyboardInsets`. Android's window reaches under the keyboard, and nothing in it moves. */
export const scrollViewsMakeRoom = Platform.OS === 'ios'

export const dismissKeyboard = (): void => Keyboard.dismiss()
