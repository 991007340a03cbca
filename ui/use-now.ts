import { useEffect, useState } from 'react'

/** The current time, which moves on every so many ms while `isMoving`. */
export function useNow(every: number, isMoving = true): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    if (!isMoving) return
    const tick = () => setNow(Date.now())
    const first = setTimeout(tick)
    const timer = setInterval(tick, every)
    return () => {
      clearTimeout(first)
      clearInterval(timer)
    }
  }, [every, isMoving])
  return now
}
