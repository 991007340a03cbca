import type { ViewToken } from '@legendapp/list/react-native'
import { useEffect, useMemo, useState } from 'react'

const LOOK_MS = 250
/** A fifth of a row is enough. */
const viewabilityConfig = { itemVisiblePercentThreshold: 20 }

/**
 * For a list whose rows cost something: tells of those that stay in view, and not of those that only pass. The list's
 * own `minimumViewTime` tells later, but of all. `tell` must stay the same.
 */
export function useLookedAt<Row>(tell: (row: Row) => void) {
  const [timers] = useState(() => new Map<string, ReturnType<typeof setTimeout>>())
  useEffect(() => () => timers.forEach(clearTimeout), [timers])
  return useMemo(
    () => ({
      viewabilityConfig,
      onViewableItemsChanged({ changed }: { changed: ViewToken<Row>[] }) {
        for (const { key, item, isViewable } of changed) {
          clearTimeout(timers.get(key))
          if (isViewable)
            timers.set(
              key,
              setTimeout(() => tell(item), LOOK_MS),
            )
        }
      },
    }),
    [timers, tell],
  )
}
