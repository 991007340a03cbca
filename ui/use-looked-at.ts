import type { ViewToken } from '@legendapp/list/react-native'
import { useEffect, useMemo, useState } from 'react'

/** When a row counts as looked at: once so much of it has stayed in view so long. */
export type Look = { percent: number; ms: number }

const GLANCE: Look = { percent: 20, ms: 250 }

/**
 * For a list whose rows cost something: tells of those that stay in view, and not of those that only pass. What `tell`
 * gives back is called when the row leaves. The list's own `minimumViewTime` tells later, but of all. Both must stay
 * the same.
 */
export function useLookedAt<Row>(tell: (row: Row) => void | (() => void), look = GLANCE) {
  const [leaving] = useState(() => new Map<string, () => void>())
  useEffect(() => () => leaving.forEach((leave) => leave()), [leaving])
  return useMemo(
    () => ({
      viewabilityConfig: { itemVisiblePercentThreshold: look.percent },
      onViewableItemsChanged({ changed }: { changed: ViewToken<Row>[] }) {
        for (const { key, item, isViewable } of changed) {
          leaving.get(key)?.()
          leaving.delete(key)
          if (!isViewable) continue
          const timer = setTimeout(() => {
            const leave = tell(item)
            if (leave) leaving.set(key, leave)
          }, look.ms)
          leaving.set(key, () => clearTimeout(timer))
        }
      },
    }),
    [leaving, tell, look],
  )
}
