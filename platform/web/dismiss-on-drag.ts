import { dismissKeyboard } from '../on-screen-keyboard'

// What a browser does for `keyboardDismissMode="on-drag"`. Metro gives it to react-native-web, which would take the
// focus from a text field at every scroll: that of a wheel, or of the app itself.

let isDragged = false
for (const type of ['touchstart', 'touchmove', 'input'])
  document.addEventListener(type, () => (isDragged = type === 'touchmove'), { capture: true, passive: true })

export default function dismissOnDrag(): void {
  if (isDragged) dismissKeyboard()
}
