const refuse = (event: TouchEvent) => event.preventDefault()

export function holdScroll(): () => void {
  document.addEventListener('touchmove', refuse, { passive: false })
  return () => document.removeEventListener('touchmove', refuse)
}
