import { router, useNavigation } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { afterTwoFrames } from '@/ui/after-two-frames'

const HOME = '/(tabs)/(flashcards)'

/** The ways out of the practice screen. */
export function useLeave() {
  const navigation = useNavigation()
  return {
    leave() {
      // by the screen's own stack, since it may leave while another tab is shown
      if (navigation.canGoBack()) navigation.goBack()
      else router.replace(HOME)
    },
    leaveToHome: () => router.dismissTo(HOME),
  }
}

/** Closes a page that has nothing to show. One that was opened by its address can't go back before it is drawn. */
export function useLeaveEmpty(isEmpty: boolean, leave: () => void): void {
  const leaveNow = useEffectEvent(leave)
  useEffect(() => (isEmpty ? afterTwoFrames(() => leaveNow()) : undefined), [isEmpty])
}
