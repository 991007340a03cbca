/** Calls `callback` when nothing else is to be done, at the latest after `timeout` ms. Returns how to call it off. */
export function whenIdle(callback: () => void, timeout: number): () => void {
  // Safari can't tell when it is idle
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(callback)
    return () => clearTimeout(timer)
  }
  const request = requestIdleCallback(callback, { timeout })
  return () => cancelIdleCallback(request)
}
