import { useEffect, useState } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { formatElapsed } from '@/lib/translation/jobs'
import { ScaledText } from '@/ui/font-scale'

type Props = { since: number; style?: StyleProp<TextStyle> }

/** The seconds since then, as they pass. A screen reader would read each of them. */
export function ElapsedTime({ since, style }: Props) {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [])
  return (
    <ScaledText aria-hidden style={[{ fontVariant: ['tabular-nums'] }, style]}>
      {formatElapsed(now - since)}
    </ScaledText>
  )
}
