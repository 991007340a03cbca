export const isAppActive = (): boolean => true

/** A computer that wakes up has hidden nothing, but gives the window its focus back. */
export function onAppActive(listener: () => void): () => void {
  const shown = () => {
    if (document.visibilityState === 'visible') listener()
  }
  document.addEventListener('visibilitychange', shown)
  window.addEventListener('focus', shown)
  return () => {
    document.removeEventListener('visibilitychange', shown)
    window.removeEventListener('focus', shown)
  }
}
