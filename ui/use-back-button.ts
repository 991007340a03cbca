import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { onBackButton } from '@/platform/back-button'

/**
 * Asks `handler` when back is pressed while this screen is the shown one, unless it says that there is nothing to go
 * back from. What became `active` last is asked first, also after another tab was shown meanwhile.
 */
export function useBackButton(handler: () => boolean | void, active = true): void {
  const shown = useIsFocused()
  const press = useEffectEvent(() => shown && handler() !== false)
  useEffect(() => (active ? onBackButton(() => press()) : undefined), [active])
}
