import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useRef } from 'react'
import { onBackButton } from '@/platform/back-button'

/** Asks `handler` first when back is pressed while this screen is the shown one; true means it is dealt with. */
export function useBackButton(handler: () => boolean): void {
  const latest = useRef(handler)
  useEffect(() => {
    latest.current = handler
  })
  useFocusEffect(useCallback(() => onBackButton(() => latest.current()), []))
}
