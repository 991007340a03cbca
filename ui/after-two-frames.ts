import { useEffect, useState } from 'react'

/** Runs once what was just drawn can be seen. Returns how to call it off. */
export function afterTwoFrames(action: () => void): () => void {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(action)
  })
  return () => cancelAnimationFrame(frame)
}

/** False while a control first appears: what is slow to draw waits for it. */
export function useHasAppeared(): boolean {
  const [appeared, setAppeared] = useState(false)
  useEffect(() => afterTwoFrames(() => setAppeared(true)), [])
  return appeared
}
