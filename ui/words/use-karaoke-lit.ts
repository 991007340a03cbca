import { useEffect, useMemo, useRef, useState } from 'react'
import {
  clockTime,
  spokenUnits,
  timedUnits,
  timingAt,
  type KaraokeClock,
  type KaraokeInput,
} from '@/lib/word/karaoke'

const NO_TIMINGS: KaraokeInput['timings'] = []

/** Tells of each unit of a text whether it is being spoken. `units` has to be the same list as long as the text is. */
export function useKaraokeLit(
  units: string[],
  text: string,
  karaoke: KaraokeInput | null,
): (unit: number) => boolean {
  const { timings = NO_TIMINGS, currentTime = 0, rate = 1, spoken } = karaoke ?? {}
  const active = karaoke !== null
  const [timedUnit, setTimedUnit] = useState(-1)
  const clock = useRef<KaraokeClock | null>(null)

  useEffect(() => {
    const now = performance.now()
    if (!active) clock.current = null
    // A report that comes late must not turn the light back
    else if (!clock.current || currentTime >= clockTime(clock.current, rate, now))
      clock.current = { position: currentTime, at: now }
  }, [active, currentTime, rate])

  useEffect(() => {
    if (timings.length === 0) return
    const unitOf = timedUnits(units, timings)
    let frame = requestAnimationFrame(function light() {
      const time = clock.current ? clockTime(clock.current, rate, performance.now()) : -1
      setTimedUnit(unitOf[timingAt(timings, time)] ?? -1)
      frame = requestAnimationFrame(light)
    })
    return () => {
      cancelAnimationFrame(frame)
      setTimedUnit(-1)
    }
  }, [units, timings, rate])

  const [from, to] = spoken ?? [0, 0]
  const spokenNow = useMemo(() => spokenUnits(units, text, from, to), [units, text, from, to])
  return (unit) => active && (unit === timedUnit || spokenNow.includes(unit))
}
