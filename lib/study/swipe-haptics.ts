import { impactAsync, ImpactFeedbackStyle, selectionAsync } from 'expo-haptics'
import { readSetting, useSetting } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'

const SETTING = 'swipe_haptics'

/** Whether the phone vibrates when a card is dragged far enough to answer, and the way to choose. */
export const useSwipeHaptics = () => useSetting(SETTING)

/** A drag has crossed the line from which it counts as an answer, outwards or back. */
export function swipeThresholdHaptic(over: boolean): void {
  if (!readSetting(SETTING)) return
  const feedback = over ? impactAsync(ImpactFeedbackStyle.Light) : selectionAsync()
  feedback.catch((error) => devWarn('swipe haptic failed', error))
}
