import { useEffect, useState } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { formatElapsed } from '@/lib/translation/jobs'
import { ScaledText } from '@/ui/font-scale'

type Props = { since: number; style?: StyleProp<TextStyle> }

/** The time since then as it passes, or the time until then. A screen reader would read each second. */
export function ElapsedTime({ since, style }: Props) {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [])
  return (
    <ScaledText aria-hidden style={[{ fontVariant: ['tabular-nums'] }, style]}>
      {formatElapsed(Math.abs(now - since))}
    </ScaledText>
  )
}
