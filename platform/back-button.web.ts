const handlers: (() => boolean)[] = []

/** Escape is the back button of a keyboard. Caught on its way down, since text fields let no key pass up. */
export function onBackButton(handler: () => boolean): () => void {
  if (!handlers.length) document.addEventListener('keydown', onKeyDown, true)
  handlers.push(handler)
  return () => {
    handlers.splice(handlers.lastIndexOf(handler), 1)
    if (!handlers.length) document.removeEventListener('keydown', onKeyDown, true)
  }
}

function onKeyDown(event: KeyboardEvent) {
  // while pinyin is being typed, Escape belongs to the input method
  if (event.key !== 'Escape' || event.isComposing || event.repeat) return
  if (handlers.findLast((handler) => handler())) event.preventDefault()
}
