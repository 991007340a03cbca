import { useEffect, useState } from 'react'
import { localDay, msUntilNextLocalDay } from '@/lib/local-day'
import { onAppActive } from '@/platform/app-state'

const today = () => localDay(new Date())

/** The day of the user's calendar, also when it changes while a screen is open. */
export function useLocalDay(): number {
  const [day, setDay] = useState(today)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const update = () => {
      setDay(today())
      clearTimeout(timer)
      timer = setTimeout(update, msUntilNextLocalDay(new Date()) + 1000)
    }
    update()
    const stop = onAppActive(update)
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [])
  return day
}
