/** What a keyboard's user expects to press each kind of control by. Buttons have it from React Native. */
const PRESSING_KEY: Record<string, string> = { link: 'Enter', radio: ' ', switch: ' ', tab: ' ' }

export function installKeyPresses(): void {
  document.addEventListener('keydown', pressFocused, true)
}

function pressFocused(event: KeyboardEvent): void {
  const control = event.target as HTMLElement
  if (event.repeat || PRESSING_KEY[control.role ?? ''] !== event.key) return
  // the browser's own checkboxes and links know their keys
  if (control instanceof HTMLInputElement || (control instanceof HTMLAnchorElement && event.key === 'Enter'))
    return
  event.preventDefault()
  control.click()
}
