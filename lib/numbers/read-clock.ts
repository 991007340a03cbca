import { cardinal, spellOut } from './cardinal'
import type { Clock, ClockRange } from './grammar'
import type { SpokenNumber } from './reading'
import { POINT, say, TO, TWO, type Spoken } from './spoken'

export function readClock(clock: Clock): SpokenNumber {
  const hour = sayHour(clock)
  const halfHour = `${hour.han}点半 ${hour.pinyin} diǎn bàn in everyday speech`
  return {
    ...sayClock(clock),
    notes: clock.minutes === '30' ? [halfHour] : [],
    en: digits(clock),
    kind: 'time',
  }
}

export const readClockRange = ({ first, second }: ClockRange): SpokenNumber => ({
  ...say(sayClock(first), TO, sayClock(second)),
  en: `${digits(first)} to ${digits(second)}`,
  kind: 'range',
})

const digits = ({ hour, minutes }: Clock) => `${hour}:${minutes}`

const sayHour = ({ hour }: Clock): Spoken => (Number(hour) === 2 ? TWO : cardinal(hour))

function sayClock(clock: Clock): Spoken {
  const { minutes } = clock
  if (minutes === '00') return say(sayHour(clock), POINT)
  const past = minutes.startsWith('0') ? spellOut(minutes, { zero: '零' }) : cardinal(minutes)
  return say(sayHour(clock), POINT, past)
}
