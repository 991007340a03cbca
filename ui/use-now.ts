import { useEffect, useState } from 'react'

/**
 * The current time, which moves on every so many ms while there is something to count. Given the time from or to which
 * that is, it begins anew with each.
 */
export function useNow(every: number, counted: number | boolean | null = true): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    if (counted === null || counted === false) return
    const tick = () => setNow(Date.now())
    const first = setTimeout(tick)
    const timer = setInterval(tick, every)
    return () => {
      clearTimeout(first)
      clearInterval(timer)
    }
  }, [every, counted])
  return now
}
