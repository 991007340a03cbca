import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { onBackButton } from '@/platform/back-button'

/** Asks `handler` first when back is pressed while this screen is the shown one; true means it is dealt with. */
export function useBackButton(handler: () => boolean): void {
  const press = useEffectEvent(handler)
  const shown = useIsFocused()
  useEffect(() => (shown ? onBackButton(() => press()) : undefined), [shown])
}
