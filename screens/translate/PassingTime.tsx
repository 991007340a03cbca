import type { StyleProp, TextStyle } from 'react-native'
import { formatRelativeTime } from '@/lib/relative-time'
import { formatElapsed } from '@/lib/translation/jobs'
import { ScaledText } from '@/ui/font-scale'
import { useNow } from '@/ui/use-now'

const SECOND = 1000
const MINUTE = 60 * SECOND

type Props = { since: number; style?: StyleProp<TextStyle> }

/** "42s", counting. A screen reader would read each second. */
export function ElapsedTime({ since, style }: Props) {
  const now = useNow(SECOND)
  return (
    <ScaledText aria-hidden style={[{ fontVariant: ['tabular-nums'] }, style]}>
      {formatElapsed(now - since)}
    </ScaledText>
  )
}

/** "5m ago", which it stays only for a minute. */
export function TimeAgo({ since, style }: Props) {
  useNow(MINUTE)
  return <ScaledText style={style}>{formatRelativeTime(since)}</ScaledText>
}
