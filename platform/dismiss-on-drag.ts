import { dismissKeyboard } from './on-screen-keyboard'

// What a browser does for `keyboardDismissMode="on-drag"`. Metro gives it to react-native-web, which would take the
// focus from a text field at every scroll: that of a wheel, or of the app itself.

let fingers = 0
const count = (event: TouchEvent) => void (fingers = event.touches.length)
for (const type of ['touchstart', 'touchend', 'touchcancel'] as const)
  document.addEventListener(type, count, { capture: true, passive: true })

export default function dismissOnDrag(): void {
  if (fingers > 0) dismissKeyboard()
}
